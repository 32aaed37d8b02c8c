#include "../../battle/TurnBattleFixture.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/GameText.h"
#include "core/SettingData.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "net/requests/StageRequests.h"
#include "screens/battle/hud/UIHpBar.h"
#include "screens/battle/result/BattleRewards.h"
#include "screens/battle/result/UIBattleResultDlg.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "screens/battle/result/UIDamageResultDlg.h"
#include "screens/battle/result/UIPvpResultDlg.h"
#include "screens/battle/result/UIResultCragmereDlg.h"
#include "screens/battle/result/UIResultDefDlg.h"
#include "screens/battle/result/UIResultDlg.h"
#include "screens/battle/result/UITamerLvUpDlg.h"
#include "screens/collection/bag/UIInvenDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/Island.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/EntitySaveData.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/creature/ExpTable.h"
#include "ui/cells/UIRewardSlot_Renew.h"

namespace {
// The two Gained and Level texts are format strings that take one number, so tests pass them
// through Format before comparing.
constexpr int32_t kTextExpGained = 280, kTextNewLevel = 299, kTextNewRecord = 40914,
                  kTextRewardByMail = 40920;
constexpr int32_t kTextCountingRanks = 1273;
constexpr int32_t kTextClosed = 41038, kTextLandTaken = 5000070, kTextLandClosed = 5000107;
constexpr int32_t kTimeBoxStage = 10105, kEventArena = 200101, kLaneStage = 240101, kRibbon = 50111;
}  // namespace

class ResultTest : public TurnBattleFixture {
protected:
    /// Ends a battle on that stage at once. The team has dealt this damage, in team order.
    void End(int32_t stage, bool isWon, const std::vector<float>& damage = {100}) {
        // The battle has to run first, because the team is read from the current report and the
        // damage is stored by slot. Damage must be in place before EndBattle, which sets off the
        // result.
        Start(stage);
        const auto team = BattleReport::Current().GetTeam();
        // Zero entries write nothing, so {10, 0, 30} leaves the second member without a damage
        // entry, and an empty list leaves the whole team without one. The list must not be longer
        // than the team, since i indexes both.
        for (size_t i = 0; i < damage.size(); ++i)
            if (damage[i] > 0) own().battleDmg.SetDmg(team[i]->slotIdx, damage[i]);
        logic().EndBattle(isWon);
        WaitFor<UIResultDlg>();
    }
    // Waits by name alone. Where two open dialogs may share a button name, put the dialog's name
    // in front, as in "UIBattleResultDlg_Renew/btnEnter".
    void WaitForButton(const std::string& name) {
        WaitUntil(name, [&] { return IsShown(name); });
    }
    void WaitForNewBattle(int32_t stage) {
        // The reference turns empty when the old scene is gone. Waiting for that as well as for a
        // new instance keeps the finished battle from passing as the next one.
        const Ref<Turn2D_SceneLogic> last = Turn2D_SceneLogic::instance();
        WaitUntil("the next battle", [&] { return !last && Turn2D_SceneLogic::instance(); });
        // Checks the client's stage and the account's open battle, so a battle that began on one
        // side alone fails.
        EXPECT_EQ(Manager::Instance()->getStageRecord()->index, stage);
        EXPECT_EQ(account().battle.stage, stage);
    }
    /// Waits until the screen begins to leave for the lobby.
    void ExpectReturnTo(int32_t stage) {
        const SettingData& settings = *Manager::Instance()->settingData;
        // Any stage that is already set ends this wait at once, so a test that leaves for the
        // lobby several times must clear it in between.
        WaitUntil("a stage to return to", [&] { return settings.getStage(); });
        EXPECT_EQ(settings.getStage()->index, stage);
    }
    static size_t RewardsShown() { return FindAll("rewards/UIRewardSlot_Renew").size(); }
    /// How many of that item the screen shows as won.
    static int32_t Won(int32_t item) {
        // Adds up the counts over all matching cells, because one item may be spread over several:
        // cells of 3 and 5 give 8.
        int32_t count = 0;
        for (SceneObject* cell : FindAll("rewards/UIRewardSlot_Renew"))
            if (const RewardData& reward = cell->Get<UIRewardSlot_Renew>()->rewardData;
                reward.rewardValue == item)
                count += reward.rewardCount;
        return count;
    }
};

