#pragma once
#include "../PlayFixture.h"
#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/Turn2D_BattleFsm.h"
#include "dev/standin/SampleBattle.h"
#include "engine/data/Format.h"
#include "screens/battle/UITurnPlayScene.h"
#include "state/device/SaveData_Option.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

/// The turn battle in its real scene, stepped in coarse frames.
class TurnBattleFixture : public PlayFixture {
protected:
    using Team = std::vector<SampleBattle::Member>;
    using State = eBATTLE_STATE_TURN;

    // Creatures and stages of the sample game.
    static constexpr int32_t kGlim = 10012, kGlimmer = 10013, kGlimmane = 10014, kTuffet = 10032;
    static constexpr int32_t kTuffelle = 10033, kTuffelune = 10034, kBoldo = 10092, kBoldarok = 10093;
    static constexpr int32_t kHummock = 10023;  ///< the last form of its species
    static constexpr int32_t kFirstStage = 10101, kTutorial = 55901, kArena = 180101, kGuildRaid = 220101;
    static constexpr int32_t kTower = 230101, kIsland = 250101;
    static constexpr float kCoarse = 0.1f;

    TurnBattleFixture() {
        LogIn();
        for (const StageRecord* stage : TableMgr::Instance()->stageTable->getRecordList())
            Edit(stage).startStory = 0;  // it would wait for a reader
    }

    static Turn2D_SceneLogic& logic() { return *Turn2D_SceneLogic::instance(); }
    static UITurnPlayScene& hud() { return *UITurnPlayScene::Instance(); }
    static PlayTurnPosGroup& own() { return *logic().playerGroup; }
    static PlayTurnPosGroup& enemy() { return *logic().enemyGroup; }
    static EntityData& OwnAt(int32_t posIdx) { return *own().GetEntity_posIdx(posIdx)->getData(); }
    static int32_t IdAt(int32_t posIdx) { return OwnAt(posIdx).getEntityRecord()->index; }

    /// Loads the stage and steps until its scene stands.
    void Load(int32_t stageIdx) {
        const Ref<Turn2D_SceneLogic> last = Turn2D_SceneLogic::instance();
        ASSERT_TRUE(SampleBattle::Open(stageIdx));
        Until([&] { return !last && Turn2D_SceneLogic::instance(); });
    }
    /// Steps until the first action is about to begin.
    void Start(int32_t stageIdx, const Team& team = {}) {
        if (!team.empty()) SampleBattle::SetTeam(team);
        Load(stageIdx);
        Until([] { return logic().getFsm()->nextState == ePLAY_STATE::play; });
    }
    /// Lets both sides hit for next to nothing, so that the wave lasts.
    static void Toughen() {
        for (PlayTurnPosGroup* side : {&own(), &enemy()})
            for (Entity* entity : side->getEntityList())
                entity->getData()->ApplyBuffPieceRecord(eSTAT::def, eSTAT_USE_TYPE::add, 1e6f, {}, 0);
        for (Entity* entity : enemy().getEntityList()) {
            entity->getData()->ApplyBuffPieceRecord(eSTAT::maxHp, eSTAT_USE_TYPE::add, 1e6f, {}, 0);
            entity->getData()->ResetData();
        }
    }

    void Until(const std::function<bool()>& done, float seconds = 120, Where where = Where::current()) {
        for (; seconds > 0 && !done(); seconds -= kCoarse) app.Step(kCoarse);
        WaitUntil("the battle to get there", done, 0, where);
    }
    /// Steps until the state has been entered anew.
    void UntilState(State state, Where where = Where::current()) {
        Until([&] { return logic().battleFsm->curState != state; }, 120, where);
        Until([&] { return logic().battleFsm->curState == state; }, 120, where);
    }
    /// Steps to the next attack, and returns who makes it.
    Entity* NextActor() {
        UntilState(State::turnAttack);
        return logic().getSelect();
    }
    /// The result dialog, which would report the battle, has not opened yet when this becomes true.
    static bool IsOver() { return logic().getFsm()->nextState == ePLAY_STATE::result; }
    /// Plays the stage on auto at double speed, and returns whether it is won.
    bool Wins(int32_t stageIdx) {
        SaveData_Option& option = *SaveData_Option::Instance();
        option.isAuto = option.isGameSpd = true;
        option.gameSpd = 2;
        Load(stageIdx);
        Until(IsOver, 3600);
        return logic().isClear;
    }
};
