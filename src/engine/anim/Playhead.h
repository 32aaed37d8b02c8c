#pragma once
#include <algorithm>
#include <cmath>

/// The time of a running clip. For a looping clip it keeps counting past the clip's length.
struct Playhead {
    float time = 0;  ///< since its beginning; a clip that plays once stops at its end
    float end = 0;   ///< the clip's length
    bool loop = false;

    /// Returns whether the clip has played through once, looping or not.
    bool IsCompleted() const { return time >= end; }
    float Place() const { return loop && end > 0 ? std::fmod(time, end) : std::min(time, end); }

    /// Advances the time and returns the previous time.
    float Advance(float seconds) {
        if (loop && time > 600 && time > 2 * end) time = end + std::fmod(time, end);  // stays exact for days
        float before = time;
        time += seconds;
        if (!loop) time = std::min(time, end);
        return before;
    }
    /// Calls `tell` for each moment (anything with a `time`) that was passed since `before`, loop by loop,
    /// until `tell` returns false.
    template <class Moments, class Tell>
    void TellPassed(const Moments& moments, float before, Tell tell) const {
        if (moments.empty() || before >= time) return;
        float start = loop && end > 0 ? std::floor(before / end) * end : 0;  // when the current round began
        if (loop && before >= start + end) start += end;
        for (int rounds = 0; start < time && rounds < 100; ++rounds, start += end) {
            float from = std::max(before - start, 0.0f), to = time - start;
            for (const auto& moment : moments)
                if (moment.time >= from && moment.time <= end && (moment.time < to || to >= end))
                    if (!tell(moment)) return;
            if (!loop || end <= 0) return;
        }
    }
};
