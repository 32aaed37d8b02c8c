/*
 * Plays pooled effects by resource path. Each overload of Play takes an effect from the pool,
 * starts it through the matching Effect::Play and returns it, or returns null if there is none.
 */
#include "core/effects/EffectMgr.h"

#include "core/Manager.h"

EffectMgr* EffectMgr::Instance() {
    return Manager::Ask(&Manager::getEffectMgr);
}

void EffectMgr::OnCreate() {
    // Play, UpdateLogic and Clear use the pool unchecked, so OnCreate has to run before them.
    m_pool = std::make_unique<PoolObjectGroup<Effect>>(Object());
}

Effect* EffectMgr::Take(const std::string& path) {
    Effect* effect = m_pool->Get(path);
    // A caller sets its own finish action on the effect that Play returns.
    if (effect) effect->SetFinishAction({});
    return effect;
}

bool EffectMgr::Has(SceneObject* parent, const std::string& path) {
    if (!parent) Log::Error("Effect parent == null : " + path);
    return parent;
}

Effect* EffectMgr::Play(const std::string& path, Vec3 pos, Quat rot, float size, bool loop) {
    Effect* effect = Take(path);
    if (effect) effect->Play(pos, rot, size, loop);
    return effect;
}

Effect* EffectMgr::Play(const std::string& path, Vec3 pos, Quat rot, const std::string& aniName, float size,
                        bool loop) {
    Effect* effect = Take(path);
    if (effect) effect->Play(aniName, pos, rot, size, loop);
    return effect;
}

Effect* EffectMgr::Play(const std::string& path, SceneObject* parent, float size, bool loop) {
    // The parent is checked first, so that a missing one does not take an effect out of the pool.
    Effect* effect = Has(parent, path) ? Take(path) : nullptr;
    if (effect) effect->Play(parent, size, loop);
    return effect;
}

Effect* EffectMgr::Play(const std::string& path, SceneObject* parent, const std::string& aniName, float size,
                        bool loop) {
    Effect* effect = Has(parent, path) ? Take(path) : nullptr;
    if (effect) effect->Play(parent, aniName, size, loop);
    return effect;
}

void EffectMgr::SetSpeed(float speed) {
    // Effect::UpdateLogic sets the speed anew from Define::m_timeScale, so this value holds only
    // until an effect's next update.
    for (const PoolObject<Effect>& entry : m_pool->getActiveList())
        if (entry.model) entry.model->SetSpeed(speed);
}
