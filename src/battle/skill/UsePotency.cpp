/*
 * Turns the rows of a skill into effects on creatures and on a team's MP. Skills of creatures pass
 * through UseRows, which filters and rolls each row, picks its target, calls the handler and
 * reports the last target with the MP amounts; in the turn battle MoveTeamMp then books these.
 * Skills of tamers take their own overloads, which call the handlers without an owner and without
 * rolls. The handlers are made once in the constructor and serve all uses. UseBuff stands apart:
 * it applies a creature's timed buffs at the end of a turn and shortens them.
 */
#include "battle/skill/UsePotency.h"

#include "battle/creature/Entity.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/skill/FindNpc.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/Util.h"
#include "core/effects/EffectMgr.h"
#include "engine/core/Time.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "tables/TableMgr.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"

namespace {
// The attack value handed to the rows of a tower skill, where the other tamer skills of this file
// pass 0.
constexpr float kTowerDamageAttack = 1000;

const SkillRecord* RecordOf(const SkillRef& skill) {
    return skill ? skill->getSkillRecord() : nullptr;
}

std::vector<const PotencyRecord*> Rows(const std::vector<int32_t>& indexes) {
    return TableMgr::Instance()->potencyTable->GetRecords(indexes);
}

float AttackOf(const Entity& owner) {
    return owner.getData()->GetStat(eSTAT::atk);
}

eATTRI AttributeOf(const Entity& entity) {
    return entity.getData()->getEntityRecord()->attri;
}

// The rate counts in thousandths and loses its fraction: 250.7 becomes 250, about one hit in four.
// Without an owner the rate is 0, and a roll that starts at 0 is never below it.
bool RollCritical(const Entity* owner) {
    return Random::Range(0, 1000) < std::trunc(owner ? owner->getData()->GetStat(eSTAT::criRate) : 0);
}

void AddTurnMp(eTEAM team, float amount) {
    if (PlayTurnPosGroup* group = Turn2D_SceneLogic::instance()->GetGroup(team)) group->AddMp(amount);
}

Entity* WeakestFriend(Entity* owner) {
    PlayTurnPosGroup* side = Turn2D_SceneLogic::instance()->GetGroup(owner);
    return side ? side->GetTargetFriend() : nullptr;
}

// May return null, and UseRows then skips the row. Outside the turn battle there are no groups to
// search, so a `friend_` row falls through to the target of the hit.
Entity* RowTarget(const PotencyRecord& row, Entity& target, Entity* owner) {
    if (row.target == ePOTENCY_TARGET::self) return owner;
    if (row.target == ePOTENCY_TARGET::friend_ && Turn2D_SceneLogic::instance())
        return owner ? WeakestFriend(owner) : nullptr;
    return &target;
}

/// Creatures without an attribute stand firm.
void KnockBack(Entity& target, Vec3 from, float backward) {
    // The attribute is read from the creature that is pushed, not from the attacker.
    if (backward == 0 || AttributeOf(target) == eATTRI::none) return;
    // The push leads away from `from`, and its height is dropped so that the target stays level. A
    // `backward` of 2 straight along x moves it by 2 with 0.2 as the second argument; a negative
    // one pulls it closer, and std::abs keeps that argument positive.
    const Vec3 way = (target.getPos() - from).Normalized();
    target.getMove()->Backword({way.x * backward, 0, way.z * backward}, std::abs(backward) * 0.1f);
}

/// The creatures of the lane that a tamer skill acts on.
EntityList LaneTargets(const Def2D_SpawnLogic& spawn, const SkillRecord& skill) {
    return skill.skillTarget == eSKILL_TARGET::team ? spawn.getUser() : spawn.getEnemy();
}

void KnockBackLane(const Def2D_SpawnLogic& spawn, const SkillRecord& skill) {
    // Only the first buff row is looked at, and only as a switch: without it, or without data in
    // it, nobody is knocked back. Its values are not read here.
    const BuffRecord* buff = skill.buffPotencyList.empty()
                                 ? nullptr
                                 : TableMgr::Instance()->buffTable->GetRecord(skill.buffPotencyList[0]);
    if (!buff || buff->dataList.empty()) return;
    for (Entity* target : LaneTargets(spawn, skill))
        if (Entity::IsLife(target)) target->getFsm()->SetState(eENTITY_STATE::nuckback);
}
}  // namespace

