/*
 * Gives battle tests a small world of their own: a figure with short clips, one creature template,
 * and helpers that add table rows and place creatures built from them. A test usually makes rows
 * with Row or Damage, joins them into a Skill, wraps that in a Slot and hands it to a creature
 * from Friend or Enemy. The rows live in the shared TableMgr and the creatures in the shared
 * EntityMgr. Without BeginTurnBattle or BeginLaneBattle there is no battle logic, and some rules
 * depend on which one runs.
 */
#pragma once
#include "../GameFixture.h"
#include "battle/creature/EntityMgr.h"
#include "battle/creature/EntityState_Hit.h"
#include "battle/creature/EntityStates.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"

/// Creatures with a plain figure, in a game whose tables hold only what the test puts into them.
class CreatureFixture : public GameFixture {
protected:
    /// Runs the timeline until the clip ends; a `normal` entry hits all targets.
    struct Attack : EntityState_Hit {
        using EntityState_Hit::EntityState_Hit;
        // The timeline goes first, so entries reached in the clip's last frame still fire before
        // the state changes to atk_end.
        void Update() override {
            UpdateTimeline();
            if (!m_entity->getAni()->IsPlay()) SetState(eENTITY_STATE::atk_end);
        }
        void Attack_normal(const ActionAtk& atk) override {
            Use().UseSkill(m_entity->getAttack()->getTargetList(), m_entity, m_skill, &atk);
        }
    };
    struct Fighter : EntityCreate {
        // Swaps in Attack as the attacking state, so that tests need no real attack animation. A
        // state missing from this list has to be added with AddFsm before a test can enter it.
        std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override {
            return EntityFsm::With<EntityState_Idle_UI, EntityState_HitReady, Attack, EntityState_HitEnd,
                                   EntityState_Jump, NpcState_Death>(entity);
        }
    };
    /// A battle that only tells the rules which kind it is.
    template <class Logic>
    struct Still : Logic {
        // Calls the base SceneLogic directly and passes over Logic's own set-up, which would want
        // a full scene. The type stays derived from Logic, which is what lets the rules tell a
        // turn battle from a lane battle.
        void OnCreate() override { SceneLogic::OnCreate(); }
        void OnStart() override {}
        void UpdateLogic() override {}
        void SetDeathNpc(Entity* npc) override { SceneLogic::SetDeathNpc(npc); }
        // Sums the damage reported to the battle instead of handing it to Logic.
        void AddBattleDmg(Entity*, float damage) override { dealt += damage; }
        float dealt = 0;
    };

    // The asset folder does not exist, so the files written here are all that a test can load. The
    // clip lengths matter: tests time their waits by the 1 second attack, the 0.5 second death and
    // the 0.25 second jump parts.
    CreatureFixture() : GameFixture(AppOptions{.assets = {"/nowhere"}}) {
        Write("Figure",
              "{'clips': {'idle': {'time': 1}, 'attack': {'time': 1}, 'die': {'time': 0.5}, 'jump-start': "
              "{'time': 0.25}, 'jump-ing': {'time': 1}, 'jump-end': {'time': 0.25}}}");
        // The attack points are E-1 and E-3, with a gap at E-2 on purpose, so a test can tell
        // counting the existing points from counting by name.
        Write("Creature/Plain",
              "{'skeleton': {'figure': 'Figure'}, 'type': 'collider', 'radius': 0.4, 'children': ["
              "{'name': 'center', 'position': [0, 1, 0]}, {'name': 'hud', 'position': [0, 2, 0]}, {'name': "
              "'attack'},"
              "{'name': 'E-1', 'position': [1, 0, 0]}, {'name': 'E-3', 'position': [3, 0, 0]}]}");
        Manager::Instance();
        app.Step(kFrame);  // the tables load
        // Drops what was logged while loading without assets, so that a later log.Has sees
        // messages of the test itself.
        log.Clear();
    }
    // The time scale is static and would otherwise carry over into the next test.
    ~CreatureFixture() override { Define::m_timeScale = 1; }

    static TableMgr& Tables() { return *TableMgr::Instance(); }
    static UsePotency& Use() { return EntityMgr::Instance()->use; }
    static void SetConstant(int32_t index, float value) {
        Tables().etcTable->AddRecord(index)->etcData = value;
    }

