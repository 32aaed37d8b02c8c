#include "dev/standin/StandInLink.h"

#include "engine/app/App.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/net/FakeTcp.h"

namespace {
Ref<StandInLink> g_link;

/// All stand-ins of a process share one copy of the tables.
std::shared_ptr<const TableMgr> SharedTables() {
    static const std::shared_ptr<const TableMgr> tables = [] {
        auto loaded = std::make_shared<TableMgr>();
        loaded->Load();
        return loaded;
    }();
    return tables;
}

std::string PathOf(const std::string& url) {
    const size_t host = url.find("//");
    const size_t path = url.find('/', host == url.npos ? 0 : host + 2);
    return path == url.npos ? "/" : url.substr(path);
}

HttpAnswer ToAnswer(standin::Reply reply) {
    if (reply.status == standin::Reply::kOk) return {.status = reply.status, .body = std::move(reply.body)};
    return {.failed = true,
            .status = reply.status,
            .error =
                reply.status == standin::Reply::kLost ? "no answer" : "HTTP " + std::to_string(reply.status)};
}
}  // namespace

StandInLink* StandInLink::Instance() {
    if (!g_link && dynamic_cast<FakeHttp*>(&App::Http()))
        g_link = SceneObject::Create("StandIn")->Add<StandInLink>();
    return g_link;
}

void StandInLink::OnCreate() {
    Object()->KeepOnLoad();
    SetClock(SampleTime());
    m_standIn = std::make_unique<standin::StandIn>(
        standin::Options{.tables = SharedTables(),
                         .clock = [this] { return m_clockStart + static_cast<int64_t>(Time::Now()); }});
    // The callback can be called after this component is gone, so it holds a Ref and then answers
    // as a lost connection.
    static_cast<FakeHttp&>(App::Http()).answer =
        [link = Ref<StandInLink>(this)](const FakeHttp::Request& request) {
            return link ? link->Serve(request) : ToAnswer({standin::Reply::kLost});
        };
}

void StandInLink::SetClock(DateTime wallClock) {
    // Takes off the engine time that has already passed: set at second 40, the start lies 40
    // seconds before wallClock, and the clock reads wallClock now.
    m_clockStart = standin::UnixTime(wallClock) - static_cast<int64_t>(Time::Now());
}

std::optional<HttpAnswer> StandInLink::Serve(const FakeHttp::Request& request) {
    const int releases = m_standIn->faults.Releases();
    auto late = std::ranges::find_if(m_late, [&](const Late& waiting) {
        return waiting.request.url == request.url && waiting.request.body == request.body;
    });
    if (late == m_late.end()) {
        standin::Reply reply =
            request.body.empty() ? m_standIn->Get(PathOf(request.url)) : m_standIn->Post(request.body);
        late = m_late.insert(late, {request, std::move(reply), Time::Frame(), releases});
    }
    // A held reply waits until the count of releases has moved on. Another waits for its frames:
    // made in frame 10 with a delay of 3, it goes out in frame 13, and with a delay of 0 at once.
    if (late->reply.isHeld ? releases == late->releases
                           : Time::Frame() < late->frame + late->reply.delayFrames)
        return std::nullopt;
    HttpAnswer answer = ToAnswer(std::move(late->reply));
    m_late.erase(late);
    return answer;
}

void StandInLink::Pump() {
    App::Http().Poll();
    PumpChat();
}

void StandInLink::OnUpdate() {
    PumpChat();
}

void StandInLink::PumpChat() {
    auto* tcp = dynamic_cast<FakeTcp*>(&App::Tcp());
    if (!tcp) return;
    standin::ChatServer& server = m_standIn->chat;
    // Entry i of m_chats belongs to connection i of the FakeTcp, which Tell knows as i + 1.
    // Entries are therefore never erased, only set to number 0.
    for (size_t i = 0; i < tcp->connections.size(); ++i) {
        if (i == m_chats.size()) {
            const int number = m_chats.emplace_back(Chat{server.Open().value_or(0)}).number;
            tcp->Tell(static_cast<int>(i) + 1, number ? TcpEvent::Kind::connected : TcpEvent::Kind::error,
                      number ? "" : "connection refused");
        }
        Chat& chat = m_chats[i];
        if (chat.number == 0) continue;
        const FakeTcp::Connection& connection = tcp->connections[i];
        while (chat.read < connection.sent.size()) server.Receive(chat.number, connection.sent[chat.read++]);
        // Comes after the loop that delivers the unread pieces, so the server still gets what was
        // sent before the closing.
        if (connection.closed) server.Forget(std::exchange(chat.number, 0));
    }
    for (const standin::ChatServer::Output& output : server.TakeOutput()) {
        const auto chat = std::ranges::find(m_chats, output.connection, &Chat::number);
        if (chat == m_chats.end()) continue;
        // Empty output means that the server has ended the connection. The number is cleared first
        // because the event's kind below depends on it.
        if (output.bytes.empty()) chat->number = 0;
        tcp->Tell(static_cast<int>(chat - m_chats.begin()) + 1,
                  chat->number ? TcpEvent::Kind::received : TcpEvent::Kind::disconnected, output.bytes);
    }
}
