#pragma once
#include "battle/skill/Weapon.h"
#include "engine/anim/SkeletonListener.h"

/// Base of the projectiles that are a skeleton's clip and stay with their owner.
class WeaponSkeleton : public Weapon {
public:
    void OnCreate() override;
    /// Replaces the handler of the skeleton's events.
    void SetStateEvent(SkeletonListener::Handler handler) { m_curEvent.Listen(m_spine, std::move(handler)); }

protected:
    virtual void OnEvent(const SkeletonEvent& event) = 0;
    /// Stands on the owner, in front of everything, and plays at the game's speed.
    void FollowOwner();

    Ref<Skeleton> m_spine;

private:
    SkeletonListener m_curEvent;
};

/// A skill's show in the battle. The events of its clip "skill" deliver the hits.
class WeaponSpine : public WeaponSkeleton {
public:
    void UpdateLogic() override;
    /// In the turn battle it also sends the camera back.
    void Close() override;

protected:
    void PlayEffect() override;
    void OnEvent(const SkeletonEvent& event) override;
};

/// A skill's show on a canvas. Dialogs play it as a plain effect, with an event handler of their own.
class WeaponSpine_UI : public WeaponSkeleton {
public:
    void UpdateLogic() override;

protected:
    void OnEvent(const SkeletonEvent& event) override;
};
