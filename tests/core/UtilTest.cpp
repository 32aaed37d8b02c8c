/*
 * Checks the free-standing helpers of Util: amounts as text, weighted draws, curves, angles,
 * colours, upgrade costs, the text cipher and input checks. Nearly all of them depend on their
 * arguments alone and need no set-up. The name check is the exception, as it reads its pattern
 * from the string table. Input that can't be used gives an empty optional or false.
 */
#include "core/Util.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/text/StringTable.h"

TEST(UtilTest, AmountsAreGroupedOrShortened) {
    EXPECT_EQ(Util::GetGoldText_T1(1234567), "1,234,567");
    EXPECT_EQ(Util::GetGoldText_T1(0), "0");
    EXPECT_EQ(Util::GetGoldText_T1(1234.5f), "1,235");
    struct {
        int64_t n;
        const char* text;
    } const cases[] = {{0, "0"},           {999, "999"},        {1000, "1a"},          {1050, "1a"},
                       {1099, "1a"},       {1100, "1.1a"},      {1234, "1.2a"},        {1000000, "1b"},
                       {1999999, "1.9b"},  {25600000, "25.6b"}, {999999999, "999.9b"}, {-5000, "-5000"},
                       {INT64_MAX, "9.2f"}};
    // Each letter stands for another factor of 1000, so the largest value, about 9.2 * 10^18, ends
    // in f. The one decimal is cut, not rounded: 1999999 gives 1.9b. A decimal of 0 is dropped,
    // and negative amounts are not shortened.
    for (const auto& c : cases) EXPECT_EQ(Util::GetGoldText_T2(c.n), c.text);
}

TEST(UtilTest, ADrawFollowsItsWeights) {
    EXPECT_EQ(Util::GetRandomIdx({}), 0);
    EXPECT_EQ(Util::GetRandomIdx({0, 0}), 0);
    int counts[3] = {};
    for (int i = 0; i < 4000; ++i) ++counts[Util::GetRandomIdx({1, 0, 3})];
    // Weight 1 of 4 gives 1000 of 4000 draws on average. The spread is about 27, so a margin of
    // 200 makes a chance failure next to impossible.
    EXPECT_NEAR(counts[0], 1000, 200);
    EXPECT_EQ(counts[1], 0);
}

TEST(UtilTest, CurvesPassThroughTheirEnds) {
    Vec3 a(0, 0), b(1, 2), c(3, 0), d(4, 4);
    // 0.25 * a + 0.5 * b + 0.25 * c.
    EXPECT_EQ(Util::GetBezier3(a, b, c, 0.5f), Vec3(1.25f, 1));
    EXPECT_EQ(Util::GetBezier4(a, b, c, d, 0), a);
    EXPECT_EQ(Util::GetBezier4(a, b, c, d, 1), d);
    // This curve runs from b to c; a and d only shape it.
    EXPECT_EQ(Util::GetCatmullRomSpline(a, b, c, d, 0), b);
    EXPECT_EQ(Util::GetCatmullRomSpline(a, b, c, d, 1), c);
}

TEST(UtilTest, AnglesTurnCounterClockwiseOnTheScreen) {
    EXPECT_NEAR(Util::UpAngle({1, 0}, {0, 1}), 90, 0.01);
    // A quarter turn clockwise counts as 270, not -90.
    EXPECT_NEAR(Util::UpAngle({1, 0}, {0, -1}), 270, 0.01);
    EXPECT_EQ(Util::UpAngle({1, 0}, {1, 0}), 0);
    // The full turn is taken off before the limits apply: -370 becomes -10, not -45.
    EXPECT_EQ(Util::ClampAngle(-370, -45, 45), -10);
    // About 6 degrees off the view along z, against 45 in the next line.
    EXPECT_TRUE(Util::IsSightDetect({}, Quat(), {0.1f, 0, 1}, 10));
    EXPECT_FALSE(Util::IsSightDetect({}, Quat(), {1, 0, 1}, 10));
    // The height is ignored: 4 and 3 on the ground give 5.
    EXPECT_EQ(Util::GetVecDic_DY({0, 9, 3}, {4, -1, 0}), 5);
}

TEST(UtilTest, ColoursAreReadAsPeopleWriteThem) {
    EXPECT_EQ(Util::hexToColor("#FF000080"), Color::FromRgba(0xFF000080));
    // Six digits leave out the alpha, which is then full.
    EXPECT_EQ(Util::hexToColor("0x00ff00"), Color::FromRgba(0x00FF00FF));
    EXPECT_EQ(Util::colorToHex(Color::FromRgba(0xFF8000FF)), "FF8000");
    for (const char* wrong : {"", "#FF00", "#GG0000", "red"})
        EXPECT_EQ(Util::hexToColor(wrong), std::nullopt);
}

TEST(UtilTest, BuildingUpGrowsDearerAndLessLikely) {
    EXPECT_EQ(Util::GetBuildUpCost(1), 166);
    EXPECT_EQ(Util::GetBuildUpCost(3), 500);
    EXPECT_EQ(Util::GetBuildUpSell(1), 200);
    // Fractions are cut at each level before adding, so this is 999 and not 1000.
    EXPECT_EQ(Util::GetTotalCost(3), 166 + 333 + 500);
    EXPECT_EQ(Util::GetTotalSell(0), 0);
    EXPECT_EQ(Util::GetBuildUpRate(0), 10000);
    EXPECT_EQ(Util::GetBuildUpRate(76), 120);
    // The values fit a fall of 130 per step: 10000 - 76 * 130 = 120. One step further would be
    // -10, but the rate stays at 1.
    EXPECT_EQ(Util::GetBuildUpRate(77), 1);
}

TEST(UtilTest, TheTextCipherKeepsTextsWhole) {
    std::string closed = *Util::Encrypt("사과", "acorn-42");
    EXPECT_EQ(Util::Decrypt(closed, "acorn-42"), "사과");
    // A key of five characters is refused, where eight are accepted.
    EXPECT_EQ(Util::Encrypt("x", "short"), std::nullopt);
    EXPECT_EQ(Util::Decrypt("no Base64!", "acorn-42"), std::nullopt);
}

TEST(UtilTest, NamesFollowThePatternOfTheTextTable) {
    App app(AppOptions{});
    Log::Capture log;
    // A reference into the table, so each assignment below changes the pattern for the next check.
    std::string& pattern = TableMgr::Instance()->stringTable->AddRecord(501)->korea;
    pattern = "[a-";
    EXPECT_FALSE(Util::CheckLangPattern("a", true)) << "a pattern that can't be read refuses";
    pattern = "^[a-zA-Z0-9가-힣 ]+$";
    EXPECT_TRUE(Util::CheckLangPattern("용사 1", false));
    // The pattern allows the blank; it is the flag that forbids it.
    EXPECT_FALSE(Util::CheckLangPattern("용사 1", true)) << "a blank";
    EXPECT_FALSE(Util::CheckLangPattern("용사!", true));
    // The letters all fit the pattern, so it is the length that is refused.
    EXPECT_FALSE(Util::CheckLangPattern(std::string(100000, 'a'), true)) << "nobody has such a name";
}

TEST(UtilTest, EmailAddressesAreChecked) {
    for (const char* good : {"a@b.co", "First.Last+tag@sub.example.org"})
        EXPECT_TRUE(Util::IsValidEmail(good)) << good;
    // The last one begins with a good address: the whole text has to match, not just a part.
    for (const char* bad : {"", " ", "a@b", "a b@c.de", "a@b..de", "@b.de", "a@b.de x"})
        EXPECT_FALSE(Util::IsValidEmail(bad)) << bad;
}
