#pragma once
#include <string>
#include <vector>

#include "engine/anim/SkeletonListener.h"

class Entity;

/// Plays a creature's clips, and is the clock of its actions. Names are used as they are given:
/// Entity::PlayAni adds the facing.
class EntityAni {
public:
    explicit EntityAni(Entity* entity) : m_entity(entity) {}
    virtual ~EntityAni() = default;

    virtual void Init() = 0;
    virtual void Play(const std::string& name, bool isLoop) = 0;
    /// Plays the clip once, from that second on.
    virtual void Play(const std::string& name, float time) = 0;
    /// Returns false once the clip has been through, even if it loops.
    virtual bool IsPlay() const = 0;
    virtual float GetAniTime() const = 0;
    virtual void SetPause(bool isPause) = 0;
    virtual std::vector<std::string> GetAniNameList() const = 0;
    /// The clip's length; 1 for an unknown clip.
    virtual float GetMaxTime(const std::string& name) const = 0;
    virtual void SetSpeed(float speed) { m_speed = speed; }
    virtual void UpdateLogic() {}
    virtual void EndAnimation(int /*nameHash*/) {}
    virtual void ResetAni() = 0;
    /// Shows or hides the figure; the creature stays open.
    virtual void SetActive(bool) {}

protected:
    Entity* const m_entity;
    float m_speed = 1;
};

/// Animates the skeleton on the creature's root, and plays the sounds that its clips name.
class EntityAni_spine : public EntityAni {
public:
    explicit EntityAni_spine(Entity* entity);

    void Init() override;
    void Play(const std::string& name, bool isLoop) override { Start(name, isLoop, 0); }
    void Play(const std::string& name, float time) override { Start(name, false, time); }
    bool IsPlay() const override;
    float GetAniTime() const override;
    void SetPause(bool isPause) override;
    std::vector<std::string> GetAniNameList() const override;
    float GetMaxTime(const std::string& name) const override;
    void SetSpeed(float speed) override;
    void ResetAni() override { Play("idle", false); }
    void SetActive(bool isActive) override;

private:
    void Start(const std::string& name, bool isLoop, float time);

    Ref<Skeleton> m_spine;
    SkeletonListener m_listener;
};
