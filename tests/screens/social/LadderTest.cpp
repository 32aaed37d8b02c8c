/*
 * Drives the arena, event arena and tower screens by pressing their buttons, and compares the
 * texts shown, the number of requests answered and the account afterwards. A test first shapes the
 * account, the tables or the clock; then OpenMode logs in, opens the lobby and enters one mode
 * from the selection dialog. Changes that the client is to load at login must therefore come
 * before OpenMode. Once a screen is open, tests move the clock with Skip or edit the loaded
 * tables, to see that an open dialog follows what has changed beneath it.
 */
#include "SocialFixture.h"
#include "engine/ui/Button.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/UIEventPvpDlg.h"
#include "screens/social/ladder/UIPvpSelectDlg.h"
#include "screens/stage/ready/UIPvpReadyDlg_Renew.h"
#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/EtcTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/StageTable.h"

namespace {
constexpr int32_t kTextCupOver = 421, kTextCupStartsOn = 422, kTextBadEmail = 423, kTextPrizeClaimed = 425;
constexpr int32_t kTextClaimBy = 427, kTextBestRecord = 438, kTextClearFirst = 443, kTextFirstReward = 449;
constexpr int32_t kTextTowerReward = 450, kTextOpensOn = 604, kTextMinutesSeconds = 620, kTextFloor = 640;
constexpr int32_t kTextNeedsTeam = 1266, kTextAskReroll = 1269, kTextCountingRanks = 1273;
constexpr int32_t kTextUnranked = 367, kTextOpenEnded = 41850;

using standin::Ladder;

class LadderTest : public SocialFixture {
protected:
    // The team is set up here, so a test that wants an account without one has to clear it before
    // OpenMode.
    LadderTest() { account().arenaTeam = {{account().creatures[0].serial, 2}}; }

    // Logs in each time through Enter, so a second call starts from the account and clock as they
    // stand then. The lobby and the selection dialog both have a btnPvp, which is why the paths
    // name their dialog.
    void OpenMode(const std::string& button) {
        Enter();
        Press("UIHomeDlg/btnPvp");
        Press("UIPvpSelectDlg/" + button);
        Settle();
    }
    // Marks a finished season with a reward still to be collected. Both callers do this before
    // OpenMode.
    void LetRewardWait(int32_t type) {
        Ladder& ladder = account().ladders[type];
        ladder.isRewardWaiting = true;
        ladder.lastRank = 2;
    }
    /// The sample's, which is always open. One with dates stands before it.
    static EventPvpRecord& Cup(const TableMgr& tables) {
        // The tests depend on the order of the records, because the last one is taken. It is
        // returned by reference, so an assignment changes the table itself.
        return Edit(tables.eventPvpTable->getRecordList().back());
    }
};
}  // namespace

TEST_F(LadderTest, TheArenasSwitchHidesTheEventAndAGreyButtonStillSaysWhy) {
    ChangeTables([](TableMgr& tables) { Edit(tables.etcTable->GetRecord(kEtcPvpOn)).etcData = 0; });
    OpenMode("btnPvp");
    Confirm(kTextNotReady);
    EXPECT_TRUE(Shown<UIPvpSelectDlg>());
    EXPECT_FALSE(IsShown("btnEventPvp"));
    // The switch concerns the arenas only: the tower defence stays visible and can still be
    // entered.
    EXPECT_TRUE(IsShown("imgTowerDefence"));
    Press("laneCard");
    EXPECT_TRUE(CanPress("btnDefence"));
}

TEST_F(LadderTest, ArenaAndTowerAreClosedFromSundayUntilMondayAtSix) {
    // This is a Sunday noon. Both ways into a fight, matching and revenge, must be refused with
    // the same text, and so must the tower.
    SetClock({2025, 6, 22, 12});
    OpenMode("btnPvp");
    EXPECT_FALSE(IsShown("textResetTime"));
    Press("btnMatching");
    Confirm(kTextCountingRanks);
    Press("UIPvpDlg/tab2");
    Press("UIPvpDefenceResultSlot/btnClick");
    Confirm(kTextCountingRanks);

    UIPvpDlg& arena = *Shown<UIPvpDlg>();
    // The bounds to the minute: Saturday 23:59 is still open, Monday 05:59 is still closed, and
    // 06:00 sharp is open again.
    EXPECT_FALSE(arena.IsPvpEndTime({2025, 6, 21, 23, 59}, false));
    EXPECT_TRUE(arena.IsPvpEndTime({2025, 6, 23, 5, 59}, false));
    EXPECT_FALSE(arena.IsPvpEndTime({2025, 6, 23, 6, 0}, false));

    Press("UIPvpDlg/btnClose");
    Press("btnRace");
    Press("UITowerPvpDlg/btnMatching");
    See(kTextCountingRanks);
}

