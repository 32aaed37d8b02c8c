#pragma once
#include "battle/turn/flow/Turn2D_BattleFsm.h"
#include "battle/turn/tamer/TamerSkill.h"

/// Stakes the battle on one volley: each target uses its active skill once, and then the battle ends. It is
/// won only if that wipes out the last wave.
class TamerSkill_FinalAttack : public TamerSkill {
public:
    explicit TamerSkill_FinalAttack(Turn2D_SceneLogic& logic);
    void Update() override;
    bool IsUseable(eTEAM team, const SkillRecord* skill) const override;

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
    const char* NoGroupText() const override { return "null == getSkillSelectGroup"; }

private:
    Turn2D_BattleFsm m_skillFsm;
};
