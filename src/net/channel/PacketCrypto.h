#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <span>

/// Checksum and scrambler of both server connections. Each direction has a key, which advances with every
/// packet on both sides: after a lost or doubled packet nothing can be read any more.
struct PacketCrypto {
    static constexpr size_t SIZE_CRYPTO_KEY = 256;
    using Key = std::array<uint8_t, SIZE_CRYPTO_KEY>;

    static uint32_t hash(std::span<const uint8_t> bytes);
    /// Scrambles what stands from `start` on, or brings it back.
    static void XOROperator(std::span<uint8_t> packet, size_t start, const Key& key);
    /// Advances the key with a plain packet.
    static void setCryptoKey(Key& key, std::span<const uint8_t> plain);

    // Both steps in their order: for a packet that goes out, and for one that came in.
    static void scramble(std::span<uint8_t> packet, size_t start, Key& key);
    static void unscramble(std::span<uint8_t> packet, size_t start, Key& key);
};