TEST_F(LadderTest, EachTabAsksOnceWhileItsListIsFresh) {
    OpenMode("btnPvp");
    EXPECT_EQ(TextOf("textRate"), "78.9%");
    // Opening the dialog has fetched rank group 1 but not group 0. The round through the tabs
    // below adds one request for the latter, which makes 2 in all.
    EXPECT_FALSE(SaveData_Pvp::Instance()->GetPvpRankGrop(ePVP_TYPE::pvp, 1)->IsNeedReset());
    EXPECT_TRUE(SaveData_Pvp::Instance()->GetPvpRankGrop(ePVP_TYPE::pvp, 0)->IsNeedReset());
    const std::string rank = TextOf("side/textRank");

    // Tab2 is pressed three times, but only the first press may ask. If the failure were not
    // remembered, the later presses would send the request again.
    Refuse(Id::eC2S_PvPHistory);
    Press("UIPvpDlg/tab2");
    Confirm(kTextRequestFailed);
    for (const char* tab : {"tab1", "tab2", "tab0", "tab1", "tab2"}) Press(Format("UIPvpDlg/{0}", tab));
    EXPECT_EQ(Handled(Id::eC2S_PvPRank), 2);
    EXPECT_EQ(Handled(Id::eC2S_PvPHistory), 0) << "a failure waits as long as an answer";
    EXPECT_EQ(Count("UIPvpRankSlot"), 0);
    EXPECT_EQ(TextOf("side/textRank"), rank);

    // Just over half an hour makes the rank list stale, so the next visit asks again and the count
    // goes from 2 to 3.
    Skip(1801);
    Press("UIPvpDlg/tab0");
    EXPECT_EQ(Handled(Id::eC2S_PvPRank), 3);
}

TEST_F(LadderTest, BackingOutOfARevengeReturnsToTheArena) {
    OpenMode("btnPvp");
    Press("UIPvpDlg/tab2");
    EXPECT_EQ(Count("UIPvpDefenceResultSlot"), 3);
    // Only one of the three results offers a revenge, so the path without an index can mean no
    // other button.
    EXPECT_EQ(Count("UIPvpDefenceResultSlot/btnClick"), 1);
    Press("UIPvpDefenceResultSlot/btnClick");
    EXPECT_EQ(Count("attach_targetDeck/icon"), 3);
    Press("btnEnter");
    WaitFor<UIPvpReadyDlg_Renew>();
    Press("UIPvpReadyDlg_Renew/btnClose");
    Press("UIPvpDlg/btnClose");
    WaitFor<UIPvpSelectDlg>();
    WaitForClosed<UIPvpDlg>();
}

TEST_F(LadderTest, WhateverOthersCallThemselvesStaysInItsPlace) {
    // The names are spoilt before the login, so that the lists fetched later carry them.
    // ExpectRoguesFit also fails when it finds no such text, so each place checked must really
    // show another player.
    MakeOthersRogues();
    OpenMode("btnRace");
    for (const char* tab : {"tab0", "tab1", "tab2"}) {
        Press(Format("UITowerPvpDlg/{0}", tab));
        ExpectRoguesFit("UITowerPvpDlg");
    }
    Press("UITowerPvpDlg/btnClose");
    Press("UIPvpSelectDlg/btnPvp");
    ExpectRoguesFit("UIPvpDlg");
    Press("btnMatching");
    ExpectRoguesFit("UIPvpUserSelectDlg");
    Press("UIPvpUserSelectDlg/btnClose");
    Press("UIPvpDlg/tab2");
    ExpectRoguesFit("UIPvpDlg");
    Press("UIPvpDefenceResultSlot/btnClick");
    ExpectRoguesFit("UIPvpHistoryDetailDlg");
}

TEST_F(LadderTest, ANewcomerIsUnrankedAndIsOfferedTheTeamEditor) {
    // Undoes the team from the constructor. The default ladder entry stands for someone who has
    // not fought yet.
    account().arenaTeam.clear();
    account().ladders[Ladder::arena] = {};
    OpenMode("btnPvp");
    EXPECT_EQ(TextOf("side/textRank"), GetText(kTextUnranked));
    Press("UIPvpDlg/tab2");
    EXPECT_TRUE(IsShown("list/empty"));
    Press("btnMatching");
    Confirm(kTextNeedsTeam);
    WaitFor<UIDeckDlg_Renew>();
}

