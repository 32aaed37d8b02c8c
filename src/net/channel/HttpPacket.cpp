/*
 * Packs requests and unpacks answers, moving the session's keys on with each packet. Packets must
 * therefore be built and read in the order in which they travel.
 */
#include "net/channel/HttpPacket.h"

#include <algorithm>
#include <string>

#include "engine/core/Log.h"

namespace {
void Write16(uint8_t* to, uint16_t value) {
    to[0] = static_cast<uint8_t>(value);
    to[1] = static_cast<uint8_t>(value >> 8);
}
}  // namespace

void Header_ToClient::Set(uint16_t id, std::span<const uint8_t> body, HttpSession& session) {
    protocolID = id;
    const size_t size = SIZE_HEADER_DATA + body.size();
    // Bodies up to 65535 - 12 = 65523 bytes pass. The test comes before the session is touched, so
    // a refused packet uses up no sequence number.
    if (size > UINT16_MAX) {
        Log::Error("error packet size : " + std::to_string(size));
        return rawData.clear();
    }
    // Taken from the plain body, before scrambling, and cut to the low 16 bits.
    checkSum = static_cast<uint16_t>(PacketCrypto::hash(body));
    sequence = session.sendPacketSeq++;
    rawData.resize(size);
    uint8_t* to = rawData.data();
    Write16(to, protocolID);
    Write16(to + 2, 0);
    Write16(to + 4, checkSum);
    Write16(to + 6, sequence);
    Write16(to + 8, static_cast<uint16_t>(session.sessionKey));
    // The cast to unsigned makes the shift bring in zeros for a negative key too.
    Write16(to + 10, static_cast<uint16_t>(static_cast<uint32_t>(session.sessionKey) >> 16));
    std::copy(body.begin(), body.end(), to + SIZE_HEADER_DATA);
    PacketCrypto::scramble(rawData, SIZE_HEADER_DATA, session.sendCryptoKeys);
}

Header_ToServer::Header_ToServer(std::span<const uint8_t> answer, HttpSession& session)
    : rawData(answer.begin(), answer.end()) {
    PacketCrypto::unscramble(rawData, SIZE_HEADER_DATA, session.recvCryptoKeys);
    if (rawData.size() >= SIZE_HEADER_DATA) protocolID = static_cast<uint16_t>(rawData[0] | rawData[1] << 8);
    // The minimum lets an answer shorter than the header end up empty.
    rawData.erase(rawData.begin(), rawData.begin() + std::min(rawData.size(), SIZE_HEADER_DATA));
}
