/*
 * Checks how a score and a rank lead to a row of the ranking table. Rows are added, OnLoad
 * prepares them by type, and GetRecord returns the first row whose rank limit or score the player
 * meets.
 */
#include "TablesFixture.h"
#include "tables/social/PVPRankTable.h"

class PVPRankTableTest : public TablesFixture {};

TEST_F(PVPRankTableTest, TheFirstRankThatAPlayerReachesCounts) {
    PVPRankTable& ranks = *Tables()->pvpRankTable;
    auto add = [&](int32_t index, int32_t rank, int32_t score) {
        PVPRankRecord* record = ranks.AddRecord(index);
        record->rankType = ePVPRANK_TYPE::normal;
        record->rank = rank;
        record->score = score;
    };
    // Rows 1 and 2 ask for a rank, rows 3 and 4 for a score.
    add(1, 1, 0);
    add(2, 10, 0);
    add(3, 0, 2000);
    add(4, 0, 1000);
    ranks.OnLoad();
    log.Clear();
    EXPECT_EQ(ranks.GetRecord(ePVPRANK_TYPE::normal, 10, 50), nullptr);
    EXPECT_TRUE(log.Has("no find PVPRankRecord [ score : 10 [rank : 50"));
    // A row that asks for nothing catches whoever is left, so the lookup that failed above now
    // succeeds.
    add(5, 0, 0);
    ranks.OnLoad();
    // Rank 0 means no rank rather than the best one: with 1500 points it passes rows 1 and 2 and
    // ends at row 4.
    struct {
        int32_t score, rank, index;
    } cases[] = {{2500, 1, 1}, {2500, 5, 2}, {2500, 50, 3}, {1500, 50, 4},
                 {10, 50, 5},  {1500, 0, 4}, {10, 0, 5}};
    for (const auto& [score, rank, index] : cases)
        EXPECT_EQ(ranks.GetRecord(ePVPRANK_TYPE::normal, score, rank)->index, index) << score << " " << rank;
    EXPECT_EQ(ranks.GetRecord(ePVPRANK_TYPE::tower, 10, 1), nullptr);
    EXPECT_TRUE(PVPRankTable::IsRankerRecord(ranks.GetRecord(2)));
    EXPECT_FALSE(PVPRankTable::IsRankerRecord(ranks.GetRecord(5)));
}
