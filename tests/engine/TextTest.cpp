/*
 * Checks how text is split into lines, coloured, fitted to its box and measured. Break works on
 * the line splitter alone and makes its result readable as plain characters, while Make builds a
 * whole Text from a template. The app of the fixture stands before either is used.
 */
#include "engine/ui/Text.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/res/Template.h"
#include "engine/ui/TextLayout.h"

namespace {
class TextTest : public testing::Test {
protected:
    TextTest() : app(AppOptions{}) {}

    /// The lines that a text falls into, with "|" between them.
    static std::string Break(const std::string& text, float width, bool even = false) {
        Letters letters(text, false);
        std::string all;
        TextLines lines = even ? TextLines::Even(letters.codes, width) : TextLines(letters.codes, width);
        for (const TextLine& line : lines.lines) {
            if (!all.empty()) all += "|";
            for (size_t i = line.first; i < line.last; ++i)
                all += letters.codes[i] < 128 ? letters.codes[i] : 'o';
        }
        return all;
    }
    Text* Make(const std::string& json) { return Template::Load(json, "test")->Create(nullptr)->Get<Text>(); }

    App app;
};
}  // namespace

TEST_F(TextTest, LinesBreakBetweenWordsAndBetweenHanButNeverBeforeAClosingSign) {
    struct {
        const char *text, *lines;
        float width;
    } cases[] = {
        {"one two three", "one two |three", 4.5f},
        {"one\n\ntwo", "one||two", 9},
        {"가나다 라마 바사", "ooo |oo |oo", 3.5f},
        {"你好你好你好", "oooo|oo", 4.5f},
        {"你好你好，你好", "ooo|oooo", 4.5f},
        {"가나다라마바", "oooo|oo", 4},
        {"a  ", "a  ", 0.7f},
        {"", "", 5},
    };
    for (const auto& c : cases) EXPECT_EQ(Break(c.text, c.width), c.lines) << c.text;
}

TEST_F(TextTest, CentredLinesAreAboutAsLongAsEachOther) {
    EXPECT_EQ(Break("가나 다라 마바 사아", 7, true), "oo oo |oo oo");
    // Filling the first line would give five and one; the even way gives three and three.
    EXPECT_EQ(Break("你好你好你好", 5, true), "ooo|ooo");
}

TEST_F(TextTest, TagsColourOnlyWhereSwitchedOnAndBrokenTextIsHarmless) {
    Letters on("a<color=#FF0000>b</color>c<color=nonsense>", true);
    // A tag that can't be read stays in the text as ordinary letters, added to a, b and c.
    EXPECT_EQ(on.codes.size(), 3u + std::string("<color=nonsense>").size());
    EXPECT_EQ(on.colors.at(on.colorOf[1]), Color(1, 0, 0, 1));
    EXPECT_EQ(on.colorOf[0] + on.colorOf[2], 0);
    // With tags off all is text: 15 letters, one, and 8.
    EXPECT_EQ(Letters("<color=#FF0000>b</color>", false).codes.size(), 24u);
    // The stray byte and the sequence cut short each become one U+FFFD, the replacement character.
    EXPECT_EQ(Letters("\xff\xe4\xb8", false).codes, std::vector<char32_t>(2, 0xfffd));
}

TEST_F(TextTest, ATextThatDoesNotFitShrinksIsCutOrRunsOn) {
    const char* node =
        R"({"type": "text", "size": [%d, 40], "letters": 26, "text": "Adventure awaits", "wrap": false, "overflow": "%s"})";
    struct {
        int width;
        const char* overflow;
        // Shrinking has a limit: 170 can still be reached, 60 can't. Cut and grow have their own
        // way with the rest, so they don't report an overflow at the same width.
        bool overflows;
    } cases[] = {{300, "shrink", false},
                 {170, "shrink", false},
                 {60, "shrink", true},
                 {60, "cut", false},
                 {60, "grow", false}};
    for (const auto& c : cases) {
        // The filled template has to fit in here, since snprintf would cut it and leave broken
        // JSON.
        char json[200];
        std::snprintf(json, sizeof json, node, c.width, c.overflow);
        EXPECT_EQ(Make(json)->Overflows(), c.overflows) << c.width << " " << c.overflow;
    }
}

TEST_F(TextTest, ItsPreferredSizeHoldsTheText) {
    Text* text = Make(
        R"({"type": "text", "size": [9, 9], "letters": 24, "text": "Deep in the old forest small stars gather every night."})");
    for (float width : {0.0f, 200.0f, 333.0f}) {
        Vec2 size = text->PreferredSize(width);
        // A width of 0 sets no limit, so the box takes the preferred width too. Otherwise the
        // width is given and only the height comes from the text.
        text->Object()->GetRect()->SetSize({width > 0 ? width : size.x, size.y});
        EXPECT_FALSE(text->Overflows()) << width;
        EXPECT_LE(size.x, width > 0 ? width : 2000);
    }
}

TEST_F(TextTest, ANumberInATemplateAsksTheGamesTexts) {
    Text::SetTextSource([](int id) { return "text " + std::to_string(id); });
    EXPECT_EQ(Make(R"({"type": "text", "text": 1061})")->GetText(), "text 1061");
    // The source is shared by all texts and would otherwise stay for the tests that follow.
    Text::SetTextSource({});
}

TEST_F(TextTest, ANamedFontHasItsOwnLettersAndBorrowsTheOthers) {
    Text* common = Make(R"({"type": "text"})");
    Text* heavy = Make(R"({"type": "text", "font": "heavy"})");
    EXPECT_GT(heavy->WidthOf("1234"), common->WidthOf("1234"));
    // The named font lacks these signs, so both measure the same ones.
    EXPECT_EQ(heavy->WidthOf("戰鬥"), common->WidthOf("戰鬥"));
    heavy->SetFont("");
    EXPECT_EQ(heavy->WidthOf("1234"), common->WidthOf("1234"));
}
