#include "../screens/social/SocialFixture.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "screens/social/guild/UIGuildMainDlg.h"
#include "screens/social/guild/UIGuildRaidDlg.h"
#include "screens/social/ladder/UIEventPvpDlg.h"
#include "screens/social/ladder/UITowerPvpDlg.h"
#include "state/device/SaveData_Option.h"

namespace {
constexpr int32_t kTextWinsAndLosses = 308, kTextSeasonReward = 412, kTextFirstReward = 449;
constexpr int32_t kTextRaidReward = 1342, kTextAskJoin = 1350;
}  // namespace

class SocialJourney : public SocialFixture {
protected:
    /// Starts the battle of the open ready dialog, lets it run on auto for a while, and ends it as a victory.
    void Fight() {
        // Nothing here gives orders during a battle, so auto must be on before it starts.
        SaveData_Option::Instance()->isAuto = true;
        Press("BtnStart");
        WaitUntil(
            "the first action",
            [] {
                const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
                // There is no battle until its scene has loaded, hence the check for null while
                // waiting.
                return battle && battle->getFsm()->curState == ePLAY_STATE::play;
            },
            30);
        Pass(8);
        // A battle that has left the play state by itself during the wait keeps its own result.
        if (Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
            battle->getFsm()->curState == ePLAY_STATE::play)
            battle->EndBattle(true);
    }
    void ReturnBy(const std::string& button) {
        Press(button);
        ArriveInLobby();
    }
    void ArriveInLobby() {
        WaitForScene("LobbyScene");
        Pass(1);
        Settle();
        DismissGreetings();
    }
    void ComeBackNextWeek() {
        // The clock moves before Enter, so that the player comes in when the new week has already
        // begun.
        SetClock({2025, 6, 23, 7});
        Enter();
    }
};

TEST_F(SocialJourney, APlayerJoinsAGuildChatsAndRaidsForItsReward) {
    LeaveGuild();
    // From zero, any score found after the fight must come from this raid.
    account().raidScore = 0;
    Enter();
    Press("naviBar/tab5");
    Press("UIGuildSelectDlg/list/#0/btnJoin");
    Confirm(kTextAskJoin);
    See(guild().notice);

    Press("btnGuildChat");
    Type("inputChat", "Hello, I am new here and ready for the raid!");
    Press("btnSend");
    WaitUntil("an answer", [] { return IsShown("guildList/sideMine") && IsShown("guildList/sideOther"); });
    for (const char* mood : {"/love", "/sleep"}) standIn().chat.Say(Other(3), mood, true);
    Press("btnMacroIcon");
    Pass(3);
    Press("UIChatDlg/btnClose");

    Press("UIGuildMainDlg/btnShop");
    Press("UIEventShopDlg/btnClose");
    Press("btnRank");
    Press("UIGuildRankDlg/btnClose");
    Press("btnRaid");
    Press("btnMatching");
    Fight();
    ArriveInLobby();  // The raid's result leaves by itself.
    WaitFor<UIGuildRaidDlg>();
    See(Format(GetText(kTextPlaysLeft), 2));
    EXPECT_GT(account().raidScore, 0);
    // The inner Format groups the digits, so that 12345 would read 12,345 within the text for
    // points.
    EXPECT_EQ(TextOf("textMyScore"), Format(GetText(kTextPoints), Format("{0:#,#0}", account().raidScore)));
    Press("UIGuildRaidDlg/btnClose");
    WaitFor<UIGuildMainDlg>();

    ComeBackNextWeek();
    Press("naviBar/tab5");
    Press("btnRaid");
    Press("btnPvpReward");
    See(kTextRaidReward);
    // The button goes once the reward is taken, so it cannot be claimed twice.
    EXPECT_FALSE(IsShown("btnPvpReward"));
    ExpectInStep();
}

TEST_F(SocialJourney, AnArenaSeasonEndsWithItsReward) {
    account().arenaTeam = {{account().creatures[0].serial, 2}};
    Enter();
    Press("UIHomeDlg/btnPvp");
    Press("UIPvpSelectDlg/btnPvp");
    Press("btnPvpInfo");
    Press("UIPvpRewardDlg/btnClose");
    Press("btnMatching");
    Press("UIPvpUserSelectDlg/list/#2/btnClick");
    Fight();
    ReturnBy("UIPvpResultDlg/btnEnter");
    // The account starts with 15 wins, the number the event test expects to find untouched; this
    // victory makes 16, and the 4 losses stay.
    See(Format(GetText(kTextWinsAndLosses), 16, 4));

    Press("UIPvpDlg/tab2");
    Press("UIPvpDefenceResultSlot/btnClick");
    Press("btnEnter");
    Fight();
    ReturnBy("UIPvpResultDlg/btnEnter");
    // The battle has replaced the lobby scene, so the tab must be chosen again before the slot can
    // be looked for.
    Press("UIPvpDlg/tab2");
    EXPECT_FALSE(IsShown("UIPvpDefenceResultSlot/btnClick")) << "a revenge is taken once";
    ExpectInStep();

    ComeBackNextWeek();
    Press("UIHomeDlg/btnPvp");
    Press("UIPvpSelectDlg/btnPvp");
    // The new season starts from an empty record, so last week's victories no longer count in the
    // rate.
    EXPECT_EQ(TextOf("textRate"), "0.0%");
    Press("btnPvpReward");
    See(kTextSeasonReward);
    EXPECT_FALSE(IsShown("btnPvpReward"));
    ExpectInStep();
}

TEST_F(SocialJourney, AnEventBattleCountsInTheEventArenaAlone) {
    account().arenaTeam = {{account().creatures[0].serial, 2}};
    Enter();
    Press("UIHomeDlg/btnPvp");
    Press("btnEventPvp");
    Press("btnMatching");
    Press("UIPvpUserSelectDlg/list/#0/btnClick");
    Fight();
    ReturnBy("UIPvpResultDlg/btnEnter");
    WaitFor<UIEventPvpDlg>();
    See(Format(GetText(kTextWinsAndLosses), 3, 1));
    // The 3 wins and 1 loss above add up to these 4 plays.
    EXPECT_EQ(TextOf("textPlayCount"), "4");
    // The event keeps a record of its own: its victory must not raise the arena's 15 wins to 16.
    EXPECT_EQ(account().ladders[standin::Ladder::arena].wins, 15);
    Press("UIEventPvpDlg/btnClose");
    Press("UIHomeDlg/btnPvp");
    ExpectInStep();
}

TEST_F(SocialJourney, AClearedFloorOpensTheNext) {
    Enter();
    Press("UIHomeDlg/btnPvp");
    Press("btnRace");
    Press("btnMatching");
    Fight();
    ReturnBy("UIBattleResultDlg_Renew/btnEnter");
    WaitFor<UITowerPvpDlg>();
    // The 4 stands for the floor after the one just won, which is on offer only if the victory was
    // counted.
    See(Format(GetText(kTextFirstReward), 4));
    ExpectInStep();
}
