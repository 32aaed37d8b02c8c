#pragma once
#include <vector>

#include "engine/core/Math.h"

class Entity;

/// Walks a creature to a point or along a path, at its speed times the game's. Each order returns true if it
/// starts a walk.
class EntityMove {
public:
    explicit EntityMove(Entity* entity) : m_entity(entity) {}
    virtual ~EntityMove() = default;

    bool isStop() const { return m_isStop; }
    float getMoveSpd() const { return m_moveSpeed; }
    void SetMoveSpeed(float speed) { m_moveSpeed = std::max(0.001f, speed); }
    void SetRotSpeed(float speed) { m_rotSpeed = speed; }

    virtual void Init() {}
    virtual void Stop() { m_isStop = true; }
    virtual void UpdateRot(Vec3 dir) = 0;
    virtual void UpdatePos(Vec3 delta) = 0;
    virtual void UpdateLogic() = 0;
    virtual bool Move(Vec3 target);
    virtual bool Move(std::vector<Vec3> path);
    /// Follows a curve whose height is `highRate` times a quarter of the distance.
    virtual bool Jump(Vec3 target, float highRate);
    /// Walks by the offset at the current speed, whatever the time.
    virtual bool Backword(Vec3 dir, float time);

protected:
    Entity* const m_entity;
    bool m_isStop = true;
    size_t m_pathIndex = 0;
    Vec3 m_target;
    std::vector<Vec3> m_path;  ///< empty for a walk to one point
    float m_moveSpeed = 1;
    float m_rotSpeed = 1;
};

/// Moves in x and y only, and never turns the creature.
class EntityMove_2D : public EntityMove {
public:
    using EntityMove::EntityMove;
    void UpdateRot(Vec3) override {}
    void UpdatePos(Vec3 delta) override;
    void UpdateLogic() override;
};

/// Ten points of a curve from `start` (left out) over `control` to `end`.
std::vector<Vec3> GetArcPath(Vec3 start, Vec3 control, Vec3 end);
