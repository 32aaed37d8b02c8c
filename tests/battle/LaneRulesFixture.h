/*
 * Gives the rule tests a battle in which nothing happens by itself: the constructor sets a fixed
 * team and clears the slots of the first stage's wave. The helpers edit table records, place
 * creatures at an exact x and read their state. Records and the timetable are edited before Start,
 * while Monster and Summon need the loaded scene.
 */
#pragma once
#include "LaneBattleFixture.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/anim/Skeleton.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/stage/DefZibbetTable.h"
#include "ui/base/UIPopup.h"

/// The first stage with an empty timetable, and a team of three.
class LaneRulesFixture : public LaneBattleFixture {
protected:
    static constexpr int32_t kMonster = 20012, kElite = 30013;

    LaneRulesFixture() {
        SampleBattle::SetTeam({{kGlim, 1}, {kTuffet, 2}, {kBoldo, 3}});
        std::ranges::fill(wave().slotList, 0);
    }

    static TableMgr& tables() { return *TableMgr::Instance(); }
    static DefWaveRecord& wave() { return Edit(Def2D_SpawnLogic::GetWaveRecord(Stage(kFirstStage))); }
    static DefZibbetRecord& LaneRecord(int32_t id) { return Edit(tables().defZibbetTable->GetRecord(id)); }
    // The monster comes first at second start and then again after every delay seconds.
    static void Schedule(size_t slot, int32_t monster, int32_t start, int32_t delay) {
        wave().slotList[slot] = monster;
        wave().startTime[slot] = start;
        wave().DelayTime[slot] = delay;
    }

    static EntityRef Monster(float x, int32_t id = kMonster) {
        spawn().SpawnMonster(id);
        return PlaceLast(spawn().getEnemy(), x);
    }
    /// Summons the first cell's creature for free, in any form.
    static EntityRef Summon(float x, int32_t id = kGlim) {
        logic().CreatePlayer(cell(0).getSaveData(), tables().entityTable->GetRecord(id), false);
        return PlaceLast(spawn().getUser(), x);
    }
    // Filling the HP must follow the buff. Otherwise they would lie below the new maximum and
    // IsHurt would hold from the start.
    static EntityRef Tough(EntityRef entity) {
        entity->getData()->ApplyBuffPieceRecord(eSTAT::maxHp, eSTAT_USE_TYPE::add, 1e5f, {}, 0);
        entity->getData()->ResetData();
        return entity;
    }
    static void SetMp(int32_t level, float mp) {
        // Buys level by level with enough MP for each. A level that is already higher stays, and
        // one beyond the last would loop forever.
        while (own().getLv() < level) {
            own().SetDefMp(1000);
            hud().userMp->OnClick_MpLvUp();
        }
        own().SetDefMp(mp);
    }

    static bool IsIn(const Entity* entity, eENTITY_STATE state) { return entity->getFsm()->IsState(state); }
    static bool IsHurt(const Entity* entity) {
        return entity->getData()->getHp() < entity->getData()->GetMaxHp();
    }
    static bool IsOnTheGround(const Entity* entity) {
        return std::abs(entity->getPos().y - logic().GetEndPos(eTEAM::user).y) < 0.51f;
    }
    static float CameraX() { return logic().m_camController->Object()->Position().x; }

private:
    static EntityRef PlaceLast(const EntityList& side, float x) {
        side.back()->SetPos({x, side.back()->getPos().y, side.back()->getPos().z});
        // A new creature is appended, so this is right only directly after the spawn.
        return side.back();
    }
};
