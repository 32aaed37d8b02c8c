#pragma once
#include <span>

/// Turns the mix down for the moments in which many sounds together would be louder than the device can play.
class Limiter {
public:
    /// Takes the next samples of the mix, and leaves none of them beyond -1 to 1.
    void Apply(std::span<float> samples);

private:
    float m_gain = 1;
};
