#pragma once
#include <cstdint>
#include <functional>

/// The engine's clock. Frame time is handed in, so a stepped run repeats exactly.
class Time {
public:
    /// Returns seconds between the last frame and this one.
    static float Delta() { return s_delta; }
    /// Returns seconds since the start, as of this frame.
    static double Now() { return s_now; }
    static int64_t Frame() { return s_frame; }
    /// Returns the device's clock: seconds since 1970-01-01 UTC.
    static int64_t Utc();

    static void Begin(std::function<int64_t()> utc = {});
    static void Advance(float dt);
    /// Advances the clock without running frames, as happens in the background.
    static void Skip(double seconds) { s_now += seconds; }

private:
    static float s_delta;
    static double s_now;
    static int64_t s_frame;
};

/// The only source of randomness. With the same seed a run repeats exactly.
class Random {
public:
    static void Seed(uint64_t seed);
    /// Returns a value from 0 (included) to 1 (excluded).
    static float Value();
    static float Range(float low, float high) { return low + (high - low) * Value(); }
    /// Returns a value from low (included) to high (excluded), or low if the range is empty.
    static int Range(int low, int high);
};
