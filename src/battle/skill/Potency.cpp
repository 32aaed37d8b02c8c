/*
 * Carries out the effects of a skill on one target: damage, timed buffs and debuffs, and healing.
 * The Use of each of these clears the flags of the last hit, gets a value from GetCalType by the
 * calculation type in the potency's record, and applies it to the target's data. Calculation type
 * 2 is the full attack formula and the one that sets the dodge and critical flags, which the
 * damage effect then reads to choose its font. A potency object is therefore reusable, but its
 * flags describe just its latest use.
 */
#include "battle/skill/Potency.h"

#include "battle/creature/Entity.h"
#include "core/Manager.h"
#include "core/SceneLogic.h"
#include "core/Util.h"
#include "core/camera/CameraControl.h"
#include "core/rules/Define.h"
#include "core/rules/LayerDefine.h"
#include "engine/core/Time.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefZibbetTable.h"

namespace {
// For each of these that the target suffers from, an attacker with a buff for the same stat deals
// extra damage; see GetDebuffStat.
constexpr eSTAT kStatuses[] = {eSTAT::burn, eSTAT::poison,   eSTAT::bloody, eSTAT::weak,
                               eSTAT::slow, eSTAT::impotent, eSTAT::dark,   eSTAT::curse};
/// This creature's figure would hide those that it strikes, so they come to the front.
constexpr const char* kCoveringCreature = "brummock(Clone)";

float PerMille(float value, float rate) {
    return Util::GetPercentage(value, rate, 1000);
}

/// The factor of a creature's normal attacks in the lane battle.
float LaneBalance(const Entity* owner) {
    // The factor is 1, which changes nothing, without an owner or a record, for a balance value of
    // 0 or less, and for skills that are not normal attacks.
    const DefZibbetRecord* record = owner ? owner->getData()->getDefRecord() : nullptr;
    if (!record || record->m_ballanceValue <= 0) return 1;
    const SkillRef& skill = owner->getAttack()->getSkill();
    return skill && skill->IsType(eSKILL_TYPE::normal) ? record->m_ballanceValue : 1;
}

bool HitsAllEnemies(const SkillRecord* record) {
    return record && record->skillTarget == eSKILL_TARGET::enemy &&
           record->skillFindTarget == eSKILL_FIND_TARGET::all;
}

void AddTimed(const PotencyUse& use, eSTAT stat, float value) {
    use.target.getData()->getBattleBuff()->AddBuff(
        {use.potency.potencyType, stat, value, use.potency.duration});
}

/// Only creatures of the lane battle have the state; in the turn battle a stun is just a sign.
void StunIfAsked(const PotencyUse& use) {
    EntityFsm& fsm = *use.target.getFsm();
    // The test for life keeps a target that has just died from being pulled out of its death
    // state.
    if (use.potency.dStat == eSTAT::stun && fsm.HasState(eENTITY_STATE::stun) && Entity::IsLife(&use.target))
        fsm.SetState(eENTITY_STATE::stun);
}
}  // namespace

void Potency::Use(const PotencyUse&) {
    // Must run before GetCalType, or a dodge or critical hit of the previous use would still show
    // in the next one.
    m_isDogde = m_isCri = false;
}

float Potency::GetCalType(const PotencyUse& use, const SkillRecord* record) {
    const int level = use.skill.level;
    switch (use.potency.calType) {
        case 1:
            return GetCalType_1(use.atkValue, use.potency, level);
        case 2:
            return GetCalType_2(use, record);
        case 3:
            return GetCalType_3(use.target, use.potency, level);
        case 4:
            return GetCalType_4(use.target, use.potency);
        case 5:
            return GetCalType_5(use.potency, level);
        case 6:
            return GetCalType_6(use.atkValue, use.potency, level);
        case 7:
            return GetCalType_7(use.target, use.potency);
    }
    Log::Error("no code");
    return 0;
}

float Potency::GetCalType_1(float atkValue, const PotencyRecord& potency, int skillLv) {
    return GetCalType_5(potency, skillLv) + atkValue;
}

