/*
 * Plays a lane stage twice, first giving up and then winning after a retry, and checks that the
 * list moves on to the next stage.
 */
#include "../battle/LaneBattleFixture.h"
#include "base/PlayState.h"
#include "screens/stage/adventure/UIDefAdventureDlg.h"
#include "state/stage/SaveData_Stage.h"

class LaneJourney : public LaneBattleFixture {};

TEST_F(LaneJourney, APlayerLosesALaneStageWinsItAndReturnsToItsList) {
    LogIn("mid");
    OpenScene();
    Press("btnAdventure");
    Press("btnDefence");
    const StageRecord* stage = SaveData_Stage::Instance()->GetCurStage(eSTAGE_TYPE::defence);
    Press("UIDefAdventureDlg/stage3");
    Press("BtnStart");
    WaitForScene("Def2DPlayScene");
    See(stage->getName());
    Until([] { return logic().getFsm()->curState == ePLAY_STATE::play; });
    Press("attchEntity/#1");
    EXPECT_EQ(spawn().getUser().size(), 1u);
    Press("btnPause");
    Press("btnAbandonment");
    Press("btnOk");

    // Turns empty when the old scene is destroyed. Without waiting for that, the next wait could
    // find the old battle, which had already reached play.
    const Ref<Def2D_SceneLogic> lost = &logic();
    Press("btnRetry");
    Until([&] { return !lost; });
    Press("btnGameSpd");
    Until([] { return logic().getFsm()->curState == ePLAY_STATE::play; });
    // The comma lets PlaySimply act before each look at IsOver.
    Until([this] { return PlaySimply(), IsOver(); }, 200);
    ASSERT_TRUE(logic().isClear);

    Press("UIResultDefDlg/btnEnter");
    Press("UIBattleResultDlg_Renew/btnEnter");
    WaitFor<UIDefAdventureDlg>();
    EXPECT_NE(SaveData_Stage::Instance()->GetCurStage(eSTAGE_TYPE::defence), stage);
    ExpectInStep();
}
