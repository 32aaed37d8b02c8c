/*
 * Places points around a creature's body, finds its attach points and keeps at most one running
 * effect for each eFX_TYPE. PlayFx starts an effect through StartFx and stores it in m_fxList;
 * GetEffect empties the slot once the effect has closed, so that the type can play again. Notify
 * uses the same path to renew the status effect from the timed buffs.
 */
#include "battle/creature/EntityModel.h"

#include "battle/creature/Entity.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "tables/creature/EntityTable.h"

namespace {
/// The clip of the status effect, or null for a stat that has none.
const char* StatusAniName(eSTAT stat) {
    switch (stat) {
        case eSTAT::stun:
            return "stun";
        case eSTAT::burn:
            return "burn";
        case eSTAT::poison:
            return "poison";
        case eSTAT::bloody:
            return "bloody";
        case eSTAT::targeting:
            return "sqr_target";
        case eSTAT::invincible:
            return "invincible2";
        default:
            return nullptr;
    }
}
}  // namespace

void EntityModel::Notify(Subject*) {
    // The old effect has to stop first, since PlayFx does nothing while one is playing. For the
    // same reason the first buff with a clip wins: with stun before burn, only stun shows.
    StopFx(eFX_TYPE::buff);
    for (const std::shared_ptr<BuffStat>& buff : m_entity->getData()->getBattleBuff()->getBuffStatList())
        if (const char* name = StatusAniName(buff->getStat()))
            PlayFx(eFX_TYPE::buff, name, buff->getStat() == eSTAT::burn ? m_entity->Object() : nullptr);
}

Vec3 EntityModel::GetBodyPos() const {
    return m_entity->getPos();
}

Vec3 EntityModel::Beside(Vec3 way, float height) const {
    // Dropping the y of `way` keeps the step level, and normalizing makes it one width however far
    // the target is. For way (3, 5, 4), width 1 and height 2, the offset is (0.6, 1, 0.8).
    return GetBodyPos() + Vec3(0, height * 0.5f) + Vec3(way.x, 0, way.z).Normalized() * GetWidth();
}

Vec3 EntityModel::GetAroundPos() {
    return Beside(m_entity->Object()->Forward(), GetHeight());
}

Vec3 EntityModel::GetAroundPos(Entity* target) {
    if (!target) return GetAroundPos();
    const EntityModel& other = *target->getModel();
    // The height comes from the target, the width from this body.
    return Beside(other.GetBodyPos() - GetBodyPos(), other.GetHeight());
}

Vec3 EntityModel_Spine::GetAroundPos() {
    // Width and height are 0 here, so this gives the body position itself; the direction matters
    // only to a subclass that has an extent.
    return Beside(-m_entity->Object()->Right(), GetHeight());
}

SceneObject* EntityModel::GetDummy(eDUMMY dummy) {
    if (dummy == eDUMMY::around) Log::Warning("no use : " + EnumName(dummy));
    if (dummy == eDUMMY::npc || dummy == eDUMMY::worldCenter || dummy == eDUMMY::around)
        return m_entity->Object();
    // The clamp keeps the index inside the array, whose last slot is that of eDUMMY::max.
    Ref<SceneObject>& point = m_dummyList[std::min(static_cast<size_t>(dummy), m_dummyList.size() - 1)];
    // Only a found point is cached; a missing one is searched for, and warned about, on every
    // call.
    if (!point) point = m_entity->Object()->Find(EnumName(dummy));
    if (!point)
        Log::Warning("con't find : " + EnumName(dummy) +
                     " index : " + std::to_string(m_entity->getData()->getEntityRecord()->index));
    return point;
}

Vec3 EntityModel::GetDummyPos(eDUMMY dummy) {
    // Handled before GetDummy, which would log a warning for it.
    if (dummy == eDUMMY::around) return GetAroundPos();
    const SceneObject* point = GetDummy(dummy);
    return point ? point->Position() : m_entity->getPos();
}

Quat EntityModel::GetDummyRot(eDUMMY dummy) {
    const SceneObject* point = dummy == eDUMMY::around ? nullptr : GetDummy(dummy);
    return point ? point->Rotation() : m_entity->getRot();
}

void EntityModel::PlayFx(eFX_TYPE type, const std::string& aniName, SceneObject* dummy) {
    if (GetEffect(type)) return;
    Effect* effect = StartFx(type, aniName, dummy);
    if (!effect) return;
    effect->SetSpeed(Define::m_timeScale);
    // The boss's aura stands behind its creature, and statuses in front of it.
    if (type == eFX_TYPE::boss) effect->SetAddWorldPos({0, 0, 0.5f});
    if (type == eFX_TYPE::buff || type == eFX_TYPE::fieldbuff) effect->SetAddWorldPos({0, 0, -1});
    m_fxList[static_cast<size_t>(type)] = effect;
}

Effect* EntityModel::StartFx(eFX_TYPE type, const std::string& aniName, SceneObject* dummy) {
    EffectMgr& effects = *EffectMgr::Instance();
    const float size = m_entity->getData()->getEntityRecord()->effectSize;
    switch (type) {
        case eFX_TYPE::boss:
            return effects.Play("Fx/Etc/BossEffect", m_entity->Object(), size, true);
        case eFX_TYPE::battle_evo_ready: {
            // A template without a center point carries the effect on the creature itself.
            SceneObject* center = GetDummy(eDUMMY::center);
            return effects.Play("Fx/Etc/BattleEvo", center ? center : m_entity->Object(), "ready", size,
                                true);
        }
        case eFX_TYPE::buff:
            return effects.Play("Fx/Etc/BuffEffect", dummy ? dummy : GetDummy(eDUMMY::center), aniName, size,
                                true);
        case eFX_TYPE::fieldbuff:
            return effects.Play("Fx/Etc/FieldEffect", GetDummy(eDUMMY::center), aniName, 1, false);
    }
    return nullptr;
}

Effect* EntityModel::GetEffect(eFX_TYPE type) {
    PooledRef<Effect>& effect = m_fxList[static_cast<size_t>(type)];
    // A closed effect counts as gone, so StopFx does not close it a second time.
    if (effect && !effect->isOpen()) effect = nullptr;
    return effect;
}

void EntityModel::StopFx(eFX_TYPE type) {
    if (Effect* effect = GetEffect(type)) effect->Close();
    m_fxList[static_cast<size_t>(type)] = nullptr;
}

void EntityModel::Clear() {
    // The array in the header has four slots, one for each eFX_TYPE; a new type needs a larger
    // array.
    for (size_t type = 0; type < m_fxList.size(); ++type) StopFx(static_cast<eFX_TYPE>(type));
}