TEST_F(ResultTest, AVictoryWaitsForTheAnswerAndThenShowsItsRewardsOneByOne) {
    constexpr int32_t kRoom = 10;  // up to the player's own level
    // Leaves the creatures exactly kRoom points below the cap, which is one point short of the
    // value for level 47. If that value were 5000, they would start at 4989 and stop at 4999,
    // however much the stage grants.
    const int32_t exp = standin::ExpOfLevel(*TableMgr::Instance(), eEXP_KIND::entity, 47) - 1 - kRoom;
    for (standin::Creature& creature : account().creatures) creature.exp = exp;
    LogIn();
    // Holds back the answer to the end of the stage until Release, so the checks after Pass(5)
    // show that the screen waits for the answer and not for a timer.
    standIn().faults.Add({.kind = Fault::hold, .id = Id::eC2S_EndStage});
    End(kFirstStage, true, {10, 0, 30});
    Pass(5);
    EXPECT_FALSE(IsShown("btnEnter"));
    EXPECT_FALSE(Shown<UIBattleResultDlg_Renew>());

    standIn().faults.Release();
    WaitFor<UIBattleResultDlg_Renew>();
    EXPECT_TRUE(std::ranges::any_of(audio->played,
                                    [](const auto& path) { return path.find("result_bgm") != path.npos; }));
    // One cell at most stands when the dialog appears, and more than one when btnRetry does. The
    // buttons therefore mark the end of the reveal.
    EXPECT_LE(RewardsShown(), 1);
    EXPECT_FALSE(IsShown("btnRetry"));
    WaitForButton("btnRetry");
    EXPECT_GT(RewardsShown(), 1);
    EXPECT_FALSE(IsShown("btnSkip"));

    const BattleReport report = BattleReport::Current();
    const auto team = report.GetTeam(), ranked = report.GetTeamByDamage();
    // With damage of 10, 0 and 30, the third member leads and the first follows. The members
    // without damage come after them and keep their team order.
    EXPECT_EQ(ranked, (SaveList<EntitySaveData>{team[2], team[0], team[1], team[3], team[4]}));

    Press("btnBattleDamage");
    // Positions count from zero, so #2 is the third member. The damage dialog keeps team order,
    // although this member ranks first.
    EXPECT_EQ(TextOf("UIDamageResultDlg/#2/textDamage"), "30");
    Press("UIDamageResultDlg/btnClose");
    EXPECT_EQ(account().creatures[0].exp, exp + kRoom);
    // The text shows the points that were really added, which the cap limits to 10.
    EXPECT_EQ(TextOf("textZibbetAddExp"), Format(GetText(kTextExpGained), kRoom));
    ExpectInStep();
    Press("btnEnter");
    ExpectReturnTo(kFirstStage);
    WaitFor<UILobbyScene>();
}

TEST_F(ResultTest, ACreatureThatTheTamerCalledInIsNoPartOfTheTeam) {
    Start(kTimeBoxStage);
    // Neither this serial nor slot 0 belongs to a team member. Their damage must not count, so the
    // whole team ties at zero and the ranking equals the team order.
    own().battleDmg.SetDmg(account().creatures.back().serial, 100);
    own().battleDmg.SetDmg(0, 50);
    const BattleReport report = BattleReport::Current();
    EXPECT_EQ(report.GetTeamByDamage(), report.GetTeam());
}

