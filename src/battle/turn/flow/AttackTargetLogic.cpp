/*
 * Turns a skill's target kind into creatures by choosing the right side and leaving the choice
 * within it to that side's group.
 */
#include "battle/turn/flow/AttackTargetLogic.h"

#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "tables/creature/SkillTable.h"

Entity* AttackTargetLogic::GetFirstTargetEntity(Entity* entity, SkillData* skill) const {
    if (!skill) return nullptr;
    const eSKILL_TARGET target = skill->getSkillRecord()->skillTarget;
    // Comes before the check for life, so a skill aimed at its user returns that creature even
    // when it is dead.
    if (target == eSKILL_TARGET::self) return entity;
    if (target != eSKILL_TARGET::friend_ && target != eSKILL_TARGET::enemy) {
        Log::Error("no code : " + EnumName(target));
        return nullptr;
    }
    if (!Entity::IsLife(entity)) {
        Log::Error(target == eSKILL_TARGET::enemy ? "error GetAtkTargetEntity" : "error GetTargetFriend");
        return nullptr;
    }
    if (target == eSKILL_TARGET::friend_) return m_logic.GetGroup(entity)->GetTargetFriend();
    const EntityData& attacker = *entity->getData();
    // The attacker's row is passed along because the group takes it into account when it picks the
    // target.
    return m_logic.GetGroup(attacker.getTeam() == eTEAM::user ? eTEAM::monster : eTEAM::user)
        ->GetAtkTargetEntity(attacker.row);
}

// Searches the target's own side, not the attacker's, so a skill that begins with a friend spreads
// among friends.
EntityList AttackTargetLogic::GetFindEntity(Entity* target, eSKILL_FIND_TARGET find) const {
    if (Entity::IsLife(target)) return m_logic.GetGroup(target)->GetFindEntity(target, find);
    Log::Error("error GetAtkTargetEntity");
    return {};
}

EntityList AttackTargetLogic::GetFindEntity(eTEAM team, eSKILL_FIND_TARGET find) const {
    return m_logic.GetGroup(team)->GetFindEntity(find);
}
