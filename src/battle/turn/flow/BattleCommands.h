#pragma once
#include "battle/creature/Entity.h"
#include "battle/creature/EntityFsm.h"
#include "core/commands/DialogCommands.h"

class PlayTurnPosGroup;
enum class eSET_TYPE;

/// Lets a living creature `move` or `jump` to its place in the formation.
void SendHome(Entity* entity, eENTITY_STATE how);

/// Lets a side jump to its places. It doesn't wait for them to land.
class Command_EntityMove : public Command {
public:
    explicit Command_EntityMove(PlayTurnPosGroup* group);
    void Execute() override;
    bool IsFinished() override;

private:
    Ref<PlayTurnPosGroup> m_group;
};

/// Starts a creature's attack.
class Command_UseSkill : public Command {
public:
    explicit Command_UseSkill(Entity* entity) : m_entity(entity) {}
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    EntityRef m_entity;
};

/// The cut-in of a creature's active skill.
class Command_ActionSkillDlg : public Command_Dialog {
public:
    explicit Command_ActionSkillDlg(Entity* entity) : m_entity(entity) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    EntityRef m_entity;
};

/// Names a family whose bonus the team has.
class Command_FieldEffectLabel : public Command {
public:
    explicit Command_FieldEffectLabel(eSET_TYPE setType) : m_setType(setType) {}
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    eSET_TYPE m_setType;
};
