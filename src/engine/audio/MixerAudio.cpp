#include "engine/audio/MixerAudio.h"

#include <SDL_mixer.h>

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Math.h"

namespace {
constexpr float kLongSeconds = 8;

int Loudness(float volume) {
    return static_cast<int>(std::lround(Clamp01(volume) * MIX_MAX_VOLUME));
}

SDL_RWops* Open(const AudioClip& clip) {
    return SDL_RWFromConstMem(clip.bytes.data(), static_cast<int>(clip.bytes.size()));
}

std::shared_ptr<void> Decode(AudioClip& clip) {
    if (!clip.decoded) {
        if (Mix_Chunk* chunk = Mix_LoadWAV_RW(Open(clip), 1)) {
            clip.decoded = std::shared_ptr<Mix_Chunk>(chunk, Mix_FreeChunk);
        } else {
            Log::Error("cannot play : " + clip.path + " : " + Mix_GetError());
        }
    }
    return clip.decoded;
}

std::shared_ptr<void> OpenMusic(const std::shared_ptr<AudioClip>& clip) {
    Mix_Music* music = Mix_LoadMUS_RW(Open(*clip), 1);
    if (!music) {
        Log::Error("cannot play : " + clip->path + " : " + Mix_GetError());
        return nullptr;
    }
    return std::shared_ptr<Mix_Music>(music,
                                      // The deleter keeps the clip alive.
                                      [clip](Mix_Music* m) { Mix_FreeMusic(m); });
}

/// The mixer's thread calls it with each piece of the finished mix.
void Limit(void* limiter, Uint8* mix, int bytes) {
    static_cast<Limiter*>(limiter)->Apply({reinterpret_cast<float*>(mix), bytes / sizeof(float)});
}
}  // namespace

std::shared_ptr<AudioDevice> MixerAudio::Open() {
    if (Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) != 0) {  // sums of floats are not cut off
        Log::Warning(std::string("no sound device : ") + Mix_GetError());
        return nullptr;
    }
    Mix_AllocateChannels(kChannels);
    std::shared_ptr<MixerAudio> mixer(new MixerAudio);
    Mix_SetPostMix(Limit, &mixer->m_limiter);
    return mixer;
}

MixerAudio::~MixerAudio() {
    Mix_SetPostMix(nullptr, nullptr);
    Mix_HaltChannel(-1);
    m_channels = {};
    Mix_CloseAudio();
}

int MixerAudio::Play(const std::shared_ptr<AudioClip>& clip, bool loop, float volume) {
    bool streamed = clip->seconds > kLongSeconds && !Mix_PlayingMusic();
    std::shared_ptr<void> sound = streamed ? OpenMusic(clip) : Decode(*clip);
    int channel = streamed ? kMusic : Mix_GroupAvailable(-1);
    if (!sound || channel < 0) return 0;
    if (streamed) {
        Mix_VolumeMusic(Loudness(volume));
        Mix_PlayMusic(static_cast<Mix_Music*>(sound.get()), loop ? -1 : 1);
    } else {
        Mix_Volume(channel, Loudness(volume));
        Mix_PlayChannel(channel, static_cast<Mix_Chunk*>(sound.get()), loop ? -1 : 0);
    }
    m_channels[channel] = {++m_last, sound};
    return m_last;
}

int MixerAudio::FindChannel(int voice) const {
    for (int i = 0; i <= kMusic; ++i)
        if (m_channels[i].voice == voice) return i;
    return -1;
}

void MixerAudio::Stop(int voice) {
    int channel = FindChannel(voice);
    if (channel == kMusic) {
        Mix_HaltMusic();
    } else if (channel >= 0) {
        Mix_HaltChannel(channel);
    }
}

void MixerAudio::SetVolume(int voice, float volume) {
    int channel = FindChannel(voice);
    if (channel == kMusic) {
        Mix_VolumeMusic(Loudness(volume));
    } else if (channel >= 0) {
        Mix_Volume(channel, Loudness(volume));
    }
}

bool MixerAudio::IsPlaying(int voice) const {
    int channel = FindChannel(voice);
    return channel == kMusic ? Mix_PlayingMusic() : channel >= 0 && Mix_Playing(channel);
}
