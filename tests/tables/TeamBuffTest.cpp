// What teams and stages get besides skills.
#include "../state/StateFixture.h"
#include "tables/creature/CampBuffTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/stage/TimeStageBuffTable.h"

class TeamBuffTest : public StateFixture {
protected:
    // Sets up camp 1 with buff 50. The grid counts for the custom shape; forward and back find
    // their cells with a grid of zeros.
    ZibbetCampBuffRecord& Camp(BuffAreaType type, std::array<std::array<int32_t, 3>, 3> grid = {}) {
        ZibbetCampBuffRecord& camp = Record(Tables()->zibbetCampBuffTable, 1);
        camp.idxBuff = 50;
        camp.areaType = type;
        camp.values = grid;
        return camp;
    }
    using Cells = std::vector<int32_t>;
};

// Slots count from 1 and cells from 0, three to a row. Slot 8 is cell 7, so forward takes 4 and
// then 1, while slot 2 is cell 1 and has nothing in front. The order of the cells is compared too:
// a custom row gives its higher cell first, like 2 before 0. Slot 10 is off the board and reaches
// nothing, although three less than cell 9 would be cell 6.
TEST_F(TeamBuffTest, ACreatureReachesTheNeighboursThatItsShapeNames) {
    const std::array<std::array<int32_t, 3>, 3> full = {{{1, 1, 1}, {1, 1, 1}, {1, 1, 1}}};
    struct {
        BuffAreaType type;
        std::array<std::array<int32_t, 3>, 3> grid;
        int32_t slot;
        Cells cells;
    } rows[] = {
        {BuffAreaType::forward, {}, 8, {4, 1}},
        {BuffAreaType::forward, {}, 2, {}},
        {BuffAreaType::back, {}, 2, {4, 7}},
        {BuffAreaType::custom, full, 1, {4, 3, 7, 6}},
        {BuffAreaType::custom, {{{1, 0, 1}, {0, 1, 0}, {1, 0, 1}}}, 5, {2, 0, 4, 8, 6}},
        {BuffAreaType::forward, {}, 10, {}},
    };
    for (const auto& row : rows)
        EXPECT_EQ(ZibbetCampBuffTable::CheckAreaType(row.slot, Camp(row.type, row.grid)), row.cells)
            << EnumName(row.type) << " from " << row.slot;
}

TEST_F(TeamBuffTest, WhoLeavesTakesBackWhatItGave) {
    Camp(BuffAreaType::back);
    ZibbetCampBuffs cells;
    // Cell 4 already has buff 50 from elsewhere. Back from slot 2 reaches cells 4 and 7, so
    // ApplyBuff makes it two in cell 4. RemoveBuff must then take one of the two equal entries and
    // not both.
    cells[4].AddBuff(50);
    const ZibbetCampBuffTable& table = *Tables()->zibbetCampBuffTable;
    table.ApplyBuff(1, 2, cells);
    EXPECT_EQ(cells[4].buffList, (Cells{50, 50}));
    EXPECT_EQ(cells[7].buffList, Cells{50});
    table.RemoveBuff(1, 2, cells);
    EXPECT_EQ(cells[4].buffList, Cells{50});
    EXPECT_TRUE(cells[7].buffList.empty());
    table.ApplyBuff(9, 2, cells);  // there is none
}

TEST_F(TeamBuffTest, AStageHasTheFirstBuffWhoseTimeRuns) {
    const DateTime noon(2024, 5, 1, 12);
    // Both times start at noon; buff 1 ends after 60 seconds and buff 2 after 120. While they
    // overlap, the first one wins.
    for (int32_t index : {1, 2}) {
        TimeBuffTableRecord& buff = Record(Tables()->timeStageBuffTable, index);
        buff.stageType = eSTAGE_TYPE::raid;
        buff.systemTime.startTime = noon.ticks;
        buff.systemTime.endTime = noon.AddSeconds(index * 60).ticks;
    }
    Record(Tables()->timeStageBuffTable, 3).stageType = eSTAGE_TYPE::raid;  // without a time it never runs
    // The start belongs to the time and the end does not: second 60 is buff 2's already, and
    // second 120 has none. An index of 0 stands for no buff.
    struct {
        int32_t seconds, index;
    } rows[] = {{-1, 0}, {0, 1}, {59, 1}, {60, 2}, {120, 0}};
    for (auto [seconds, index] : rows) {
        SetClock(noon.AddSeconds(seconds));
        const TimeBuffTableRecord* buff = Tables()->timeStageBuffTable->GetEnableBuff(eSTAGE_TYPE::raid);
        EXPECT_EQ(buff ? buff->index : 0, index) << seconds;
    }
    // At noon a raid has a running buff, so the null below comes from the stage type and not from
    // the clock.
    SetClock(noon);
    EXPECT_EQ(Tables()->timeStageBuffTable->GetEnableBuff(eSTAGE_TYPE::easy), nullptr);
}

TEST_F(TeamBuffTest, SetsStandTogetherByTheirFamily) {
    for (auto [index, type] : {std::pair(1, eSET_TYPE::gu), {2, eSET_TYPE::equipment}, {3, eSET_TYPE::gu}})
        Record(Tables()->setTable, index).setType = type;
    SetTable& sets = *Tables()->setTable;
    // A second OnLoad must leave the same groups as the first: gu with records 1 and 3, equipment
    // with record 2. If it added to the old groups, gu would have four records.
    for (int i = 0; i < 2; ++i) sets.OnLoad();
    EXPECT_EQ(sets.getGroupList().size(), 2u);
    ASSERT_EQ(sets.GetGroupList_zibbet().size(), 1u);
    EXPECT_EQ(sets.GetGroupList_zibbet()[0]->recordList.size(), 2u);
    EXPECT_EQ(sets.GetGroup(eSET_TYPE::ka), nullptr);
    EXPECT_EQ(sets.GetSetRecord(eSET_TYPE::equipment)->index, 2);
}
