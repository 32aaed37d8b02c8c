#pragma once
#include <memory>
#include <vector>

#include "state/creature/EntityBuffStat.h"

class EntityData;
struct BuffRecord;
struct SkillData;

/// The modifiers that the members of a team, its tamer and its families give to the whole team or to one
/// species in it.
class TeamBuffs {
public:
    using Records = std::vector<const BuffRecord*>;

    void Clear() { *this = {}; }
    /// Collects what a member's equipment and passive skills give to the others.
    void AddMember(EntityData& member);
    void SetTeamEquipSetBuff(const Records& records);
    void SetTeamPassiveBuffRecord(const std::vector<std::shared_ptr<SkillData>>& skills);
    void SetTeamTamerSetBuff(const Records& records);
    void SetTeamDeckBuff(const Records& records);

    /// Replaces the creature's modifiers by its own and those that the members give it.
    void ApplyMembers(EntityData& creature) const;
    /// Adds the modifiers of the tamer and the families.
    void ApplyTamerAndDeck(EntityData& creature) const;

    /// Adds the pieces of a stage's buff that are meant for this creature. Those aimed at `self` count only
    /// `withSelf`.
    static void SetStageBuff(EntityData& creature, const BuffRecord* record, bool withSelf = true);
    /// Does the same for the current stage's own buff and for those that its type has at this time.
    static void SetStageBuffs(EntityData& creature, bool withSelf = true);

private:
    using List = std::vector<EntityBuffStat>;
    static void AddTeamEntityBuffStat(const BuffRecord* record, int32_t level, List& list);

    List m_equipSetBuffList, m_passiveBuffList, m_tamerBuffList, m_deckBuffList, m_equipBuffList;
};