TEST_F(LadderTest, OtherOpponentsCostDiamondsUntilTheTimerRunsOut) {
    // Exactly enough for one paid change of opponents: the first succeeds, and the second is
    // refused for lack of diamonds.
    account().diamonds = EtcInt(kEtcPvpRematchCash);
    OpenMode("btnPvp");
    Press("btnMatching");
    const std::string first = TextOf("UIPvpUserSelectSlot/textName");
    Press("btnReset");
    Confirm(kTextAskReroll);
    EXPECT_NE(TextOf("UIPvpUserSelectSlot/textName"), first);
    Press("btnReset");
    Confirm(kTextNoDiamonds);

    Skip(600);
    Press("btnFreeReset");
    // Matches 00:09:50 to 00:09:59, so the ten minutes may have run for a few seconds since they
    // were started again.
    See("00:09:5");
    // One request for the first opponents, one for the paid change and one for the free change.
    EXPECT_EQ(Handled(Id::eC2S_PvPMatching), 3);
    for (int i = 0; i < 3; ++i) {  // whatever the fraction of a second at which it appears
        // Stops shortly before the ten minutes are over and then steps frame by frame, so that the
        // button is used in the very frame in which it appears. The timer must start again in full
        // each time.
        Skip(590);
        while (!IsShown("btnFreeReset")) app.Step(kFrame);
        // From code, for a finger that has clicked there has to wait a moment.
        FindAll("btnFreeReset").at(0)->Get<Button>()->Invoke();
        See("00:09:5");
        Pass(0.3f);
    }

    account().diamonds = EtcInt(kEtcPvpRematchCash);
    LogIn();
    OpenMode("btnPvp");
    Press("btnMatching");
    // The question about the price is opened while the change still costs diamonds, and answered
    // after the timer has run out. The price must be judged at the answer, not at the question.
    Press("btnReset");
    Skip(600);
    Confirm(kTextAskReroll);
    EXPECT_EQ(account().diamonds, EtcInt(kEtcPvpRematchCash)) << "it has become free meanwhile";
    ExpectInStep();

    // Ten seconds before Sunday. The free change starts the timer again, so btnReset asks for
    // diamonds; the 20 seconds then lead past midnight while the question is open.
    SetClock({2025, 6, 21, 23, 59, 50});  // the week's last seconds
    LogIn();
    OpenMode("btnPvp");
    Press("btnMatching");
    Press("btnFreeReset");
    Press("btnReset");
    Skip(20);
    Confirm(kTextAskReroll);
    Confirm(kTextCountingRanks);
    EXPECT_EQ(account().diamonds, EtcInt(kEtcPvpRematchCash)) << "nobody can be fought any more";
    Press("UIPvpUserSelectSlot/btnClick");
    Press("BtnStart");
    Confirm(kTextCountingRanks);
}

TEST_F(LadderTest, TheEventArenaFollowsTheDatesOfItsRecord) {
    OpenMode("btnEventPvp");
    EXPECT_FALSE(IsShown("UIPvpRankSlot/imgGrade"));
    const int64_t may = DateTime(2025, 5, 1).ticks, july = DateTime(2025, 7, 1).ticks;
    const struct {
        int64_t start, end;
        int32_t countdown, refusal;
    } cases[] = {{july, july + 1, kTextOpensOn, kTextCupStartsOn},
                 {may, may + 1, kTextClaimBy, kTextCupOver},
                 {0, 0, kTextClaimBy, kTextCupOver}};
    for (const auto& dates : cases) {
        // The reference changes the record while the dialog stays open, so the countdown has to
        // follow without reopening. The copy puts the dates back for the next case.
        SystemTimeRecord& battles = Cup(*TableMgr::Instance()).start_SystemTime;
        const SystemTimeRecord before = battles;
        battles.startTime = dates.start;
        battles.endTime = dates.end;
        See(dates.countdown);
        Press("btnMatching");
        Confirm(dates.refusal);
        battles = before;
    }
    See(kTextOpenEnded);
    Cup(*TableMgr::Instance()).start_SystemTime.endTime = july;
    // Counted up to midnight on 1 July, so the clock stands between 14:00 and 15:00 on 17 June.
    See("13d 9h");
    Press("btnMatching");
    Press("UIPvpUserSelectDlg/btnClose");
    WaitFor<UIEventPvpDlg>();
}

