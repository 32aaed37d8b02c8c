/*
 * Scrambles packets with a key that changes with the plain text fed into it. Both ends must feed
 * the same bytes in the same order, or their keys drift apart.
 */
#include "net/PacketCrypto.h"

#include <algorithm>
#include <cstring>

// Wraps at 32 bits; no bytes give 5381.
uint32_t PacketCrypto::hash(std::span<const uint8_t> bytes) {
    uint32_t h = 5381;
    for (const uint8_t byte : bytes) h = h * 33 + byte;
    return h;
}

// A second pass with the same key restores the packet. Key positions count from the packet's
// start, not from `start`.
void PacketCrypto::XOROperator(std::span<uint8_t> packet, size_t start, const Key& key) {
    for (size_t block = 0; block < packet.size(); block += SIZE_CRYPTO_KEY) {
        const auto factor = static_cast<uint8_t>(1 + block / SIZE_CRYPTO_KEY);
        const size_t end = std::min(packet.size() - block, SIZE_CRYPTO_KEY);
        for (size_t i = block < start ? start - block : 0; i < end; ++i) {
            packet[block + i] ^= static_cast<uint8_t>(key[i] * factor);
        }
    }
}

void PacketCrypto::setCryptoKey(Key& key, std::span<const uint8_t> plain) {
    if (plain.empty()) return;
    const size_t length = std::min(plain.size(), key.size());
    Key repeated, factors;  // a short packet fills the key several times, each time counting one more
    for (size_t i = 0, factor = 1; i < key.size(); i += length, ++factor) {
        const size_t part = std::min(length, key.size() - i);
        std::memcpy(&repeated[i], plain.data(), part);
        std::memset(&factors[i], static_cast<int>(factor), part);
    }
    // Two plain bytes a, b add a, b, 2a, 2b, 3a and so on, modulo 256.
    for (size_t i = 0; i < key.size(); ++i) key[i] += static_cast<uint8_t>(repeated[i] * factors[i]);
}
