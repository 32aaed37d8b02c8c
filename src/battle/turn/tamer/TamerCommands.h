#pragma once
#include "base/PooledRef.h"
#include "core/commands/DialogCommands.h"

class Effect;
class Entity;
class PlayTurnPosGroup;
class TamerAttack;
class TargetSelectCon;
enum class eSKILL_TARGET;
struct SkillRecord;

/// Plays an effect once at the creature's centre.
Effect* PlayEffectOn(Entity& entity, const std::string& path);

/// The cut-in of a tamer skill.
class Command_ActionSkillDlg_Tamer : public Command_Dialog {
public:
    Command_ActionSkillDlg_Tamer(std::string icon, std::string text)
        : m_icon(std::move(icon)), m_text(std::move(text)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    std::string m_icon, m_text;
};

/// Base of the commands that open a picker, which writes the player's choice into the tamer attack.
class Command_OpenBattleDlg : public Command_Dialog {
public:
    Command_OpenBattleDlg(const SkillRecord& skill, TamerAttack& attack)
        : m_skillRecord(skill), m_tamerAttack(attack) {}

protected:
    const SkillRecord& m_skillRecord;
    TamerAttack& m_tamerAttack;
};

class Command_OpenBattleDlg_UITargetSelectDlg : public Command_OpenBattleDlg {
public:
    Command_OpenBattleDlg_UITargetSelectDlg(const SkillRecord& skill, TamerAttack& attack,
                                            std::shared_ptr<TargetSelectCon> rule)
        : Command_OpenBattleDlg(skill, attack), m_targetSelectCon(std::move(rule)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    std::shared_ptr<TargetSelectCon> m_targetSelectCon;
};

class Command_OpenBattleDlg_UIEntitySelectDlg : public Command_OpenBattleDlg {
public:
    using Command_OpenBattleDlg::Command_OpenBattleDlg;

protected:
    UIDialog* Open(UIPopup& popup) override;
};

class Command_OpenBattleDlg_UIEntityPosSwitchDlg : public Command_OpenBattleDlg {
public:
    using Command_OpenBattleDlg::Command_OpenBattleDlg;

protected:
    UIDialog* Open(UIPopup& popup) override;
};

/// Replaces the target of the side's tamer attack by the creature that the attack holds: in the middle of the
/// evolution effect, or after the skill's own effect.
class Command_BattleChangeEntity : public Command {
public:
    Command_BattleChangeEntity(PlayTurnPosGroup* group, bool isEvoEffect);
    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_isFinish; }

private:
    void Change();

    Ref<PlayTurnPosGroup> m_group;
    bool m_isEvoEffect;
    PooledRef<Effect> m_effect;
    float m_time = 0;
    bool m_isFinish = false;
};

/// Moves the creature of each place i to the place `destinations[i]`. For the target `all`, the player's nine
/// come first and the enemy's after them.
class Command_BattleChangePos : public Command {
public:
    Command_BattleChangePos(eSKILL_TARGET target, std::vector<int32_t> destinations)
        : m_skillTarget(target), m_posChangeList(std::move(destinations)) {}
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    eSKILL_TARGET m_skillTarget;
    std::vector<int32_t> m_posChangeList;
};
