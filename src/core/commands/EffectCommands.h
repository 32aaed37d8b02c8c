#pragma once
#include <functional>
#include <string>

#include "base/Command.h"
#include "engine/core/Ref.h"

class Effect;
class SceneObject;

/// Plays a clip of an effect, with a sound, and waits for its end.
class Command_Effect : public Command {
public:
    Command_Effect(Effect* effect, std::string aniName, std::string soundPath);
    void Execute() override;
    bool IsFinished() override;

private:
    Ref<Effect> m_effect;
    std::string m_aniName, m_soundPath;
};

/// Puts an effect over its parent, and does not wait for it.
class Command_EffectMake : public Command {
public:
    Command_EffectMake(std::string path, SceneObject* parent);
    void Execute() override;
    bool IsFinished() override { return m_isFinished; }

private:
    std::string m_path;
    Ref<SceneObject> m_parent;
    bool m_isFinished = false;
};

/// Waits for an effect that plays already.
class Command_EffectResult : public Command {
public:
    Command_EffectResult(Effect* effect, std::function<void()> action);
    void Execute() override { Update(); }
    void Update() override;
    bool IsFinished() override { return m_isFinished; }

private:
    Ref<Effect> m_effect;
    std::function<void()> m_action;
    bool m_isFinished = false;
};
