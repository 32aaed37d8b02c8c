#include "../battle/TurnBattleFixture.h"
#include "base/PlayState.h"
#include "core/GameText.h"
#include "core/SettingData.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "screens/lobby/UILobbyScene.h"

namespace {
constexpr int32_t kTextNoEntries = 1221, kTextPay = 1222;
constexpr int32_t kExtraPlayPrice = 30;
}  // namespace

/// From the home page into a battle and back. The battles are cut short.
class StageJourney : public TurnBattleFixture {
protected:
    using Presses = std::vector<std::string>;

    // The setting is switched off before the scene opens, so the lobby starts with it off. Changes
    // to the account belong before this call.
    void Enter() {
        LogIn();
        Manager::Instance()->settingData->isShowPvpRank = false;
        OpenScene();
    }
    void PressAll(const Presses& controls) {
        for (const std::string& control : controls) Press(control);
    }
    /// Waits for a new battle on that stage, and wins it.
    void Win(int32_t stage) {
        // After a retry the previous battle can still be the current instance. Waiting for the
        // remembered reference to turn empty keeps Win from ending the same battle twice.
        Until([&] { return !m_lastBattle && Turn2D_SceneLogic::instance(); }, 20);
        m_lastBattle = &logic();
        EXPECT_EQ(account().battle.stage, stage);
        // The battle is ended only once it is in play, not while it is still being set up.
        Until([] { return logic().getFsm()->curState == ePLAY_STATE::play; });
        logic().EndBattle(true);
        WaitFor<UIBattleResultDlg_Renew>();
    }
    /// The lobby's screens from the bottom to the top.
    static std::string Screens() {
        std::string names;
        // Only the part of the key after its last slash is kept. A key without a slash stays
        // whole, because rfind then gives npos and adding 1 wraps to 0.
        for (const PoolObject<UIDialog>& entry : UILobbyScene::Instance()->getDlgPool()->getActiveList())
            if (UIDialog::IsOpen(entry.model))
                names += (names.empty() ? "" : " ") + entry.resKey.substr(entry.resKey.rfind('/') + 1);
        return names;
    }

private:
    // Empty until the first Win, which therefore waits only for a battle to appear. Win sets it
    // and nothing here clears it: it turns empty when that battle is gone.
    Ref<Turn2D_SceneLogic> m_lastBattle;
};

TEST_F(StageJourney, EachKindOfStageIsPickedWonRetriedAndLeftForItsScreens) {
    // The screens in screensBack are listed from the top down, as each is closed by its own button
    // in that order.
    struct Trip {
        int32_t stage;
        Presses there;
        std::vector<std::string> screensBack;
    };
    // The node matches the last two digits of the stage: 20210 is picked as "stage10" and 10203 as
    // "stage3".
    const auto adventure = [](int32_t stage, const std::string& difficulty, const std::string& node) {
        return Trip{stage,
                    {"btnAdventure", "btnAdvent", "dropType/btnClick", "dropType/" + difficulty, node},
                    {"UIAdventureDlg", "UIBattleSelectDlg"}};
    };
    const std::string ready = "UIStageReadyDlg_Renew", hub = "UIBattleSelectDlg";
    const Trip trips[] = {
        adventure(10203, "item0", "stage3"),
        adventure(20210, "item1", "stage10"),
        adventure(30202, "item2", "stage2"),
        adventure(40101, "item3", "stage1"),
        {60101, {"btnAdventure", "btnEvolve", "UIDailyDlg/btnStart"}, {ready, "UIDailyDlg", hub}},
        {120101, {"btnAdventure", "btnMat", "UIEventDailyDlg/btnStart"}, {ready, "UIEventDailyDlg", hub}},
        {110101, {"btnAdventure", "btnRaid"}, {ready, hub}},
        {260101, {"btnNestStage", "UINestStageDlg/btnStart"}, {"UINestStageDlg"}},
    };
    // With these records the normal and hard trips pick stages that are already reached: 20210 is
    // the furthest itself, and 30202 lies before 30210.
    account().furthest[static_cast<int>(eSTAGE_TYPE::normal)] = 20210;
    account().furthest[static_cast<int>(eSTAGE_TYPE::hard)] = 30210;
    // Each trip starts its stage twice, so plays left over from the account could use up a limit.
    account().plays.clear();
    Enter();

    for (const Trip& trip : trips) {
        SCOPED_TRACE(trip.stage);
        PressAll(trip.there);
        Press("BtnStart");
        Win(trip.stage);
        EXPECT_EQ(TextOf("textZibbetAddExp"), TextOf("textTamerAddExp"));
        Press("UIBattleResultDlg_Renew/btnRetry");
        Win(trip.stage);
        Press("UIBattleResultDlg_Renew/btnEnter");
        for (const std::string& screen : trip.screensBack) Press(screen + "/btnClose");
        // Gives the last dialog time to close before the open ones are listed. The next trip
        // starts from this home page.
        Pass(1);
        EXPECT_EQ(Screens(), "uihomedlg");
    }
    ExpectInStep();
}

