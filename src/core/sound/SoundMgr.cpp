/*
 * Plays music on one looping source and effects on a pool of EffectSound objects. Play takes a
 * closed one or adds another, and UpdateLogic closes those that have ended, which makes them free
 * again. Init copies the player's settings, and ResetSound also passes them on to what is open.
 */
#include "core/sound/SoundMgr.h"

#include "base/ResUtil.h"
#include "core/Manager.h"
#include "engine/audio/Audio.h"
#include "engine/core/Time.h"
#include "state/device/SaveData_Option.h"

// EffectSound

void EffectSound::OnCreate() {
    m_source = Object()->Add<AudioSource>();
}

void EffectSound::Play(const std::string& path) {
    Open();
    m_source->SetClip(ResUtil::Load<AudioClip>(path));
    m_source->Play();
}

void EffectSound::SetVolume(float volume) {
    m_volume = volume;
    if (m_source) m_source->SetVolume(volume);
}

void EffectSound::UpdateLogic() {
    if (!m_source || !m_source->IsPlaying()) Close();
}

// SoundMgr

SoundMgr* SoundMgr::Instance() {
    return Manager::Ask(&Manager::getSoundMgr);
}

void SoundMgr::Init() {
    const SaveData_Option* option = SaveData_Option::Instance();
    if (!option) return Log::Error("OptionData is Null.");
    m_muteBgm = option->isBgmMute;
    m_muteFx = option->isFxMute;
    m_bgmVolume = m_muteBgm ? 0 : option->bgmVolume;
    m_effectVolume = m_muteFx ? 0 : option->fxVolume;
    // Noises requested in the first 0.3 s after this are dropped.
    m_checkTime = Time::Now();
}

void SoundMgr::ResetSound() {
    Init();
    ApplyBgmVolume();
    for (const Ref<EffectSound>& sound : m_effectSoundList)
        if (sound && sound->isOpen()) sound->SetVolume(FxVolume());
}

void SoundMgr::PlayBgm(const std::string& path) {
    if (!m_bgmSound) m_bgmSound = Object()->Add<AudioSource>();
    m_bgmSound->SetClip(ResUtil::Load<AudioClip>(path));
    m_bgmSound->SetLoop(true);
    // Needed for each start, because a finished fade leaves the source silent.
    ApplyBgmVolume();
    m_bgmSound->Play();
}

void SoundMgr::StopBgm() {
    if (m_bgmSound) m_bgmSound->Stop();
}

void SoundMgr::SetBgmVolume(float volume) {
    m_bgmVolume = volume;
    ApplyBgmVolume();
}

void SoundMgr::SetMuteBgm(bool mute) {
    m_muteBgm = mute;
    ApplyBgmVolume();
}

void SoundMgr::ApplyBgmVolume() {
    if (m_bgmSound) m_bgmSound->SetVolume(BgmVolume());
}

// The returned sound goes back to the pool when it ends, so a kept pointer may later control a
// different sound.
EffectSound* SoundMgr::Play(const std::string& path) {
    EffectSound* free = nullptr;
    for (size_t i = 0; i < m_effectSoundList.size() && !free; ++i)
        if (EffectSound* sound = m_effectSoundList[i]; sound && !sound->isOpen()) free = sound;
    if (!free) {
        free = ResUtil::CreateComponent<EffectSound>(Object());
        m_effectSoundList.push_back(free);
    }
    free->SetVolume(FxVolume());
    free->Play(path);
    return free;
}

void SoundMgr::PlayNoise(const std::string& path) {
    // A dropped request leaves m_checkTime alone, so a steady stream of requests still sounds.
    if (Time::Now() - m_checkTime < 0.3) return;
    m_checkTime = Time::Now();
    Play(path);
}

void SoundMgr::PlayBtn() {
    Play("Sound/fx/button");
}

void SoundMgr::UpdateLogic() {
    for (size_t i = 0; i < m_effectSoundList.size(); ++i)
        if (EffectSound* sound = m_effectSoundList[i]; sound && sound->isOpen()) sound->UpdateLogic();

    if (m_fadeSpeed <= 0 || !m_bgmSound || !m_bgmSound->IsPlaying()) return;
    // Lowers only the source, not m_bgmVolume, so the setting survives the fade. From volume 1 at
    // speed 0.5 it takes two seconds.
    m_bgmSound->SetVolume(m_bgmSound->Volume() - Time::Delta() * m_fadeSpeed);
    if (m_bgmSound->Volume() > 0) return;
    StopBgm();
    // Otherwise the next music would fade as well.
    m_fadeSpeed = 0;
}
