/*
 * Plays the pair-matching dialog by pressing its cards, and checks the score, the selection
 * picture and the number of cards on the board.
 */
#include "../GameFixture.h"
#include "../Player.h"
#include "dev/Gallery.h"
#include "startup/intro/UIMiniGameDlg.h"

class MiniGameTest : public GameFixture, protected Player {};

TEST_F(MiniGameTest, PairsScoreOneAndAClearedBoardTenMore) {
    auto* game = Gallery::Open("UI/Intro/UIMiniGameDlg")->Get<UIMiniGameDlg>();
    std::map<int32_t, std::vector<UIMiniGameCard*>> cards;
    for (UIMiniGameCard* card : game->cardList) cards[card->index].push_back(card);
    for (int32_t value : {1, 2, 3, 4}) ASSERT_EQ(cards[value].size(), 2u);

    Press(cards[1][0]);
    Press(cards[2][0]);
    EXPECT_FALSE(cards[1][0]->isSelect());
    EXPECT_TRUE(cards[2][0]->isSelect());
    Press(cards[2][0]);
    EXPECT_FALSE(IsShown("imgSelect")) << "a card is no pair with itself";
    EXPECT_EQ(TextOf("textScore"), "0");

    // The map goes through the values in order, so the score reads 1, 2, 3 and, with the bonus, 4
    // + 10 = 14. Cards left are 6, 4 and 2, then a fresh board of 8.
    for (const auto& [value, pair] : cards) {
        for (UIMiniGameCard* card : pair) Press(card);
        EXPECT_EQ(TextOf("textScore"), value < 4 ? std::to_string(value) : "14");
        EXPECT_EQ(FindAll("UIMiniGameCard").size(), value < 4 ? 8u - 2 * value : 8u);
    }
    EXPECT_FALSE(IsShown("imgSelect"));
}
