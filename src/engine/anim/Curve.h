#pragma once
#include <array>
#include <initializer_list>
#include <vector>

class Json;

/// How a value gets from one key to the next.
enum class Ease { smooth, linear, in, out, inOut, back, hold };
constexpr std::initializer_list<const char*> kEaseWords = {"smooth", "linear", "in",  "out",
                                                           "inOut",  "back",   "hold"};

/// The part of the way that is done after a part of the time; "back" runs past its goal and returns.
float Eased(Ease ease, float t);

/// Up to four numbers that change over time. Between keys without an ease they flow on, and rest only where
/// they turn back.
class Curve {
public:
    /// Reads [[time, number..., "ease"], ...]; the ease tells how the value gets to its key. False, and an
    /// empty curve, when the keys are no such list. `closed`: the end flows into the beginning.
    bool Read(const Json& keys, int width, bool closed);
    bool IsEmpty() const { return m_keys.empty(); }
    float Length() const { return m_keys.empty() ? 0 : m_keys.back().time; }
    /// Nothing is written by an empty curve.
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
