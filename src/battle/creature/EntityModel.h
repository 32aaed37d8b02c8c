#pragma once
#include "base/Enums.h"
#include "engine/core/Math.h"

class Entity;
class SceneObject;

/// The body of a creature, as effects see it. Its other operations are still to come.
class EntityModel {
public:
    virtual ~EntityModel() = default;

    /// A place at its side, or between it and another creature.
    virtual Vec3 GetAroundPos() = 0;
    virtual Vec3 GetAroundPos(Entity* target) = 0;

    // What things are attached to. Null for a point that it lacks; position and rotation are then its own.
    virtual SceneObject* GetDummy(eDUMMY dummy) = 0;
    virtual Vec3 GetDummyPos(eDUMMY dummy) = 0;
    virtual Quat GetDummyRot(eDUMMY dummy) = 0;
};
