/*
 * Computes a checksum and XORs packets with a key that each plain packet then advances, so both
 * ends reach the same next key without sending it.
 */
#include "net/channel/PacketCrypto.h"

uint32_t PacketCrypto::hash(std::span<const uint8_t> bytes) {
    uint32_t h = 5381;
    for (uint8_t byte : bytes) h = h * 33 + byte;
    return h;
}

void PacketCrypto::XOROperator(std::span<uint8_t> packet, size_t start, const Key& key) {
    // Positions count from the packet's first byte, not from `start`: byte 259 takes key[3] * 2.
    for (size_t i = start; i < packet.size(); ++i)
        packet[i] ^= static_cast<uint8_t>(key[i % SIZE_CRYPTO_KEY] * (1 + i / SIZE_CRYPTO_KEY));
}

void PacketCrypto::setCryptoKey(Key& key, std::span<const uint8_t> plain) {
    if (plain.empty()) return;
    // A short packet fills the key several times, each time counting one more.
    for (size_t i = 0; i < SIZE_CRYPTO_KEY; ++i)
        key[i] += static_cast<uint8_t>(plain[i % plain.size()] * (1 + i / plain.size()));
}

void PacketCrypto::scramble(std::span<uint8_t> packet, size_t start, Key& key) {
    // The key advances by the still plain bytes, while the XOR needs the key from before that.
    const Key used = key;
    setCryptoKey(key, packet);
    XOROperator(packet, start, used);
}

void PacketCrypto::unscramble(std::span<uint8_t> packet, size_t start, Key& key) {
    XOROperator(packet, start, key);
    setCryptoKey(key, packet);
}
