/*
 * Checks sound on three levels: sources against a device that only records its voices, the SDL
 * mixer with drivers that need no hardware, and the limiter on bare samples. With the recording
 * device time passes by steps of the App, while the mixer runs in real time on a thread of its
 * own, so those tests poll with an upper bound. The last mixer test puts the dummy driver back for
 * those that follow.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include <future>

#include "engine/app/App.h"
#include "engine/audio/MixerAudio.h"
#include "engine/audio/SilentAudio.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

namespace {
// Builds a silent mono file. The four dots fill the place of the overall length, which is not set
// here.
std::string Wav(int samples) {  // 8 bits, 8000 a second
    std::string wav = "RIFF....WAVEfmt ";
    auto add = [&](uint32_t value, int size) {
        for (int i = 0; i < size; ++i) wav += static_cast<char>(value >> 8 * i);
    };
    // The fields of the format chunk with their widths in bytes: chunk length, plain samples,
    // channels, rate, bytes a second, bytes a sample and bits a sample.
    for (auto [value, size] : {std::pair{16, 4}, {1, 2}, {1, 2}, {8000, 4}, {8000, 4}, {1, 2}, {8, 2}})
        add(value, size);
    wav += "data";
    add(samples, 4);
    // Samples of 8 bits are unsigned, so silence is the middle value 0x80 and not 0.
    return wav + std::string(samples, '\x80');
}

class AudioTest : public testing::Test {
protected:
    // The order matters: the App is built with the device, and the source needs a running App.
    // They are taken down the other way round.
    std::shared_ptr<RecordingAudio> device = std::make_shared<RecordingAudio>();
    App app{AppOptions{.audio = device}};
    AudioSource* source = SceneObject::Create("source")->Add<AudioSource>();
};
}  // namespace

TEST_F(AudioTest, ASourcePlaysItsClipToItsEnd) {
    source->Play();
    EXPECT_FALSE(source->IsPlaying()) << "no clip, no sound";
    source->SetClip(AudioClip::Load(Wav(8000), "one second"));
    source->SetVolume(0.5f);
    source->Play();
    app.Step(0.75f);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_EQ(device->Voices().begin()->second.volume, 0.5f);
    // At 0.75 of one second the clip starts afresh. Had it run on, the next 0.75 would have ended
    // it; so it ends only after 0.5 more.
    source->Play();
    EXPECT_EQ(device->Voices().size(), 1u) << "it starts again";
    app.Step(0.75f);
    EXPECT_TRUE(source->IsPlaying());
    app.Step(0.5f);
    EXPECT_FALSE(source->IsPlaying());

    source->SetLoop(true);
    source->Play();
    app.Step(10);
    EXPECT_TRUE(source->IsPlaying());
    // A looping sound has no end of its own, so the object has to take its voice along when it
    // goes.
    source->Object()->Destroy();
    EXPECT_TRUE(device->Voices().empty());
}

TEST_F(AudioTest, EverySoundOfTheGameCanBeRead) {
    Log::Capture log;
    for (std::string ending : {".ogg", ".wav"})
        for (const std::string& path : Resources::List("Sound", ending)) {
            auto clip = Resources::Load<AudioClip>(path);
            EXPECT_TRUE(clip) << path;
        }
    for (std::string broken :
         {std::string(), std::string("OggS"), std::string("RIFF"), Wav(0), Wav(8000).substr(0, 20)})
        EXPECT_FALSE(AudioClip::Load(broken, "broken"));
    // One line for each of the five broken texts. The capture began before the game's own sounds
    // were loaded, so these must have logged nothing.
    EXPECT_EQ(log.Lines().size(), 5u);
}

TEST_F(AudioTest, TheMixerPlaysShortAndLongClipsSideBySide) {
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);  // it takes its time like a real one
    std::shared_ptr<AudioDevice> mixer = MixerAudio::Open();
    ASSERT_TRUE(mixer);
    auto knock = AudioClip::Load(Wav(400), "a twentieth of a second");
    auto music = Resources::Load<AudioClip>("Sound/Bgm/Lobby");
    // The same clip runs twice at once, so each voice needs a reading position of its own.
    int first = mixer->Play(music, true, 0.5f), second = mixer->Play(music, true, 1),
        once = mixer->Play(knock, false, 1);
    EXPECT_TRUE(first && second && once);
    // Waits in real time for a clip of 0.05 seconds, and gives up after 2000 rounds.
    for (int i = 0; i < 2000 && mixer->IsPlaying(once); ++i) SDL_Delay(1);
    EXPECT_FALSE(mixer->IsPlaying(once));
    EXPECT_TRUE(mixer->IsPlaying(first) && mixer->IsPlaying(second));
    mixer->Stop(first);
    EXPECT_FALSE(mixer->IsPlaying(first));
    // The new voice may take the place that the first one left. Stopping by the old number again
    // must not silence it.
    int third = mixer->Play(music, true, 1);
    mixer->Stop(first);
    EXPECT_TRUE(mixer->IsPlaying(second) && mixer->IsPlaying(third)) << "an old number reaches nobody else";
}

TEST_F(AudioTest, WhileAnotherProgramHasTheDeviceNoEffectIsKeptForLaterAndTheGameCanEnd) {
    // A pipe holds the mixer up while nobody reads it.
    const std::string path = App::PersistentFolder() + "/device";
    ASSERT_EQ(mkfifo(path.c_str(), 0600), 0);
    // Opened both ways, the pipe does not wait for another end; without blocking, a read returns
    // as soon as it is empty.
    const int device = open(path.c_str(), O_RDWR | O_NONBLOCK);
    const auto listen = [device] {
        char heard[4096];
        while (read(device, heard, sizeof heard) > 0) continue;
        SDL_Delay(1);
    };
    // The disk driver writes its sound to the named file, here the pipe. Once that is full, the
    // write waits, just as with a device that is taken.
    SDL_setenv("SDL_AUDIODRIVER", "disk", 1);
    SDL_setenv("SDL_DISKAUDIOFILE", path.c_str(), 1);
    // Shuts down audio left open by earlier tests, so that the next opening looks at the variables
    // again.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    std::shared_ptr<AudioDevice> mixer = MixerAudio::Open();
    ASSERT_TRUE(mixer);

    auto knock = AudioClip::Load(Wav(400), "a twentieth of a second");
    // Play answers 0 when it turns an effect down. An accepted one is stopped at once, so that
    // trials do not pile up.
    const auto takesEffects = [&] {
        const int voice = mixer->Play(knock, false, 1);
        mixer->Stop(voice);
        return voice != 0;
    };
    const auto waitUntil = [&](bool isHeard) {
        bool isReached = false;
        for (int i = 0; i < 5000 && !isReached; ++i) {
            // Reading lets the mixer move on; sleeping lets the pipe fill until effects are
            // refused.
            isHeard ? listen() : SDL_Delay(1);
            isReached = takesEffects() == isHeard;
        }
        EXPECT_TRUE(isReached) << isHeard;
    };
    waitUntil(true);
    waitUntil(false);
    // Music begun during the standstill is kept, in contrast to effects, and has to be playing
    // once the device moves again.
    const int music = mixer->Play(Resources::Load<AudioClip>("Sound/Bgm/Lobby"), true, 1);
    waitUntil(true);
    EXPECT_TRUE(mixer->IsPlaying(music));

    waitUntil(false);
    // Runs on another thread so that a destructor stuck behind the full pipe fails the check and
    // does not hang the test. The loop below then drains the pipe, which lets it finish in that
    // case too.
    auto end = std::async(std::launch::async, [&] { mixer.reset(); });
    EXPECT_EQ(end.wait_for(std::chrono::seconds(5)), std::future_status::ready);
    while (end.wait_for(std::chrono::seconds(0)) != std::future_status::ready) listen();
    // Closing waits for the mixer's thread, which may be held in a write, so this thread has to
    // keep reading meanwhile.
    end = std::async(std::launch::async, Mix_CloseAudio);
    while (end.wait_for(std::chrono::seconds(0)) != std::future_status::ready) listen();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    close(device);
}

TEST(LimiterTest, ALoudMomentIsTurnedDownAndTheLoudnessComesBack) {
    std::vector<float> mix(44100, 0.5f);
    mix[100] = -3;
    Limiter().Apply(mix);
    EXPECT_EQ(mix[99], 0.5f);
    EXPECT_GE(mix[100], -1);
    // Both samples must be turned down by the same factor, which keeps their ratio at 0.5 to -3.
    // Cutting off the peak alone would change it.
    EXPECT_NEAR(mix[101] / mix[100], 0.5f / -3, 0.01f) << "the wave keeps its shape";
    // By the end of the 44100 samples the factor is back at exactly 1.
    EXPECT_EQ(mix.back(), 0.5f);
}
