#pragma once
#include <map>
#include <vector>

#include "engine/audio/Audio.h"

/// Plays nothing but tracks frame time, so that clips end when they should. Machines without a sound device
/// and stepped runs use it.
class SilentAudio : public AudioDevice {
public:
    struct Voice {
        std::shared_ptr<AudioClip> clip;
        bool loop = false;
        float volume = 1;
        float left = 0;  ///< seconds left to play
    };

    int Play(const std::shared_ptr<AudioClip>& clip, bool loop, float volume) override {
        m_voices[++m_last] = {clip, loop, volume, clip->seconds};
        return m_last;
    }
    void Stop(int voice) override { m_voices.erase(voice); }
    void SetVolume(int voice, float volume) override {
        if (auto found = m_voices.find(voice); found != m_voices.end()) found->second.volume = volume;
    }
    bool IsPlaying(int voice) const override { return m_voices.contains(voice); }
    void Advance(float dt) override {
        for (auto& [number, voice] : m_voices) voice.left -= dt;
        std::erase_if(m_voices, [](const auto& v) { return v.second.left <= 0 && !v.second.loop; });
    }

    /// Returns the voices that are playing, oldest first.
    const std::map<int, Voice>& Voices() const { return m_voices; }

private:
    std::map<int, Voice> m_voices;
    int m_last = 0;
};

/// For tests: remembers the paths of all that was ever played.
class RecordingAudio : public SilentAudio {
public:
    int Play(const std::shared_ptr<AudioClip>& clip, bool loop, float volume) override {
        played.push_back(clip->path);
        return SilentAudio::Play(clip, loop, volume);
    }
    std::vector<std::string> played;
};
