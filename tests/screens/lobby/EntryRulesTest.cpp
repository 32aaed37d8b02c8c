/*
 * Calls the manager's entry checks directly, without pressing through screens: the start modes of
 * a stage, its rewards and predecessor, paid plays, and the tutorial steps. A check answers with a
 * bool and may leave a message box, so the tests compare both. TakeMessage also closes the box,
 * which keeps one refusal from being read as the next one's.
 */
#include "LobbyFixture.h"
#include "core/rules/Define.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/text/CutSceneTable.h"
#include "tables/text/TutoTable.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
class EntryRulesTest : public LobbyFixture {
protected:
    static Manager& manager() { return *Manager::Instance(); }
};

TEST_F(EntryRulesTest, TheFirstStartModeThatFailsSaysWhy) {
    using enum eStageMod;
    AddToTeam(1, 10012);                  // sol, of the second form
    AddToTeam(2, 10013);                  // sol, of the third
    user().exp = EtcInt(kEtcPvpOpenExp);  // level 5
    Enter();
    const std::string onlySol = Format(GetText(1223), Define::GetAttribute(eATTRI::sol));
    // Modes and values pair up by position. The player is level 5, so {level 6, attribute 0} stops
    // at the level and names it, although attribute 0 alone would refuse this team too, as the
    // third row shows. Limit 3 admits the creature of the third form and limit 2 does not.
    const struct {
        std::vector<eStageMod> modes;
        std::vector<int32_t> values;
        std::string refusal;
    } rows[] = {
        {{level, count, day}, {5, 0, 0}, ""},
        {{level, attribute}, {6, 0}, Format(GetText(kTextOpensAtLevel), 6)},
        {{level, attribute}, {5, 0}, onlySol},
        {{attribute, limit}, {1, 3}, ""},
        {{limit}, {2}, GetText(1268)},
    };
    for (const auto& [modes, values, refusal] : rows) {
        StageRecord stage;
        stage.stageType = eSTAGE_TYPE::easy;
        stage.startMode = modes;
        stage.startValue = values;
        // An empty refusal stands for a pass, so one column gives both the expected result and the
        // expected text.
        EXPECT_EQ(manager().CheckMod(&stage), refusal.empty());
        EXPECT_EQ(TakeMessage(), refusal);
    }
}

TEST_F(EntryRulesTest, AStageNeedsItsRewardsTheStageBeforeAndAFreePlay) {
    Enter();
    // Works on a copy, so the edits below leave the loaded table as it was.
    StageRecord stage = *TableMgr::Instance()->stageTable->GetRecord(10102);
    EXPECT_FALSE(manager().CheckStageEnterCondition(&stage));
    EXPECT_EQ(TakeMessage(), Format(GetText(1246), GetText(185), 1, 1));
    SaveData_Stage::Instance()->SetStageClear(10101);
    EXPECT_TRUE(manager().CheckStageEnterCondition(&stage));
    // A stage without a first reward is refused silently, even though the stage before it is now
    // cleared.
    stage.firstRewardIdx = 0;
    EXPECT_FALSE(manager().CheckStageEnterCondition(&stage));
    EXPECT_EQ(TakeMessage(), "");

    stage.stageType = eSTAGE_TYPE::mon;
    // With three plays made, a stage without a count mode asks for no cash. A limit of 3 is used
    // up and does; a limit of 4 leaves one play and does not.
    SaveData_Stage::Instance()->SetPlayCnt(eSTAGE_TYPE::mon, 3);
    EXPECT_FALSE(manager().IsUseCashDia(&stage));
    stage.startMode = {eStageMod::count};
    for (int32_t limit : {3, 4}) {
        stage.startValue = {limit};
        EXPECT_EQ(manager().IsUseCashDia(&stage), limit == 3);
    }
}

TEST_F(EntryRulesTest, TheNextTutorialStepOpensOnItsOwnScreenAndOnlyOnce) {
    Enter();
    user().tutoIdx = 2;
    EXPECT_FALSE(manager().CheckTuto(eTUTO_OPEN_TYPE::BattleScene));
    EXPECT_TRUE(manager().CheckTuto(eTUTO_OPEN_TYPE::LobbyScene));
    EXPECT_TRUE(manager().IsPlayTutorial());
    // The step is already playing, so the same call that succeeded a moment ago now fails.
    EXPECT_FALSE(manager().CheckTuto(eTUTO_OPEN_TYPE::LobbyScene));

    const TableMgr& tables = *TableMgr::Instance();
    // Adds what the last pair below needs: step 7 in the lobby with a cutscene to show, and step 8
    // in a battle. With 7 done, 8 cannot open here, so 7 is shown again.
    tables.tutoTable->AddRecord(7)->openType = eTUTO_OPEN_TYPE::LobbyScene;
    tables.tutoTable->AddRecord(8)->openType = eTUTO_OPEN_TYPE::BattleScene;
    tables.cutsceneTable->AddRecord(7);
    // Steps 5 and 8 take place in a battle, and the lobby repeats the ones before them.
    for (const auto& [done, opened] : {std::pair{3, 4}, {4, 4}, {7, 7}}) {
        // An open cutscene would make CheckTuto refuse, so the previous one is closed and given
        // time to go.
        manager().getCutSceneDlg()->Close();
        Pass(0.5f);
        user().tutoIdx = done;
        EXPECT_TRUE(manager().CheckTuto(eTUTO_OPEN_TYPE::LobbyScene));
        EXPECT_EQ(manager().getCutSceneDlg()->getRecord()->index, opened);
    }
    EXPECT_TRUE(UIPopup::Instance()->GetOpenedDlg(UICutSceneDlg::kPath)) << "or its pages get no updates";
}
}  // namespace
