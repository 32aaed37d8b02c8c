#pragma once
#include <optional>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

/// A circle or a box (turned with its object) that notices those of other layers. Depth does not count.
class Collider : public Component {
public:
    enum class Shape { circle, box };

    Shape shape = Shape::circle;
    Vec2 center;          ///< in the object's coordinates
    float radius = 0.5f;  ///< the radius of a circle
    Vec2 size{1, 1};      ///< the size of a box

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void Read(NodeReader& node) override;  ///< radius or box, center
    void CopyFrom(const Component& other) override;

private:
    friend class Triggers;
    int m_number = 0;  ///< numbers the colliders in the order of their making
};

/// Notifies the components on two overlapping colliders: OnTriggerEnter once, then OnTriggerStay in every
/// frame, in the order in which the colliders were created.
class Triggers {
public:
    static void Begin();
    static void Step();
    /// Returns where a line first meets a collider of the masked layers.
    static std::optional<Vec3> LineCast(Vec3 from, Vec3 to, unsigned mask);
};
