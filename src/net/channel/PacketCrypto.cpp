#include "net/channel/PacketCrypto.h"

#include <algorithm>
#include <cstring>

namespace {
/// An operation on a block acts on each of its sixteen bytes separately.
using Block = uint8_t __attribute__((vector_size(16)));

Block Load(const uint8_t* from) {
    Block block;
    std::memcpy(&block, from, sizeof block);
    return block;
}
void Store(uint8_t* to, Block block) {
    std::memcpy(to, &block, sizeof block);
}

/// What a plain packet adds to the key. A short one fills it several times, each time counting one more.
class Growth {
public:
    explicit Growth(std::span<const uint8_t> plain) {
        const size_t length = std::min(plain.size(), kSize);
        std::memcpy(m_add, plain.data(), length);
        std::memset(m_add + length, 0, sizeof(Block));
        // The last block reaches over the packet's end and therefore goes first.
        for (size_t end = (length + sizeof(Block) - 1) & ~(sizeof(Block) - 1); end > 0;
             end -= sizeof(Block)) {
            const size_t i = end - sizeof(Block);
            const Block once = Load(m_add + i);
            Block sum = once;
            for (size_t to = i + length; to < kSize; to += length) Store(m_add + to, sum += once);
        }
    }
    void AddTo(PacketCrypto::Key& key) const {
        for (size_t i = 0; i < kSize; i += sizeof(Block)) Store(&key[i], Load(&key[i]) + Load(m_add + i));
    }

private:
    static constexpr size_t kSize = PacketCrypto::SIZE_CRYPTO_KEY;
    uint8_t m_add[kSize + sizeof(Block)];
};
}  // namespace

uint32_t PacketCrypto::hash(std::span<const uint8_t> bytes) {
    uint32_t h = 5381;
    const uint8_t* at = bytes.data();
    const uint8_t* const end = at + bytes.size();
    // This loop does eight steps of the plain loop below at once, by combining the bytes in pairs.
    for (; end - at >= 8; at += 8) {
        uint64_t word;
        std::memcpy(&word, at, sizeof word);
        word = (word & 0x00FF00FF00FF00FF) * 33 + (word >> 8 & 0x00FF00FF00FF00FF);
        word = (word & 0x0000FFFF0000FFFF) * (33 * 33) + (word >> 16 & 0x0000FFFF0000FFFF);
        constexpr uint32_t kPower4 = 33 * 33 * 33 * 33;
        h = h * (kPower4 * kPower4) +
            (static_cast<uint32_t>(word) * kPower4 + static_cast<uint32_t>(word >> 32));
    }
    for (; at != end; ++at) h = h * 33 + *at;
    return h;
}

void PacketCrypto::XOROperator(std::span<uint8_t> packet, size_t start, const Key& key) {
    for (size_t round = 0; round < packet.size(); round += SIZE_CRYPTO_KEY) {
        const auto factor = static_cast<uint8_t>(1 + round / SIZE_CRYPTO_KEY);
        uint8_t* const to = packet.data() + round;
        const size_t end = std::min(packet.size() - round, SIZE_CRYPTO_KEY);
        size_t i = round < start ? start - round : 0;
        for (; i + sizeof(Block) <= end; i += sizeof(Block))
            Store(to + i, Load(to + i) ^ Load(&key[i]) * factor);
        for (; i < end; ++i) to[i] ^= static_cast<uint8_t>(key[i] * factor);
    }
}

void PacketCrypto::setCryptoKey(Key& key, std::span<const uint8_t> plain) {
    if (!plain.empty()) Growth(plain).AddTo(key);
}

void PacketCrypto::scramble(std::span<uint8_t> packet, size_t start, Key& key) {
    if (packet.empty()) return;
    const Growth growth(packet);
    XOROperator(packet, start, key);
    growth.AddTo(key);
}

void PacketCrypto::unscramble(std::span<uint8_t> packet, size_t start, Key& key) {
    XOROperator(packet, start, key);
    setCryptoKey(key, packet);
}
