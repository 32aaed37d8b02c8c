/*
 * Starts effects or waits for them as queue steps. The steps differ in what holds the queue: a
 * clip's end, nothing beyond creation, or the end of an effect started elsewhere.
 */
#include "core/commands/EffectCommands.h"

#include "base/ResUtil.h"
#include "core/effects/Effect.h"
#include "core/sound/SoundMgr.h"

Command_Effect::Command_Effect(Effect* effect, std::string aniName, std::string soundPath)
    : m_effect(effect), m_aniName(std::move(aniName)), m_soundPath(std::move(soundPath)) {}

void Command_Effect::Execute() {
    if (!m_effect) return;
    m_effect->Play(m_aniName, false);
    if (SoundMgr* sound = SoundMgr::Instance()) sound->Play(m_soundPath);
}

bool Command_Effect::IsFinished() {
    return !m_effect || m_effect->IsStop();
}

Command_EffectMake::Command_EffectMake(std::string path, SceneObject* parent)
    : m_path(std::move(path)), m_parent(parent) {}

void Command_EffectMake::Execute() {
    // Set before the object is created, so that a path that yields nothing does not block the
    // queue.
    m_isFinished = true;
    SceneObject* object = ResUtil::Create(m_path, m_parent);
    if (!object) return;
    object->SetLocalPosition({0, 1.5f, 0});
    if (!object->Get<Effect>()) object->Add<Effect>();
}

Command_EffectResult::Command_EffectResult(Effect* effect, std::function<void()> action)
    : m_effect(effect), m_action(std::move(action)) {}

void Command_EffectResult::Update() {
    if (m_isFinished || (m_effect && !m_effect->IsStop())) return;
    // Execute and Update share this code, and setting the flag first keeps the action to a single
    // run.
    m_isFinished = true;
    if (m_action) m_action();
}
