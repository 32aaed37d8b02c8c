#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "net/channel/PacketCrypto.h"

/// The state of a session, which the client and the game server must keep alike.
struct HttpSession {
    int32_t sessionKey = 0;  ///< 0 before the first answer
    uint16_t sendPacketSeq = 0;
    PacketCrypto::Key sendCryptoKeys{};
    PacketCrypto::Key recvCryptoKeys{};
};

/// A request packet: protocol id, 0, checksum and sequence with 16 bits each, the session key, and the
/// scrambled body. All numbers are little-endian.
struct Header_ToClient {
    static constexpr size_t SIZE_HEADER_DATA = 12;

    Header_ToClient() = default;
    Header_ToClient(uint16_t id, std::span<const uint8_t> body, HttpSession& session) {
        Set(id, body, session);
    }
    /// Takes a sequence number and advances the send key. A body that is too long for the 16 bits of a
    /// packet's length is refused before that, and `rawData` stays empty. One that is set again and again
    /// keeps its memory.
    void Set(uint16_t id, std::span<const uint8_t> body, HttpSession& session);

    uint16_t protocolID = 0;
    uint16_t checkSum = 0;
    uint16_t sequence = 0;
    std::vector<uint8_t> rawData;  ///< the packet, ready to be posted
};

/// An answer packet: protocol id and two bytes nobody reads, then the scrambled body.
struct Header_ToServer {
    static constexpr size_t SIZE_HEADER_DATA = 4;

    /// Unscrambles the answer and advances the receive key, whatever the answer is.
    Header_ToServer(std::span<const uint8_t> answer, HttpSession& session);

    uint16_t protocolID = 0;       ///< 0 also when the answer is too short to have one
    std::vector<uint8_t> rawData;  ///< the plain body
};
