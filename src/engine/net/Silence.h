#pragma once
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <algorithm>

/// Ends a connection whose other end has acknowledged nothing for so long, and asks an idle one for a sign of
/// life in time to notice.
inline void LimitSilence(int socket, int milliseconds) {
    const auto set = [socket](int level, int option, int value) {
        setsockopt(socket, level, option, &value, sizeof value);
    };
    set(SOL_SOCKET, SO_KEEPALIVE, 1);
    set(IPPROTO_TCP, TCP_KEEPIDLE, std::max(milliseconds / 3000, 1));
    set(IPPROTO_TCP, TCP_KEEPINTVL, std::max(milliseconds / 6000, 1));
    set(IPPROTO_TCP, TCP_USER_TIMEOUT, milliseconds);
}