TEST_F(LadderTest, ACupThatEndsWhileItsOpponentsAreShownTakesNothingMore) {
    ChangeTables(
        [](TableMgr& tables) { Cup(tables).start_SystemTime.endTime = DateTime(2025, 6, 17, 15).ticks; });
    account().diamonds = EtcInt(kEtcPvpRematchCash);
    OpenMode("btnEventPvp");
    Press("btnMatching");
    Press("btnReset");
    // One hour leads past the end at 15:00 while the question about the price is still open.
    Skip(3600);
    Confirm(kTextAskReroll);
    Confirm(kTextCupOver);
    Press("UIPvpUserSelectSlot/btnClick");
    Press("BtnStart");
    Confirm(kTextCupOver);

    ExpectRefusal(Code::eTimeEnd);
    // Sent directly, past the checks of the screen, to show that the answering side refuses both
    // matching and starting by itself.
    SendRequest(PacketData_PvpMatching{true, false, ePVP_TYPE::event_pvp});
    Settle();
    ExpectRefusal(Code::eTimeEnd);
    const int64_t opponent = account().ladders[Ladder::eventArena].opponents.at(0);
    SendRequest(PacketData_PvpStart{opponent, false, ePVP_TYPE::event_pvp, false});
    Settle();
    EXPECT_EQ(account().diamonds, EtcInt(kEtcPvpRematchCash));
    EXPECT_EQ(account().battle.stage, 0);
}

TEST_F(LadderTest, ARealPrizeNeedsAnEmailAddressAndOpensOnlyAWebPage) {
    ChangeTables([](TableMgr& tables) {
        // With this type the prize is claimed by sending an email address instead of being paid
        // into the account.
        Cup(tables).rewardType = 0;
        Cup(tables).urlAddress = "file:///etc/passwd";
    });
    LetRewardWait(Ladder::eventArena);
    OpenMode("btnEventPvp");
    // Has to be announced before the press that causes the error. The address does not lead to a
    // web page, so it must not be opened.
    ExpectError("not a web address");
    Press("PvpRewardCheck");

    Press("btnPvpReward");
    // The input is still empty here, which must be refused without using up the prize.
    Press("btnSend");
    Confirm(kTextBadEmail);
    Type("inputEmail", "robin@example.org");
    Press("btnSend");
    Confirm(kTextPrizeClaimed);
    EXPECT_FALSE(IsShown("btnPvpReward"));
    ExpectInStep();
}

TEST_F(LadderTest, TheTowerSelectsTheNextFloorAndKeepsHigherOnesLocked) {
    LetRewardWait(Ladder::tower);
    OpenMode("btnRace");
    See(Format(GetText(kTextFirstReward), 3));
    EXPECT_EQ(TextOf("side/textScore"), Format(GetText(kTextFloor), 2));
    // Two floors are cleared, so the third is next and its first reward is the one announced.
    EXPECT_TRUE(SaveData_Stage::Instance()->IsClearStage(230102))
        << "or its first rewards are promised again";
    EXPECT_FALSE(SaveData_Stage::Instance()->IsClearStage(230103));
    Press("list/#5");
    // A locked floor can be selected and looked at; only the start is refused, with the floor that
    // has to be cleared first.
    Press("btnMatching");
    See(Format(GetText(kTextClearFirst), 4));
    Press("btnOk");
    Press("list/#9");
    EXPECT_FALSE(IsShown("stageRewardSlot"));

    Press("UITowerPvpDlg/tab1");
    EXPECT_GT(Count("UIPvpRankSlot"), 0);
    Press("UITowerPvpDlg/tab2");
    See(kTextBestRecord);
    EXPECT_FALSE(CanPress("btnMatching"));
    Press("btnPvpReward");
    See(kTextTowerReward);
    ExpectInStep();
}

TEST_F(LadderTest, AClimbedTowerShowsItsTotalTime) {
    // Ten floors of 401 seconds each make 4010 seconds, which is 66 minutes and 50 seconds.
    for (const StageRecord* floor : standIn().Now().tables.stageTable->GetRecordList(eSTAGE_TYPE::tower, 1))
        account().towerTimes[floor->index] = 401;
    OpenMode("btnRace");
    EXPECT_TRUE(IsShown("allClear"));
    EXPECT_EQ(TextOf("side/textScore"), Format(GetText(kTextMinutesSeconds), 66, 50));
    EXPECT_TRUE(IsShown("list/#9/imgSelect"));
}

TEST_F(LadderTest, ATowerWithoutFloorsCannotBeStarted) {
    // The times go first, so that the account has none for floors that no longer exist.
    account().towerTimes.clear();
    ChangeTables([](TableMgr& tables) {
        const auto& floors = tables.stageTable->GetRecordList(eSTAGE_TYPE::tower, 1);
        // Empties the table's own list, which works because GetRecordList returns a reference to
        // it and not a copy.
        const_cast<std::vector<const StageRecord*>&>(floors).clear();
    });
    OpenMode("btnRace");
    EXPECT_TRUE(IsShown("list/empty"));
    EXPECT_FALSE(CanPress("btnMatching"));
}
