/*
 * Walks through the lists from which a stage is chosen: the adventure map, the daily, event and
 * nest lists, the older popups and the sweep. It checks what is locked, which chapter or day a
 * list opens on, how many plays are left, and that closing the ready dialog leads back to where
 * the stage was picked. Progress and play counts are often set directly in the client's SaveData
 * objects, after the scene is open. Edits that move stages to another type need a new OnLoad of
 * the stage table.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "engine/data/Format.h"
#include "screens/stage/adventure/UIAdventureDlg.h"
#include "screens/stage/adventure/UIAdventureStageDlg.h"
#include "screens/stage/adventure/UIAdventureWorldDlg.h"
#include "screens/stage/hub/UIBattleSelectDlg.h"
#include "screens/stage/lists/UIDailyDlg.h"
#include "screens/stage/lists/UIEventDailyDlg.h"
#include "screens/stage/lists/UIEventStageDlg.h"
#include "screens/stage/lists/UINestStageDlg.h"
#include "screens/stage/popup/UIShowReward.h"
#include "screens/stage/popup/UIStagePopupDlg.h"
#include "screens/stage/popup/UIStageStartDlg.h"
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"
#include "screens/stage/sweep/UIStageClearDlg.h"
#include "screens/stage/sweep/UIStageClearResultDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/event/EventTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
using enum eSTAGE_TYPE;
constexpr int32_t kTextNoRaid = 503, kTextNoPlays = 1221, kTextAskOpen = 1220, kTextTicketsUsedUp = 462;
constexpr int32_t kTextPlaysLeftEvent = 1021066;
constexpr int32_t kTicket = 4101;

class StageListTest : public PlayFixture {
protected:
    static UILobbyScene& Lobby() { return *UILobbyScene::Instance(); }
    static const StageRecord* Stage(int32_t index) {
        return TableMgr::Instance()->stageTable->GetRecord(index);
    }
    // The client's count, not the account's, so it shows whether the answers to a sweep have been
    // taken over.
    static int Tickets() { return SaveData_Inven::Instance()->GetHaveCount(kTicket); }

    /// Leaves two chapters in each difficulty of the adventure: the content may have more.
    void KeepTwoChapters() {
        ChangeTables([](TableMgr& tables) {
            for (const StageRecord* stage : tables.stageTable->getRecordList())
                if (stage->chapter > 2) Edit(stage).stageType = None;
            // Builds the table's lists again, which would otherwise still hold the stages whose
            // type has just changed.
            tables.stageTable->OnLoad();
        });
    }
    /// Makes these the furthest cleared stages of the adventure.
    static void SetProgress(const std::vector<int32_t>& stages) {
        // All four difficulties go back to 0 first, or progress from an earlier case would remain
        // where the new one names no stage. Only the client is changed, not the account.
        for (eSTAGE_TYPE type : {easy, normal, hard, veryhard})
            SaveData_Stage::Instance()->SetClearStage(type, 0);
        for (int32_t index : stages)
            SaveData_Stage::Instance()->SetClearStage(Stage(index)->stageType, index);
    }
    void OpenSweep(int tickets) {
        Use("mid");
        // Old tickets are removed first, so that the number given is exact. This happens before
        // the scene opens, because the client takes its items from the account.
        std::erase_if(account().items, [](const auto& item) { return item.id == kTicket; });
        account().AddItem(kTicket, tickets);
        OpenScene();
        m_ticket = SaveData_Inven::Instance()->GetSaveData_ItemIdx(kTicket);
        // The callback counts how often the sweep asks its caller to redraw, which a test reads
        // from m_redraws.
        Lobby().OpenDlg<UIStageClearDlg>(m_ticket, Stage(10101), [this] { ++m_redraws; });
    }

    std::shared_ptr<ItemSaveData> m_ticket;
    int m_redraws = 0;
};
}  // namespace

TEST_F(StageListTest, TheMapOpensOnTheEasiestDifficultyThatIsNotAtAChaptersEnd) {
    struct Case {
        std::vector<int32_t> cleared;
        eSTAGE_TYPE type;
        int chapter;
    };
    KeepTwoChapters();
    OpenScene();
    auto* map = Lobby().OpenDlg<UIAdventureDlg>();
    // An index holds difficulty, chapter and stage: 10109 is easy 1-9, so chapter 1 is unfinished
    // and opens. 10110 finishes it and leads to chapter 2, and 10210 finishes easy and leads to
    // normal. With 30203 the map opens hard at chapter 2. When everything is cleared, it stays on
    // the last chapter of the hardest difficulty.
    for (const Case& c : {Case{{}, easy, 1},
                          {{10109}, easy, 1},
                          {{10110}, easy, 2},
                          {{10210}, normal, 1},
                          {{10210, 20210, 30203}, hard, 2},
                          {{10210, 20210, 30210, 40210}, veryhard, 2}}) {
        SetProgress(c.cleared);
        // Opening the map again makes it choose by the new progress; setting the progress alone
        // does not move it.
        map->Open();
        EXPECT_EQ(map->stageDlg->getStageType(), c.type);
        EXPECT_EQ(map->stageDlg->getGroup(), c.chapter);
    }
}

TEST_F(StageListTest, LockedStagesChaptersAndDifficultiesCannotBeReached) {
    KeepTwoChapters();
    OpenScene();
    // Easy is finished and normal is cleared up to its second stage. So the map opens on normal 1,
    // where stage 3 is next, stage 4 is locked and no chapter can be turned to.
    SetProgress({10210, 20102});
    auto* map = Lobby().OpenDlg<UIAdventureDlg>();
    EXPECT_TRUE(CanPress("stage3"));
    EXPECT_FALSE(CanPress("stage4"));
    EXPECT_FALSE(CanPress("btnArrowRight"));
    EXPECT_FALSE(IsShown("btnArrowLeft"));

    Press("dropType/btnClick");
    // Hard is locked until normal is finished. The notice names the stage still missing, and the
    // map stays on normal.
    Press("dropType/item2");
    See("2-10");
    EXPECT_EQ(map->stageDlg->getStageType(), normal);
    Back();

    Press("dropType/btnClick");
    Press("dropType/item0");
    // In the finished difficulty the map shows its last chapter, so there is nothing further to
    // the right.
    EXPECT_EQ(map->stageDlg->getGroup(), 2);
    EXPECT_FALSE(IsShown("btnArrowRight"));
    Press("btnWorld");
    // It takes two presses on the same slot to get into the chapter.
    Press("slots0");
    Press("slots0");
    EXPECT_EQ(map->stageDlg->getGroup(), 1);

    Press("btnWorld");
    Press("UIAdventureDlg/btnClose");
    EXPECT_TRUE(CanPress("stage10"));
}

TEST_F(StageListTest, ADifficultyMayHaveShorterAndFewerChaptersThanTheOthers) {
    OpenScene();
    // A stage is taken out of its difficulty by giving it another type. Easy chapter 1 now ends at
    // stage 9, and hard loses its chapter 2.
    const auto remove = [](int32_t index) { Edit(Stage(index)).stageType = tuto; };
    remove(10110);
    for (int32_t index = 30201; index <= 30210; ++index) remove(index);
    TableMgr::Instance()->stageTable->OnLoad();

    // Clearing 10109 is now enough to finish chapter 1, so the next chapter must open with just
    // its first stage free. A fixed chapter length of ten would keep it locked.
    SetProgress({10109, 20210, 30101});
    auto* map = Lobby().OpenDlg<UIAdventureDlg>(Stage(10101));
    Press("btnArrowRight");
    EXPECT_EQ(map->stageDlg->getGroup(), 2);
    EXPECT_TRUE(CanPress("stage1"));
    EXPECT_FALSE(CanPress("stage2"));

    Press("dropType/btnClick");
    Press("dropType/item2");
    EXPECT_EQ(map->stageDlg->getStageType(), hard);
    EXPECT_FALSE(IsShown("btnArrowRight"));
}

TEST_F(StageListTest, TheHubLeadsToEachListAndRefusesWithoutARaid) {
    OpenScene();
    // An index of 0 means that there is no raid at present. The button must then explain itself
    // and leave the hub open.
    SaveData_Stage::Instance()->raidTableIdx = 0;
    Lobby().OpenDlg(DlgPath::kBattleSelect);
    for (auto [button, screen] : {std::pair<std::string, std::string>("btnAdvent", "UIAdventureDlg"),
                                  {"btnEvolve", "UIDailyDlg"},
                                  {"btnMat", "UIEventDailyDlg"},
                                  {"btnDefence", "UIDefAdventureDlg"}}) {
        Press(button);
        // Closing each list has to bring the hub back, or the next button could not be pressed.
        Press(screen + "/btnClose");
    }
    Press("btnRaid");
    See(kTextNoRaid);
    EXPECT_TRUE(Shown<UIBattleSelectDlg>());
}

TEST_F(StageListTest, TheTrainingDayChangesAtSixInTheMorning) {
    SetClock(DateTime(2025, 6, 16, 5, 59));  // a Monday
    LogIn("mid");
    // One entry more than there are days in the week, because each round compares the day before
    // and after six. The first entry is Sunday's, which still holds at 05:59 on Monday.
    const eSTAGE_TYPE days[] = {week, mon, tue, wed, thur, fri, week, week};
    for (int day = 1; day <= 7; ++day) {
        EXPECT_EQ(UIDailyDlg::GetNowDayType(), days[day - 1]) << day;
        Skip(60);
        EXPECT_EQ(UIDailyDlg::GetNowDayType(), days[day]) << day;
        // Together with the minute above this is exactly one day, so each round starts at 05:59
        // again.
        Skip(24 * 3600 - 60);
    }
}

TEST_F(StageListTest, AnotherDayIsLockedUntilItIsOpenedForDiamonds) {
    OpenScene();
    const int64_t diamonds = SaveData_Wealth::Instance()->GetWealth(eASSET_KIND::cash);
    Lobby().OpenDlg(DlgPath::kDaily);
    // Tab 4 is Friday, as the stage type below confirms, and the clock stands on another day.
    Press("UIDailyDlg/tab4");
    EXPECT_EQ(FindAll("UIDailyDlg/imgLock").size(), 3u);
    EXPECT_FALSE(IsShown("UIDailyDlg/btnStart"));

    Press("btnOpen");
    See(kTextAskOpen);
    PressText(1);
    EXPECT_TRUE(CanPress("UIDailyDlg/btnStart"));
    EXPECT_TRUE(FindAll("UIDailyDlg/imgLock").empty());
    // The price is read from the table, so the test holds for any price that the content sets.
    EXPECT_EQ(SaveData_Wealth::Instance()->GetWealth(eASSET_KIND::cash), diamonds - EtcInt(kEtcOpenDayCash));
    ExpectInStep();

    // The way back leads to that day, from the stage and after its battle.
    Press("UIDailyDlg/btnStart");
    const StageRecord* stage = WaitFor<UIStageReadyDlg_Renew>()->getStageRecord();
    EXPECT_EQ(stage->stageType, fri);
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("UIDailyDlg/btnStart");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), stage);
    // Pretends that a battle of this stage has just ended. The new scene then opens its ready
    // dialog, and closing that must lead to the opened Friday and not to the current day.
    Manager::Instance()->settingData->SetOpenStage(stage);
    OpenScene();
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("UIDailyDlg/btnStart");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), stage);
}

TEST_F(StageListTest, AnEventRaisesTheNestsLimitAndNothingGoesBeyondIt) {
    // With 4 plays nothing is left, and with 3 below exactly one is, so the limit is 4 while the
    // event raises it.
    account().plays[standin::PlayGroup(nest)] = 4;
    OpenScene();
    EXPECT_EQ(PlaysLeft::WithEvent(*Stage(10101)).count, 0);  // it has no limit to count from
    Lobby().OpenNestStageDlg();
    Press("UINestStageDlg/btnStart");
    See(kTextNoPlays);
    Press("btnOk");

    account().plays[standin::PlayGroup(nest)] = 3;
    // The scene is already open, so the client's count is set along with the account's, and
    // ResetData makes the open dialog read it.
    SaveData_Stage::Instance()->SetPlayCnt(nest, 3);
    Shown<UINestStageDlg>()->ResetData();
    See(Format(GetText(kTextPlaysLeftEvent), 1));
    Press("UINestStageDlg/btnStart");
    Press("BtnStart");
    WaitForScene("TurnPlayScene");
}

TEST_F(StageListTest, NoPlaysAreCountedWithoutALimit) {
    OpenScene();
    // Reads the label and then closes the screen, so that the next one is judged without a label
    // of this one in view.
    const auto isCounted = [this](UIDialog* screen) {
        const bool isShown = IsShown("textStartCount");
        screen->Close();
        Pass(0.5f);
        return isShown;
    };
    const EventRecord* event = TableMgr::Instance()->eventTable->GetRecord(1);
    // The limited case has to come first, because clearing the start modes is not undone within
    // the test. Without those modes the stages have no limit, and a count of plays left would mean
    // nothing.
    for (bool isLimited : {true, false}) {
        if (!isLimited)
            for (int32_t last : {120103, 60103}) Edit(Stage(last)).startMode.clear();
        EXPECT_EQ(isCounted(Lobby().OpenDlg<UIEventDailyDlg>(0)), isLimited);
        EXPECT_EQ(isCounted(Lobby().OpenDlg<UIEventStageDlg>(event)), isLimited);
        EXPECT_EQ(isCounted(Lobby().OpenDlg<UIDailyDlg>(tue)), isLimited);
    }
}

// The last press of each case leads to the ready dialog. After closing it the same control must be
// usable again, which shows that the list came back in the state it was left in.
TEST_F(StageListTest, EachKindOfStageCanBePickedAndItsScreenIsReturnedTo) {
    struct Case {
        const char* screen;
        std::vector<std::string> presses;
        eSTAGE_TYPE type;
    };
    OpenScene();
    for (const Case& c :
         {Case{DlgPath::kBattleSelect, {"btnRaid"}, raid},
          {DlgPath::kBattleSelect, {"btnDefence", "stage9"}, defence},
          {DlgPath::kDaily, {"UIDailyDlg/list/#1", "UIDailyDlg/list/#1"}, tue},
          {DlgPath::kNestStage, {"UINestStageDlg/btnStart"}, nest},
          {DlgPath::kEventStageSelect,
           {"UIEventStageSelectDlg/list/#1", "UIEventStageSelectDlg/btnStart", "UIEventStageDlg/btnStart"},
           event2}}) {
        Lobby().CloseAllDlg();
        Lobby().OpenDlg(c.screen);
        for (const std::string& control : c.presses) Press(control);
        EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord()->stageType, c.type);
        Press("UIStageReadyDlg_Renew/btnClose");
        // The control pressed last is named in the message, since the loop gives no other hint of
        // the case that failed.
        EXPECT_TRUE(CanPress(c.presses.back())) << c.presses.back();
    }
}

TEST_F(StageListTest, TheReadyDialogLeadsBackToTheChapterOrTheEventThatItCameFrom) {
    OpenScene();
    Lobby().OpenDlg<UIAdventureDlg>(Stage(10103));
    Press("stage4");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), Stage(10104));
    Press("UIStageReadyDlg_Renew/btnClose");
    See("1-10");
    EXPECT_EQ(WaitFor<UIAdventureDlg>()->stageDlg->getStageType(), easy);

    // Two events now share a type, so the type of the stage alone cannot tell which event the
    // dialog was opened for.
    Edit(TableMgr::Instance()->eventTable->GetRecord(2)).type = event5;  // the type of the third event
    Lobby().OpenDlg<UIEventDailyDlg>(2);
    // The second visit shows that the first return has led to the same event and not to another of
    // that type.
    for (int visit = 0; visit < 2; ++visit) {
        Press("UIEventDailyDlg/btnStart");
        EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), Stage(160101));
        Press("UIStageReadyDlg_Renew/btnClose");
        WaitForClosed<UIStageReadyDlg_Renew>();
    }

    Manager::Instance()->settingData->SetOpenStage(Stage(160101));  // after its battle
    OpenScene();
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("UIEventDailyDlg/btnStart");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), Stage(160101));
    // With the first event over, a list of the running events is shorter. If the way back were
    // remembered as a position, it would now point to another event.
    Edit(TableMgr::Instance()->eventTable->GetRecord(1)).systemTime.endTime = 1;  // the first event ends
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("UIEventDailyDlg/btnStart");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), Stage(160101));
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("UIEventDailyDlg/btnClose");
    WaitForClosed<UIEventDailyDlg>();
}

TEST_F(StageListTest, TheOlderPopupOffersTheSweepOnlyOnAClearedStageWithATicket) {
    Use("mid");
    OpenScene();
    auto* popup = Lobby().OpenDlg<UIStagePopupDlg>(Stage(10101));
    // Only the last stage can be swept by this account. The sweep button and the large ready
    // button exclude each other, and 240101 is also the one without tabs. The cleared stage comes
    // last because the presses below work on it.
    for (auto [stage, canSweep] : {std::pair(10210, false), {240101, false}, {50101, false}, {10101, true}}) {
        popup->Open(Stage(stage));
        EXPECT_EQ(IsShown("btnClear"), canSweep) << stage;
        EXPECT_EQ(IsShown("btnBigReady"), !canSweep) << stage;
        EXPECT_EQ(IsShown("UIStagePopupDlg/tabGroup"), stage != 240101) << stage;
    }
    Press("UIStagePopupDlg/tab1");
    EXPECT_TRUE(IsShown("waveInfo"));
    Press("btnReady");
    Press("UIStageReadyDlg_Renew/btnClose");
    EXPECT_EQ(WaitFor<UIStagePopupDlg>()->getRecord(), Stage(10101));
    // The popup comes back on its first tab, although the waves were shown when it was left.
    EXPECT_FALSE(IsShown("waveInfo"));
}

TEST_F(StageListTest, TheOlderStartPanelSumsUpGoldAndClosesAfterItsSlide) {
    OpenScene();
    auto* panel = Lobby().OpenDlg<UIStageStartDlg>(Stage(10101));
    RewardRecord reward;
    // The two amounts of gold are added up to 150 and shown as a number, so only the ticket gets a
    // slot.
    reward.rewardList = {
        {eASSET_KIND::gold, 0, 100}, {eASSET_KIND::item, kTicket, 1}, {eASSET_KIND::gold, 0, 50}};
    auto* rewards = Shown<UIShowReward>();
    rewards->Open();
    rewards->AddRewardInfo(&reward);
    rewards->ShowAction();
    // Gives the number time to count up to its final value before it is read.
    Pass(1);
    EXPECT_EQ(TextOf("textTween"), "150");
    EXPECT_EQ(FindAll("UIShowRewardSlot").size(), 1u);

    panel->OnClick_Close();
    // Closing only starts the slide, so right after the click the panel still counts as open.
    EXPECT_TRUE(panel->isOpen());
    WaitForClosed<UIStageStartDlg>();
}

TEST_F(StageListTest, TheSweepCountIsBoundByTicketsAndHearts) {
    OpenSweep(3);
    // The count starts at one run, so one step down leaves none and nothing can be started.
    Press("btnLeft");
    EXPECT_FALSE(CanPress("btnClear"));
    Press("btnMax");
    Press("btnRight");
    // Three tickets allow three runs of 5 hearts each. The press on btnRight must not go beyond
    // them.
    EXPECT_EQ(TextOf("UIStageClearDlg/textStemina"), "15");

    // 14 hearts pay for two full runs, so 10 are shown although there are three tickets.
    SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::heart, 14);
    Press("btnMax");
    EXPECT_EQ(TextOf("UIStageClearDlg/textStemina"), "10");
}

TEST_F(StageListTest, ASweepEndsAtTheStopButtonAndWithTheLastTicket) {
    OpenSweep(5);
    Press("btnMax");
    Press("btnClear");
    // A running sweep cannot be closed; it has to be stopped or to end first.
    EXPECT_FALSE(IsShown("UIStageClearResultDlg/btnClose"));
    Press("btnStop");
    // The runs made so far are counted after the stop. After three more seconds there must be no
    // further one, and fewer than the five that were ordered.
    const size_t runs = FindAll("UIStageClearSlot").size();
    Pass(3);
    EXPECT_EQ(FindAll("UIStageClearSlot").size(), runs);
    EXPECT_LT(runs, 5u);
    Press("UIStageClearResultDlg/btnClose0");
    EXPECT_EQ(m_redraws, 1);

    auto* runner = UIPopup::Instance()->GetDlg<UIStageClearResultDlg>(UIStageClearResultDlg::kPath);
    // Asks for far more runs than there are tickets, past the limit of the sweep dialog. The sweep
    // must end by itself when the last ticket is gone and not go below 0.
    runner->Open(99, Stage(10101), m_ticket, {});
    See(kTextTicketsUsedUp);
    EXPECT_EQ(Tickets(), 0);
    ExpectInStep();
}
