#include "engine/data/KoreanParticle.h"

#include "engine/data/Unicode.h"

namespace {
struct Particle {
    std::string_view both, afterVowel, afterRieul, afterConsonant;
};
constexpr Particle kParticles[] = {{"을(를)", "를", "을", "을"},
                                   {"이(가)", "가", "이", "이"},
                                   {"은(는)", "는", "은", "은"},
                                   {"과(와)", "와", "과", "과"},
                                   {"(으)로", "로", "로", "으로"}};

// Unicode orders the syllables so that their final consonant changes fastest. Final 0 is none, 8 is ㄹ.
constexpr char32_t kFirstSyllable = U'가', kLastSyllable = U'힣';
constexpr char32_t kFinals = 28, kNoFinal = 0, kRieul = 8;
/// How a number's last digit is read. Tens, hundreds and thousands end in a consonant, as zero does.
constexpr std::u32string_view kDigits = U"영일이삼사오육칠팔구";

char32_t LastSyllable(std::string_view text) {
    char32_t last = 0;
    while (!text.empty()) last = Unicode::Next(text);
    return last >= '0' && last <= '9' ? kDigits[last - '0'] : last;
}
}  // namespace

size_t KoreanParticle::Choose(std::string& text, std::string_view rest) {
    for (const Particle& particle : kParticles) {
        if (!rest.starts_with(particle.both)) continue;
        const char32_t syllable = LastSyllable(text);
        if (syllable < kFirstSyllable || syllable > kLastSyllable) return 0;
        const char32_t sound = (syllable - kFirstSyllable) % kFinals;
        text += sound == kNoFinal ? particle.afterVowel
                : sound == kRieul ? particle.afterRieul
                                  : particle.afterConsonant;
        return particle.both.size();
    }
    return 0;
}
