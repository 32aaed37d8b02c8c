#pragma once
#include <string>
#include <vector>

#include "base/MonoBase.h"

class AudioSource;

/// Plays one effect sound at a time; open while it plays.
class EffectSound : public MonoBase {
public:
    void Play(const std::string& path);
    void SetVolume(float volume);

    void OnCreate() override;
    void UpdateLogic() override;

private:
    Ref<AudioSource> m_source;
    float m_volume = 1;
};

/// Plays music and sound effects by resource path. They run in real time, also while the game is paused.
class SoundMgr : public Component {
public:
    static SoundMgr* Instance();

    /// Takes volumes and mutes from the player's settings.
    void Init();
    /// Applies changed settings, also to sounds that are playing.
    void ResetSound();

    void PlayBgm(const std::string& path);
    void StopBgm();
    /// Lowers the music's volume by `speed` per second until it stops.
    void FadeOutBgm(float speed) { m_fadeSpeed = speed; }
    void SetBgmVolume(float volume);
    void SetMuteBgm(bool mute);

    // Sets the volume of sound effects that start from now on.
    void SetFxVolume(float volume) { m_effectVolume = volume; }
    void SetMuteFx(bool mute) { m_muteFx = mute; }
    EffectSound* Play(const std::string& path);
    /// Plays a sound that may be requested many times at once. At most one such sound starts every 0.3 s.
    void PlayNoise(const std::string& path);
    virtual void PlayBtn();

    void UpdateLogic();

private:
    float BgmVolume() const { return m_muteBgm ? 0 : m_bgmVolume; }
    float FxVolume() const { return m_muteFx ? 0 : m_effectVolume; }
    void ApplyBgmVolume();

    float m_bgmVolume = 1, m_effectVolume = 1;
    bool m_muteFx = false, m_muteBgm = false;
    float m_fadeSpeed = 0;
    double m_checkTime = 0;  ///< when the last noise began
    Ref<AudioSource> m_bgmSound;
    std::vector<Ref<EffectSound>> m_effectSoundList;
};
