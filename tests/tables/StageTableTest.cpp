/*
 * Checks how stages are found and what they tell about themselves. OnLoad arranges them by type
 * and chapter, and GetRecord walks that arrangement, moving on when a number is too high. Entry
 * rules, wave levels and the boss are worked out from a stage's own lists together with the
 * string, etc, wave and entity tables.
 */
#include "tables/stage/StageTable.h"

#include "TablesFixture.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/stage/WaveTable.h"
#include "tables/text/StringTable.h"

class StageTableTest : public TablesFixture {
protected:
    StageRecord* Add(int32_t index, eSTAGE_TYPE type, int32_t chapter = 1, int32_t number = 1) {
        StageRecord* stage = Tables()->stageTable->AddRecord(index);
        stage->stageType = type;
        stage->chapter = chapter;
        stage->stage = number;
        return stage;
    }
    int32_t Index(const StageRecord* stage) { return stage ? stage->index : 0; }
};

TEST_F(StageTableTest, AfterAChaptersLastStageComesTheNextChapterAndAtTheEndTheLastStage) {
    // The index is chapter * 100 + number, so the expected values can be read directly. The
    // chapters have 10, 3 and 9 stages.
    for (int32_t number = 1; number <= 10; ++number) Add(300 + number, eSTAGE_TYPE::normal, 3, number);
    for (int32_t number = 1; number <= 3; ++number) Add(400 + number, eSTAGE_TYPE::normal, 4, number);
    for (int32_t number = 1; number <= 9; ++number) Add(500 + number, eSTAGE_TYPE::normal, 5, number);
    Add(900, eSTAGE_TYPE::tuto);
    StageTable& stages = *Tables()->stageTable;
    stages.OnLoad();
    // Too high a number leads to the first stage of the next chapter, not to a surplus carried
    // over: 4-11 gives 501. After the last chapter it stays at 509. A chapter before the first is
    // read as the first, 2-5 as 3-5, but one beyond the last finds nothing.
    struct {
        int32_t chapter, number, index;
    } cases[] = {{3, 5, 305},  {3, 11, 401}, {4, 4, 501}, {4, 11, 501},
                 {5, 10, 509}, {5, 11, 509}, {2, 5, 305}, {8, 1, 0}};
    for (const auto& [chapter, number, index] : cases)
        EXPECT_EQ(Index(stages.GetRecord(eSTAGE_TYPE::normal, chapter, number)), index)
            << chapter << "-" << number;

    EXPECT_TRUE(stages.IsLastGroupStage(stages.GetRecord(509)));
    EXPECT_FALSE(stages.IsLastGroupStage(stages.GetRecord(900)));
    // Tutorial stages are not arranged by type, so they can be reached by index but not by chapter
    // and number.
    EXPECT_EQ(stages.GetStageType(eSTAGE_TYPE::tuto), nullptr);
    log.Clear();
    EXPECT_EQ(stages.GetRecord(eSTAGE_TYPE::tuto, 1, 1), nullptr);
    EXPECT_TRUE(log.Has("null == _stageType : tuto"));
}

TEST_F(StageTableTest, EachEntryRuleHasItsLineAndItsValue) {
    Tables()->stringTable->AddRecord(1240)->korea = "level {0}";
    Tables()->stringTable->AddRecord(1272)->korea = "{0} times";
    Tables()->etcTable->AddRecord(10029)->etcData = 7;
    StageRecord* stage = Add(1, eSTAGE_TYPE::pvp);
    stage->startMode = {eStageMod::level, eStageMod::day, eStageMod::count, eStageMod::limit};
    // Rules and values are matched by position, and the fourth rule has no value.
    stage->startValue = {10, 0, 5};
    // For pvp the count is 7, from the etc table, and not the 5 of the stage itself; the same rule
    // gives 5 once the type is mon. The day rule leaves an empty line.
    EXPECT_EQ(stage->GetModText(), "level 10\n\n7 times") << "a rule without a value is none";
    EXPECT_TRUE(stage->IsHaveMod(eStageMod::count));
    EXPECT_FALSE(stage->IsHaveMod(eStageMod::limit));
    stage->stageType = eSTAGE_TYPE::mon;
    EXPECT_EQ(stage->GetModValue(eStageMod::count), 5);
    EXPECT_EQ(stage->GetModValue(eStageMod::limit), -1);

    // One minute before the reset hour this Monday still counts as Sunday, which is the 0 in
    // startValue. Sixty seconds later it is Monday, and the stage is closed.
    DateTime monday(2024, 5, 6, 5, 59);
    EXPECT_TRUE(stage->IsCurDay(monday, 6)) << "the day begins at the reset hour";
    EXPECT_FALSE(stage->IsCurDay(monday.AddSeconds(60), 6));
    // A stage without a day rule is not open on a day.
    EXPECT_FALSE(Add(2, eSTAGE_TYPE::mon)->IsCurDay(monday, 6));
}

TEST_F(StageTableTest, TheBossIsFoundInTheLastWave) {
    Tables()->entityTable->AddRecord(5);
    Tables()->entityTable->AddRecord(6)->entityKind = eENTITY_KIND::boss;
    Tables()->waveTable->AddRecord(1)->waveDataList = {WaveData(6, 11)};
    // Of these three, 7 has no entity record and 5 is no boss, which leaves 6.
    Tables()->waveTable->AddRecord(2)->waveDataList = {WaveData(7, 13), WaveData(5, 32), WaveData(6, 33)};
    StageRecord* stage = Add(1, eSTAGE_TYPE::easy);
    EXPECT_EQ(stage->getBossRecord(), nullptr);
    EXPECT_TRUE(log.Has("waveIdxList.Count <= 0"));
    stage->waveIdxList = {1, 2};
    // The level list is shorter than the list of waves, so the second wave has no entry.
    stage->waveLevelList = {4};
    EXPECT_EQ(stage->getBossRecord(), Tables()->entityTable->GetRecord(6));
    EXPECT_EQ(stage->GetWaveLevel(1), 1) << "a missing level is 1";
    EXPECT_EQ(stage->GetWaveGroup()[1]->waveDataList[1].getPosIdx(), 8);
}
