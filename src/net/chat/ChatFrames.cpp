/*
 * Builds the byte frames of the chat stream and cuts arriving bytes back into messages.
 * CreatePacket writes the header in plain and scrambles only the body, while Unpack buffers bytes
 * until a frame is whole and then unscrambles its body.
 */
#include "net/chat/ChatFrames.h"

#include "engine/core/Log.h"

namespace TCPSocket {

namespace {
uint16_t Read16(const uint8_t* from) {
    return static_cast<uint16_t>(from[0] | from[1] << 8);
}
}  // namespace

std::string Header_TCP::CreatePacket(uint16_t type, std::span<const uint8_t> body, uint16_t& sequence,
                                     PacketCrypto::Key& key) {
    const size_t size = SIZE_HEADER_DATA + body.size();
    if (size > UINT16_MAX) {
        Log::Error("error frame size : " + std::to_string(size));
        return {};
    }
    std::string frame;
    // The checksum is that of the plain body, so it is taken before scrambling. The casts keep the
    // low 16 bits: a body of 5 bytes gives size 13, written as 13, 0, and the sequence wraps from
    // 65535 to 0.
    for (const size_t field : {size, size_t{type}, size_t{PacketCrypto::hash(body)}, size_t{sequence++}}) {
        frame += static_cast<char>(field);
        frame += static_cast<char>(field >> 8);
    }
    frame.append(body.begin(), body.end());
    PacketCrypto::scramble({reinterpret_cast<uint8_t*>(frame.data()) + SIZE_HEADER_DATA, body.size()}, 0,
                           key);
    return frame;
}

bool PackageExample::Unpack(std::string_view bytes, std::vector<ChatMessage>& messages) {
    if (m_isBroken) return false;
    m_buffer.insert(m_buffer.end(), bytes.begin(), bytes.end());
    std::span<const uint8_t> rest = m_buffer;
    while (rest.size() > sizeof(uint16_t)) {
        const size_t size = Read16(rest.data());
        // A size of 0 would never advance the loop, and one below 8 would end the body before its
        // start.
        m_isBroken = size < Header_TCP::SIZE_HEADER_DATA;
        if (m_isBroken || rest.size() < size) break;
        ChatMessage message{Read16(&rest[2]),
                            {rest.begin() + Header_TCP::SIZE_HEADER_DATA, rest.begin() + size}};
        PacketCrypto::unscramble(message.body, 0, m_recvCryptoKeys);
        messages.push_back(std::move(message));
        rest = rest.subspan(size);
    }
    // `rest` views m_buffer, so the used bytes are erased only after the loop.
    m_buffer.erase(m_buffer.begin(), m_buffer.end() - rest.size());
    return !m_isBroken;
}

}  // namespace TCPSocket
