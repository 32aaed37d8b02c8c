#pragma once
#include <array>
#include <atomic>
#include <cstdint>

#include "engine/audio/Audio.h"
#include "engine/audio/Limiter.h"

/// The machine's sound device. Short clips are decoded once and kept; a long one is decoded while it plays.
class MixerAudio : public AudioDevice {
public:
    /// Returns null when the machine has no sound device.
    static std::shared_ptr<AudioDevice> Open();
    ~MixerAudio() override;

    int Play(const std::shared_ptr<AudioClip>& clip, bool loop, float volume) override;
    void Stop(int voice) override;
    void SetVolume(int voice, float volume) override;
    bool IsPlaying(int voice) const override;

private:
    static constexpr int kChannels = 32, kMusic = kChannels;  ///< the music has a channel of its own
    struct Channel {
        int voice = 0;
        std::shared_ptr<void> sound;  ///< what the mixer reads from
    };

    MixerAudio();
    /// The device's thread calls it with each piece of the finished mix.
    static void OnMix(void* mixer, uint8_t* mix, int bytes);
    /// Returns false while the device takes no sound, as when another program has it for itself.
    bool IsHeard() const;
    int FindChannel(int voice) const;  ///< returns -1 if the voice has given way to another

    std::array<Channel, kChannels + 1> m_channels;
    int m_last = 0;
    Limiter m_limiter;
    std::atomic<uint64_t> m_lastMix;  ///< when the device last asked for sound, in milliseconds
};
