/*
 * Runs effects from small definitions written by the fixture and watches when they close.
 * EffectMgr hands out an Effect, the tests let game time pass with Wait or app.Step, then read
 * isOpen, the position, the finish counter or the sounds played. Closed effects go back to the
 * manager and may be handed out again, so a pointer from an earlier Play can later belong to
 * another user.
 */
#include "../GameFixture.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Skeleton.h"

namespace {
/// "Fx/Burst" lasts half a second. "Fx/Ghost" plays "stay" on and on; its clip "go" lasts as long and is
/// heard.
class EffectTest : public GameFixture {
protected:
    EffectTest() {
        // Particles are emitted for 0.25 s and live 0.25 s, which makes the half second.
        Write("Fx/Burst", "{'type': 'particles', 'duration': 0.25, 'burst': 3, 'life': [0.25, 0.25]}");
        Write("Fx/GhostRig",
              "{'bones': {'head': {}}, 'clips': {'stay': {'time': 0.5},"
              "'go': {'time': 0.5, 'events': [[0.1, 'sound', 0, 'button']]}}}");
        Write("Fx/Ghost", "{'type': 'skeleton', 'figure': 'Fx/GhostRig', 'play': 'stay'}");
        effects = EffectMgr::Instance();
    }
    Log::Capture log;
    EffectMgr* effects;
};
}  // namespace

TEST_F(EffectTest, AnEffectClosesWhenItHasStoppedAndTellsOnlyItsOwnUser) {
    int told = 0;
    Effect* effect = effects->Play("Fx/Burst", {1, 2, 0}, {}, 1, false);
    ASSERT_NE(effect, nullptr);
    EXPECT_EQ(effect->Object()->Position(), Vec3(1, 2, 0));
    effect->SetFinishAction([&] { ++told; });
    Wait(0.2f);
    EXPECT_TRUE(effect->isOpen());
    Wait(0.6f);
    EXPECT_FALSE(effect->isOpen());
    EXPECT_EQ(told, 1);
    // The name differs in case from the first call, yet the same closed object comes back.
    EXPECT_EQ(effects->Play("fx/burst", Vec3(), Quat(), 1, false), effect) << "it is used again";
    Wait(1);
    EXPECT_FALSE(effect->isOpen());
    EXPECT_EQ(told, 1) << "its next user did not ask";
    EXPECT_EQ(effects->Play("Fx/None", Vec3(), Quat(), 1, false), nullptr);
}

TEST_F(EffectTest, EffectsStandStillInAPause) {
    Effect* effect = effects->Play("Fx/Burst", Vec3(), Quat(), 1, false);
    app.Step(kFrame);
    Define::m_timeScale = 0;
    Wait(2);
    EXPECT_TRUE(effect->isOpen());
    Define::m_timeScale = 2;
    // At double speed 0.4 s of waiting is 0.8 s of effect time, more than the half second it
    // needs.
    Wait(0.4f);
    EXPECT_FALSE(effect->isOpen());
    // The scale is static and would otherwise carry over into later code.
    Define::m_timeScale = 1;
}

TEST_F(EffectTest, AnAttachedEffectFollowsItsParentUntilThatIsHidden) {
    SceneObject* parent = SceneObject::Create("parent");
    int told = 0;
    Effect* effect = effects->Play("Fx/Burst", parent, 1, false);
    effect->SetAddWorldPos({0, 1, 0});
    effect->SetFinishAction([&] { ++told; });
    parent->SetPosition({3, 0, 0});
    app.Step(kFrame);
    // The parent's (3, 0, 0) plus the added (0, 1, 0).
    EXPECT_EQ(effect->Object()->Position(), Vec3(3, 1, 0));
    parent->SetActive(false);
    app.Step(kFrame);
    EXPECT_FALSE(effect->isOpen());
    // Closing because the parent is hidden does not count as finishing, so the action is not
    // called.
    EXPECT_EQ(told, 0);
    EXPECT_EQ(effects->Play("Fx/Burst", nullptr, 1, false), nullptr);
    EXPECT_TRUE(log.Has("Effect parent == null : Fx/Burst"));
}

TEST_F(EffectTest, ASkeletonPlaysTheWantedClipAndItsSounds) {
    Effect* effect = effects->Play("Fx/Ghost", Vec3(), Quat(), 1, true);
    Wait(2);
    EXPECT_TRUE(effect->isOpen()) << "a loop never stops";
    effect->Play("go", false);
    Wait(0.3f);
    // The event at 0.1 s names just "button"; the folder is put in front on playing.
    EXPECT_EQ(audio->played, std::vector<std::string>({"Sound/Fx/button"}));
    Wait(0.4f);
    EXPECT_FALSE(effect->isOpen());

    effect = effects->Play("Fx/Ghost", Vec3(), Quat(), "none", 1, true);
    Wait(0.7f);
    // The loop flag is true here too, but a missing clip overrules it: "stay" ends after 0.5 s.
    EXPECT_FALSE(effect->isOpen()) << "without such a clip the current one plays once";
}
