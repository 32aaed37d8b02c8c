#pragma once
#include <functional>
#include <string>

#include "base/Command.h"
#include "base/EntityRef.h"

enum class eSET_TYPE;
struct FieldSetCount;

// Commands that wait for a creature count as finished when it is gone or closed, and still run their end
// action.

/// Shows a creature and plays one of its clips once.
class Command_ActionAni : public Command {
public:
    Command_ActionAni(Entity* entity, std::string aniName, std::function<void()> startAction,
                      std::function<void()> endAction);
    void Execute() override;
    bool IsFinished() override;

private:
    EntityRef m_entity;
    std::string m_aniName;
    std::function<void()> m_startAction, m_endAction;
};

/// Sends a creature into its state `appear`, and waits until it has left it.
class Command_Appear : public Command {
public:
    Command_Appear(Entity* entity, std::function<void()> executeAction, std::function<void()> endAction);
    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_isFinished; }

private:
    EntityRef m_entity;
    std::function<void()> m_executeAction, m_endAction;
    bool m_isFinished = false;
};

/// Plays a family's field effect on its members, and does not wait for it.
class Command_FieldEffect : public Command {
public:
    Command_FieldEffect(EntityList entities, const FieldSetCount& set);
    void Execute() override;
    bool IsFinished() override { return m_isFinished; }

private:
    EntityList m_entities;
    eSET_TYPE m_setType;
    bool m_isFinished = false;
};
