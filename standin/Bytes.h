#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <type_traits>

// The little-endian numbers of packet and frame headers.
namespace standin {

/// Returns 0 if the bytes end before the number does.
template <class T>
T NumberAt(const std::string& bytes, size_t offset) {
    if (bytes.size() < offset + sizeof(T)) return 0;
    uint64_t value = 0;
    for (size_t i = sizeof(T); i-- > 0;) value = value << 8 | static_cast<uint8_t>(bytes[offset + i]);
    return static_cast<T>(value);
}

/// Appends the low 16 bits.
inline void Append16(std::string& bytes, uint64_t value) {
    bytes += {static_cast<char>(value), static_cast<char>(value >> 8)};
}

inline std::span<uint8_t> BytesOf(std::string& bytes) {
    return {reinterpret_cast<uint8_t*>(bytes.data()), bytes.size()};
}

}  // namespace standin
