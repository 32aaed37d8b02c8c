#pragma once
#include "base/PoolObjectGroup.h"
#include "core/effects/Effect.h"

/// Plays effects by the path of their resource. It lasts until the scene changes.
class EffectMgr : public Component {
public:
    static EffectMgr* Instance();

    void OnCreate() override;
    void UpdateLogic() { m_pool->UpdateLogic(); }

    // Returns null when there is no such effect.
    Effect* Play(const std::string& path, Vec3 pos, Quat rot, float size, bool loop);
    Effect* Play(const std::string& path, Vec3 pos, Quat rot, const std::string& aniName, float size,
                 bool loop);
    // Plays an effect that follows a parent.
    Effect* Play(const std::string& path, SceneObject* parent, float size, bool loop);
    Effect* Play(const std::string& path, SceneObject* parent, const std::string& aniName, float size,
                 bool loop);

    void SetSpeed(float speed);
    void Clear() { m_pool->Clear(); }

private:
    /// Takes an effect from the pool and clears the finish action of its previous user.
    Effect* Take(const std::string& path);
    bool Has(SceneObject* parent, const std::string& path);

    std::unique_ptr<PoolObjectGroup<Effect>> m_pool;
};
