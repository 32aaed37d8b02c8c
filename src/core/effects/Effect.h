#pragma once
#include <functional>

#include "base/MonoBase.h"
#include "base/PooledRef.h"
#include "core/effects/ParticleBase.h"

/// A visual effect: any mix of particles and skeletons that plays, follows the game's speed and closes itself
/// when all of them have stopped.
class Effect : public MonoBase {
public:
    enum class eEFFECT_KIND { pos, attach };

    void OnCreate() override;
    void Open() override;
    void UpdateLogic() override;
    /// Changes whenever a closed effect is opened again. Keep a pooled effect as a PooledRef.
    uint32_t getUseNumber() const { return m_useNumber; }

    // Plays at a world position.
    virtual void Play(Vec3 pos, Quat rot, float size, bool loop);
    virtual void Play(const std::string& aniName, Vec3 pos, Quat rot, float size, bool loop);
    // Plays and follows a parent, until the parent is hidden or destroyed.
    virtual void Play(SceneObject* parent, const std::string& aniName, float size, bool loop);
    virtual void Play(SceneObject* parent, float size, bool loop);
    // Plays at the current position. Only the first overload of Play opens the effect.
    void Play(float size, bool loop);
    void Play(const std::string& aniName, bool loop);
    void Play(const std::string& aniName, bool loop, float size);
    void Play(bool loop);

    /// Returns the attach point with that name.
    virtual SceneObject* GetDummy(const std::string& name);
    virtual void SkipToEnd();

    void SetSkin(const std::string& skin);
    void SetSpeed(float speed);
    /// Sets an action that runs when all parts have stopped, before the effect closes.
    void SetFinishAction(std::function<void()> action) { m_finishAction = std::move(action); }
    /// Sets the offset from the parent.
    void SetAddWorldPos(Vec3 offset) { m_AddWorldPos = offset; }
    float GetMaxTime() const;
    bool IsStop() const;

protected:
    Ref<SceneObject> m_parent;
    Vec3 m_AddWorldPos;
    eEFFECT_KIND m_effectState = eEFFECT_KIND::pos;
    std::vector<std::unique_ptr<ParticleBase>> m_particleList;
    std::vector<Ref<SceneObject>> m_dummyList;
    std::function<void()> m_finishAction;

private:
    void Place(eEFFECT_KIND state, SceneObject* parent, Vec3 pos, Quat rot, float size);

    uint32_t m_useNumber = 0;
};
