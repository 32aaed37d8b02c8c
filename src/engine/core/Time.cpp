/*
 * Keeps the frame clock and the random state for the whole process; every draw advances one shared
 * sequence, so an extra draw shifts all later ones.
 */
#include "engine/core/Time.h"

#include <chrono>

float Time::s_delta = 0;
double Time::s_now = 0;
int64_t Time::s_frame = 0;

namespace {
std::function<int64_t()> g_utc;
uint64_t g_random = 1;

uint64_t Next() {  // splitmix64
    uint64_t z = (g_random += 0x9e3779b97f4a7c15ull);
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9ull;
    z = (z ^ (z >> 27)) * 0x94d049bb133111ebull;
    return z ^ (z >> 31);
}
}  // namespace

int64_t Time::Utc() {
    if (g_utc) return g_utc();
    using namespace std::chrono;
    return duration_cast<seconds>(system_clock::now().time_since_epoch()).count();
}

void Time::Begin(std::function<int64_t()> utc) {
    g_utc = std::move(utc);
    s_delta = 0;
    s_now = 0;
    s_frame = 0;
}

void Time::Advance(float dt) {
    s_delta = dt;
    s_now += dt;
    ++s_frame;
}

void Random::Seed(uint64_t seed) {
    g_random = seed;
}

float Random::Value() {
    // 24 bits fit a float exactly, so the largest result is 1 - 2^-24 and never rounds to 1.
    return static_cast<float>(Next() >> 40) * (1.0f / (1 << 24));
}

int Random::Range(int low, int high) {
    if (high <= low) return low;
    // Widened first, since high - low can overflow an int.
    auto span = static_cast<uint64_t>(static_cast<int64_t>(high) - low);
    return static_cast<int>(low + static_cast<int64_t>(Next() % span));
}
