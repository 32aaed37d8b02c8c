/*
 * Keeps TCP connections on a single I/O thread and reports what happens to each one's listener, on
 * that thread. Connect posts Open, which looks up the host on a thread of its own; then come
 * ConnectTo, a chain of reads and a queue of writes. Send and Close can be called from other
 * threads, for they post their work to the loop. The map holds only weak pointers: pending
 * handlers keep a connection alive, and it goes away when the last one ends.
 */
#include "engine/net/AsioTcp.h"

#include <array>
#include <asio.hpp>
#include <chrono>
#include <deque>
#include <future>
#include <map>
#include <mutex>
#include <thread>

#include "engine/net/Silence.h"

using asio::ip::tcp;

/// Lives as long as an operation of its own is under way; all but `Silence` runs on the I/O thread.
struct AsioTcp::Connection : std::enable_shared_from_this<Connection> {
    Connection(asio::io_context& io, int number, int silence, Listener told)
        : id(number), longestSilence(silence), listener(std::move(told)), pause(io), socket(io) {}

    /// Nothing can stop a lookup, and asio waits for its own before it ends. So it gets a thread that nobody
    /// waits for, and that knows only what it returns.
    void Open(const std::string& host, uint16_t port) {
        std::packaged_task<Lookup()> task([host, service = std::to_string(port)] {
            asio::io_context io;
            Lookup result;
            result.addresses = tcp::resolver(io).resolve(host, service, result.error);
            return result;
        });
        // The future must be taken before the task moves into its thread. Unlike one from
        // std::async, it does not block when destroyed, so a connection can go while its lookup
        // still runs.
        lookup = task.get_future();
        std::thread(std::move(task)).detach();
        AwaitLookup();
    }

