/*
 * Turns the action record of a creature's current skill into timed events. Enter fills one queue
 * of indexes for each kind of entry, and UpdateTimeline compares them with the animation's time,
 * so that an entry leaves its queue when it fires. Due attack entries go through Deliver to the
 * operation for their type, which subclasses override. Without an action the queues are not
 * refilled, so m_action has to be checked before any update step runs.
 */
#include "battle/creature/EntityState_Hit.h"

#include <numeric>

#include "battle/creature/Entity.h"
#include "battle/creature/EntityMgr.h"
#include "battle/skill/WeaponMgr.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"

namespace {
void QueueAll(std::vector<int>& queue, size_t count) {
    queue.resize(count);
    std::iota(queue.begin(), queue.end(), 0);
}

/// Fires the queued entries whose time has come, and takes them out of the queue.
template <class Entry, class Fire>
void FireDue(std::vector<int>& queue, const std::vector<Entry>& entries, float aniTime, Fire fire,
             const Entry** examined = nullptr) {
    // The entries need no order by time, since one that is not due is stepped over. With times 0.5
    // and 0.2 at an animation time of 0.3, the second fires and the first stays queued.
    for (size_t i = 0; i < queue.size();) {
        const Entry& entry = entries[queue[i]];
        if (examined) *examined = &entry;
        if (aniTime < entry.time) {
            ++i;
            continue;
        }
        // Taken out before the call, so the entry already counts as spent while `fire` runs.
        // `entry` refers to the record's list, not to the queue, and stays valid.
        queue.erase(queue.begin() + i);
        fire(entry);
    }
}
}  // namespace

void EntityState_Hit::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_actionAtk = nullptr;
    m_skill = m_entity->getAttack()->getSkill();
    m_action = m_skill ? m_skill->getActionRecord() : nullptr;
    if (!m_action) return;

    m_entity->PlayAni(m_action->aniName, false);
    QueueAll(m_atkList, m_action->atkList.size());
    // The queue holds positions in the full list, so leaving some out does not shift the others.
    std::erase_if(m_atkList, [this](int i) { return !IsUsed(m_action->atkList[i]); });
    QueueAll(m_effectList, m_action->fx.effect.size());
    QueueAll(m_soundList, m_action->fx.sound.size());
    QueueAll(m_moveList, m_action->moveList.size());
    if (IsActiveSkill() && IsBoss()) m_entity->getModel()->StopFx(EntityModel::eFX_TYPE::boss);
}

void EntityState_Hit::End() {
    if (!IsActiveSkill()) return;
    m_entity->getAttack()->ReturnTargets();
    if (IsBoss()) m_entity->getModel()->PlayFx(EntityModel::eFX_TYPE::boss);
}

bool EntityState_Hit::IsUsed(const ActionAtk& atk) const {
    return atk.battleMode != ActionAtk::eBATTLEMODE_TYPE::defence;
}

bool EntityState_Hit::IsActiveSkill() const {
    return m_skill && m_skill->IsType(eSKILL_TYPE::active);
}

bool EntityState_Hit::IsBoss() const {
    return m_entity->getData()->getEntityRecord()->entityKind == eENTITY_KIND::boss;
}

void EntityState_Hit::UpdateTimeline() {
    if (!m_action) return;
    const float aniTime = m_entity->getAni()->GetAniTime();
    UpdateAttack(aniTime);
    UpdateEffect(aniTime);
    UpdateSound(aniTime);
    UpdateMove(aniTime);
}

void EntityState_Hit::UpdateAttack(float aniTime) {
    // m_actionAtk is set before the time check: during Deliver it is the entry being fired,
    // afterwards the last one looked at, and it keeps that value once the queue is empty.
    FireDue(
        m_atkList, m_action->atkList, aniTime, [this](const ActionAtk& atk) { Deliver(atk); }, &m_actionAtk);
}

void EntityState_Hit::UpdateEffect(float aniTime) {
    FireDue(m_effectList, m_action->fx.effect, aniTime, [this](const ActionFx_effect& effect) {
        m_entity->getAttack()->AddSkillUseEffect(effect.Play(m_entity, m_entity->getSize()));
    });
}

void EntityState_Hit::UpdateSound(float aniTime) {
    FireDue(m_soundList, m_action->fx.sound, aniTime, [](const ActionFx_sound& sound) { sound.Play(); });
}

void EntityState_Hit::UpdateMove(float aniTime) {
    FireDue(m_moveList, m_action->moveList, aniTime, [this](const ActionMove& move) {
        // The base mover ignores the second argument, so the shift runs at whatever speed the
        // mover has. A negative `dis` goes against the facing direction.
        m_entity->getMove()->Backword(m_entity->Object()->Forward() * move.dis, move.speed);
    });
}

void EntityState_Hit::Deliver(const ActionAtk& atk) {
    using Type = ActionAtk::eATTACK_TYPE;
    switch (atk.atkType) {
        case Type::normal:
            return Attack_normal(atk);
        case Type::straight:
            return Attack_straight(atk);
        case Type::spline:
            return Attack_spline(atk);
        case Type::spine:
            return Attack_Spine(atk);
        case Type::self_spine:
            return Attack_SelfSpine(atk);
        default:
            return;
    }
}

void EntityState_Hit::Attack_straight(const ActionAtk& atk) {
    const SkillRecord& skill = *m_skill->getSkillRecord();
    const float reach = m_entity->getData()->GetDistance(skill.atkDis);
    // A search that finds nobody keeps the earlier target, and the weapon is created either way.
    if (Entity* target = EntityMgr::Instance()->findTarget.GetFindTarget(
            m_entity, skill.skillTarget, skill.skillFindTarget, reach, skill.atkAngle))
        m_entity->getAttack()->SetTarget(target);
    WeaponMgr::Instance()->Create_straight(m_entity, m_skill, &atk);
}

void EntityState_Hit::Attack_spline(const ActionAtk& atk) {
    if (Entity* target = m_entity->getAttack()->getTarget())
        WeaponMgr::Instance()->Create_spline(m_entity, target, m_skill, &atk);
}

void EntityState_Atk_UI::Update() {
    // UpdateTimeline is not called here, so the entries queued by Enter do not fire.
    if (!m_entity->getAni()->IsPlay()) SetState(eENTITY_STATE::idle);
}
