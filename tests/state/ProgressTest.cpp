/*
 * Checks how stages, quests, attendance boards and spend events move forward. Each test that needs
 * table records fills them first, and runs OnLoad on the stage, attendance and spend event tables.
 * It then feeds a SaveData singleton with a built answer or a direct update and asks it what is
 * cleared, open or ready to claim. The singletons look things up in the tables, so ids in the
 * answers have to match the records, except where a test wants an unknown id.
 */
#include "StateFixture.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/login_generated.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Quest.h"
#include "state/shop/SaveData_Event.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/QuestTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/stage/StageTable.h"

using namespace nsProtocol_HTTP;

class ProgressTest : public StateFixture {
protected:
    // Adds one stage and runs OnLoad again, so the table can be used after each call. The type,
    // chapter and number have to be set before OnLoad sees the record.
    void AddStage(eSTAGE_TYPE type, int32_t index, int32_t chapter, int32_t number) {
        StageRecord& stage = Record(Tables()->stageTable, index);
        stage.stageType = type;
        stage.chapter = chapter;
        stage.stage = number;
        Tables()->stageTable->OnLoad();
    }
    // Bound while the fixture object is constructed, after the StateFixture constructor and before
    // SetUp, so the singleton has to keep its address from then on.
    SaveData_Stage& stages = *SaveData_Stage::Instance();
};

TEST_F(ProgressTest, TheNextStageIsEnabledAndAllBeforeItAreCleared) {
    // The ids are 11 to 13 for chapter 1 and 21 to 23 for chapter 2.
    for (int32_t chapter : {1, 2})
        for (int32_t number = 1; number <= 3; ++number)
            AddStage(eSTAGE_TYPE::easy, chapter * 10 + number, chapter, number);
    EXPECT_TRUE(stages.IsEnableStage(eSTAGE_TYPE::easy, 1, 1));
    EXPECT_FALSE(stages.IsEnableStage(eSTAGE_TYPE::easy, 1, 2));
    EXPECT_FALSE(stages.IsClearStage(11));
    // Id 0 stands for no stage and counts as cleared even on a fresh account.
    EXPECT_TRUE(stages.IsClearStage(0));

    // Only 21 is reported, yet chapter 1 counts as cleared because it comes before chapter 2. The
    // stage after it, 22, opens, while 23 stays shut.
    stages.SetStageClear(21);
    EXPECT_TRUE(stages.IsClearStage(13));
    EXPECT_TRUE(stages.IsLastStageClear(eSTAGE_TYPE::easy, 1));
    EXPECT_TRUE(stages.IsEnableStage(eSTAGE_TYPE::easy, 2, 2));
    EXPECT_FALSE(stages.IsClearStage(22));
    EXPECT_FALSE(stages.IsEnableStage(eSTAGE_TYPE::easy, 2, 3));
    // No hard stage was added, so the lookup finds no record. The answer is false with a line in
    // the log.
    EXPECT_FALSE(stages.IsEnableStage(eSTAGE_TYPE::hard, 1, 1));
    EXPECT_TRUE(log.Has("IsEnableStage == null "));
}

TEST_F(ProgressTest, RaidsAreComparedByIdOnceOneWasPlayed) {
    AddStage(eSTAGE_TYPE::raid, 3001, 1, 1);
    AddStage(eSTAGE_TYPE::raid, 3005, 1, 5);
    const auto answer = Answer<S2C_CharacterInfo>([](Builder& b) {
        // FlatBuffers does not allow a vector to be written while a table is open, so vectors are
        // created before the table's builder.
        const auto raids = b.CreateVector(std::vector<int32_t>{3005});
        S2C_CharacterInfoBuilder info(b);
        info.add_StageClearIDRaid(raids);
        return info.Finish();
    });
    stages.SetClearStage(eSTAGE_TYPE::raid, answer->StageClearIDRaid());
    // Unlike the easy stages above, a won raid says nothing about those before it: 3005 is cleared
    // and 3001 is not.
    EXPECT_FALSE(stages.IsClearStage(3001));
    EXPECT_TRUE(stages.IsClearStage(3005));
    // Winning the earlier raid has to add 3001 without giving up 3005, so a single furthest id
    // would not be enough here.
    RecordStageEnd(3001, true);
    EXPECT_TRUE(stages.IsClearStage(3001)) << "although a later one was won before";
    EXPECT_TRUE(stages.IsClearStage(3005)) << "and that one stays won";
    RecordStageEnd(3005, true);
    EXPECT_TRUE(stages.IsClearStage(3001));
}

