/*
 * Reads the length of a WAV or Ogg Vorbis file from its headers, without decoding it, and plays
 * the resulting clip from a component. A source remembers one voice number of the device, where 0
 * means none, and stops that voice before it starts another. The number stays when the clip runs
 * out, so the device is asked whether it still plays.
 */
#include "engine/audio/Audio.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/app/App.h"
#include "engine/core/Log.h"

namespace {
uint64_t Number(std::string_view bytes, size_t at, int size) {  // little-endian; 0 behind the end
    uint64_t value = 0;
    for (int i = size - 1; i >= 0; --i)
        value = value << 8 | (at + i < bytes.size() ? static_cast<uint8_t>(bytes[at + i]) : 0);
    return value;
}

float WavSeconds(std::string_view bytes) {
    size_t format = bytes.find("fmt "), data = bytes.find("data");
    if (format == bytes.npos || data == bytes.npos) return 0;
    // The byte rate follows the chunk's name, its size and 8 bytes of format: 352800 bytes at
    // 176400 a second give 2 seconds.
    uint64_t bytesPerSecond = Number(bytes, format + 16, 4);
    // A header may claim more than the file holds.
    uint64_t size = std::min<uint64_t>(Number(bytes, data + 4, 4), bytes.size() - data);
    return bytesPerSecond ? static_cast<float>(size) / static_cast<float>(bytesPerSecond) : 0;
}

float OggSeconds(std::string_view bytes) {  // the last page tells how many samples there are
    size_t head = bytes.find("\x01vorbis"), last = bytes.rfind("OggS");
    if (head == bytes.npos) return 0;
    // 88200 samples at a rate of 44100 give 2 seconds.
    uint64_t rate = Number(bytes, head + 12, 4), samples = Number(bytes, last + 6, 8);
    return rate ? static_cast<float>(static_cast<double>(samples) / static_cast<double>(rate)) : 0;
}
}  // namespace

std::shared_ptr<AudioClip> AudioClip::Load(std::string bytes, const std::string& path) {
    float seconds = bytes.starts_with("RIFF")   ? WavSeconds(bytes)
                    : bytes.starts_with("OggS") ? OggSeconds(bytes)
                                                : 0;
    // A length of 0 stands for all failures above: an unknown start, a missing chunk or a rate of
    // 0.
    if (!(seconds > 0 && seconds < 3600)) {
        Log::Error("not a sound : " + path);
        return nullptr;
    }
    auto clip = std::make_shared<AudioClip>();
    clip->path = path;
    clip->bytes = std::move(bytes);
    clip->seconds = seconds;
    return clip;
}

void AudioSource::SetVolume(float volume) {
    m_volume = volume;
    if (m_voice) App::Audio().SetVolume(m_voice, volume);
}

void AudioSource::Play() {
    Stop();
    if (m_clip) m_voice = App::Audio().Play(m_clip, m_loop, m_volume);
}

void AudioSource::Stop() {
    // The number is cleared before the device is called, so a second Stop does nothing.
    if (m_voice) App::Audio().Stop(std::exchange(m_voice, 0));
}

bool AudioSource::IsPlaying() const {
    return m_voice && App::Audio().IsPlaying(m_voice);
}
