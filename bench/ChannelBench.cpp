/*
 * Times one request and its answer in two ways. Answers() builds a flatbuffers reply and scrambles
 * it 256 times with one running key. Client gives its App an HttpClient that keeps the posted body
 * and, when polled, hands out those answers in turn. RequestThroughChannel loops over
 * Client::LevelUp(). BarePost takes one request body from such a client and posts it with curl to
 * a thread that runs Serve(), which replies with the first answer every time.
 */
#include <arpa/inet.h>
#include <benchmark/benchmark.h>
#include <curl/curl.h>
#include <unistd.h>

#include <thread>

#include "Aim.h"
#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/net/Http.h"
#include "net/channel/Server.h"
#include "net/requests/CreatureRequests.h"
#include "protocol/creature_generated.h"
#include "state/account/SaveData_ServerData.h"
#include "state/creature/SaveData_Entity.h"

// A level-up through the whole channel without a socket, beside a bare POST of the same bytes on loopback.
// The channel should take a tenth of that time at most.

namespace {
using namespace nsProtocol_HTTP;

constexpr int64_t kUser = 1234567, kCreature = 987654321098, kItem = 123456789012;
constexpr int32_t kSpecies = 10012;

/// Returns the scrambled answers of one session. The key repeats after 256 equal answers, and so do they.
std::vector<std::string> Answers() {
    flatbuffers::FlatBufferBuilder b;
    // Flatbuffers are built from the inside out: the item and the quest must be finished before
    // the table that refers to them is started.
    const auto item = CreateItem_Update(b, enumAddType::eUpdate, CreateItemCommon(b, kItem, 3201, 40));
    const std::vector quests{CreateQuest_Update(b, CreateQuestCommon(b, 1, 0, 2))};
    b.Finish(CreateS2C_ZibbetLevelupDirect(b, item, 0, CreateSNnValue(b, kCreature, 500), &quests));
    // Four header bytes, the packet's type and three zeros, stand before the flatbuffer.
    std::vector<uint8_t> plain{static_cast<uint8_t>(enumHeaderType::eS2C_ZibbetLevelup), 0, 0, 0};
    plain.insert(plain.end(), b.GetBufferPointer(), b.GetBufferPointer() + b.GetSize());

    std::vector<std::string> answers;
    // The key lives outside the loop because scrambling moves it on: an answer fits only at its
    // own place in the session's order.
    PacketCrypto::Key key{};
    for (int i = 0; i < 256; ++i) {
        // Scrambling works in place, so each round needs a fresh copy.
        std::vector<uint8_t> packet = plain;
        PacketCrypto::scramble(packet, Header_ToServer::SIZE_HEADER_DATA, key);
        answers.emplace_back(packet.begin(), packet.end());
    }
    return answers;
}

/// A logged-in client whose requests are answered from memory.
class Client {
public:
    // The members exist before this body runs, so the app already has m_http when the first step
    // is taken. The creature gets the same slotIdx that the requests and the answers name.
    Client() {
        Manager::Instance();
        m_app.Step(0.1f);
        Server::Instance()->SetUserIdx(kUser);
        FindOrAdd(SaveData_Entity::Instance()->dataList, &EntitySaveData::slotIdx, kCreature)->tableIdx =
            kSpecies;
        SaveData_ServerData::Instance()->SetServerChannelSaveData({{.ip = "game", .port = 80}});
    }
    /// Returns whether the request succeeded.
    bool LevelUp() {
        // The callback holds a reference to this local, so it has to run before LevelUp() returns.
        // Poll() calls it synchronously for that; without an answer the result stays false.
        bool isDone = false;
        SendRequest(PacketData_EntityLvUp{kCreature, kItem, 3},
                    [&isDone](eRESULT result) { isDone = result == eRESULT::succ; });
        m_http->Poll();
        return isDone;
    }
    const std::string& LastRequest() const { return m_http->request; }

private:
    // Holds one request at a time: a second Post() before Poll() would replace the handler of the
    // first. Get() and Download() drop their callbacks, so whoever waits for those is never told.
    struct Http : HttpClient {
        void Post(const std::string&, std::string body, Done whenDone) override {
            request = std::move(body);
            done = std::move(whenDone);
        }
        void Get(const std::string&, Done) override {}
        void Download(const std::string&, const std::string&, int64_t, std::function<void(float)>,
                      Done) override {}
        void Poll() override {
            // `done` is emptied before it is called, so a request posted from within the callback
            // keeps its own handler. Request 257 has count 256, and 256 % 256 = 0 gives the first
            // answer again, just where the key repeats.
            if (done)
                std::exchange(done, nullptr)({.status = 200, .body = answers[count++ % answers.size()]});
        }
        const std::vector<std::string> answers = Answers();
        size_t count = 0;
        std::string request;
        Done done;
    };
    // Declared before m_app, whose initializer reads it: members are initialized in the order of
    // their declaration.
    const std::shared_ptr<Http> m_http = std::make_shared<Http>();
    App m_app{AppOptions{.http = m_http}};
};

void RequestThroughChannel(benchmark::State& state) {
    Client client;
    for (auto _ : state) {
        if (client.LevelUp()) continue;
        // SkipWithError() doesn't leave a range-based loop by itself, hence the break.
        state.SkipWithError("the request failed");
        break;
    }
}

/// Answers each request on one kept connection, with as little work as HTTP allows.
void Serve(int listener, const std::string& request) {
    const std::string body = Answers().front();
    const std::string answer =
        "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    const int connection = accept(listener, nullptr, nullptr);
    std::string received;
    char buffer[4096];
    // read() gives 0 once curl closes the connection, which ends the thread. If accept() failed,
    // the descriptor is -1 and the first read() fails as well.
    for (ssize_t count; (count = read(connection, buffer, sizeof buffer)) > 0;) {
        // A request may come in several pieces. It counts as whole once the bytes so far end with
        // the expected body, so no header needs parsing.
        if (!received.append(buffer, count).ends_with(request)) continue;
        received.clear();
        if (write(connection, answer.data(), answer.size()) < 0) break;
    }
    close(connection);
}

void BarePost(benchmark::State& state) {
    Client client;
    // Not timed: this one level-up just fills LastRequest() with real bytes to post.
    client.LevelUp();
    const std::string request = client.LastRequest();

    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* name = reinterpret_cast<sockaddr*>(&address);
    // The address has no port yet, so bind() picks a free one and getsockname() writes it back
    // into `address` for the URL below.
    const int listener = socket(AF_INET, SOCK_STREAM, 0);
    if (bind(listener, name, size) || listen(listener, 1) || getsockname(listener, name, &size))
        return state.SkipWithError("no socket");
    std::thread server(Serve, listener, request);

    CURL* curl = curl_easy_init();
    curl_easy_setopt(curl, CURLOPT_URL,
                     ("http://127.0.0.1:" + std::to_string(ntohs(address.sin_port))).c_str());
    curl_easy_setopt(curl, CURLOPT_PROXY, "");
    // curl copies the URL but not the body, so `request` must outlive the transfers. The size is
    // set because scrambled bytes may include zeros, at which curl would otherwise stop.
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.data());
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, static_cast<long>(request.size()));
    // The plus turns the lambda into a plain function pointer, which a variadic call needs.
    // Returning the full count tells curl that the data was taken; any other number would fail the
    // transfer.
    curl_easy_setopt(
        curl, CURLOPT_WRITEFUNCTION, +[](char*, size_t, size_t count, void*) { return count; });
    for (auto _ : state) {
        if (curl_easy_perform(curl) == CURLE_OK) continue;
        state.SkipWithError("the POST failed");
        break;
    }
    // The order matters: the cleanup closes the kept connection and so ends Serve()'s loop, and
    // the shutdown wakes an accept() that nobody ever reached. Without them join() could wait
    // forever.
    curl_easy_cleanup(curl);
    shutdown(listener, SHUT_RDWR);
    server.join();
    close(listener);
}
}  // namespace

BENCHMARK(RequestThroughChannel)->UseRealTime();
BENCHMARK(BarePost)->UseRealTime();

// If the bare POST takes 40 µs, the channel may take 4 µs.
const Aim kAim("a request through the channel, beside a bare POST", {"RequestThroughChannel"}, 0.1,
               {"BarePost"});
