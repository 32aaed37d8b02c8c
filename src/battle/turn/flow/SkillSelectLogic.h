#pragma once
#include <memory>
#include <vector>

#include "base/CreatureEnums.h"

class Entity;
class Turn2D_SceneLogic;
struct SkillData;

/// One reason to use a skill. It returns null when it has none to offer.
class SkillSelect {
public:
    virtual ~SkillSelect() = default;
    virtual std::shared_ptr<SkillData> GetEnableSkill(Entity& entity) const = 0;
};

/// Decides which skill a creature uses: its active one, else its auto skill, else its normal one.
class SkillSelectLogic {
public:
    explicit SkillSelectLogic(Turn2D_SceneLogic& logic);

    std::shared_ptr<SkillData> GetEnableSkill(Entity* entity) const;
    /// Returns the tamer skill that the player has asked for, if it has a use left and can do something now.
    std::shared_ptr<SkillData> GetEnableTamerSkill(eTEAM team) const;

private:
    std::vector<std::unique_ptr<SkillSelect>> m_skillSelectList;
};
