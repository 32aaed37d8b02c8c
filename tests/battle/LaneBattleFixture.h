#pragma once
#include "../PlayFixture.h"
#include "battle/creature/Entity.h"
#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "dev/standin/SampleBattle.h"
#include "engine/ui/Image.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "screens/battle/lane/UIEntityDefSlot.h"
#include "screens/battle/lane/UIPlay_Def2DMp.h"
#include "tables/TableMgr.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"

/// The lane battle in its real scene.
class LaneBattleFixture : public PlayFixture {
protected:
    using Team = std::vector<SampleBattle::Member>;

    // Creatures and stages of the sample game.
    static constexpr int32_t kGlim = 10012, kGlimmer = 10013, kTuffet = 10032, kBoldo = 10092;
    static constexpr int32_t kFirstStage = 240101;

    explicit LaneBattleFixture(AppOptions options = {}) : PlayFixture(std::move(options)) { LogIn(); }

    static Def2D_SceneLogic& logic() { return *Def2D_SceneLogic::instance(); }
    static Def2D_SpawnLogic& spawn() { return *logic().getSpawn(); }
    static PlayTurnPosGroup& own() { return *logic().playerGroup; }
    static UIDefPlayScene& hud() { return *UIDefPlayScene::Instance(); }
    static UIEntityDefSlot& cell(size_t index) { return *hud().getEntitySlots().at(index); }
    static const StageRecord& Stage(int32_t index) {
        return *TableMgr::Instance()->stageTable->GetRecord(index);
    }

    /// Loads the stage and steps until its scene has started.
    void Load(int32_t stageIdx = kFirstStage) {
        const Ref<Def2D_SceneLogic> last = Def2D_SceneLogic::instance();
        ASSERT_TRUE(SampleBattle::Open(stageIdx));
        Until([&] { return !last && Def2D_SceneLogic::instance() && logic().map->GetSprite(); });
    }
    /// Steps through the opening.
    void Start(int32_t stageIdx = kFirstStage) {
        Load(stageIdx);
        Until([] { return logic().getFsm()->curState == ePLAY_STATE::play; });
    }
    /// Returns the seconds that it took.
    float Until(const std::function<bool()>& done, float seconds = 60, Where where = Where::current()) {
        float passed = 0;
        for (; passed < seconds && !done(); passed += m_frame) app.Step(m_frame);
        WaitUntil("the battle to get there", done, 0, where);
        return passed;
    }
    void Run(float seconds) {
        for (; seconds > m_frame / 2; seconds -= m_frame) app.Step(m_frame);
    }
    static void UseTamerSkill(int32_t id) {
        EntityMgr::Instance()->use.UseSKill_TamerSkillDef(std::make_shared<SkillData>(0, id, 1, 0));
    }
    /// The result dialog has just opened when this becomes true, and reports the battle a moment later.
    static bool IsOver() { return logic().getFsm()->curState == ePLAY_STATE::result; }

    /// One move of a simple player, who buys the second MP level once three creatures hold the line, and
    /// otherwise taps the cells in turn.
    void PlaySimply() {
        if (own().getLv() == 1 && spawn().getUser().size() >= 3) return hud().userMp->OnClick_MpLvUp();
        UIEntityDefSlot& next = cell(m_taps % hud().getEntitySlots().size());
        if (!next.useSummon()) return;
        next.OnClick();
        m_taps += !next.useSummon();
    }

    float m_frame = 0.05f;
    size_t m_taps = 0;
};
