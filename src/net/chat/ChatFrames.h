#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "net/channel/PacketCrypto.h"

namespace TCPSocket {

/// A frame starts with its whole size, its message's id, the checksum and the sequence, each with 16 bits and
/// little-endian. The scrambled body follows.
struct Header_TCP {
    static constexpr size_t SIZE_HEADER_DATA = 8;

    /// Takes a sequence number and advances the key. Returns nothing, and leaves both alone, if the body is
    /// too long for a frame.
    static std::string CreatePacket(uint16_t type, std::span<const uint8_t> body, uint16_t& sequence,
                                    PacketCrypto::Key& key);
};

struct ChatMessage {
    uint16_t type = 0;
    std::vector<uint8_t> body;  ///< plain
};

/// Cuts the bytes of one connection into messages.
class PackageExample {
public:
    explicit PackageExample(const PacketCrypto::Key& key) : m_recvCryptoKeys(key) {}
    /// Appends the messages that these bytes complete. Returns false from the first impossible frame on,
    /// since nothing after it can be read.
    bool Unpack(std::string_view bytes, std::vector<ChatMessage>& messages);

private:
    PacketCrypto::Key m_recvCryptoKeys;
    std::vector<uint8_t> m_buffer;  ///< the start of an unfinished frame
    bool m_isBroken = false;
};

}  // namespace TCPSocket
