/*
 * Plays the same stretch of the game twice with the software renderer and compares log, pictures
 * and the next random number: equal seeds must give equal runs, another seed a different one.
 */
#include <gtest/gtest.h>

#include "dev/Preview.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Sprite.h"

namespace {
struct Seen {
    std::vector<std::string> log;
    std::vector<std::vector<uint8_t>> pictures;
    float chance = 0;  ///< what the game would draw next
    bool operator==(const Seen&) const = default;
};

/// Sparks, and then the game's first seconds.
Seen Play(uint64_t seed) {
    Log::Capture log;
    App app({.width = 320, .height = 180, .renderer = RendererKind::soft, .seed = seed});
    Preview::Open("MotionSparks");
    Seen seen;
    for (int frame = 0; frame < 160; ++frame) {
        // Ten frames of 0.05 show the sparks alone; the other 150 belong to the game. Every fifth
        // frame is kept, which makes 32 pictures.
        if (frame == 10) Scene::Load("LogoScene");
        app.Step(0.05f);
        if (frame % 5 == 4) seen.pictures.push_back(App::Graphics().Picture()->pixels);
    }
    EXPECT_EQ(Scene::Name(), "IntroScene");
    seen.log = log.Lines();
    seen.chance = Random::Value();
    return seen;
}
}  // namespace

TEST(RunTest, SteppedRunsAreAlikeWithTheSameSeed) {
    Seen first = Play(7);
    EXPECT_TRUE(first == Play(7));
    EXPECT_FALSE(first == Play(8));
}
