/*
 * Picks the skill for a creature's next action by asking a list of selectors in turn and taking
 * the first skill offered. The selectors keep no state of their own: they read the creature's
 * data, its team's MP and what the player has chosen on the screen. Tamer skills take a separate
 * path that asks only their quick slot.
 */
#include "battle/turn/flow/SkillSelectLogic.h"

#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "tables/creature/SkillTable.h"

namespace {
// Counted in finished turns since the last auto skill: 0 and 1 are too few, 2 is enough.
constexpr int32_t kTurnsUntilAutoSkill = 2;

class SkillSelect_active : public SkillSelect {
public:
    explicit SkillSelect_active(Turn2D_SceneLogic& logic) : m_logic(logic) {}

    std::shared_ptr<SkillData> GetEnableSkill(Entity& entity) const override {
        PlayTurnPosGroup& side = *m_logic.GetGroup(&entity);
        if (!IsWanted(entity, side)) return nullptr;
        std::shared_ptr<SkillData> skill = entity.getData()->GetSkill(eSKILL_TYPE::active, 0);
        // MP equal to the cost is enough. Nothing is paid here.
        return skill && skill->isEnable && side.getMp() >= skill->getSkillRecord()->needMp ? skill : nullptr;
    }

private:
    // The player's creatures depend on the quick slots, so without a screen they don't use active
    // skills. Other teams ask their own group.
    static bool IsWanted(Entity& entity, PlayTurnPosGroup& side) {
        if (entity.getData()->getTeam() != eTEAM::user) return side.IsActiveSkill(&entity);
        UITurnPlayScene* hud = UITurnPlayScene::Instance();
        return hud && hud->quickSlotGroup->IsActiveSkill(&entity);
    }

    Turn2D_SceneLogic& m_logic;
};

class SkillSelect_auto : public SkillSelect {
public:
    std::shared_ptr<SkillData> GetEnableSkill(Entity& entity) const override {
        std::shared_ptr<SkillData> skill = entity.getData()->GetSkill(eSKILL_TYPE::auto_, 0);
        return skill && skill->isEnable && entity.getData()->turn >= kTurnsUntilAutoSkill ? skill : nullptr;
    }
};

// Has no condition, so it is the fallback; it returns null only if the creature has no normal
// skill.
class SkillSelect_noraml : public SkillSelect {
public:
    std::shared_ptr<SkillData> GetEnableSkill(Entity& entity) const override {
        return entity.getData()->GetSkill(eSKILL_TYPE::normal, 0);
    }
};
}  // namespace

SkillSelectLogic::SkillSelectLogic(Turn2D_SceneLogic& logic) {
    // The order is the priority. The normal skill must stay last, or the selectors after it would
    // hardly ever be asked.
    m_skillSelectList.push_back(std::make_unique<SkillSelect_active>(logic));
    m_skillSelectList.push_back(std::make_unique<SkillSelect_auto>());
    m_skillSelectList.push_back(std::make_unique<SkillSelect_noraml>());
}

std::shared_ptr<SkillData> SkillSelectLogic::GetEnableSkill(Entity* entity) const {
    if (!Entity::IsLife(entity)) return nullptr;
    for (const std::unique_ptr<SkillSelect>& select : m_skillSelectList)
        if (std::shared_ptr<SkillData> skill = select->GetEnableSkill(*entity)) return skill;
    // Reached when even the normal skill is missing. The null makes the ready state abandon the
    // action.
    Log::Error("failed find enable skill");
    return nullptr;
}

// Null means that no tamer skill is due, and StartNextAction then goes on with a creature. Teams
// other than the player's get null at once.
std::shared_ptr<SkillData> SkillSelectLogic::GetEnableTamerSkill(eTEAM team) const {
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    if (team != eTEAM::user || !hud || !hud->tamerQuickSlot->isSelect()) return nullptr;
    return hud->tamerQuickSlot->IsTamerSkillUseable() ? hud->tamerQuickSlot->getSkillData() : nullptr;
}