TEST_F(ResultTest, TheQuestionForAResendStaysInFrontOfTheResultThatWaitsForIt) {
    Start(kTimeBoxStage);
    // A lost answer brings up the question for a resend. It has to be open before the battle ends,
    // so that the result arrives while the question still waits.
    standIn().faults.Add({.kind = Fault::loseAnswer, .id = Id::eC2S_Lobby});
    SendRequest(PacketData{ePACKET_TYPE::lobby});
    Settle();
    logic().EndBattle(false);
    WaitFor<UIResultDlg>();
    // The press works only if the result screen does not cover the question. Once it is answered,
    // the result can go on to its buttons.
    Press("UIConfirmDlg/btnOk");
    WaitForButton("btnRetry");
}

TEST_F(ResultTest, RewardsAppearInAnotherOrderThanTheyAreLaidOut) {
    BattleRewards rewards({}, 5, 0, 70);
    rewards.timeBoxes = {{eASSET_KIND::item, 4201, 1}, {eASSET_KIND::item, 4202, 1}};
    rewards.items = {{eASSET_KIND::item, 1001, 3}};
    const auto ids = [](const std::vector<RewardData>& list) {
        std::vector<int32_t> values;
        for (const RewardData& reward : list) values.push_back(reward.rewardValue);
        return values;
    };
    // The reveal runs through the time boxes from last to first, then 90002 and 90001, and ends
    // with the item. The layout keeps the boxes in their given order and puts the item before the
    // other two.
    EXPECT_EQ(ids(rewards.GetRevealOrder()), (std::vector{4202, 4201, 90002, 90001, 1001}));
    EXPECT_EQ(ids(rewards.GetLayout()), (std::vector{4201, 4202, 1001, 90002, 90001}));
}

TEST_F(ResultTest, AVictoryWithoutRewardsShowsItsButtonsAtOnce) {
    Start(kFirstStage);
    auto* dialog = UIPopup::Instance()->GetDlg<UIBattleResultDlg_Renew>(UIBattleResultDlg_Renew::kPath);
    // Opens the dialog with a handmade answer whose value list is empty. With nothing to reveal,
    // the buttons must stand without any wait, hence IsShown instead of WaitForButton.
    dialog->Open(std::make_shared<PacketData_StageEnd>(kFirstStage, true, std::vector<int64_t>{}));
    EXPECT_TRUE(IsShown("btnEnter"));
    EXPECT_TRUE(IsShown("rewards/empty"));
}

TEST_F(ResultTest, ANewLevelIsCelebratedWithOneSound) {
    Use("mid");
    // Starts the user at the table's value for level 10, so that the exp of one victory is enough
    // to reach level 11.
    account().exp = TableMgr::Instance()->expTable->GetExp(eEXP_KIND::user, 10);
    LogIn();
    End(kFirstStage, true);
    WaitFor<UITamerLvUpDlg>();
    See(Format(GetText(kTextNewLevel), 11));
    Press("btnOk");
    WaitForButton("btnEnter");
    const auto isLevelUp = [](const std::string& path) { return path.ends_with("level_up_zibbet"); };
    // Counted after the buttons have appeared, so that a second sound during the reveal would be
    // noticed too.
    EXPECT_EQ(std::ranges::count_if(audio->played, isLevelUp), 1);
    ExpectInStep();
}

TEST_F(ResultTest, ATimeBoxFliesIntoItsCell) {
    // Puts the account's progress one stage short of this one, at 10104.
    account().furthest[static_cast<int>(eSTAGE_TYPE::easy)] = kTimeBoxStage - 1;
    account().timeBoxes.clear();
    // Starting from zero makes the final balance equal to what this battle paid, so it can be
    // compared with the sum in the reward cells.
    account().diamonds = 0;
    LogIn();
    End(kTimeBoxStage, true);
    WaitFor<UIBattleResultDlg_Renew>();
    // Long enough for the box to exist and short enough to catch it in flight. The lookup with
    // at(0) throws if no box is there.
    Pass(0.4f);
    Picture("the box");
    const Ref<SceneObject> box = FindAll("timeBoxAttach/Box1(Clone)").at(0);
    EXPECT_FALSE(IsShown("rewards/#0/content"));

    Vec3 landing;
    // Records the position in each frame until the box is destroyed, so landing ends as its last
    // position. The step comes before the next test of box, which keeps a destroyed object from
    // being read. The limit of 200 frames ends the loop if the box never goes away.
    for (int frames = 0; box && frames < 200; ++frames, app.Step(kFrame)) landing = box->Position();
    const Area cell = FindAll("rewards/#0").at(0)->GetRect()->WorldBounds();
    EXPECT_TRUE(cell.Contains({landing.x, landing.y}));
    EXPECT_TRUE(IsShown("rewards/#0/content"));
    WaitForButton("btnEnter");
    EXPECT_GT(RewardsShown(), 1);
    EXPECT_GT(account().diamonds, 0);
    EXPECT_EQ(Won(EtcInt(kEtcCashItem)), account().diamonds);
}

