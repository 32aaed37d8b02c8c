/*
 * Puts one StandIn behind two listening sockets, with an HTTP thread and a chat thread. Both
 * threads, and callers from outside, reach it through With, whose mutex lets one in at a time.
 * Chat output is posted to the io_context, so only the chat thread touches the connections once it
 * runs. Both ports are bound before either thread starts.
 */
#include "standin/program/Sockets.h"

#include <httplib.h>

#include <asio.hpp>
#include <mutex>
#include <thread>

#include "engine/core/Log.h"
#include "standin/StandIn.h"

namespace standin {
namespace {
using asio::ip::tcp;
constexpr const char* kLoopback = "127.0.0.1";
constexpr int kStatusForLost = 504, kStatusForbidden = 403;

// Shared by the map and by the pending read, so the buffer outlives the read even when the map has
// dropped it.
struct Connection {
    tcp::socket socket;
    int number = 0;
    std::array<char, 4096> buffer{};
};
}  // namespace

struct Sockets::Parts {
    explicit Parts(StandIn& standIn) : standIn(standIn) {}

    // The mutex isn't recursive, so work must not call With again.
    void With(const std::function<void(StandIn&)>& work) {
        const std::lock_guard lock(mutex);
        // Only new complaints are logged: if there were 2 and now are 3, the loop starts at index
        // 2.
        const size_t complaints = standIn.complaints.size();
        work(standIn);
        for (size_t i = complaints; i < standIn.complaints.size(); ++i)
            Log::Warning("The stand-in complains about " + standIn.complaints[i]);
        // Posted under the lock, the frames keep the order in which they were scrambled.
        for (ChatServer::Output& output : standIn.chat.TakeOutput())
            asio::post(io, [this, output = std::move(output)] { Write(output); });
    }

    bool ListenForHttp(int port) {
        const auto serve = [this](const httplib::Request& request, httplib::Response& response) {
            // The game sends no such header. Browsers add it when a web page posts to this port.
            if (request.has_header("Origin")) {
                response.status = kStatusForbidden;
                return;
            }
            Reply reply;
            With([&](StandIn& s) {
                reply = request.method == "POST" ? s.Post(request.body) : s.Get(request.path);
            });
            response.status = reply.status == Reply::kLost ? kStatusForLost : reply.status;
            response.set_content(reply.body, "application/octet-stream");
        };
        http.Get(".*", serve).Post(".*", serve);
        http.set_keep_alive_max_count(1);  // an idle connection would delay the end by seconds
        // The library rejects a longer body before serve sees it.
        http.set_payload_max_length(UINT16_MAX);
        // The library would share the port with a second stand-in, and each would get half of a session.
        http.set_socket_options([](socket_t socket) {
            // Lets a new run take a fixed port at once, while closed connections of the last run
            // still linger on it.
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        if (port == 0)
            port = http.bind_to_any_port(kLoopback);
        else if (!http.bind_to_port(kLoopback, port))
            return false;
        standIn.options.httpPort = static_cast<uint16_t>(port);
        // The library reports a failed bind to any port as -1, which gives false here.
        return port > 0;
    }

    bool ListenForChat() {
        asio::error_code error;
        acceptor.open(tcp::v4(), error);
        // Port 0 lets the system choose, so the real number is read back below. After the first
        // error the other steps are skipped.
        if (!error) acceptor.bind({asio::ip::make_address(kLoopback), 0}, error);
        if (!error) acceptor.listen(tcp::acceptor::max_listen_connections, error);
        if (!error) standIn.options.chatPort = acceptor.local_endpoint().port();
        return !error;
    }

    // What follows runs on the chat's thread.

    void Accept() {
        acceptor.async_accept([this](asio::error_code error, tcp::socket socket) {
            std::optional<int> number;
            // Output of Open is only queued here. It is written after this handler has ended, when
            // the connection is already in the map.
            if (!error) With([&](StandIn& s) { number = s.chat.Open(); });
            if (number) {
                socket.set_option(tcp::no_delay(true), error);
                Read(connections[*number] =
                         std::make_shared<Connection>(Connection{std::move(socket), *number}));
            }
            Accept();
        });
    }

    void Read(const std::shared_ptr<Connection>& connection) {
        const auto onRead = [this, connection](asio::error_code error, size_t size) {
            // The end of the stream counts as an error, and so does a close in Write, which
            // cancels this read. That makes this the one place that removes a connection.
            if (error) {
                With([&](StandIn& s) { s.chat.Forget(connection->number); });
                connections.erase(connection->number);
                return;
            }
            With([&](StandIn& s) { s.chat.Receive(connection->number, {connection->buffer.data(), size}); });
            Read(connection);
        };
        connection->socket.async_read_some(asio::buffer(connection->buffer), onRead);
    }

    /// A peer that has stopped reading is closed, so that it can't block the thread.
    void Write(const ChatServer::Output& output) {
        const auto found = connections.find(output.connection);
        // The connection may have gone while its output was queued.
        if (found == connections.end()) return;
        tcp::socket& socket = found->second->socket;
        asio::error_code error;
        // With a full send buffer the write now fails with an error instead of waiting.
        socket.non_blocking(true, error);
        if (!error && !output.bytes.empty()) asio::write(socket, asio::buffer(output.bytes), error);
        // Empty bytes are the order to close. The map entry stays until the pending read fails.
        if (error || output.bytes.empty()) socket.close(error);
    }

    StandIn& standIn;
    std::mutex mutex;
    httplib::Server http;
    // Declared before the acceptor and the connections, so it is destroyed after them.
    asio::io_context io;
    tcp::acceptor acceptor{io};
    std::map<int, std::shared_ptr<Connection>> connections;
    std::thread httpThread, chatThread;
};

Sockets::Sockets(StandIn& standIn, uint16_t httpPort) : m_parts(std::make_unique<Parts>(standIn)) {
    Parts& parts = *m_parts;
    standIn.options.host = kLoopback;
    if (!parts.ListenForChat() || !parts.ListenForHttp(httpPort)) return;
    // Must come before run, which returns at once when nothing is pending.
    parts.Accept();
    parts.chatThread = std::thread([&parts] { parts.io.run(); });
    parts.httpThread = std::thread([&parts] { parts.http.listen_after_bind(); });
    while (!parts.http.is_running()) std::this_thread::yield();  // a stop before that would be lost
}

Sockets::~Sockets() {
    // Without a successful start there are no threads, and joining one that never began throws.
    if (!IsListening()) return;
    m_parts->http.stop();
    m_parts->httpThread.join();
    // An accept is always pending, so run wouldn't return by itself.
    m_parts->io.stop();
    m_parts->chatThread.join();
}

bool Sockets::IsListening() const {
    return m_parts->httpThread.joinable();
}

void Sockets::With(const std::function<void(StandIn&)>& work) {
    m_parts->With(work);
}

}  // namespace standin
