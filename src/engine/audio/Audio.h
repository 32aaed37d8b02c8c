#pragma once
#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/res/Resources.h"

/// An encoded sound file.
class AudioClip : public Asset {
public:
    static constexpr const char* kEndings = ".ogg .wav";
    static std::shared_ptr<AudioClip> Load(std::string bytes, const std::string& path);

    std::string path;
    std::string bytes;
    float seconds = 0;
    std::shared_ptr<void> decoded;  ///< what the device keeps of it
};

/// Plays clips on numbered voices. Queries about a voice that has ended return false.
class AudioDevice {
public:
    virtual ~AudioDevice() = default;
    virtual int Play(const std::shared_ptr<AudioClip>& clip, bool loop,
                     float volume) = 0;  ///< returns 0 if no voice is free
    virtual void Stop(int voice) = 0;
    virtual void SetVolume(int voice, float volume) = 0;
    virtual bool IsPlaying(int voice) const = 0;
    virtual void Advance(float) {}
};

/// One sound source; many play at once.
class AudioSource : public Component {
public:
    void SetClip(std::shared_ptr<AudioClip> clip) { m_clip = std::move(clip); }
    void SetLoop(bool loop) { m_loop = loop; }
    void SetVolume(float volume);  ///< 0 to 1
    float Volume() const { return m_volume; }
    void Play();  ///< plays from the beginning; does nothing without a clip
    void Stop();
    bool IsPlaying() const;

    void OnHide() override { Stop(); }
    void OnDestroy() override { Stop(); }

private:
    std::shared_ptr<AudioClip> m_clip;
    bool m_loop = false;
    float m_volume = 1;
    int m_voice = 0;
};