    void AwaitLookup() {
        pause.expires_after(std::chrono::milliseconds(5));
        pause.async_wait([self = shared_from_this()](auto) {
            // Shut closes the socket but leaves the timer running, so the flag is what ends this
            // polling.
            if (self->shut) return;
            if (self->lookup.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
                return self->AwaitLookup();
            const Lookup found = self->lookup.get();
            if (found.error) return self->Tell(TcpEvent::Kind::error, found.error.message());
            self->ConnectTo(found.addresses);
        });
    }

    void ConnectTo(const tcp::resolver::results_type& addresses) {
        asio::async_connect(socket, addresses, [self = shared_from_this()](auto error, auto) {
            // A connection shut in the meantime tells its listener nothing and closes whatever
            // socket the attempt has left.
            if (self->shut) return self->Shut();
            if (error) return self->Tell(TcpEvent::Kind::error, error.message());
            self->socket.set_option(tcp::no_delay(true), error);
            LimitSilence(self->socket.native_handle(), self->longestSilence);
            // Told before the first read starts, so `connected` comes ahead of any `received`.
            // Write then sends what was queued while connecting.
            self->Tell(TcpEvent::Kind::connected, "");
            self->connected = true;
            self->Write();
            self->Read();
        });
    }

    void Read() {
        socket.async_read_some(asio::buffer(buffer), [self = shared_from_this()](auto error, size_t size) {
            // The other side's orderly end arrives as an error too. No new read follows, so this
            // handler lets go of the connection.
            if (error) return self->Tell(TcpEvent::Kind::disconnected, error.message());
            self->Tell(TcpEvent::Kind::received, std::string(self->buffer.data(), size));
            self->Read();
        });
    }

    void Send(std::string bytes) {
        unsent.push_back(std::move(bytes));
        // A length of 1 means that no write is under way. Otherwise the running write goes on to
        // the new bytes when it finishes, so two writes never mix on the socket.
        if (connected && unsent.size() == 1) Write();
    }

    void Write() {
        if (unsent.empty()) return;
        // The bytes must stay in place until the write ends. Adding to the back of a deque does
        // not move its front element, and it is removed only in the handler.
        asio::async_write(socket, asio::buffer(unsent.front()),
                          [self = shared_from_this()](auto error, size_t) {
                              if (error) return self->Shut();  // the pending read reports the error
                              self->unsent.pop_front();
                              self->Write();
                          });
    }

    void Shut() {
        shut = true;
        asio::error_code ignored;
        socket.close(ignored);
    }

    void Tell(TcpEvent::Kind kind, std::string data) {
        // Held while the listener runs, so Silence on another thread waits for a call in progress.
        // After it returns, no further call comes. Whoever closes a connection must therefore not
        // hold a lock that its listener needs.
        std::lock_guard lock(telling);
        if (!silent) listener({id, kind, std::move(data)});
    }
    void Silence() {
        std::lock_guard lock(telling);
        silent = true;
    }

    const int id, longestSilence;
    const Listener listener;
    std::recursive_mutex telling;  // the listener may close its own connection
    bool silent = false;

    struct Lookup {
        asio::error_code error;
        tcp::resolver::results_type addresses;
    };
    std::future<Lookup> lookup;
    asio::steady_timer pause;  ///< between two looks at it
    tcp::socket socket;
    bool connected = false, shut = false;
    std::array<char, 16384> buffer;
    std::deque<std::string> unsent;
};

struct AsioTcp::Loop {
    asio::io_context io;
    // Keeps io.run() from returning while no connection has anything pending.
    asio::executor_work_guard<asio::io_context::executor_type> work{io.get_executor()};
    std::mutex mutex;
    std::map<int, std::weak_ptr<Connection>> connections;
    int last = 0;
    // Declared last, so that everything the thread uses exists before it starts.
    std::thread thread{[this] { io.run(); }};
};

AsioTcp::AsioTcp(int longestSilence) : m_longestSilence(longestSilence), m_loop(std::make_unique<Loop>()) {}

// Closing first silences the listeners, as stop may leave the posted Shut calls unrun. This must
// not happen inside a listener: the I/O thread cannot join itself.
AsioTcp::~AsioTcp() {
    CloseAll();
    m_loop->io.stop();
    m_loop->thread.join();
}

int AsioTcp::Connect(const std::string& host, uint16_t port, Listener listener) {
    std::lock_guard lock(m_loop->mutex);
    std::erase_if(m_loop->connections, [](auto& entry) { return entry.second.expired(); });
    auto connection =
        std::make_shared<Connection>(m_loop->io, ++m_loop->last, m_longestSilence, std::move(listener));
    m_loop->connections[connection->id] = connection;
    // The posted handler holds the connection until Open has started its timer. As Open runs on
    // another thread, the listener may be called before the caller has stored the number.
    asio::post(m_loop->io, [=] { connection->Open(host, port); });
    return connection->id;
}

std::shared_ptr<AsioTcp::Connection> AsioTcp::Find(int connection) {
    std::lock_guard lock(m_loop->mutex);
    auto found = m_loop->connections.find(connection);
    // A finished connection yields null just like an unknown number, so Send and Close quietly do
    // nothing for both.
    return found == m_loop->connections.end() ? nullptr : found->second.lock();
}

void AsioTcp::Send(int connection, std::string bytes) {
    if (auto found = Find(connection))
        asio::post(m_loop->io,
                   [found, bytes = std::move(bytes)]() mutable { found->Send(std::move(bytes)); });
}

void AsioTcp::Close(int connection) {
    auto found = Find(connection);
    if (!found) return;
    // Silenced at once on the caller's thread, while the socket is closed later on the I/O thread,
    // the only one that touches it.
    found->Silence();
    asio::post(m_loop->io, [found] { found->Shut(); });
}

void AsioTcp::CloseAll() {
    // The numbers are copied first because Close locks the same mutex again through Find, and that
    // mutex is not recursive.
    std::vector<int> all;
    {
        std::lock_guard lock(m_loop->mutex);
        for (auto& [id, connection] : m_loop->connections) all.push_back(id);
    }
    for (int id : all) Close(id);
}
