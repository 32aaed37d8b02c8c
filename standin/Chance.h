#pragma once
#include <algorithm>
#include <cstddef>
#include <cstdint>

namespace standin {

/// The stand-in's own source of chance, so that its rolls never shift the client's.
class Chance {
public:
    explicit Chance(uint64_t seed) : m_state(seed) {}

    /// Both ends are included.
    int32_t Between(int32_t low, int32_t high) {
        return high <= low ? low : low + static_cast<int32_t>(Next() % static_cast<uint64_t>(high - low + 1));
    }

    /// Returns a position in a list that is not empty, drawn by the weights of its entries.
    template <class List, class Weight>
    size_t Weighted(const List& list, Weight weight) {
        int32_t sum = 0;
        for (const auto& entry : list) sum += std::max(0, weight(entry));
        int32_t roll = Between(1, sum);
        for (size_t i = 0; i < list.size(); ++i)
            if ((roll -= std::max(0, weight(list[i]))) <= 0) return i;
        return 0;
    }

private:
    uint64_t Next() {
        uint64_t z = m_state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }

    uint64_t m_state;
};

}  // namespace standin
