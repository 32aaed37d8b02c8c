/*
 * Follows particles over time: they count as playing from being shown until the last one has died.
 */
#include "engine/anim/Particles.h"

#include "UiFixture.h"

class ParticlesTest : public UiFixture {};

TEST_F(ParticlesTest, StartWhenShownAndEndWithTheLastOneInTheAir) {
    SceneObject* spark =
        Make("{'active': false, 'particles': {'burst': 3, 'rate': 10, 'duration': 0.5, 'life': 1}}");
    auto* particles = spark->Get<Particles>();
    Wait(1);
    EXPECT_FALSE(particles->IsPlaying());
    spark->SetActive(true);
    EXPECT_TRUE(particles->IsPlaying()) << "before its first frame, or its effect would close";
    // The source runs for 0.5 and its last particle lives for 1, so the end comes at about 1.5,
    // between these two waits.
    Wait(1.4f);
    EXPECT_TRUE(particles->IsPlaying());
    Wait(0.2f);
    EXPECT_FALSE(particles->IsPlaying());

    particles->Play();
    particles->SetSpeed(0);
    Wait(5);
    EXPECT_TRUE(particles->IsPlaying()) << "a paused game holds them";
    particles->SetSpeed(2);
    // At double speed the same 1.5 pass in 0.75.
    Wait(0.9f);
    EXPECT_FALSE(particles->IsPlaying());
}

TEST_F(ParticlesTest, LoopUntilTheyAreStopped) {
    SceneObject* fire = Make("{'particles': {'rate': 10, 'duration': 0.5, 'life': 0.5, 'loop': true}}");
    auto* particles = fire->Get<Particles>();
    Wait(5);
    EXPECT_TRUE(particles->IsPlaying());
    particles->Stop();
    // Stopping ends the source, while particles in the air live out their 0.5.
    EXPECT_TRUE(particles->IsPlaying());
    Wait(0.6f);
    EXPECT_FALSE(particles->IsPlaying());
}
