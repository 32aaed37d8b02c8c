#pragma once
#include "base/EntityRef.h"
#include "battle/skill/SkillData.h"

class Effect;
class SceneObject;
struct ActionAtk;
struct SkeletonEvent;

/// The skill that a creature is using and its targets. It answers the events that the skill's animation
/// fires.
class EntityAttack {
public:
    explicit EntityAttack(Entity* entity) : m_entity(entity) {}
    void Init();

    /// Makes it the only target; null leaves none.
    void SetTarget(Entity* target);
    void AddTarget(Entity* target);
    void ClearTarget() { m_targetList.clear(); }
    /// The first target, or null.
    Entity* getTarget() const;
    const EntityList& getTargetList() const { return m_targetList; }
    /// Puts the targets back where they spawned.
    void ReturnTargets();

    const SkillRef& getSkill() const { return m_skill; }
    void SetSkill(SkillRef skill) { m_skill = std::move(skill); }

    /// Keeps an effect of the creature's action, so that it can be closed when the creature falls.
    void AddSkillUseEffect(Effect* effect);
    void CloseSkillUseEffect();

    /// Handles "attack", "sound", "shake_x", "shake_y", "move", "return", "show_ui", "hide_ui", "cin" and
    /// "cout". `source` is the object whose skeleton fired the event: the creature, or its projectile.
    void SkillAttack_Event(SceneObject* source, const SkeletonEvent& event, const SkillRef& skill,
                           const ActionAtk* atk);

private:
    struct SkillEvent;
    void OnAttack(const SkillEvent& event);
    void OnSound(const SkillEvent& event);
    void OnShakeX(const SkillEvent& event);
    void OnShakeY(const SkillEvent& event);
    void OnMove(const SkillEvent& event);
    void OnReturn(const SkillEvent& event);
    void OnShowUI(const SkillEvent& event);
    void OnHideUI(const SkillEvent& event);
    void OnCameraIn(const SkillEvent& event);
    void OnCameraOut(const SkillEvent& event);
    void PlaceTarget(Entity* target, size_t point);

    Entity* const m_entity;
    EntityList m_targetList;
    std::vector<Ref<SceneObject>> skillTargetPos;  ///< where the event "move" puts the targets
    SkillRef m_skill;
    std::vector<PooledRef<Effect>> m_skillUseEffects;
};
