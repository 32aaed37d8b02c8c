/*
 * Runs the TCP client against a local server and checks which events reach a listener, in what
 * order, and that none comes after Close. Events are told on the client's I/O thread, so Events
 * gathers them under a lock and the test thread waits in UntilEnd. Two semaphores and a flag steer
 * the replaced name lookup for the last test.
 */
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

#include <chrono>
#include <condition_variable>
#include <cstring>
#include <future>
#include <mutex>
#include <semaphore>

#include "Loopback.h"
#include "engine/net/AsioTcp.h"

namespace {
/// Collects what the I/O thread tells: "1 connected", "1 received hello".
class Events {
public:
    TcpClient::Listener Listener() {
        return [this](const TcpEvent& event) {
            // The kind is used as the index, so these names must stand in the order of
            // TcpEvent::Kind. Only "received " ends in a space, as data follows it.
            static const char* const names[] = {"connected", "received ", "disconnected", "error"};
            std::lock_guard lock(m_mutex);
            m_text += std::to_string(event.connection) + " " + names[static_cast<int>(event.kind)] +
                      (event.kind == TcpEvent::Kind::received ? event.data : "") + "\n";
            m_told.notify_all();
        };
    }
    /// All so far, once it ends so; or after five seconds.
    std::string UntilEnd(const std::string& end) {
        std::unique_lock lock(m_mutex);
        // The condition is checked before waiting, so an event that came earlier isn't missed.
        // After a timeout the text returned is incomplete and the caller's comparison fails
        // instead of hanging.
        m_told.wait_for(lock, std::chrono::seconds(5), [&] { return m_text.ends_with(end); });
        return m_text;
    }

private:
    std::mutex m_mutex;
    std::condition_variable m_told;
    std::string m_text;
};

/// The name server takes its time for "slow.test".
std::binary_semaphore slowQuestion{0}, slowAnswer{0};
std::atomic<bool> isAnswered = false;
}  // namespace

/// Stands before the system's own.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    // RTLD_NEXT finds the definition after this one; a plain call would come back here without
    // end.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!name || std::strcmp(name, "slow.test") != 0) return system(name, service, hints, found);
    // Tells the test that the lookup has begun. The wait that follows has a limit, so this thread
    // gets away even if nobody answers.
    slowQuestion.release();
    (void)slowAnswer.try_acquire_for(std::chrono::seconds(3));
    isAnswered = true;
    return EAI_AGAIN;
}

TEST(TcpTest, AConnectionTellsItsEventsInOrder) {
    Events events;
    Loopback server([](int socket) { Loopback::Write(socket, "got " + Loopback::Read(socket, "!")); });
    // Declared after the listener's object and the server, so it is destroyed before them.
    AsioTcp tcp;
    int id = tcp.Connect("127.0.0.1", server.port, events.Listener());
    // Nothing has waited for the connection yet, so this is kept until it stands and must arrive
    // before the second part.
    tcp.Send(id, "sent before it stood, ");
    tcp.Send(id, "and after!");
    EXPECT_EQ(events.UntilEnd("disconnected\n"),
              "1 connected\n1 received got sent before it stood, and after!\n1 disconnected\n");
    tcp.Connect("127.0.0.1", 1, events.Listener());
    EXPECT_TRUE(events.UntilEnd("error\n").ends_with("disconnected\n2 error\n"));
}

TEST(TcpTest, AnEndThatTakesNothingMoreCountsAsLost) {
    Events events;
    std::promise<void> done;
    // The server holds the socket open without reading. If it returned early, the connection would
    // end for that reason and prove nothing.
    Loopback server([&](int) { done.get_future().wait(); });
    AsioTcp tcp(1000);
    // 32 MiB are more than the socket buffers take, so sending comes to a halt.
    tcp.Send(tcp.Connect("127.0.0.1", server.port, events.Listener()), std::string(32 << 20, 'x'));
    EXPECT_EQ(events.UntilEnd("disconnected\n"), "1 connected\n1 disconnected\n");
    done.set_value();
}

TEST(TcpTest, NoEventReachesAListenerAfterClose) {
    Loopback server([](int socket) {
        // Sends single bytes until the client has closed. MSG_NOSIGNAL turns the broken connection
        // into a failed send instead of a signal that ends the process.
        for (std::string end = "x"; send(socket, end.data(), 1, MSG_NOSIGNAL) == 1;) continue;
    });
    AsioTcp tcp;
    for (int i = 0; i < 20; ++i) {
        auto told = std::make_unique<std::atomic<int>>(0);
        int id = tcp.Connect("127.0.0.1", server.port, [&counter = *told](const TcpEvent&) { ++counter; });
        while (*told < 3) std::this_thread::yield();
        // Three events show that bytes are flowing, so Close often meets a listener that is
        // running. It must not return before that one is done, because the counter is freed next.
        tcp.Close(id);
        told.reset();  // the sanitizers see whoever still counts
    }
}

TEST(TcpTest, AListenerMayCloseItsOwnConnection) {
    Events events;
    Loopback server([](int socket) { Loopback::Read(socket, "!"); });
    AsioTcp tcp;
    auto tell = events.Listener();
    tcp.Connect("127.0.0.1", server.port, [&](const TcpEvent& event) {
        // Here Close is called from within the listener, so waiting for it to finish would never
        // end.
        tcp.Close(event.connection);
        tell(event);
    });
    // "disconnected" ends in the same letters, but the comparison of the whole text rules it out.
    EXPECT_EQ(events.UntilEnd("connected\n"), "1 connected\n");
}

TEST(TcpTest, QuittingDoesNotWaitForTheNameServer) {
    {
        AsioTcp tcp;
        tcp.Connect("slow.test", 1, [](const TcpEvent&) { ADD_FAILURE() << "it has been closed"; });
        // Waits until the lookup is really under way, so that leaving the block destroys the
        // client in the middle of it.
        slowQuestion.acquire();
    }
    EXPECT_FALSE(isAnswered);
    slowAnswer.release();
}
