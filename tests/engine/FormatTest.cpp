/*
 * Pins down how text is formatted and read: number forms, broken placeholders, Korean particles,
 * lengths in UTF-16 units of UTF-8 strings, and patterns that may be faulty or too costly.
 */
#include "engine/data/Format.h"

#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/data/Pattern.h"
#include "engine/data/Unicode.h"

TEST(FormatTest, NumbersFollowTheirForm) {
    struct {
        const char* form;
        FormatValue value;
        const char* text;
    } const cases[] = {
        {"{0}", 5, "5"},
        {"{0}", 0.1f, "0.1"},
        {"{0}", 1e7f, "10000000"},
        {"{0}", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"{0}", std::numeric_limits<uint64_t>::max(), "18446744073709551615"},
        {"{0:00}", 5, "05"},
        {"{0:00}", -5, "-05"},
        {"{0:00}", 123, "123"},
        {"{0:D2}", 7, "07"},
        {"{0:N0}", 1234567.5, "1,234,568"},
        {"{0:N2}", 0.125, "0.13"},
        {"{0:0.0}", 9.96, "10.0"},
        {"{0:0.0}", -0.04f, "0.0"},
        {"{0:0.}", 59.7f, "60"},
        {"{0:#,#0}", 0, "0"},
        {"{0:#,#0}", -1234567, "-1,234,567"},
        {"{0:#,#0.##}", 1234.5, "1,234.5"},
        {"{0:#,#0.##}", 12.0f, "12"},
        {"{0:#,#0.##}", 0.999f, "1"},
        {"{0:00}", "text", "text"},
        {"{0:0.0}", std::numeric_limits<float>::infinity(), "inf"},
    };
    // Halves round away from zero, so 0.125 with two places gives 0.13. A value that rounds to
    // zero loses its minus: -0.04 gives 0.0.
    for (const auto& c : cases) EXPECT_EQ(FormatList(c.form, {c.value}), c.text) << c.form;
}

TEST(FormatTest, NothingInAPatternIsAnError) {
    EXPECT_EQ(Format("{1} of {0}, {1}", 1, "b"), "b of 1, b");
    // A placeholder whose index has no value, here {7}, stays in the text as written.
    EXPECT_EQ(Format("{0}{7} { {x} } {0", 1), "1 { {x} } {0");
    EXPECT_EQ(Format("{{0}} {0:what?} {-1} {", 1), "{0} 1 {-1} {");
    EXPECT_EQ(Format("{99999999999999999999999}", 1), "{99999999999999999999999}");
    // The width asked for is capped, or this would build a text of a billion digits.
    EXPECT_EQ(Format("{0:D999999999}", 1).size(), 99u);
}

TEST(FormatTest, AKoreanParticleFitsTheValueBeforeIt) {
    // A word that ends in a vowel takes 로, one with a final consonant takes 을.
    EXPECT_EQ(Format("{0}(으)로 {1}을(를) 살까요?", "다이아", "초대장"), "다이아로 초대장을 살까요?");
    // 메달 ends in ㄹ, which takes 로 just as a vowel does.
    EXPECT_EQ(Format("{0}(으)로, {1}(으)로", "메달", "조각"), "메달로, 조각으로");
    // Digits count as they are spoken: 2 is 이, 7 is 칠, and 1,000 is 천.
    EXPECT_EQ(Format("{0}이(가) {1}은(는) {2:N0}과(와)", 2, 7, 1000), "2가 7은 1,000과");
    EXPECT_EQ(Format("{0}이(가) 왔어요", "Momo"), "Momo이(가) 왔어요") << "its sound is unknown";
}

TEST(UnicodeTest, LengthsAndCutsCountUtf16Units) {
    EXPECT_EQ(Unicode::Length("a사😀"), 4u);
    // The emoji takes units three and four. A cut after three would split it, so it is dropped
    // whole.
    EXPECT_EQ(Unicode::Cut("a사😀", 3), "a사");
    EXPECT_EQ(Unicode::Cut("a사😀", 9), "a사😀");
    EXPECT_EQ(Unicode::Length("\xEA\x80"
                              "a\xFF"),
              3u)
        << "an unfinished character, a letter, a broken byte";
    EXPECT_EQ(Unicode::ToUtf16("a사😀"), u"a사😀");
    EXPECT_EQ(Unicode::FromUtf16(u"a사😀"), "a사😀");
    // Half of a surrogate pair has no character and becomes U+FFFD.
    EXPECT_EQ(Unicode::FromUtf16(std::u16string(1, 0xD800)), "\xEF\xBF\xBD");
    EXPECT_EQ(Unicode::Upper("aé사ß"), "AÉ사ß");
}

TEST(PatternTest, MatchesUnicodeAndRefusesWhatItCannotReadOrFinish) {
    Log::Capture log;
    EXPECT_TRUE(Pattern::Matches("^[a-zA-Z0-9가-힣\\u4e00-\\u9fff]{2,8}$", "용사大3"));
    EXPECT_FALSE(Pattern::Matches("^[a-zA-Z0-9가-힣]{2,8}$", "용사!"));
    EXPECT_TRUE(Pattern::Matches("^ÉA$", "éa", true));
    EXPECT_FALSE(Pattern::Matches("[a-", "a"));
    EXPECT_FALSE(Pattern::Matches("^a", "\xFF")) << "broken text";
    // Nested repeats can be split in a number of ways that doubles with each letter, so the search
    // has to be given up, and that counts as no match.
    EXPECT_FALSE(Pattern::Matches("^(a+)+$", std::string(50, 'a') + "b")) << "would take years";
    EXPECT_TRUE(Pattern::Matches("^(a|b)*$", std::string(20000, 'a'))) << "long, yet no trouble";
}