// Every kind that the tables use needs an entry here, or GetHandler logs an error and its rows are
// skipped.
UsePotency::UsePotency() {
    m_potency[ePOTENCY_TYPE::damage] = std::make_unique<Potency_Damage_pe>();
    m_potency[ePOTENCY_TYPE::buff] = std::make_unique<Potency_Buff_pe>();
    m_potency[ePOTENCY_TYPE::debuff] = std::make_unique<Potency_DeBuff_pe>();
    m_potency[ePOTENCY_TYPE::heal] = std::make_unique<Potency_Heal_pe>();
    m_potency[ePOTENCY_TYPE::position] = std::make_unique<Potency_Position_pe>();
}

Potency* UsePotency::GetHandler(const PotencyRecord& row) const {
    // Uses find() because operator[] would insert a null handler for an unknown kind, and cannot
    // be called in a const method.
    auto found = m_potency.find(row.potencyType);
    if (found != m_potency.end()) return found->second.get();
    Log::Error("no code : " + EnumName(row.potencyType));
    return nullptr;
}

bool UsePotency::IsSuccRate(int32_t percent) {
    // 100 succeeds without a roll. 0 always fails, because no roll from 0 upwards is below it.
    return percent == 100 || Random::Range(0, 100) < percent;
}

// Skills of creatures

UsePotency::Outcome UsePotency::UseRows(const std::vector<int32_t>& rows, Entity& target, Entity* owner,
                                        const SkillData& skill, float atkValue, eATTRI kind,
                                        std::optional<ePOTENCY_TARGET> filter) {
    Outcome outcome;
    for (const PotencyRecord* row : Rows(rows)) {
        // Rows left out by the filter use up no random numbers and do not touch the outcome.
        if (filter && row->target != *filter) continue;
        Potency* handler = GetHandler(*row);
        if (!handler || !IsSuccRate(row->succRate)) continue;
        // Each row rolls its own critical, so one hit may mix critical and normal rows.
        const bool isCri = RollCritical(owner);
        Entity* rowTarget = RowTarget(*row, target, owner);
        if (!rowTarget) continue;
        handler->Use({*rowTarget, owner, skill, *row, atkValue, kind, isCri});
        // The MP amounts are overwritten, not added up: two healing MP rows of 5 and 8 leave a
        // gain of 8.
        if (row->stat == eSTAT::mp && row->potencyType == ePOTENCY_TYPE::heal) outcome.mpGain = row->factor_1;
        if (row->stat == eSTAT::mp && row->potencyType == ePOTENCY_TYPE::damage)
            outcome.mpDrain = row->factor_1;
        outcome.target = rowTarget;
    }
    return outcome;
}

// Needs a target in the outcome, which both callers check first. Drain and gain are booked apart,
// so a drain of 10 and a gain of 4 change the group by -10 and then by +4.
void UsePotency::MoveTeamMp(const Outcome& outcome) {
    const eTEAM team = outcome.target->getData()->getTeam();
    if (outcome.mpDrain > 0) AddTurnMp(team, -outcome.mpDrain);
    if (outcome.mpGain > 0) AddTurnMp(team, outcome.mpGain);
}

void UsePotency::UseSkill(EntityList targets, Entity* owner, const SkillRef& skill, const ActionAtk* atk) {
    if (!Entity::IsLife(owner)) return;
    // The attack is read once before the loop, so that what the first hit changes in the owner
    // does not alter the value for the later targets.
    const float atkValue = AttackOf(*owner);
    for (Entity* target : targets)
        UseSkill(target, owner, skill, atkValue, AttributeOf(*owner), atk, owner->getPos());
}

void UsePotency::UseSkill(Entity* target, Entity* owner, const SkillRef& skill, const ActionAtk* atk) {
    UseSkill(EntityList{target}, owner, skill, atk);
}

