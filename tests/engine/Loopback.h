#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>

/// A server on this machine: talks to one caller after the other, on a thread of its own.
class Loopback {
public:
    explicit Loopback(std::function<void(int socket)> talk) : m_listening(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(m_listening, reinterpret_cast<sockaddr*>(&address), size);
        listen(m_listening, 8);
        getsockname(m_listening, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        m_thread = std::thread([this, talk = std::move(talk)] {
            for (int caller; (caller = accept(m_listening, nullptr, nullptr)) >= 0; close(caller))
                talk(caller);
        });
    }
    ~Loopback() {
        shutdown(m_listening, SHUT_RDWR);
        m_thread.join();
        close(m_listening);
    }

    /// Reads until the text ends with `end` or the caller hangs up.
    static std::string Read(int socket, const std::string& end) {
        std::string text;
        for (char c; !text.ends_with(end) && recv(socket, &c, 1, 0) == 1;) text += c;
        return text;
    }
    static void Write(int socket, const std::string& bytes) {
        send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    }

    uint16_t port = 0;

private:
    int m_listening;
    std::thread m_thread;
};
