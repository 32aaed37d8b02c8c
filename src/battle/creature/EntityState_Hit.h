#pragma once
#include <vector>

#include "battle/creature/EntityFsm.h"
#include "battle/skill/SkillData.h"

struct ActionAtk;

/// Plays the action of the creature's skill and fires each of its entries once, when the animation reaches
/// it. A subclass decides when the action ends, and delivers the hits that differ between the kinds of
/// battle.
class EntityState_Hit : public EntityState {
public:
    explicit EntityState_Hit(Entity* entity) : EntityState(entity, eENTITY_STATE::atk) {}
    void Enter(const Msg& msg) override;
    void End() override;

protected:
    /// Runs the four steps below against the animation's clock: attacks, effects, sounds, moves.
    void UpdateTimeline();
    virtual void UpdateEffect(float aniTime);
    virtual void UpdateSound(float aniTime);
    virtual void UpdateAttack(float aniTime);
    virtual void UpdateMove(float aniTime);

    /// Fires an attack entry by the operation of its kind.
    virtual void Deliver(const ActionAtk& atk);
    virtual void Attack_normal(const ActionAtk&) {}
    virtual void Attack_straight(const ActionAtk& atk);
    virtual void Attack_spline(const ActionAtk& atk);
    virtual void Attack_Spine(const ActionAtk&) {}
    virtual void Attack_SelfSpine(const ActionAtk&) {}

    /// Returns whether an attack entry is meant for this kind of battle. The base takes those of the turn
    /// battle.
    virtual bool IsUsed(const ActionAtk& atk) const;

    SkillRef m_skill;
    const ActionRecord* m_action = nullptr;
    /// Positions in the record's lists of the entries that have not fired yet.
    std::vector<int> m_atkList, m_effectList, m_soundList, m_moveList;
    /// The attack entry that was examined last, whether it was due or not.
    const ActionAtk* m_actionAtk = nullptr;

private:
    bool IsActiveSkill() const;
    bool IsBoss() const;
};

/// The attack of a creature in a menu: only the animation plays.
class EntityState_Atk_UI : public EntityState_Hit {
public:
    using EntityState_Hit::EntityState_Hit;
    void Update() override;
};
