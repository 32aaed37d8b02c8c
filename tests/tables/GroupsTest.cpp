// Tables that sort their records into groups when they load.
#include <set>

#include "TablesFixture.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/TitleTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"

// Checks the lookups of tables that gather records by kind, and the matching of titles. Attendance
// days and upgrade steps are grouped by OnLoad, so it runs after the records have been added and
// before the groups are asked for; quests are drawn and titles matched without it. The tests use
// small sets of records whose groups can be counted by hand.
class GroupsTest : public TablesFixture {};

TEST_F(GroupsTest, DaysOfOneKindAndBoardMakeABoardHoweverOftenItLoads) {
    AttendanceTable& days = *Tables()->attendanceTable;
    days.AddRecord(1)->attendanceType = eATTENDANCE_TYPE::normal;
    days.AddRecord(2)->attendanceType = eATTENDANCE_TYPE::newbie;
    days.AddRecord(3)->attendanceType = eATTENDANCE_TYPE::normal;
    days.AddRecord(4)->groupIdx = 70;
    days.OnLoad();
    // Loading again must not add the days a second time. Days 1 and 3 share kind and board, day 2
    // differs in kind and day 4 in its board, which makes three groups.
    days.OnLoad();
    ASSERT_EQ(days.getAttendRecordGroupList().size(), 3u);
    const AttendRecordGroup* board = days.GetAttendRecordGroup(eATTENDANCE_TYPE::normal, 0);
    EXPECT_EQ(board->recordList.size(), 2u);
    EXPECT_TRUE(board->IsEnable());
    EXPECT_EQ(days.GetAttendRecordGroup(70)->GetFirstRecord()->index, 4);
    // A group without records is not enabled.
    EXPECT_FALSE(AttendRecordGroup().IsEnable());
}

TEST_F(GroupsTest, StepsBeyondTheEndsAreTheNearestOnes) {
    CragmereSoulUpgradeTable& steps = *Tables()->cragmereSoulUpgradeTable;
    // Added out of order on purpose: a step is a position among the sorted indexes 3, 5, 7, so
    // step 1 is record 5. Positions outside 0 to 2 are clamped, but a type without records gives
    // null.
    for (int32_t index : {7, 3, 5}) steps.AddRecord(index)->eType = F_UpgradeType::shield;
    steps.OnLoad();
    EXPECT_EQ(steps.GetRecord(F_UpgradeType::shield, -3)->index, 3);
    EXPECT_EQ(steps.GetRecord(F_UpgradeType::shield, 1)->index, 5);
    EXPECT_EQ(steps.GetRecord(F_UpgradeType::shield, 9)->index, 7);
    EXPECT_EQ(steps.GetRecord(F_UpgradeType::slot, 0), nullptr);
}

TEST_F(GroupsTest, DrawnQuestsAreDifferentAndOfTheAskedKind) {
    for (int32_t index = 1; index <= 12; ++index)
        Tables()->questTable->AddRecord(index)->quest =
            index <= 3 ? eQUEST::quest_daily : eQUEST::quest_event;
    std::set<const QuestRecord*> drawn;
    // Five are asked for and only three are daily. The set folds repeats together, so a size of 3
    // means that each daily quest was drawn.
    for (const QuestRecord* quest : Tables()->questTable->GetRandomList(eQUEST::quest_daily, 5)) {
        EXPECT_EQ(quest->quest, eQUEST::quest_daily);
        drawn.insert(quest);
    }
    EXPECT_EQ(drawn.size(), 3u);
    EXPECT_EQ(Tables()->questTable->GetRandomList(eQUEST::quest_event, 2).size(), 2u);
}

TEST_F(GroupsTest, ATitleWorksForAnAttributeOrAFamily) {
    struct {
        eTITLE_ATTRI title;
        eATTRI attri;
        eSET_TYPE family;
        bool works;
    } cases[] = {
        {eTITLE_ATTRI::None, eATTRI::sol, eSET_TYPE::ka, false},
        {eTITLE_ATTRI::all, eATTRI::none, eSET_TYPE::None, true},
        {eTITLE_ATTRI::sol, eATTRI::sol, eSET_TYPE::gu, true},
        {eTITLE_ATTRI::un, eATTRI::ter, eSET_TYPE::gu, false},
        {eTITLE_ATTRI::ti, eATTRI::un, eSET_TYPE::ti, true},
        {eTITLE_ATTRI::gu, eATTRI::un, eSET_TYPE::fo, false},
    };
    TitleRecord record;
    for (const auto& [title, attri, family, works] : cases) {
        record.attriType = title;
        EXPECT_EQ(record.IsEnableAttri(attri, family), works) << EnumName(title);
    }
}