TEST_F(ResultTest, ADefeatOffersARetryAndShortcuts) {
    const int32_t exp = account().exp;
    End(kFirstStage, false, {});
    Press("btnRetry");
    WaitForNewBattle(kFirstStage);
    // Read after the next battle has begun, by which time the defeat has been settled: it grants
    // no exp.
    EXPECT_EQ(account().exp, exp);

    End(kFirstStage, false, {});
    WaitForButton("btnRetry");
    EXPECT_FALSE(IsShown("btnNext"));
    // Empties the client's wealth, so the retry stops at the question about hearts. After the
    // cancel, the result must still be there for the shortcut to be pressed.
    SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::heart, 0);
    Press("btnRetry");
    See(kTextNoHearts);
    PressText(kTextCancel);
    Press("btnMove_equip");
    EXPECT_EQ(Manager::Instance()->settingData->lobbyState, SettingData::eLOBBY_STATE::equip);
    // A shortcut picks a lobby state and leaves no stage to return to, unlike the ways out that
    // ExpectReturnTo checks.
    EXPECT_FALSE(Manager::Instance()->settingData->getStage());
    WaitFor<UILobbyScene>();
}

TEST_F(ResultTest, RefusalsNeverStrandThePlayer) {
    End(kFirstStage, true);
    // Cuts the reveal short so that btnRetry can be pressed.
    Press("btnSkip");
    Refuse(Id::eC2S_StartStage);
    Press("btnRetry");
    Confirm(kTextRequestFailed);
    Pass(1);
    // A refused start must leave the result screen usable, or the player would have no way out.
    EXPECT_TRUE(CanPress("btnEnter"));

    Refuse(Id::eC2S_EndStage);
    End(kFirstStage, true);
    Confirm(kTextRequestFailed);
    WaitFor<UILobbyScene>();

    Refuse(Id::eC2S_EndStage, Code::eOutOfInven);
    End(kFirstStage, true);
    // Lets plenty of time go by before confirming: the message about the full bag has to wait for
    // the player.
    Pass(8);
    Confirm(kTextBagFull);
    WaitFor<UILobbyScene>();
}

TEST_F(ResultTest, ARepeatingStageStartsAgainUnlessThePlayerLeaves) {
    Manager::Instance()->settingData->isAutoBattle = true;
    Start(kFirstStage);
    UIPopup::Instance()->OpenMsg_OkCancel("Connect to the chat again?", {});  // it holds nothing up
    logic().EndBattle(true);
    WaitFor<UIBattleResultDlg_Renew>();
    // Checked without waiting, because auto battle skips the reveal one by one.
    EXPECT_TRUE(IsShown("btnEnter")) << "the rewards stand at once";
    // No button is pressed here. The next battle starts by itself, even with the chat question
    // still open.
    WaitForNewBattle(kFirstStage);

    End(kFirstStage, true);
    WaitFor<UIBattleResultDlg_Renew>();
    // Has to stay shorter than the countdown to the next battle, or that battle would begin before
    // the tap.
    Pass(4.5f);
    Tap("btnEnter");
    WaitFor<UILobbyScene>();
    // Zero means that the account has no battle open, so leaving really stopped the repetition.
    EXPECT_EQ(account().battle.stage, 0);
}

