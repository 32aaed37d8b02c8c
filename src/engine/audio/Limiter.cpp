#include "engine/audio/Limiter.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kCeiling = 0.9f;
constexpr float kRecovery = 0.00002f;  // with each sample: from half to full in about 0.3 seconds of stereo
}  // namespace

void Limiter::Apply(std::span<float> samples) {
    for (float& sample : samples) {
        m_gain = std::min(m_gain + kRecovery, 1.0f);
        if (std::abs(sample) * m_gain > kCeiling) m_gain = kCeiling / std::abs(sample);
        sample *= m_gain;
    }
}