// Each step works on the result of the one before, so their order matters. Attack 300 against
// defense 100 leaves 200; a factor_1 of 1500 per mille at skill level 1 makes it 300; a dodge
// halves that to 150; a critical hit with a rate of 500 adds 75, giving 225.
float Potency::GetCalType_2(const PotencyUse& use, const SkillRecord* record) {
    const EntityData& target = *use.target.getData();
    // Defense above the attack still leaves 1, so the rates below never work on a negative number.
    float damage = std::max(1.0f, LaneBalance(use.owner) * (use.atkValue - target.GetStat(eSTAT::def)));
    damage = PerMille(damage,
                      use.potency.factor_1 + use.potency.factor_2 * static_cast<float>(use.skill.level - 1));
    if (Define::IsUseAttri(target.getEntityRecord()->attri, use.kind))
        damage += PerMille(damage, static_cast<float>(EtcInt(kEtcAttributeBonus)));
    // A dodge halves the damage instead of avoiding it. The rate is per mille and cut to a whole
    // number: 250.9 counts as 250, a chance of one in four.
    if (Random::Range(0, 1000) < std::trunc(target.GetStat(eSTAT::dodgeRate))) {
        damage *= 0.5f;
        m_isDogde = true;
        Log::Info(Format("dogde : {0}", damage));
    }
    if (use.isCri) {
        const float rate = use.owner ? use.owner->getData()->GetStat(eSTAT::cri_dmg) : 0;
        damage += PerMille(damage, rate);
        m_isCri = true;
        Log::Info(Format("cri : {0} [criDmgRate : {1}", damage, rate));
    }
    if (use.owner) {
        // The attacker's bonus comes first, so the target's reduction is taken from the raised
        // damage.
        damage += GetDebuffStat(use.target, *use.owner, damage);
        damage -= GetAttriBuffStat(use.target, *use.owner, damage);
    }
    if (HitsAllEnemies(record)) damage -= GetDecStat(use.target, eSTAT::areadmg, damage);
    // Reductions can exceed the damage. Without this floor the result could turn negative, and
    // AddHp(-damage) would heal the target.
    return std::max(1.0f, damage);
}

float Potency::GetCalType_3(const Entity& target, const PotencyRecord& potency, int skillLv) {
    return PerMille(target.getData()->GetMaxHp(), GetCalType_5(potency, skillLv));
}

float Potency::GetCalType_4(const Entity& target, const PotencyRecord& potency) {
    return PerMille(target.getData()->GetMaxHp(), potency.factor_1);
}

float Potency::GetCalType_5(const PotencyRecord& potency, int skillLv) {
    // Level 1 gives the bare factor_1, and so does any level below it. With factors 100 and 20,
    // level 3 gives 140.
    return potency.factor_1 + potency.factor_2 * static_cast<float>(std::max(0, skillLv - 1));
}

float Potency::GetCalType_6(float atkValue, const PotencyRecord& potency, int skillLv) {
    return PerMille(atkValue, GetCalType_5(potency, skillLv));
}

float Potency::GetCalType_7(const Entity& target, const PotencyRecord& potency) {
    return PerMille(target.getData()->GetBaseStat(potency.stat), potency.factor_1);
}

float Potency::GetDebuffStat(const Entity& target, const Entity& owner, eSTAT stat, float damage) {
    // Both sides must match: the target carries the status and the attacker has a buff for it. The
    // amount is then read from the attacker, so GetDecStat serves as a bonus here.
    const bool applies =
        target.getData()->getBattleBuff()->IsHasStat(stat) && owner.getData()->IsHaveBuffStat(stat);
    return applies ? GetDecStat(owner, stat, damage) : 0;
}

float Potency::GetDebuffStat(const Entity& target, const Entity& owner, float damage) {
    float sum = 0;
    // Each status is reckoned from the same damage, so they add up without compounding: two rates
    // of 0.1 on 100 give 20, not 21.
    for (eSTAT status : kStatuses) sum += GetDebuffStat(target, owner, status, damage);
    return sum;
}

float Potency::GetAttriBuffStat(const Entity& target, const Entity& owner, float damage) {
    const EntityRecord& attacker = *owner.getData()->getEntityRecord();
    auto sum = [&](eSTAT_USE_TYPE useType) {
        const EntityData& data = *target.getData();
        // The buffs are the target's, but they are looked up by the attacker's attribute and set
        // type.
        return data.GetAttriBuffStat(eSTAT::attributedmg, useType, static_cast<int32_t>(attacker.attri)) +
               data.GetAttriBuffStat(eSTAT::teamsetdmg, useType, static_cast<int32_t>(attacker.setType));
    };
    return sum(eSTAT_USE_TYPE::add) + damage * sum(eSTAT_USE_TYPE::rate);
}

