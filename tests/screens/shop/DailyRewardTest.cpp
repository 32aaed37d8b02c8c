/*
 * Plays the attendance boards, quests, mission steps, notices and guides from the lobby, with the
 * test server's account on the other side. A test first shapes the account and the tables, then
 * opens the lobby, presses buttons and compares the screen with the account. The client takes the
 * account over at login, so a test that changes boards later logs in again before it looks. Reward
 * pop-ups lie over the screen after a claim and have to be taken away before the next step.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "engine/ui/Image.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "screens/shop/attendance/UIAttendanceDlg.h"
#include "screens/shop/draw/UIEventGachaDlg.h"
#include "screens/shop/notice/UIHelpDlg.h"
#include "screens/shop/notice/UINoticeDlg.h"
#include "screens/shop/quest/UIEventQuestDlg.h"
#include "screens/shop/quest/UIQuestDlg.h"
#include "tables/TableMgr.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/event/NoticeTable.h"
#include "tables/event/QuestTable.h"
#include "tables/text/LocalTutoTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cells/UIHelpSlot.h"
#include "ui/dialogs/UIDetailDlg.h"

namespace {
using Quest = standin::Quest;
constexpr int32_t kTextNewDay = 1261, kTextTomorrow = 40821;
constexpr int32_t kFood = 3001, kWeeklyPass = 4502;
constexpr int32_t kLogIn = 1, kAdventures = 2, kMonsters = 3, kBoss = 4, kStamina = 5, kLastDaily = 8,
                  kFirstMilestone = 101;
constexpr double kDay = 24 * 3600;

/// The mid account, whose boards are all claimed today.
class DailyRewardTest : public PlayFixture {
protected:
    DailyRewardTest() { Use("mid"); }
    void OpenLobby() {
        LogIn();
        Manager::Instance()->settingData->isShowPvpRank = false;
        OpenScene();
    }
    // The account must have a board of this type, because the search result is dereferenced as it
    // stands. The reference leads into the account itself, so writing to it changes what the next
    // login delivers.
    standin::Board& BoardOf(eATTENDANCE_TYPE type) {
        return *std::ranges::find(account().boards, static_cast<int32_t>(type), &standin::Board::type);
    }
    void SetQuest(int32_t id, Quest::State state, int32_t count) {
        account().quests[id].state = state;
        account().quests[id].count = count;
    }
    /// Leaves the sample's daily quests: the content may have more.
    void KeepEightQuests() {
        // The records stay in the table and lose only quest and questClear, so lookups by index
        // still find them. Rows can then be addressed by fixed places up to list/#7.
        ChangeTables([](TableMgr& tables) {
            for (const QuestRecord* quest : tables.questTable->GetQuestRecords())
                if (quest->index > kLastDaily) Edit(quest).quest = {}, Edit(quest).questClear = {};
        });
    }
    void ForgetQuests() {
        // The entries are reset in place and keep their ids. The points go back to 0 too, since
        // the tests compare textExp with exact sums.
        for (auto& [id, quest] : account().quests) quest = {};
        account().questPoints = 0;
    }
    /// Closes the reward pop-ups as they come, and counts them.
    int TakeRewards() {
        int count = 0;
        // The wait is repeated before each look, because the next pop-up may come only a moment
        // after the last one has closed. The loop ends at the first look that finds none, so the
        // result is 0 when nothing was given.
        for (Settle(), Pass(0.6f); Shown<UIDetailDlg>(); ++count, Settle(), Pass(0.6f)) Back();
        return count;
    }
    static size_t ClearedDays() { return FindAll("UIAttendanceSlot/clear").size(); }
};

class DailyJourney : public DailyRewardTest {};
}  // namespace

TEST_F(DailyJourney, ADaysAttendanceQuestsAndMailAndTheNextDays) {
    KeepEightQuests();
    // With every board open for a claim, the attendance dialog comes up by itself after the login,
    // and no button is pressed for it.
    for (standin::Board& board : account().boards) board.isTaken = false;
    for (int day : {6, 7}) {
        account().AddMail(1, kFood, 3, 1750000000);
        OpenLobby();
        WaitFor<UIAttendNormalDlg>();
        // The current day is not marked before its claim: day 6 starts with 5 marks and day 7 with
        // 6.
        EXPECT_EQ(ClearedDays(), day - 1u);
        // One press is needed for each board, since a claim moves on to the next one. The dialog
        // closes by itself after the last.
        for (size_t i = 0; i < account().boards.size(); ++i) Press("btnReward");
        WaitForClosed<UIAttendanceDlg>();
        EXPECT_TRUE(std::ranges::all_of(account().boards, &standin::Board::isTaken));
        TakeRewards();

        Press("tab3");
        Press("btnAllReceive");
        EXPECT_GT(TakeRewards(), 0);
        EXPECT_EQ(account().quests[kLogIn].state, Quest::claimed);
        EXPECT_FALSE(IsShown("allReceiveSelect/img0"));

        const int food = account().Count(kFood);
        Press("tab2");
        Press("btnAllRec");
        Press("btnOk");
        // The mail added at the top of the round holds 3 food. Other mail may bring more, so this
        // is a lower bound.
        EXPECT_GE(account().Count(kFood), food + 3);
        ExpectInStep();
        // The second round needs a new day, on which the boards can be claimed again.
        Skip(kDay);
    }
}

TEST_F(DailyRewardTest, AGameThatSleptOvernightLeadsToTheNewDay) {
    OpenLobby();
    Press("btnBonus");
    See(kTextTomorrow);
    // The first 16 hours carry the game over midnight. The further hour brings a second refusal
    // while the message is still open, and that must not add another box.
    for (const int hours : {16, 1}) {
        ExpectRefusal(Code::eDailyReConnect);
        Skip(hours * 3600);
        Settle();
        See(kTextNewDay);
    }
    EXPECT_EQ(FindAll("UIMsgBoxDlg").size(), 1u) << "it is told once";
    Confirm(kTextNewDay);
    WaitForScene("IntroScene");
}

TEST_F(DailyRewardTest, AClaimClearsTodayAndMovesOnToTheNextBoardAndThenBack) {
    OpenLobby();
    Press("btnBonus");
    Pass(1);
    EXPECT_TRUE(IsShown("UIAttendNormalDlg/imgOff")) << "with nothing to claim it stays on the first board";
    Hold("slotScroll/#7", 0.8f);
    Press("UIGetDlg/btnClose");
    Pass(0.3f);
    Back();

    // Two boards are opened for a claim on the server's side only. The login below brings them to
    // the client.
    BoardOf(eATTENDANCE_TYPE::newbie).isTaken = BoardOf(eATTENDANCE_TYPE::event1).isTaken = false;
    LogIn();
    Press("btnBonus");
    WaitFor<UIAttendEventDlg>();
    EXPECT_EQ(ClearedDays(), 4u);
    Press("btnReward");
    EXPECT_EQ(ClearedDays(), 5u);
    EXPECT_FALSE(IsShown("btnReward"));
    // The button vanished with the first claim and is back with the next board. That board has 3
    // marks after its own claim, and since no board is left to claim the dialog gives way to the
    // home page.
    Press("btnReward");
    EXPECT_EQ(ClearedDays(), 3u);
    WaitFor<UIHomeDlg>();
    ExpectInStep();
}

TEST_F(DailyRewardTest, ClosingRightAfterAClaimDoesNotCloseTheNextOpening) {
    BoardOf(eATTENDANCE_TYPE::normal).isTaken = false;
    OpenLobby();
    Press("btnReward");
    // The handler is called directly, so the dialog closes while the step that follows a claim may
    // still be due.
    Shown<UIAttendanceDlg>()->OnClick_Close();
    WaitForClosed<UIAttendanceDlg>();
    Pass(0.5f);
    UIPopup::Instance()->OpenDlg(UIAttendanceDlg::kPath);
    // Two seconds give anything left over from the claim the time to act on the new opening, which
    // has to survive it.
    Pass(2);
    EXPECT_TRUE(Shown<UIAttendNormalDlg>());
}

TEST_F(DailyRewardTest, OnlyTheBoardsOfNewAndReturningPlayersGoWhenTheyAreFull) {
    // Day 8 lies behind the last of the 7 days, so both boards are full. The newbie board loses
    // its tab, while event1 can still be opened and shows all 7 marks.
    BoardOf(eATTENDANCE_TYPE::newbie).day = BoardOf(eATTENDANCE_TYPE::event1).day = 8;
    OpenLobby();
    UILobbyScene::Instance()->OpenDlg<UIAttendanceDlg>(eATTENDANCE_TYPE::event1);
    EXPECT_EQ(FindAll("UIAttendTabSlot").size(), 2u);
    EXPECT_TRUE(IsShown("UIAttendEventDlg/imgOff"));
    EXPECT_EQ(ClearedDays(), 7u);
}

TEST_F(DailyRewardTest, APassShowsItsPriceUntilItIsOwnedAndNeverClearsToday) {
    OpenLobby();
    const auto* pass = TableMgr::Instance()->attendanceTable->GetAttendRecordGroup(kWeeklyPass);
    auto* page = UIPopup::Instance()->GetDlg<UIAttendEventDlg>(UIAttendEventDlg::kPath);
    const AttendRecordGroup* bought = nullptr;
    // The page is opened directly with its own callback, so the press on btnBuy can be seen in
    // bought without a purchase being made.
    page->Open(pass, {}, [&](const AttendRecordGroup* group) { bought = group; });
    EXPECT_FALSE(IsShown("btnReward") || IsShown("imgOff"));
    Press("btnBuy");
    EXPECT_EQ(bought, pass);

    standin::Board& board = account().boards.emplace_back();
    board.type = static_cast<int32_t>(eATTENDANCE_TYPE::ration_week);
    // Day 3 is taken, yet only 2 marks are expected below. An ordinary board would count the
    // claimed day as well, as the step from 4 to 5 marks shows in the test of the claims.
    board.product = kWeeklyPass, board.day = 3, board.isTaken = true;
    LogIn();
    // The page is already open, so it has to be filled again after the login before it can know of
    // the pass.
    page->ResetData();
    EXPECT_FALSE(IsShown("btnBuy"));
    EXPECT_TRUE(IsShown("imgOff"));
    EXPECT_EQ(ClearedDays(), 2u);
}

TEST_F(DailyRewardTest, QuestsToClaimComeFirstAndClaimedOnesLast) {
    ForgetQuests();
    SetQuest(kLogIn, Quest::claimed, 4);
    SetQuest(kAdventures, Quest::reached, 7);
    SetQuest(kMonsters, Quest::running, 12);
    SetQuest(kStamina, Quest::running, 15);
    KeepEightQuests();
    // A needed amount of 0 gives no ratio for the count of 15. The running quest is still expected
    // with a full bar, in the row before the one at 12/20.
    ChangeTables([](TableMgr& tables) { Edit(tables.questTable->GetRecord(kStamina)).clearAmount = 0; });
    OpenLobby();
    Press("tab3");
    EXPECT_EQ(TextOf("list/#0/textPercent"), "7/3");
    EXPECT_EQ(FindAll("list/#1/imgPercent").at(0)->Get<Image>()->FillAmount(), 1);
    EXPECT_EQ(TextOf("list/#2/textPercent"), "12/20");
    EXPECT_EQ(TextOf("list/#7/textPercent"), "1/1");

    Press("list/#0/btnClick");
    EXPECT_EQ(TakeRewards(), 1);
    EXPECT_EQ(TextOf("textExp"), "150");
    // The claimed quest moves from row 0 to row 6. Row 7 is kept by the log-in quest, which was
    // claimed before it.
    EXPECT_EQ(TextOf("list/#6/textPercent"), "7/3");
}

TEST_F(DailyRewardTest, AShortcutLeadsToWhereTheQuestIsDoneAndBack) {
    struct Case {
        eQUICK_MENU quick;
        const char *there, *back;
    };
    using enum eQUICK_MENU;
    // Each row names the screen the shortcut must open and the one the back key must lead to. The
    // shop is the exception, as it leads back to the home page and not to the quests.
    const Case cases[] = {
        {adventure, "UIAdventureDlg", "UIQuestDlg"},
        {material_dungeon, "UIDailyDlg", "UIQuestDlg"},
        {event_dungeon, "UIEventDailyDlg/tabList/#1/imgSelect", "UIQuestDlg"},
        {gold_buy, "UIExchangeDlg/'Buy Gold'", "UIQuestDlg"},
        {stamina_buy, "UIExchangeDlg/'Buy Hearts'", "UIQuestDlg"},
        {shop, "UIItemShopDlg_Renew", "UIHomeDlg"},
        {pvp, "UIPvpDlg", "UIQuestDlg"},
    };
    ForgetQuests();
    SetQuest(kMonsters, Quest::running, 12);
    // The value 2 selects the second tab of the event dungeons, which the path above addresses as
    // #1. The other shortcuts are expected to work with it unchanged.
    ChangeTables([](TableMgr& tables) { Edit(tables.questTable->GetRecord(kMonsters)).menuValue = 2; });
    OpenLobby();
    for (const Case& test : cases) {
        // The shop case ends on the home page, so the quests are opened anew in each round. The
        // shortcut is changed after that, which works because the row reads it when it is pressed.
        Press("tab3");
        Edit(TableMgr::Instance()->questTable->GetRecord(kMonsters)).quick = test.quick;
        Press("list/#0/btnMovement");
        WaitUntil(test.there, [&] { return IsShown(test.there); });
        Back();
        WaitUntil(test.back, [&] { return IsShown(test.back) && !IsShown(test.there); });
    }
    Back();
    WaitUntil("home", [] { return IsShown("UIHomeDlg"); });
    EXPECT_FALSE(IsShown("UIPvpSelectDlg")) << "the arena was entered from the quests";
}

TEST_F(DailyRewardTest, ClaimingAllTakesTheMilestonesItReachesOnceAndPassesARefusal) {
    ForgetQuests();
    for (int32_t id : {kLogIn, kAdventures, kBoss}) SetQuest(id, Quest::reached, 3);
    OpenLobby();
    Press("tab3");
    ASSERT_TRUE(CanPress("btnAllReceive"));
    // The first of the three claims is refused and the other two go through. With the milestone
    // they reach, 3 requests are handled, and the second tap adds none.
    RefuseNext(Code::eOutOfItem);
    Tap("btnAllReceive");
    Tap("btnAllReceive");
    WaitUntil("the milestone", [&] { return account().quests[kFirstMilestone].state == Quest::claimed; });
    Pass(1);
    EXPECT_EQ(standIn().handled[Id::eC2S_QuestReward], 3);
    EXPECT_EQ(TextOf("textExp"), "250");
    EXPECT_TRUE(IsShown("attachAchi/#0/imgComplete"));
    EXPECT_TRUE(IsShown("allReceiveSelect/img0")) << "the refused quest still waits";
    ExpectInStep();
}

TEST_F(DailyRewardTest, ClaimingAllWithAFullBagAsksOnceForEachQuestAndSaysSoOnce) {
    ForgetQuests();
    for (int32_t id : {kLogIn, kAdventures, kBoss, kFirstMilestone}) SetQuest(id, Quest::reached, 3);
    OpenLobby();
    Press("tab3");
    // There is one refusal for each of the three quests and the milestone. A quest that was asked
    // for twice would find none left and be handled, so the 0 below also proves that each was
    // asked once.
    for (int quest = 0; quest < 4; ++quest) Refuse(Id::eC2S_QuestReward, Code::eOutOfInven);
    Press("btnAllReceive");
    Pass(2);
    EXPECT_EQ(FindAll("UIMsgBoxDlg").size(), 1u);
    Confirm(kTextBagFull);
    EXPECT_EQ(Handled(Id::eC2S_QuestReward), 0);
    Press("btnAllReceive");
    EXPECT_GT(TakeRewards(), 0);
    EXPECT_EQ(Handled(Id::eC2S_QuestReward), 4);
}

TEST_F(DailyRewardTest, AMissionStepIsClaimedAndMovesToTheEnd) {
    OpenLobby();
    Press("btnCostEvent");
    EXPECT_EQ(TextOf("list/#0/textPercent"), "165/150");
    Press("list/#0");
    Press("btnCenter");
    // The progress of 165 is not used up by the claim. The next step, which needs 300, takes over
    // the first row.
    EXPECT_EQ(TextOf("list/#0/textPercent"), "165/300");
    EXPECT_EQ(FindAll("UIEventQuestSlot/clear").size(), 2u);
    ExpectRefusal(Code::eMaxLimit);
    Press("list/#0");
    EXPECT_FALSE(IsShown("UIMsgBoxDlg")) << "a step that is not reached yet is no failure";
    ExpectInStep();
}

TEST_F(DailyRewardTest, ARememberedMissionTabThatIsGoneFallsBackToTheFirst) {
    OpenLobby();
    const CostEventRecord* event = TableMgr::Instance()->costEventTable->GetRecord_Enable();
    // The same event is passed twice only to get two tabs. The tab at #1 is remembered when both
    // are there again, but with one event that place is out of range and #0 is chosen.
    auto* missions = UILobbyScene::Instance()->OpenDlg<UIEventQuestDlg>(std::vector{event, event});
    Press("tabScroll/#1");
    missions->Open({event, event});
    EXPECT_TRUE(IsShown("tabScroll/#1/imgSelect"));
    missions->Open({event});
    EXPECT_TRUE(IsShown("tabScroll/#0/imgSelect"));
}

TEST_F(DailyRewardTest, NoticesAreSortedAndLeadToWhatTheyTellOf) {
    ChangeTables([](TableMgr& tables) {
        // The value 9 puts notice 1 behind notice 2, and notice 3 gets a window that ended long
        // ago. Two entries remain, with notice 2 on top.
        Edit(tables.noticeTable->GetRecord(1)).sort = 9;
        Edit(tables.noticeTable->GetRecord(2)).quickMenu = eQUICK_MENU::realEvent;
        SystemTimeRecord& window = Edit(tables.noticeTable->GetRecord(3)).systemTime;
        window.startTime = 1, window.endTime = 2;
    });
    OpenLobby();
    const NoticeTable& notices = *TableMgr::Instance()->noticeTable;
    Press("btnNotice");
    EXPECT_EQ(TextOf("UINoticeDlg/textDest"), notices.GetRecord(2)->getDest());
    Press("btnBanner");
    EXPECT_TRUE(CanPress("btnBanner")) << "the board stays when no screen opens";
    Press("UINoticeDlg/list/#1");
    Press("UINoticeDlg/tab1");
    // This tab has no entries, yet the text of the notice chosen before stays, and its banner can
    // still be pressed.
    EXPECT_FALSE(IsShown("UINoticeTabSlot"));
    EXPECT_EQ(TextOf("UINoticeDlg/textDest"), notices.GetRecord(1)->getDest());

    Press("btnBanner");
    Press("UIEventGachaDlg/btnClose");
    Press("btnNotice");
    EXPECT_EQ(FindAll("UINoticeTabSlot").size(), 2u);
    // The record is changed while the board is open, so the banner has to read its target at the
    // press.
    Edit(notices.GetRecord(2)).quickMenu = eQUICK_MENU::event_dungeon;
    Press("btnBanner");
    Press("UIEventStageSelectDlg/btnClose");
    EXPECT_TRUE(CanPress("btnNotice"));
}

TEST_F(DailyRewardTest, AGuideIsReportedAsSeenOnlyOnce) {
    account().subTutorials.clear();
    OpenLobby();
    Manager::Instance()->CheckLocalTuto(eTUTO_OPEN_TYPE::Cragmere);
    // The first round uses the opening by CheckLocalTuto, the second the one at the end of the
    // loop body. Both must begin at page 0, although the guide was left on page 1, and only the
    // first may send a report.
    for (int opening = 0; opening < 2; ++opening) {
        ASSERT_TRUE(CanPress("UIHelpDlg/btnClose"));
        EXPECT_EQ(Shown<UIHelpSlot>()->IndexSlot, 0);
        Swipe("swipe", {-200, 0});
        EXPECT_EQ(Shown<UIHelpSlot>()->IndexSlot, 1);
        Press("UIHelpDlg/btnClose");
        WaitForClosed<UIHelpDlg>();
        UIHelpDlg::OpenDlg(
            TableMgr::Instance()->localTutoTable->GetRecord_OpenType(eTUTO_OPEN_TYPE::Cragmere));
    }
    EXPECT_EQ(standIn().handled[Id::eC2S_Tutorial], 1);
    ExpectInStep();
}
