#pragma once
#include <array>
#include <initializer_list>
#include <vector>

class Json;

/// How a value gets from one key to the next.
enum class Ease { smooth, linear, in, out, inOut, back, hold };
constexpr std::initializer_list<const char*> kEaseWords = {"smooth", "linear", "in",  "out",
                                                           "inOut",  "back",   "hold"};

/// Maps a fraction of the time to a fraction of the distance. "back" overshoots and returns.
float Eased(Ease ease, float t);

/// Animates up to four numbers over time. Keys without an ease are interpolated smoothly.
class Curve {
public:
    /// Reads [[time, number..., "ease"], ...]; the ease applies on the way to its key. Returns false and
    /// leaves the curve empty if the keys are malformed. With `closed`, the end blends into the beginning.
    bool Read(const Json& keys, int width, bool closed);
    bool IsEmpty() const { return m_keys.empty(); }
    float Length() const { return m_keys.empty() ? 0 : m_keys.back().time; }
    /// Writes the values at that time. An empty curve writes nothing.
    void At(float time, float* values) const;

private:
    struct Key {
        float time = 0;
        Ease ease = Ease::smooth;
        std::array<float, 4> value{}, slope{};
    };
    void Smooth(bool closed);

    int m_width = 1;
    std::vector<Key> m_keys;
};
