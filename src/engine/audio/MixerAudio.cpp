/*
 * Plays clips through SDL_mixer: decoded ones on 32 numbered channels, and one streamed clip at a
 * time as music. Callers hold voice numbers that grow with each sound started, and the channel
 * table leads from them back to the channel. The table also owns what the mixer reads, until
 * another sound takes the channel. The device's thread limits each piece of the mix and notes the
 * time, from which Play and the destructor tell whether the device still takes sound.
 */
#include "engine/audio/MixerAudio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Math.h"

namespace {
constexpr float kLongSeconds = 8;
// A piece of 1024 frames at 44100 a second lasts about 23 milliseconds, so some twenty may be
// late.
constexpr uint64_t kLongestGap = 500;  // milliseconds between two pieces of the mix

int Loudness(float volume) {
    return static_cast<int>(std::lround(Clamp01(volume) * MIX_MAX_VOLUME));
}

// The bytes are not copied: they must stay in place for as long as the mixer reads from the
// result.
SDL_RWops* Open(const AudioClip& clip) {
    return SDL_RWFromConstMem(clip.bytes.data(), static_cast<int>(clip.bytes.size()));
}

// A failure is not remembered, so the next Play tries and logs again.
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
}  // namespace

std::shared_ptr<AudioDevice> MixerAudio::Open() {
    if (Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) != 0) {  // sums of floats are not cut off
        Log::Warning(std::string("no sound device : ") + Mix_GetError());
        return nullptr;
    }
    Mix_AllocateChannels(kChannels);
    std::shared_ptr<MixerAudio> mixer(new MixerAudio);
    Mix_SetPostMix(OnMix, mixer.get());
    return mixer;
}

// Starting at the present time lets sounds play before the device has asked for its first piece.
MixerAudio::MixerAudio() : m_lastMix(SDL_GetTicks64()) {}

void MixerAudio::OnMix(void* mixer, uint8_t* mix, int bytes) {
    auto& self = *static_cast<MixerAudio*>(mixer);
    self.m_lastMix = SDL_GetTicks64();
    // The cast relies on the float format that Open asks for.
    self.m_limiter.Apply({reinterpret_cast<float*>(mix), bytes / sizeof(float)});
}

bool MixerAudio::IsHeard() const {
    // A difference could fall below 0: the device may ask between the two readings.
    return SDL_GetTicks64() < m_lastMix + kLongestGap;
}

MixerAudio::~MixerAudio() {
    // The hook goes first, so that the device's thread no longer reaches this object. Halting -1
    // leaves out the music, which stops when the table releases it.
    Mix_SetPostMix(nullptr, nullptr);
    Mix_HaltChannel(-1);
    m_channels = {};
    if (IsHeard()) Mix_CloseAudio();  // else it would wait for the device, and the game could not end
}

int MixerAudio::Play(const std::shared_ptr<AudioClip>& clip, bool loop, float volume) {
    if (!loop && !IsHeard()) return 0;  // all such sounds would come at once when the device is back
    // A second long clip finds the music taken, and is decoded whole for an ordinary channel.
    bool streamed = clip->seconds > kLongSeconds && !Mix_PlayingMusic();
    std::shared_ptr<void> sound = streamed ? OpenMusic(clip) : Decode(*clip);
    int channel = streamed ? kMusic : Mix_GroupAvailable(-1);
    if (!sound || channel < 0) return 0;
    if (streamed) {
        Mix_VolumeMusic(Loudness(volume));
        // Music counts how often it plays, a channel how often it repeats: hence 1 here and 0
        // below for once.
        Mix_PlayMusic(static_cast<Mix_Music*>(sound.get()), loop ? -1 : 1);
    } else {
        Mix_Volume(channel, Loudness(volume));
        Mix_PlayChannel(channel, static_cast<Mix_Chunk*>(sound.get()), loop ? -1 : 0);
    }
    // From here on the channel's former voice is not found, so its holder cannot stop the new
    // sound.
    m_channels[channel] = {++m_last, sound};
    return m_last;
}

// Voice 0 would match a channel that was never used, so callers must rule it out first.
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
    // A voice that has ended keeps its entry until the channel is used again, so the mixer has the
    // last word.
    return channel == kMusic ? Mix_PlayingMusic() : channel >= 0 && Mix_Playing(channel);
}