void UsePotency::UseSkill(Entity* target, Entity* owner, const SkillRef& skill, float atkValue, eATTRI kind,
                          const ActionAtk* atk, Vec3 ownerPos) {
    const SkillRecord* record = RecordOf(skill);
    // The owner is not checked here, because a shot may land after its creature is gone; the
    // target must still live.
    if (!record || !Entity::IsLife(target)) return;
    const Outcome outcome =
        UseRows(record->potencyList, *target, owner, *skill, atkValue, kind, std::nullopt);
    // In the lane battle the work ends with the rows: team MP, hit effects and knock-back below
    // belong to the turn battle.
    if (!outcome.target || !Turn2D_SceneLogic::instance()) return;
    MoveTeamMp(outcome);
    if (!atk) return;
    atk->weapon.fx.Play(owner, outcome.target, 1);
    // `ownerPos` is where the push comes from. A shot passes its own position, so the target is
    // driven away from the shot and not from the creature that fired it.
    if (Entity::IsLife(owner)) KnockBack(*outcome.target, ownerPos, atk->backward);
}

void UsePotency::UseBuffSkill(EntityList targets, Entity* owner, const SkillRef& skill) {
    if (!Entity::IsLife(owner)) return;
    const float atkValue = AttackOf(*owner);
    const eATTRI kind = AttributeOf(*owner);
    for (Entity* target : targets)
        UseBuffSkill(target, owner, skill, atkValue, kind, ePOTENCY_TARGET::target);
    // The owner's rows run once after the loop, not once for each target: with three targets, a
    // `self` row still acts a single time.
    UseBuffSkill(owner, owner, skill, atkValue, kind, ePOTENCY_TARGET::self);
}

void UsePotency::UseBuffSkill(Entity* target, Entity* owner, const SkillRef& skill, float atkValue,
                              eATTRI kind, ePOTENCY_TARGET filter) {
    const SkillRecord* record = RecordOf(skill);
    if (!record || !Entity::IsLife(target)) return;
    // Takes the same way as a hit, but reads `buffPotencyList` and plays no hit effect.
    const Outcome outcome = UseRows(record->buffPotencyList, *target, owner, *skill, atkValue, kind, filter);
    if (outcome.target && Turn2D_SceneLogic::instance()) MoveTeamMp(outcome);
}

void UsePotency::UsePotency_Damage(EntityList targets, Entity* owner, const SkillRef& skill, float atkValue,
                                   eATTRI kind) {
    const SkillRecord* record = RecordOf(skill);
    if (!record) return;
    const std::vector<const PotencyRecord*> rows = Rows(record->potencyList);
    auto row = std::ranges::find(rows, ePOTENCY_TYPE::damage, &PotencyRecord::potencyType);
    if (row == rows.end()) return;
    // The handler cannot be null here, because the constructor registers one for damage. `isCri`
    // is left out and so stays false.
    for (Entity* target : targets)
        if (Entity::IsLife(target)) GetHandler(**row)->Use({*target, owner, *skill, **row, atkValue, kind});
}

// The end of a turn

bool UsePotency::UseBuff(Entity* entity) {
    if (!entity) return false;
    BuffStatGroup& buffs = *entity->getData()->getBattleBuff();
    bool acted = false;
    // The index moves on only when a buff is kept, since removing one brings the next into the
    // same place. The count is read anew in each round for the same reason.
    for (int i = 0; i < buffs.getCount();) {
        // Holding a shared pointer of its own keeps the buff alive while it is removed from the
        // group.
        const std::shared_ptr<BuffStat> buff = buffs.getBuffStatList()[i];
        // The buff acts before its duration is lowered, so a duration of 3 acts three times and a
        // duration of 1 acts once and is gone.
        acted |= UseBuffStat(entity, buff->getStat(), buff->getValue());
        buff->AddDuration(-1);
        if (buff->getDuration() > 0)
            ++i;
        else
            buffs.RemoveBuff(i);
    }
    return acted;
}

bool UsePotency::UseBuffStat(Entity* entity, eSTAT stat, float value) {
    // Buffs on other stats return false, but UseBuff still counts their turns down.
    if (!entity || stat != eSTAT::hp) return false;
    // The sign decides: -50 takes hp, sends the hit message and shows the damage font, while 30
    // heals without a message.
    entity->getData()->AddHp(value);
    if (value < 0) entity->getFsm()->SetMsg(entity->getFsm()->msgbeHit);
    entity->getPanel()->AddText(Util::GetGoldText_T1(value),
                                value < 0 ? eFONT_TYPE::buffDmg : eFONT_TYPE::buffHeal);
    return true;
}

// Skills of tamers