    /// A new kind of creature with 1000 hp and these stats.
    EntityRecord& Species(std::vector<StatData> stats = {}) {
        // One counter serves species, potency rows and skills, so an index made here is not
        // repeated within a test, whichever table it goes to.
        EntityRecord& record = *Tables().entityTable->AddRecord(++m_lastIndex);
        record.path = "Creature/Plain";
        record.statList = std::move(stats);
        // Added after the caller's stats, so a test should not pass maxHp itself.
        record.statList.emplace_back(eSTAT::maxHp, 1000);
        return record;
    }
    static Entity* Place(std::shared_ptr<EntityData> data, Vec3 pos = {}) {
        Entity* entity = EntityMgr::Instance()->Create(std::move(data), pos, {}, Fighter());
        // Reset after creation and before idle, so the creature starts with full hp: 1000 for a
        // plain Species.
        entity->getData()->ResetData();
        entity->getFsm()->SetState(eENTITY_STATE::idle);
        return entity;
    }
    static Entity* Place(eTEAM team, const EntityRecord& record, Vec3 pos = {}) {
        return Place(std::make_shared<EntityData>(team, &record, 1), pos);
    }
    Entity* Friend(Vec3 pos = {}) { return Place(eTEAM::user, Species({{eSTAT::atk, 100}}), pos); }
    Entity* Enemy(Vec3 pos = {}) { return Place(eTEAM::monster, Species(), pos); }
    static float Lost(const Entity* entity) {
        return entity->getData()->GetMaxHp() - entity->getData()->getHp();
    }
    static void AddBuff(Entity* entity, eSTAT stat, float value = 0, float duration = 1,
                        ePOTENCY_TYPE type = ePOTENCY_TYPE::buff) {
        entity->getData()->getBattleBuff()->AddBuff({type, stat, value, duration});
    }

    /// A row that always succeeds.
    PotencyRecord& Row(ePOTENCY_TYPE type, eSTAT stat, int32_t calType, float factor, float duration = 0) {
        PotencyRecord& row = *Tables().potencyTable->AddRecord(++m_lastIndex);
        row.potencyType = type;
        row.stat = stat;
        row.calType = calType;
        row.factor_1 = factor;
        row.duration = duration;
        row.succRate = 100;
        return row;
    }
    // Calculation type 5 takes the factor as a flat amount, so Damage(1) costs a target without
    // defence exactly 1 hp.
    PotencyRecord& Damage(float amount) { return Row(ePOTENCY_TYPE::damage, eSTAT::hp, 5, amount); }
    /// A skill against enemies, with an action of the same index that plays "attack".
    SkillRecord& Skill(std::vector<int32_t> rows, eSKILL_TYPE type = eSKILL_TYPE::normal) {
        SkillRecord& skill = *Tables().skillTable->AddRecord(++m_lastIndex);
        skill.potencyList = std::move(rows);
        skill.skillType = type;
        skill.skillTarget = eSKILL_TARGET::enemy;
        // The action shares the skill's index, so Action(skill) finds it again later. Tests that
        // add several entries to one action rely on AddRecord handing back the row that is already
        // there.
        skill.actionIdx = skill.index;
        Action(skill).aniName = "attack";
        return skill;
    }
    static ActionRecord& Action(const SkillRecord& skill) {
        return *Tables().actionTable->AddRecord(skill.actionIdx);
    }
    // Makes a new SkillData at each call, so two slots of the same skill have their own cooldown,
    // use count and enabled flag.
    static SkillRef Slot(const SkillRecord& skill, int32_t level = 1) {
        return std::make_shared<SkillData>(0, skill.index, level, 0);
    }

    static Still<Turn2D_SceneLogic>* BeginTurnBattle() {
        auto* battle = SceneObject::Create("battle")->Add<Still<Turn2D_SceneLogic>>();
        // Both groups are set by hand because the skipped OnCreate of the turn logic does not fill
        // them in.
        battle->playerGroup = SceneObject::Create("player")->Add<PlayTurnPosGroup>();
        battle->enemyGroup = SceneObject::Create("enemy")->Add<PlayTurnPosGroup>();
        return battle;
    }
    static void BeginLaneBattle() { SceneObject::Create("battle")->Add<Still<Def2D_SceneLogic>>(); }

    Log::Capture log;

private:
    int32_t m_lastIndex = 0;
};