TEST_F(ProgressTest, TheFurthestStageOfAListCountsWhereverItStands) {
    for (int32_t number : {1, 2, 3, 4}) AddStage(eSTAGE_TYPE::defence, 10 + number, 1, number);
    // The furthest of the three is 13 in each order, so 14 is open but not cleared. Each list
    // starts with a different id, which lets won[0] name the failing order.
    for (const std::vector<int32_t>& won : {std::vector{11, 12, 13}, {13, 12, 11}, {12, 13, 11}}) {
        const auto answer = Answer<S2C_CharacterInfo>([&won](Builder& b) {
            const auto lanes = b.CreateVector(won);
            S2C_CharacterInfoBuilder info(b);
            info.add_StageClearIDDefence(lanes);
            return info.Finish();
        });
        stages.SetClearStage(eSTAGE_TYPE::defence, answer->StageClearIDDefence());
        EXPECT_TRUE(stages.IsClearStage(13)) << won[0];
        EXPECT_TRUE(stages.IsEnableStage(eSTAGE_TYPE::defence, 1, 4)) << won[0];
        EXPECT_FALSE(stages.IsClearStage(14)) << won[0];
    }
}

TEST_F(ProgressTest, TheLoginsListsHaveTheirOwnOrderOfTypes) {
    const auto answer = Answer<S2C_CharacterInfo>([](Builder& b) {
        // The ids equal their places in the list, counted from one, so the table index read back
        // tells which place belongs to a type: theme has the fourth and veryhard the fifth.
        const auto normal = b.CreateVector(std::vector<int32_t>{1, 2, 3, 4, 5});
        const auto counts = b.CreateVector(std::vector<uint8_t>{6, 1});
        const auto days = b.CreateVector(std::vector<uint8_t>{0, 1});
        S2C_CharacterInfoBuilder info(b);
        info.add_StageClearIDNormal(normal);
        info.add_StageClearCnt(counts);
        info.add_WeekStageOpen(days);
        return info.Finish();
    });
    stages.SetClearNormal(answer->StageClearIDNormal());
    EXPECT_EQ(stages.GetAddStageData(eSTAGE_TYPE::theme).tableIdx, 4);
    EXPECT_EQ(stages.GetAddStageData(eSTAGE_TYPE::veryhard).tableIdx, 5);
    stages.SetPlayCnt(answer->StageClearCnt());
    EXPECT_EQ(stages.GetPlayCnt(eSTAGE_TYPE::tue), 6);
    // Week and tue share one count. The 6 from the answer is read under tue, and adding 1 to week
    // makes it 7.
    stages.AddPlayCnt(eSTAGE_TYPE::week, 1);
    EXPECT_EQ(stages.GetPlayCnt(eSTAGE_TYPE::tue), 7);
    EXPECT_EQ(stages.GetPlayCnt(eSTAGE_TYPE::defence), 0);
    stages.SetStageOpne(answer->WeekStageOpen());
    // The first two days are given as 0 and 1, so mon is shut and tue is open. A type that is no
    // weekday is never open by this list.
    EXPECT_FALSE(stages.IsStageOpne(eSTAGE_TYPE::mon));
    EXPECT_TRUE(stages.IsStageOpne(eSTAGE_TYPE::tue));
    EXPECT_FALSE(stages.IsStageOpne(eSTAGE_TYPE::easy));
}

TEST_F(ProgressTest, QuestsAreMadeWhenTheyAreHeardOf) {
    Record(Tables()->questTable, 4).clearAmount = 300;
    Record(Tables()->questTable, 5).clearAmount = 100;
    // Record finds an existing record by its id, so the clear amounts set above stay.
    for (int32_t id : {4, 5}) Record(Tables()->questTable, id).quest = eQUEST::quest_complete;
    SaveData_Quest& quests = *SaveData_Quest::Instance();
    // Asking for a quest makes its entry. The pointer is kept to show that the later update
    // changes this same object instead of putting a new one in its place.
    const std::shared_ptr<QuestSaveData> held = quests.GetQuestData(4);
    const auto answer = Answer<S2C_Battle_Map_End>([](Builder& b) {
        // Quest 4 brings 400 of 300 and is cut to 300. The third update has no record inside and
        // is skipped. Quest 6 has no table record but still gets an entry, which makes three.
        const std::vector updates = {CreateQuest_Update(b, CreateQuestCommon(b, 4, 1, 400)),
                                     CreateQuest_Update(b, CreateQuestCommon(b, 5, 1, 40)),
                                     CreateQuest_Update(b),
                                     CreateQuest_Update(b, CreateQuestCommon(b, 6, 1))};
        return CreateS2C_Battle_Map_EndDirect(b, 0, &updates);
    });
    quests.SetUpdate(answer->QuestUpdate());
    EXPECT_EQ(quests.dataList.size(), 3u);
    EXPECT_EQ(held->GetCurAmount(), 300);
    // Quest 5 stands at 40 of 100 and is still offered, so the amount is not what decides. It is
    // also picked before quest 4, against the order of the ids.
    EXPECT_EQ(quests.GetFirstRewardAchi()->tableIdx, 5);
    // The type none means no filter: both quests are of type quest_complete and are listed, while
    // quest_daily finds nothing.
    EXPECT_EQ(quests.GetRewardQuestList(eQUEST::none).size(), 2u);  // nobody knows quest 6
    EXPECT_TRUE(quests.GetRewardQuestList(eQUEST::quest_daily).empty());
}