TEST_F(ResultTest, TheCountdownDoesNotRepeatTheQuestionThatARetryAsks) {
    Manager::Instance()->settingData->isAutoBattle = true;
    End(kFirstStage, true);
    WaitForButton("btnRetry");
    SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::heart, 0);
    Press("btnRetry");
    See(kTextNoHearts);
    // Lets the countdown run out while the question is open. If it asked for a retry as well, a
    // second question would show after the cancel.
    Pass(6);
    PressText(kTextCancel);
    Pass(1);
    EXPECT_FALSE(Sees(kTextNoHearts));
}

TEST_F(ResultTest, ATowerFloorShowsItsTimesAndLeadsToTheNext) {
    End(kTower, true, {});  // by the tamer's skill alone
    WaitFor<UIBattleResultDlg_Renew>();
    See(kTextNewRecord);
    // The first clear is also the record, so both times must be the same text.
    EXPECT_EQ(TextOf("textClearTime"), TextOf("textBestTime"));
    Press("btnNextFloor");
    WaitForNewBattle(kTower + 1);

    End(kTower + 1, false);
    // A defeat first shows its own screen, and its btnEnter leads on to the result with the times.
    Press("btnEnter");
    WaitFor<UIBattleResultDlg_Renew>();
    EXPECT_FALSE(Sees(kTextNewRecord));
    EXPECT_FALSE(IsShown("btnNextFloor"));
    // The dialog's name tells this button from the btnRetry of the defeat screen.
    Press("UIBattleResultDlg_Renew/btnRetry");
    WaitForNewBattle(kTower + 1);
}

TEST_F(ResultTest, ATowerThatHasClosedSinceTheBattleSaysSo) {
    End(kTower, true, {});
    WaitForButton("btnRetry");
    Skip(5 * 24 * 3600.0);  // to the Sunday
    // Both ways into the tower must give the reason, and the result must survive the first refusal
    // for the second button to be tried.
    for (const char* button : {"btnNextFloor", "btnRetry"}) {
        Press(button);
        See(kTextCountingRanks);
        PressText(kTextOk);
    }
}

TEST_F(ResultTest, ALaneResultWaitsForThePlayerAndOffersNoShortcuts) {
    // Ends a lane battle by hand. It waits for the play state first, and sets isClear before the
    // dialog opens so that the dialog finds the outcome. A next stage is offered after a win
    // alone.
    const auto endLaneBattle = [&](bool isWon) {
        Def2D_SceneLogic& lane = *WaitFor<Def2D_SceneLogic>();
        Until([&] { return lane.getFsm()->curState == ePLAY_STATE::play; });
        lane.isClear = isWon;
        UIPopup::Instance()->OpenDlg("UI/Dlg/UIResultDefDlg");
        WaitForButton("btnEnter");
        EXPECT_EQ(IsShown("btnNext"), isWon);
        EXPECT_FALSE(IsShown("failedBtnParent"));
    };
    SampleBattle::Open(kLaneStage);
    endLaneBattle(false);
    Press("btnRetry");
    // The old dialog must be gone before the next round, or its btnEnter would satisfy the wait in
    // endLaneBattle.
    WaitForClosed<UIResultDefDlg>();
    Pass(2);

    endLaneBattle(true);
    Press("btnNext");
    Pass(2);
    EXPECT_EQ(Manager::Instance()->getStageRecord()->index, kLaneStage + 1);

    endLaneBattle(true);
    Press("btnEnter");
    WaitForButton("UIBattleResultDlg_Renew/btnEnter");
    EXPECT_FALSE(IsShown("btnBattleDamage"));
    ExpectInStep();
    Press("UIBattleResultDlg_Renew/btnEnter");
    WaitFor<UILobbyScene>();

    while (std::ssize(account().items) < 1000) account().AddItem(kRibbon);
    // Brings the client in line with the filled account. With 1000 items in the bag, the retry
    // must end in the question that leads to the bag.
    LogIn();
    SampleBattle::Open(kLaneStage);
    endLaneBattle(false);
    Press("btnRetry");
    See(kTextBagFull);
    PressText(kTextOpenBag);
    WaitFor<UIInvenDlg>();
}

