#pragma once
#include "battle/creature/Entity.h"

class Turn2D_SceneLogic;
enum class eSKILL_FIND_TARGET;
struct SkillData;

/// Decides whom a skill is aimed at.
class AttackTargetLogic {
public:
    explicit AttackTargetLogic(Turn2D_SceneLogic& logic) : m_logic(logic) {}

    /// Returns the creature itself, its weakest friend or its preferred enemy; null if there is none.
    Entity* GetFirstTargetEntity(Entity* entity, SkillData* skill) const;
    /// Returns the team mates of the first target that the skill reaches too.
    EntityList GetFindEntity(Entity* target, eSKILL_FIND_TARGET find) const;
    /// Returns the whole side for `all` and `team`, and nobody for the other kinds.
    EntityList GetFindEntity(eTEAM team, eSKILL_FIND_TARGET find) const;

private:
    Turn2D_SceneLogic& m_logic;
};
