/*
 * Plays music and effects through SoundMgr and reads the result from the audio voices of the
 * fixture. Settings live in SaveData_Option; changing a field there has no effect on playing
 * voices until ResetSound applies it. Music and effects have their own volume and mute.
 */
#include "../GameFixture.h"
#include "core/sound/SoundMgr.h"
#include "state/device/SaveData_Option.h"

namespace {
class SoundTest : public GameFixture {
protected:
    SoundTest() {
        sound = SoundMgr::Instance();
        option = SaveData_Option::Instance();
    }
    std::vector<float> Volumes() {
        std::vector<float> volumes;
        for (const auto& [number, voice] : audio->Voices()) volumes.push_back(voice.volume);
        return volumes;
    }
    // Each player is a child of the manager's object, so the count shows whether one was reused.
    size_t Players() { return sound->Object()->ChildCount(); }

    Log::Capture log;
    SoundMgr* sound;
    SaveData_Option* option;
};
using Volume = std::vector<float>;
}  // namespace

TEST_F(SoundTest, EffectsPlayAtOnceAndTheirPlayersAreUsedAgain) {
    for (int i = 0; i < 3; ++i) sound->PlayBtn();
    EXPECT_EQ(audio->Voices().size(), 3u);
    Wait(3);
    EXPECT_TRUE(audio->Voices().empty());
    sound->Play("sound/FX/button");
    // Still three: the fourth sound took a player that had finished.
    EXPECT_EQ(Players(), 3u);
}

TEST_F(SoundTest, NoisesShareOneThrottle) {
    sound->PlayNoise("Sound/fx/button");
    EXPECT_TRUE(audio->played.empty()) << "right after the start";
    Wait(0.31f);
    sound->PlayNoise("Sound/fx/button");
    Wait(0.2f);
    sound->PlayNoise("Sound/fx/upgrade");
    // 0.2 s after the last noise is too soon, even for another clip; 0.35 s is enough.
    EXPECT_EQ(audio->played.size(), 1u);
    Wait(0.15f);
    sound->PlayNoise("Sound/fx/upgrade");
    EXPECT_EQ(audio->played.size(), 2u);
}

TEST_F(SoundTest, TheSettingsRuleWhatPlaysOnceTheyAreRead) {
    sound->PlayBgm("Sound/bgm/lobby");
    sound->PlayBtn();
    EXPECT_EQ(Volumes(), Volume({1, 1}));
    option->bgmVolume = 0.5f;
    option->isFxMute = true;
    sound->SetFxVolume(0.2f);
    EXPECT_EQ(Volumes(), Volume({1, 1})) << "a playing effect keeps its volume";
    sound->ResetSound();
    EXPECT_EQ(Volumes(), Volume({0.5f, 0}));
    sound->SetMuteBgm(true);
    EXPECT_EQ(Volumes(), Volume({0, 0}));
    sound->SetMuteBgm(false);
    // Unmuting brings back the saved 0.5, not full volume.
    EXPECT_EQ(Volumes(), Volume({0.5f, 0}));
}

TEST_F(SoundTest, MusicFadesOutInRealTime) {
    sound->PlayBgm("Sound/bgm/lobby");
    // The pause stops game time, yet the fade below goes on.
    Manager::Instance()->SetPause(true, false);
    sound->FadeOutBgm(0.5f);
    Wait(1);
    sound->PlayBgm("Sound/bgm/battle");
    Wait(1);
    // The new track starts at full volume and loses 0.5 a second, so it is at a half after one
    // second and gone 1.1 s later.
    EXPECT_NEAR(Volumes().at(0), 0.5f, 0.02f) << "the fade goes on with the next track";
    Wait(1.1f);
    EXPECT_TRUE(audio->Voices().empty());
    sound->PlayBgm("Sound/bgm/lobby");
    Wait(1);
    EXPECT_EQ(Volumes(), Volume({1}));
    Manager::Instance()->SetPause(false, false);
}
