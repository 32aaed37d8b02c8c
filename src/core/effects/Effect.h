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

    // At a place of the world.
    virtual void Play(Vec3 pos, Quat rot, float size, bool loop);
    virtual void Play(const std::string& aniName, Vec3 pos, Quat rot, float size, bool loop);
    // Following a parent, until that is hidden or gone.
    virtual void Play(SceneObject* parent, const std::string& aniName, float size, bool loop);
    virtual void Play(SceneObject* parent, float size, bool loop);
    // Where it stands. Only the first of these opens the effect.
    void Play(float size, bool loop);
    void Play(const std::string& aniName, bool loop);
    void Play(const std::string& aniName, bool loop, float size);
    void Play(bool loop);

    /// A place for other things, by name.
    virtual SceneObject* GetDummy(const std::string& name);
    virtual void SkipToEnd();

    void SetSkin(const std::string& skin);
    void SetSpeed(float speed);
    /// Runs when all parts have stopped, before the effect closes.
    void SetFinishAction(std::function<void()> action) { m_finishAction = std::move(action); }
    /// The way from the parent.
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