TEST_F(ProgressTest, ABoardIsDonePastItsLastDayOrWhenTodayIsTaken) {
    SetClock(DateTime(2024, 3, 5));
    // With the clock in March the board has three days: the two of March and the one with month 0.
    const int32_t months[] = {3, 3, 0, 4};  // two days of March, one of every month, one of April
    for (int32_t i = 0; i < 4; ++i) Record(Tables()->attendanceTable, i + 1).month = months[i];
    for (int32_t i = 0; i < 4; ++i)
        Record(Tables()->attendanceTable, i + 1).attendanceType = eATTENDANCE_TYPE::normal;
    Tables()->attendanceTable->OnLoad();
    SaveData_Attendance& boards = *SaveData_Attendance::Instance();
    // The board stands at day 3 with today not yet taken, so there is still something to receive.
    boards.dataList.push_back(std::make_shared<AttendanceSaveData>(eATTENDANCE_TYPE::normal, 3, false, 0));
    EXPECT_FALSE(boards.IsAllReceive_Normal());
    // Day 3 is now taken. IsAllReceive_Normal is content with that, but IsAllReceive wants the
    // board to be past its last day, and 3 is not past 3.
    boards.SetUpdate(eATTENDANCE_TYPE::normal, 3, 0);
    EXPECT_TRUE(boards.IsAllReceive_Normal());
    EXPECT_FALSE(boards.IsAllReceive(eATTENDANCE_TYPE::normal, 0));
    // Day 4 is past the three days of March, so the whole board is done.
    boards.SetUpdate(eATTENDANCE_TYPE::normal, 4, 0);
    EXPECT_TRUE(boards.IsAllReceive(eATTENDANCE_TYPE::normal, 0));
}

TEST_F(ProgressTest, ABoughtProductOpensItsStampBoardOnce) {
    SaveData_Attendance& boards = *SaveData_Attendance::Instance();
    // Without a stamp board there is nothing left to receive, which counts as all received.
    EXPECT_TRUE(boards.IsAllReceive_Stamp());
    // A product of the kind event1 opens no board. The ration_week product does, and buying it
    // twice still leaves one entry.
    boards.SetUpdate_BuyProduct(eRATION_TYPE::event1, 1, 50);
    for (int i = 0; i < 2; ++i) boards.SetUpdate_BuyProduct(eRATION_TYPE::ration_week, 1, 51);
    EXPECT_EQ(boards.dataList.size(), 1u);
    // A board is found by its type and number together: the same type with 50 finds nothing open.
    EXPECT_TRUE(boards.IsOpenAtten(eATTENDANCE_TYPE::ration_week, 0));
    EXPECT_FALSE(boards.IsOpenAtten(eATTENDANCE_TYPE::ration_week, 50));
}

TEST_F(ProgressTest, SpendEventsOfferWhatTheTotalHasReached) {
    for (int32_t id : {1, 2, 3}) {
        // Steps 1, 2 and 3 of event 7 ask for totals of 100, 200 and 300.
        CostEventListRecord& step = Record(Tables()->costEventListTable, id);
        step.EventType = 7;
        step.Count = id * 100;
    }
    Tables()->costEventListTable->OnLoad();
    const auto answer = Answer<S2C_CharacterInfo_4>([](Builder& b) {
        const std::vector totals = {CreateAchieveCommon(b, 0, 7, 200), CreateAchieveCommon(b, 0, 8, 5)};
        const auto list = b.CreateVector(totals);
        // Id 99 has no record and must do no harm among the claimed ones.
        const auto claimed = b.CreateVector(std::vector<int32_t>{1, 99});
        S2C_CharacterInfo_4Builder info(b);
        info.add_AchieveInfo(list);
        info.add_RecvCostEventListIDs(claimed);
        return info.Finish();
    });
    CostEvent& events = SaveData_Event::Instance()->CostEvent;
    events.SetData(answer->AchieveInfo(), answer->RecvCostEventListIDs());
    // A total of 200 reaches steps 1 and 2. Step 1 is claimed already, so step 2 is the reward
    // that waits.
    EXPECT_TRUE(events.IsHaveReward());
    CostEventGroup& group = *events.GetCostEventGroup(7);
    // Sorting puts the step that can be claimed first, then step 3, which is not reached, and the
    // claimed step 1 last.
    group.Sort();
    EXPECT_EQ(group.CostEventDataList[0].Index, 2);
    EXPECT_EQ(group.CostEventDataList[2].Index, 1);
    // The group is a reference into the events, so claiming step 2 here changes their answer too.
    // Step 3 still lacks 100.
    group.SetClearData(2);
    EXPECT_FALSE(events.IsHaveReward());
    // Type 8 has a total but no steps in the table. Its group exists and is empty, so callers need
    // not expect null for it.
    EXPECT_TRUE(events.GetCostEventGroup(8)->CostEventDataList.empty());
}