TEST_F(ResultTest, NoNextStageFollowsTheLastOfAChapter) {
    const StageTable& stages = *TableMgr::Instance()->stageTable;
    EXPECT_EQ(SaveData_Stage::GetNextStage(stages.GetRecord(kFirstStage)), stages.GetRecord(kFirstStage + 1));
    // The last record of a list has no successor: the search does not run on into another chapter
    // or stage type.
    EXPECT_FALSE(SaveData_Stage::GetNextStage(stages.GetRecordList(eSTAGE_TYPE::easy, 1).back()));
    EXPECT_FALSE(SaveData_Stage::GetNextStage(stages.GetRecordList(eSTAGE_TYPE::tower, 1).back()));
}

TEST_F(ResultTest, ALadderBattleMarksTheBestFighterOfBothSides) {
    const int32_t losses = account().ladders[standin::Ladder::arena].losses;
    Start(kArena);
    // All the damage comes from the enemy's second fighter. The mark must therefore appear at #1
    // on the right and nowhere else, while the team's bars stay empty.
    enemy().battleDmg.SetDmg(Manager::Instance()->getPvpCharInfo()->zibbetInfoList[1].pos, 500);
    logic().EndBattle(false);
    Press("btnEnter");
    WaitFor<UIPvpResultDlg>();
    EXPECT_TRUE(IsShown("attach_R/#1/mvp"));
    EXPECT_EQ(FindAll("mvp").size(), 1);
    EXPECT_EQ(FindAll("attach_L/#0/imgDamage")[0]->Get<Image>()->FillAmount(), 0);
    EXPECT_TRUE(IsShown("showTamer/result/img1"));
    EXPECT_TRUE(IsShown("showTamer/imgTier"));
    EXPECT_EQ(account().ladders[standin::Ladder::arena].losses, losses + 1);
    ExpectInStep();

    // The default damage goes to the first team member, so the mark now moves to #0 on the left.
    // This arena shows no tier.
    End(kEventArena, true);
    WaitFor<UIPvpResultDlg>();
    EXPECT_TRUE(IsShown("attach_L/#0/mvp"));
    EXPECT_FALSE(IsShown("imgTier"));
    Press("UIPvpResultDlg/btnEnter");
    ExpectReturnTo(kEventArena);
}

TEST_F(ResultTest, TheGuildRaidRollsUpItsScore) {
    account().raidScore = 0;
    // The screen rounds while the account receives whole points. As a float the value is
    // 1234567.75, shown as 1,234,568 and sent as 1234567.
    End(kGuildRaid, false, {1234567.8f});
    See(Format(GetText(kTextPoints), "1,234,568"));
    EXPECT_EQ(account().raidScore, 1234567) << "only whole points are sent";
    EXPECT_FALSE(IsShown("btnRetry"));
    See(kTextRewardByMail);
    Tap("btnEnter");
    ExpectReturnTo(kGuildRaid);
}

TEST_F(ResultTest, ARefusedGuildRaidPromisesNoReward) {
    Refuse(Id::eC2S_EndGuildRaid);
    End(kGuildRaid, false);
    Confirm(kTextRequestFailed);
    WaitForButton("btnEnter");
    // The line about a reward by mail belongs to an accepted score, so it must stay away even
    // after the failure is confirmed and the buttons stand.
    EXPECT_FALSE(Sees(kTextRewardByMail));
}

