#pragma once
#include <algorithm>
#include <cmath>

/// Where a running clip stands. A looping one counts on, and tells apart its place in the clip.
struct Playhead {
    float time = 0;  ///< since its beginning; a clip that plays once stops at its end
    float end = 0;   ///< the clip's length
    bool loop = false;

    /// The clip has been through once, whether it loops or not.
    bool IsCompleted() const { return time >= end; }
    float Place() const { return loop && end > 0 ? std::fmod(time, end) : std::min(time, end); }

    void Advance(float seconds) {
        time += seconds;
        if (!loop) time = std::min(time, end);
    }
    /// How often a moment of the clip was passed since the clip stood at `before`.
    int Passed(float moment, float before) const {
        if (moment > end) return 0;
        if (!loop) return moment >= before && (moment < time || (IsCompleted() && before < end));
        if (end <= 0) return 0;
        auto rounds = [&](float t) { return std::max(std::ceil((t - moment) / end), 0.0f); };
        return static_cast<int>(std::min(rounds(time) - rounds(before), 100.0f));
    }
};
