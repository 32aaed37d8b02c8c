/*
 * Checks the search for listed words and their masking. A word list is stored as an asset and
 * loaded, replacing the one before; GetSlang then returns the first match as the list spells it,
 * and Filter puts a star over each of its characters.
 */
#include "tables/text/SlangTable.h"

#include "TablesFixture.h"

class SlangTableTest : public TablesFixture {};

TEST_F(SlangTableTest, TheLongestListedWordCountsAtEachPlace) {
    // If the longer word breaks off, the shorter one still counts. The search goes on behind a
    // match, so "BC" is not found within "abc". Stars count characters, not bytes, and an empty
    // word matches nothing.
    struct {
        std::vector<std::string> words;
        const char *text, *found, *masked;
    } cases[] = {
        {{"AB", "ABCD"}, "xabcdx", "ABCD", "x****x"},
        {{"AB", "ABCD"}, "xabcx", "AB", "x**cx"},
        {{"ABC"}, "aBcaBc", "ABC", "******"},
        {{"ABC"}, "ab", "", "ab"},
        {{"AB", "BC"}, "abc", "AB", "**c"},
        {{"바보", ""}, "이 바보야 É", "바보", "이 **야 É"},
        {{"É"}, "é!", "É", "*!"},
        {{}, "", "", ""},
    };
    for (const auto& [words, text, found, masked] : cases) {
        assets["table/slangtable"] = ToNrbf(words);
        Tables()->slangTable->Load();
        EXPECT_EQ(Tables()->slangTable->GetSlang(text), found);
        EXPECT_EQ(Tables()->slangTable->Filter(text), masked);
    }
}

TEST_F(SlangTableTest, AWordMayBeOfAnyLength) {
    const std::string word(1'000'000, 'A');
    assets["table/slangtable"] = ToNrbf(std::vector{word});
    Tables()->slangTable->Load();
    EXPECT_EQ(Tables()->slangTable->GetSlang(word), word);
}
