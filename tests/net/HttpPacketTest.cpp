/*
 * Checks the byte-level rules of the HTTP packet layer: checksum, key, XOR mask and the headers of
 * both directions. The first tests drive the primitives with inputs simple enough to work out by
 * hand. The later ones build whole packets on an HttpSession, which carries keys and sequence
 * number from packet to packet, so their order within a test matters.
 */
#include "net/channel/HttpPacket.h"

#include <gtest/gtest.h>

#include <cstring>
#include <numeric>

#include "engine/core/Log.h"

namespace {
using Bytes = std::vector<uint8_t>;

Bytes Text(const char* text) {
    return {text, text + std::strlen(text)};
}

PacketCrypto::Key Advanced(const Bytes& plain, uint8_t from = 0) {
    PacketCrypto::Key key;
    key.fill(from);
    PacketCrypto::setCryptoKey(key, plain);
    return key;
}

// Byte i holds i + 1 modulo 256, so index 255 holds 0 and index 256 holds 1.
Bytes Counting(size_t size) {
    Bytes bytes(size);
    std::iota(bytes.begin(), bytes.end(), static_cast<uint8_t>(1));
    return bytes;
}
}  // namespace

TEST(PacketCrypto, TheChecksumIsTheServers) {
    EXPECT_EQ(PacketCrypto::hash({}), 5381u);
    // Each byte is folded in as hash * 33 + byte: 177670, 5863208, then 193485963, whose low 16
    // bits are 23691.
    EXPECT_EQ(PacketCrypto::hash(Text("abc")) & 0xFFFF, 23691u);
    EXPECT_EQ(PacketCrypto::hash(Text("twenty-three characters")), 2327247829u);
}

// For a packet of n bytes, key byte i gains plain[i % n] * (i / n + 1), modulo 256. With 12 ones,
// index 255 gains 255 / 12 + 1 = 22.
TEST(PacketCrypto, AShortPacketFillsTheKeyWithGrowingWeight) {
    EXPECT_EQ(Advanced({}, 9), Advanced(Bytes(5), 9));
    const PacketCrypto::Key ones = Advanced(Bytes(12, 1));
    EXPECT_EQ(ones[11], 1);
    EXPECT_EQ(ones[12], 2);
    EXPECT_EQ(ones[255], 22);
    const PacketCrypto::Key half = Advanced(Counting(128), 5);
    EXPECT_EQ(half[127], 5 + 128);
    EXPECT_EQ(half[128], 5 + 2);
    EXPECT_EQ(half[255], static_cast<uint8_t>(5 + 2 * 128));
    EXPECT_EQ(Advanced(Counting(256), 5)[255], static_cast<uint8_t>(5 + 256));
    // Only the first 256 bytes feed the key; the 257th is 1, yet changes nothing.
    EXPECT_EQ(Advanced(Counting(257), 5), Advanced(Counting(256), 5));
}

TEST(PacketCrypto, TheScramblerCountsFromThePacketsStart) {
    PacketCrypto::Key key;
    std::iota(key.begin(), key.end(), static_cast<uint8_t>(100));
    Bytes packet(600);
    PacketCrypto::XOROperator(packet, 12, key);
    EXPECT_EQ(packet[11], 0);
    EXPECT_EQ(packet[12], key[12]);
    EXPECT_EQ(packet[256], static_cast<uint8_t>(2 * key[0]));
    // The packet was all zeros, so it now shows the bare mask: 3 * key[87] = 3 * 187 = 561, stored
    // as 49.
    EXPECT_EQ(packet[599], static_cast<uint8_t>(3 * key[599 - 512]));
    PacketCrypto::XOROperator(packet, 12, key);
    EXPECT_EQ(packet, Bytes(600));
}

TEST(HttpPacket, TheFirstRequestGoesOutPlainBehindItsHeader) {
    HttpSession session;
    session.sessionKey = -2;
    const Header_ToClient first(0x0102, Text("abc"), session);
    EXPECT_EQ(first.rawData, (Bytes{2, 1, 0, 0, 0x8B, 0x5C, 0, 0, 0xFE, 0xFF, 0xFF, 0xFF, 'a', 'b', 'c'}));
    const Header_ToClient second(0x0102, Text("abc"), session);
    EXPECT_EQ(second.rawData[6], 1);
    // The header feeds the key too, so the first packet's byte 12, 'a', went into key[12].
    EXPECT_EQ(second.rawData[12], 'a' ^ 'a');  // the key has advanced by the first packet
}

TEST(HttpPacket, BothSidesStayInStepOverAnyPackets) {
    HttpSession client, server;  // the server's answers are scrambled like our requests, behind 4 bytes
    // With the 12-byte header, 243 to 245 straddle the key's 256 bytes, and 65523 gives 65535, the
    // longest packet allowed.
    for (size_t size : {0, 1, 3, 243, 244, 245, 500, 65523}) {
        const Bytes body = Counting(size);
        Bytes request = Header_ToClient(200, body, client).rawData;
        PacketCrypto::XOROperator(request, Header_ToClient::SIZE_HEADER_DATA, server.recvCryptoKeys);
        PacketCrypto::setCryptoKey(server.recvCryptoKeys, request);
        EXPECT_EQ(Bytes(request.begin() + 12, request.end()), body) << size;

        Bytes answer = {201, 0, 0, 0};
        answer.insert(answer.end(), body.begin(), body.end());
        // The key must advance by the plain bytes, but XOROperator overwrites them in place.
        const Bytes plain = answer;
        PacketCrypto::XOROperator(answer, Header_ToServer::SIZE_HEADER_DATA, server.sendCryptoKeys);
        PacketCrypto::setCryptoKey(server.sendCryptoKeys, plain);
        const Header_ToServer received(answer, client);
        EXPECT_EQ(received.protocolID, 201);
        EXPECT_EQ(received.rawData, body) << size;
    }
}

TEST(HttpPacket, AnAnswerWithoutAWholeHeaderHasNoIdAndNoBody) {
    HttpSession session;
    const Header_ToServer answer(Bytes{201, 0, 0}, session);
    EXPECT_EQ(answer.protocolID, 0);
    EXPECT_TRUE(answer.rawData.empty());
    EXPECT_NE(session.recvCryptoKeys, PacketCrypto::Key{});
}

TEST(HttpPacket, ATooLongRequestIsRefusedBeforeItCounts) {
    HttpSession session;
    session.sendPacketSeq = 65535;
    Log::Capture log;
    EXPECT_TRUE(Header_ToClient(1, Bytes(65524), session).rawData.empty());
    EXPECT_TRUE(log.Has("error packet size : 65536"));
    EXPECT_EQ(session.sendCryptoKeys, PacketCrypto::Key{});
    // The refused request used up no number, so 65535 is still next, and then the count wraps to
    // 0.
    EXPECT_EQ(Header_ToClient(1, {}, session).sequence, 65535);
    EXPECT_EQ(Header_ToClient(1, {}, session).sequence, 0);
}
