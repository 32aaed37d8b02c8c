/*
 * Plays a whole season on the island: a territory is won, shielded and harvested, and after the
 * change of season its defenders come home and the souls are paid out. SailToTheIsland is used
 * twice, as the new day throws the player back to the login. Time passes by Skip, so the steps
 * depend on their order.
 */
#include "../PlayFixture.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "screens/battle/result/UIResultCragmereDlg.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "screens/social/island/UICragmereRewardDlg.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Option.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNewDay = 1261;
}  // namespace

class IslandJourney : public PlayFixture {
protected:
    void SailToTheIsland() {
        OpenScene();
        // The waiting popups are cleared before the open ones are closed, so that none of them
        // follows.
        UIPopup::Instance()->getCommand().Clear();  // the greetings of a new day
        UIPopup::Instance()->AllClose();
        UILobbyScene::Instance()->CloseAllDlg();
        UILobbyScene::Instance()->OpenTabDlg(UILobbyScene::kTabHome, true);
        Press("UIHomeDlg/btnPvp");
        Press("btnCragmere");
        WaitFor<UICragmereMainDlg>();
        Pass(1);
    }
};

TEST_F(IslandJourney, APlayerTakesATerritoryHarvestsItAndGetsTheSeasonsReward) {
    constexpr int kHour = 3600;
    Use("rich");
    // Starts the souls at zero, so that the harvest alone explains their number later.
    account().island.lastSouls = account().island.souls = 0;
    SailToTheIsland();
    UIPopup::Instance()->AllClose();  // the island's guide
    SaveData_Option& option = *SaveData_Option::Instance();
    // The battle plays itself at a higher speed, to be over within the 300 seconds allowed below.
    option.isAuto = option.isGameSpd = true;
    option.gameSpd = 2;
    const auto defence = UIStageReadyDlg_Cragmere::GetDefenceTeam();
    const int64_t guard = account().creatures.back().serial;
    defence->Init();
    // The one guard stands in slot 5, yet comes first in the territory's team, as empty slots are
    // not sent.
    defence->GetDeckData(5)->entitySlot = guard;

    Press("land5");
    Press("UICragmereStageDlg/btnStart");
    Press("BtnStart");
    WaitUntil(
        "the victory", [] { return Shown<UIResultCragmereDlg>() != nullptr; }, 300);
    EXPECT_TRUE(IsShown("noHolder"));
    Press("UIResultCragmereDlg/btnEnter");
    Press("UICragmereResultPosDlg/btnClose0");
    WaitFor<UICragmereMainDlg>();
    UIPopup::Instance()->AllClose();
    EXPECT_EQ(account().island.territories.at(5).team.at(0).serial, guard);
    ReloadFiles();
    // The guard now holds the territory, so the stored defence team must be empty even after the
    // files are read again.
    EXPECT_EQ(UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetEntityCount(), 0);

    Press("btnShield");
    Press("btnItem1");
    Press("UICragmereSBPoPDlg/btnBuy");
    PressText(kTextOk);
    Skip(3 * kHour);
    See("270");
    Press("btnCollect");
    PressText(kTextOk);
    const int32_t earned = account().island.souls;
    // Three hours bring 270, which is 90 an hour. More is allowed, as time also passes between the
    // presses.
    EXPECT_GE(earned, 270);
    Press("UICragmereMainDlg/btnClose");
    Press("UIPvpSelectDlg/btnClose");
    ExpectInStep();

    // On Friday the next season has begun.
    const int64_t souls = account().souls;
    // Announced before the time is skipped, as the refusal comes with the change of day.
    ExpectRefusal(Code::eDailyReConnect);
    Skip(3 * 24 * kHour);
    Confirm(kTextNewDay);
    WaitForScene("IntroScene");
    LogIn();
    SailToTheIsland();
    Press("UICragmereDefenceFailDlg/btnClose0");  // the old season's defenders have come home
    Press("UICragmereRewardDlg/btnGet");
    WaitForClosed<UICragmereRewardDlg>();
    EXPECT_GE(account().souls, souls + earned);
    EXPECT_FALSE(IsShown("driveList/territory"));
    Picture("a new season");
    ExpectInStep();
}