float Potency::GetDecStat(const Entity& target, eSTAT stat, float damage) {
    const EntityData& data = *target.getData();
    // The rate is a plain fraction here, not per mille: an add of 10 and a rate of 0.2 on 100
    // damage give 30.
    return data.GetBuffStat(stat, eSTAT_USE_TYPE::add) +
           damage * data.GetBuffStat(stat, eSTAT_USE_TYPE::rate);
}

void Potency_Damage_pe::Use(const PotencyUse& use) {
    Potency::Use(use);
    EntityData& data = *use.target.getData();
    if (use.potency.stat == eSTAT::mp) return;
    if (use.potency.stat == eSTAT::cooltime) {
        // For this stat factor_1 is added directly to the cooltime of each active skill; neither
        // the calculation type nor the skill level plays a part.
        for (const SkillRef& skill : data.GetSkillList(eSKILL_TYPE::active))
            skill->cooltime += use.potency.factor_1;
        return;
    }
    const float damage = GetCalType(use, use.skill.getSkillRecord());
    // An invincible target drops the whole hit: no health lost, no message, no text and nothing
    // added to the battle's damage.
    if (data.getBattleBuff()->IsHasStat(eSTAT::invincible)) return;
    if (use.owner && use.owner->Object()->Name() == kCoveringCreature)
        for (Entity* struck : use.owner->getAttack()->getTargetList())
            if (struck) struck->SetZ(LayerDefine::attackZ);

    const eFONT_TYPE plain = data.getTeam() == eTEAM::monster ? eFONT_TYPE::normalEnemy : eFONT_TYPE::normal;
    // A hit that is both dodged and critical shows as a dodge, though the camera below still
    // shakes, since that asks use.isCri.
    const eFONT_TYPE font = m_isDogde ? eFONT_TYPE::dodge : m_isCri ? eFONT_TYPE::cri : plain;
    data.AddHp(-damage);
    use.target.getFsm()->SetMsg(use.target.getFsm()->msgbeHit);
    use.target.getPanel()->AddText(Util::GetGoldText_T1(damage), font);
    if (CameraControl* camera = use.isCri ? Manager::Ask(&Manager::getCamera) : nullptr)
        camera->Shake({0, 1});
    // The full damage is reported, even when it is more than the health that was left.
    if (SceneLogic* logic = Manager::Ask(&Manager::getLogic)) logic->AddBattleDmg(use.owner, damage);
}

void Potency_Buff_pe::Use(const PotencyUse& use) {
    Potency::Use(use);
    // There is no skill record here, so calculation type 2 leaves out the reduction for skills
    // that hit all enemies.
    const float value = GetCalType(use, nullptr);
    if (use.potency.stat != eSTAT::maxHp) {
        StunIfAsked(use);
        return AddTimed(use, use.potency.stat, value);
    }
    EntityData& data = *use.target.getData();
    const float before = data.GetMaxHp();
    AddTimed(use, eSTAT::maxHp, value);
    // Current health rises by as much as the maximum did: 400 of 1000 with a buff worth 200
    // becomes 600 of 1200. The maximum must be read before AddTimed for this.
    data.AddHp(data.GetMaxHp() - before);
}

void Potency_DeBuff_pe::Use(const PotencyUse& use) {
    Potency::Use(use);
    const float value = GetCalType(use, nullptr);
    AddTimed(use, use.potency.stat, value);
    // A debuff can carry a second stat, which gets the same value and duration as the first.
    if (use.potency.dStat == eSTAT::none) return;
    StunIfAsked(use);
    AddTimed(use, use.potency.dStat, value);
}

void Potency_Heal_pe::Use(const PotencyUse& use) {
    Potency::Use(use);
    EntityData& data = *use.target.getData();
    if (use.potency.stat == eSTAT::mp || data.getBattleBuff()->IsHasStat(eSTAT::noHeal)) return;
    const float value = GetCalType(use, nullptr);
    data.AddHp(value);
    // The text shows the calculated value, not the health actually gained.
    use.target.getPanel()->AddText(Util::GetGoldText_T1(value), eFONT_TYPE::heal);
}

void Potency_Position_pe::Use(const PotencyUse&) {
    Log::Error("need code");
}