TEST_F(ResultTest, AnIslandDefeatHasNoRetryAndReturnsToTheIsland) {
    // Gives the land a holder, so that the result has an opponent to show and noHolder stays
    // hidden.
    account().island.territories.at(1).holder = standIn().Now().cast.players.front().csn;
    const int32_t wins = account().island.wins;
    Start(kIsland);
    SaveData_Cragmere::Instance()->detailMap->m_Name = "a\nb";
    // Draws the bar again, since the name was changed after the battle had started. The line break
    // must become a space here and on the result screen.
    Shown<UIHpBar>()->ResetData();
    EXPECT_EQ(TextOf("textEnemyName"), "a b");
    logic().EndBattle(false);
    WaitForButton("btnEnter");
    EXPECT_FALSE(IsShown("btnRetry"));
    Press("btnEnter");
    WaitFor<UIResultCragmereDlg>();
    EXPECT_EQ(TextOf("UIResultCragmereDlg/textEnemy"), "a b");
    EXPECT_TRUE(IsShown("enemySelect/img0"));
    EXPECT_TRUE(IsShown("attach_R/#0"));
    EXPECT_FALSE(IsShown("noHolder"));
    EXPECT_EQ(account().island.wins, wins);
    Press("UIResultCragmereDlg/btnEnter");
    ExpectReturnTo(kIsland);
}

TEST_F(ResultTest, AnIslandVictoryClaimsNoLandThatItHasNotTaken) {
    constexpr int32_t kClosesOnWednesday = kIsland + 6;
    // A reason above zero also tells the loop to expect the closed text and a message on leaving.
    // The refused case has none, because its failure is confirmed before the result opens.
    const struct {
        const char* name;
        int32_t stage;
        int hoursLater;
        int32_t reason;
        bool isRefused;
    } cases[] = {{"refused", kIsland, 0, 0, true},
                 {"the land has closed", kClosesOnWednesday, 24, kTextLandClosed, false},
                 {"the season has ended", kIsland, 48, Island::kTextResting, false}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        // Every round starts on the same Tuesday, since Skip moves the clock. Then 24 hours lead
        // to the Wednesday on which the second land closes.
        SetClock(DateTime(2025, 6, 17, 14, 30));
        account().island.souls = 500;
        account().island.territories.clear();
        LogIn();
        Start(row.stage);
        // The time passes after the start, so the battle begins on open land and ends when it is
        // too late to take it.
        Skip(row.hoursLater * 3600);
        if (row.isRefused) Refuse(Id::eC2S_Battle_Map_End);
        logic().EndBattle(true);
        if (row.isRefused) Confirm(kTextRequestFailed);
        WaitFor<UIResultCragmereDlg>();
        // The reward count must not turn negative when no land was gained.
        EXPECT_EQ(TextOf("textRewardCnt").find('-'), std::string::npos) << TextOf("textRewardCnt");
        EXPECT_EQ(Sees(kTextClosed), row.reason > 0);
        EXPECT_FALSE(Sees(kTextLandTaken));
        // Clears what the round before left behind, or ExpectReturnTo could pass on an old stage.
        Manager::Instance()->settingData->SetOpenStage(nullptr);
        Press("UIResultCragmereDlg/btnEnter");
        if (row.reason > 0) Confirm(row.reason);
        ExpectReturnTo(row.stage);
    }
}

TEST_F(ResultTest, TheOlderLayoutAlsoShowsADefeat) {
    Start(kFirstStage);
    auto* dialog = UIPopup::Instance()->GetDlg<UIBattleResultDlg>(UIBattleResultDlg::kPath);
    // Feeds the dialog a handmade defeat without values. The amounts must then read as zero
    // instead of staying blank or keeping sample text.
    dialog->Open(std::make_shared<PacketData_StageEnd>(kFirstStage, false, std::vector<int64_t>{}));
    EXPECT_TRUE(IsShown("failed"));
    EXPECT_FALSE(IsShown("success"));
    EXPECT_EQ(TextOf("textGoldAmount"), "+ 0");
    EXPECT_EQ(TextOf("textTamerAddExp"), "EXP +0");
    Press("UIBattleResultDlg/btnEnter");
    ExpectReturnTo(kFirstStage);
}