void UsePotency::UseSkill_TamerSkill(const TamerAttack* attack, eTEAM ownerTeam) {
    if (!attack) return Log::Error("null TamerAttack");
    const SkillRef skill = attack->m_skill;
    const SkillRecord* record = RecordOf(skill);
    if (!record) return Log::Error("null SkillData");
    // The rows act on the chosen targets first. A skill aimed at a team then also moves that
    // team's MP through the overload that takes a team.
    UseSkill_TamerSkill(attack->getTargetList(), skill, 0);
    if (record->skillFindTarget == eSKILL_FIND_TARGET::team)
        UseSkill_TamerSkill(FindNpc::GetApplyTeam(ownerTeam, record->skillTarget), skill);
}

void UsePotency::UseSkill_TamerSkill(EntityList targets, const SkillRef& skill, float atkValue) {
    const SkillRecord* record = RecordOf(skill);
    if (!record) return;
    for (Entity* target : targets)
        UseSkill_TamerSkill(target, skill, atkValue, eATTRI::none, record->effectPath);
}

void UsePotency::UseSkill_TamerSkill(Entity* target, const SkillRef& skill, float atkValue, eATTRI kind,
                                     const std::string& effectPath) {
    const SkillRecord* record = RecordOf(skill);
    if (!record || !Entity::IsLife(target)) return;
    bool acted = false;
    for (const PotencyRecord* row : Rows(record->potencyList)) {
        Potency* handler = GetHandler(*row);
        if (!handler) continue;
        // The null owner is what the handlers see for every tamer skill, so they must cope with
        // it. The row's own target and success rate are not consulted.
        handler->Use({*target, nullptr, *skill, *row, atkValue, kind});
        acted = true;
    }
    // Plays once for a target, however many rows acted on it, and not at all if no row had a
    // handler.
    if (acted && !effectPath.empty()) EffectMgr::Instance()->Play(effectPath, target->Object(), 1, false);
}

void UsePotency::UseSkill_TamerSkill(eTEAM team, const SkillRef& skill) {
    const SkillRecord* record = RecordOf(skill);
    if (!record) return;
    float amount = 0;
    for (const PotencyRecord* row : Rows(record->potencyList)) {
        const bool movesMp =
            row->potencyType == ePOTENCY_TYPE::heal || row->potencyType == ePOTENCY_TYPE::damage;
        // A later MP row replaces an earlier one: amounts of 10 and then 20 give 20, not 30.
        if (GetHandler(*row) && movesMp && row->stat == eSTAT::mp) amount = row->factor_1;
    }
    if (amount <= 0) return;
    // The turn battle pays the group of `team`; the lane battle pays its player group and does not
    // look at `team`.
    if (Turn2D_SceneLogic::instance())
        AddTurnMp(team, amount);
    else if (const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance())
        lane->playerGroup->AddDefMp(amount);
}

void UsePotency::UseSKill_TamerSkillDef(const SkillRef& skill) {
    const SkillRecord* record = RecordOf(skill);
    Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    if (!record || !lane) return;
    const Def2D_SpawnLogic& spawn = *lane->getSpawn();
    switch (record->tamerSkillType) {
        case eTAMER_SKILL_TYPE::potencyApply:
            // Two steps: the rows act on the creatures of the lane, and then the player's side
            // gets the MP that the skill may carry.
            UseSkill_TamerSkill(LaneTargets(spawn, *record), skill, 0);
            return UseSkill_TamerSkill(eTEAM::user, skill);
        case eTAMER_SKILL_TYPE::nockback:
            return KnockBackLane(spawn, *record);
        case eTAMER_SKILL_TYPE::mpspeedup:
            return lane->AddBuff(skill);
        case eTAMER_SKILL_TYPE::resetcoolTime:
            if (UIDefPlayScene* hud = UIDefPlayScene::Instance()) hud->ResetCoolTime();
            return;
        case eTAMER_SKILL_TYPE::resetDeck:
            return lane->ResetDeck();
        case eTAMER_SKILL_TYPE::towerDamage:
            // The tower is wrapped in a list to reach the overload that supplies the effect path
            // from the record.
            return UseSkill_TamerSkill(EntityList{spawn.getEnemyTower()}, skill, kTowerDamageAttack);
        default:
            return;
    }
}
