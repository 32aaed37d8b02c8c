/*
 * Turns lists of keys into curves and evaluates them. Read checks and stores the keys, then has
 * Smooth work out a slope for each number of a key; At finds the two keys around a time and blends
 * between them. Smooth stretches use the slopes, the other eases only a changed fraction of the
 * way.
 */
#include "engine/anim/Curve.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Math.h"
#include "engine/data/Json.h"
#include "engine/res/Theme.h"

float Eased(Ease ease, float t) {
    float rest = 1 - t;
    switch (ease) {
        case Ease::linear:
            return t;
        case Ease::in:
            return t * t * t;
        case Ease::out:
            return 1 - rest * rest * rest;
        case Ease::smooth:
        case Ease::inOut:
            // Two cubic halves that meet at 0.5: a t of 0.25 gives 0.0625, and 0.75 gives 0.9375.
            return t < 0.5f ? 4 * t * t * t : 1 - 4 * rest * rest * rest;
        case Ease::back:
            // Starts at 0 and ends at 1 but goes beyond it on the way: a t of 0.5 gives 1.0875.
            return 1 + rest * rest * (1.7f - 2.7f * rest);
        case Ease::hold:
            return t < 1 ? 0.0f : 1.0f;
    }
    return t;
}

bool Curve::Read(const Json& keys, int width, bool closed) {
    m_width = width;
    m_keys.clear();
    for (const Json& json : keys.Items()) {
        const auto& parts = json.Items();
        Key key;
        // Index of the first part not yet understood; the time at index 0 is read last.
        size_t at = 1;
        Color color;
        if (width == 4 && parts.size() > 1 && Theme::ParseColor(parts[1].AsText(), color)) {
            key.value = {color.r, color.g, color.b, color.a};
            at = 2;
        } else {
            for (int i = 0; i < width && at < parts.size() && parts[at].IsNumber(); ++i, ++at)
                key.value[i] = static_cast<float>(std::clamp(parts[at].AsNumber(), -1e6, 1e6));
            if (at == 2 && width == 2) key.value[1] = key.value[0];  // one number stands for both
        }
        if (at < parts.size()) {
            auto word = std::find(kEaseWords.begin(), kEaseWords.end(), parts[at].AsText());
            if (word != kEaseWords.end()) {
                key.ease = static_cast<Ease>(word - kEaseWords.begin());
                ++at;
            }
        }
        // A time that is no number becomes -1, which the check of the order refuses.
        if (at > 1) key.time = static_cast<float>(parts[0].AsNumber(-1));
        bool inOrder = m_keys.empty() ? key.time >= 0 : key.time > m_keys.back().time;
        // Parts left over make the key malformed. Times must strictly increase, since Smooth and
        // At divide by the difference between neighbours.
        if (at < 2 || at != parts.size() || !inOrder || key.time > 1e4f) {
            m_keys.clear();
            return false;
        }
        m_keys.push_back(key);
    }
    Smooth(closed);
    return !m_keys.empty();
}

void Curve::Smooth(bool closed) {
    int count = static_cast<int>(m_keys.size());
    if (count < 3) return;
    for (int i = 0; i < count; ++i) {
        bool end = i == 0 || i == count - 1;
        if (end && !closed) continue;
        // In a closed curve the first and last keys are the same moment, so each looks past the
        // other for its neighbour. With keys at 0, 1 and 3, both ends get the key at 1 on either
        // side, 2 seconds before and 1 second after.
        const Key& before = m_keys[i == 0 ? count - 2 : i - 1];
        const Key& after = m_keys[i == count - 1 ? 1 : i + 1];
        float timeBefore = i == 0 ? m_keys[count - 1].time - before.time : m_keys[i].time - before.time;
        float timeAfter = i == count - 1 ? after.time - m_keys[0].time : after.time - m_keys[i].time;
        for (int n = 0; n < m_width; ++n) {
            float in = (m_keys[i].value[n] - before.value[n]) / timeBefore;
            float out = (after.value[n] - m_keys[i].value[n]) / timeAfter;
            // No steeper than what keeps the curve between its keys.
            if (in * out > 0)
                m_keys[i].slope[n] = std::copysign(
                    std::min({std::abs(in + out) / 2, 3 * std::abs(in), 3 * std::abs(out)}), in);
        }
    }
}

void Curve::At(float time, float* values) const {
    if (m_keys.empty()) return;
    auto next = std::upper_bound(m_keys.begin(), m_keys.end(), time,
                                 [](float t, const Key& key) { return t < key.time; });
    // Before the first key and from the last one on, the value stands still.
    if (next == m_keys.begin() || next == m_keys.end()) {
        const Key& key = next == m_keys.end() ? m_keys.back() : m_keys.front();
        std::copy_n(key.value.begin(), m_width, values);
        return;
    }
    const Key &a = next[-1], &b = *next;
    float span = b.time - a.time, t = (time - a.time) / span;
    if (b.ease != Ease::smooth) {
        t = Eased(b.ease, t);
        for (int n = 0; n < m_width; ++n) values[n] = Lerp(a.value[n], b.value[n], t);
        return;
    }
    // Cubic Hermite interpolation. The slopes are per second, so the span scales them to this
    // stretch; with slopes of 0 only the smooth step `way` remains.
    float t2 = t * t, t3 = t2 * t, way = 3 * t2 - 2 * t3;
    for (int n = 0; n < m_width; ++n)
        values[n] = Lerp(a.value[n], b.value[n], way) +
                    span * ((t3 - 2 * t2 + t) * a.slope[n] + (t3 - t2) * b.slope[n]);
}