TEST_F(StageJourney, ADailyStageRepeatsByItselfUntilAPlayCostsDiamonds) {
    constexpr int32_t kTuesday = 60101, kFreePlays = 3;
    account().plays.clear();
    Enter();
    PressAll({"btnAdventure", "btnEvolve", "UIDailyDlg/btnStart", "autoBattle/btnCheck", "BtnStart"});
    // Nothing is pressed between these wins. Each Win finds the battle that auto repeat has
    // started, and the fourth start then asks for payment.
    for (int play = 0; play < kFreePlays; ++play) Win(kTuesday);

    See(kTextPay);
    const int64_t diamonds = account().diamonds;
    Press("UIPurchaseDlg/btnOk");
    EXPECT_EQ(account().diamonds, diamonds - kExtraPlayPrice);
    Win(kTuesday);

    Press("btnAutoBattleCancel");
    EXPECT_FALSE(Manager::Instance()->settingData->isAutoBattle);
    // The next play would cost diamonds again, so a repeat that was still running would show the
    // question or a running stage within this time.
    Pass(8);
    EXPECT_FALSE(Sees(kTextPay));
    EXPECT_EQ(account().battle.stage, 0);
    ExpectInStep();
}

TEST_F(StageJourney, ARetryIsRefusedLikeAStartAndLeavesTheResultUsable) {
    constexpr int32_t kEvent = 120101;
    // With two plays counted, the start below still passes and uses the last one, so the retry is
    // the first to be refused.
    account().plays = {{standin::PlayGroup(eSTAGE_TYPE::event1), 2}};
    Enter();
    PressAll({"btnAdventure", "btnMat", "UIEventDailyDlg/btnStart", "BtnStart"});
    Win(kEvent);
    Press("UIBattleResultDlg_Renew/btnRetry");
    See(kTextNoEntries);
    EXPECT_FALSE(Sees(kTextPay)) << "an event sells no plays";
    PressText(kTextOk);

    // The start modes are checked before the limit.
    StageRecord& stage = Edit(TableMgr::Instance()->stageTable->GetRecord(kEvent));
    // A start mode and its value share a position in two lists, so both must grow together. The
    // plays are still used up here, so seeing the level text proves which check comes first.
    stage.startMode.push_back(eStageMod::level);
    stage.startValue.push_back(99);
    Press("UIBattleResultDlg_Renew/btnRetry");
    See(Format(GetText(kTextOpensAtLevel), 99));
    PressText(kTextOk);
    EXPECT_EQ(standIn().handled[Id::eC2S_StartStage], 1);
    EXPECT_TRUE(CanPress("UIBattleResultDlg_Renew/btnEnter"));
}

TEST_F(StageJourney, UnclaimedDailyGiftsLeaveAReturningPlayerOnTheMap) {
    for (standin::Board& board : account().boards) board.isTaken = false;
    Enter();
    // Loads the battle directly instead of walking to it, so the way back is the lobby's own
    // choice of screens.
    const auto returnToTheStamps = [this] {
        Load(kFirstStage);
        Win(kFirstStage);
        PressAll({"UIBattleResultDlg_Renew/btnEnter", "UIAttendanceDlg/btnClose"});
        Pass(1);
    };
    returnToTheStamps();
    Press("UIItemShopDlg_Renew/btnClose");
    Pass(1);
    EXPECT_EQ(Screens(), "uihomedlg uiadventuredlg");
    Press("UIAdventureDlg/btnClose");
    EXPECT_TRUE(CanPress("UIBattleSelectDlg/btnAdvent"));

    // The first round closed the shop and the map by their own buttons. Here a single press of the
    // back key has to do both.
    returnToTheStamps();
    Back();  // closes the map as well
    EXPECT_TRUE(CanPress("UIBattleSelectDlg/btnAdvent"));
}
