#pragma once
#include <vector>

#include "engine/core/Math.h"

class SceneObject;

/// How a projectile flies. It goes by frame time, whatever the game's speed.
class WeaponImp {
public:
    virtual ~WeaponImp() = default;
    virtual bool IsStop() const { return false; }
    virtual void UpdateLogic(SceneObject&) {}

    bool m_isHit = false;
};

/// Flies in one direction until it hits, and then stays there.
class WeaponImp_straight : public WeaponImp {
public:
    WeaponImp_straight(Vec3 direction, float speed) : m_direction(direction.Normalized()), m_speed(speed) {}
    void UpdateLogic(SceneObject& shot) override;

private:
    Vec3 m_direction;
    float m_speed;
};

/// Follows an arc to its end, whatever it hits.
class WeaponImp_spline : public WeaponImp {
public:
    WeaponImp_spline(Vec3 start, Vec3 end, float speed);
    bool IsStop() const override { return m_iPathIndex >= m_path.size(); }
    void UpdateLogic(SceneObject& shot) override;

private:
    std::vector<Vec3> m_path;
    size_t m_iPathIndex = 0;
    float m_speed;
};
