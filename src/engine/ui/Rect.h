#pragma once
#include "engine/core/SceneObject.h"

/// The rectangle of an object of the user interface. Its pivot is the object's origin; its anchors are two
/// points of the parent's rectangle, from (0, 0) lower left to (1, 1) upper right. Y points up.
class Rect : public Component {
public:
    Vec2 AnchorMin() const { return m_anchorMin; }
    Vec2 AnchorMax() const { return m_anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return m_pivot; }
    void SetPivot(Vec2 pivot);
    /// Returns the offset from the anchors to the pivot.
    Vec2 AnchoredPosition() const { return m_anchored; }
    void SetAnchoredPosition(Vec2 position);
    /// Sets by how much the rectangle is larger than its anchors.
    void SetSizeDelta(Vec2 delta);
    /// These return the offsets from the lower left and upper right anchors to their corners.
    Vec2 OffsetMin() const { return m_anchored - m_sizeDelta * m_pivot; }
    Vec2 OffsetMax() const { return m_anchored + m_sizeDelta * (Vec2{1, 1} - m_pivot); }
    void SetOffsetMin(Vec2 offset);
    void SetOffsetMax(Vec2 offset);

    /// Returns the resulting width and height. Setting them keeps the anchors.
    Vec2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(Vec2 size);
    /// Returns the rectangle in local coordinates, where the pivot is (0, 0).
    Area Local() const;
    /// Converts a world point to local coordinates. Returns false if the rectangle has no area on the screen.
    bool FromWorld(Vec2 world, Vec2& local) const;
    /// Returns the rectangle's bounding box in the world.
    Area WorldBounds() const;

    /// Returns an extra scale about the rectangle's centre. Tweens and layouts are not affected by it.
    float Zoom() const { return m_zoom; }
    void SetZoom(float zoom);

    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;

private:
    friend class SceneObject;
    Area ParentArea() const;
    Vec2 AnchorPoint() const;
    void Resolve() const;  ///< size and place from the parent's rectangle
    Matrix Zoomed(const Matrix& world) const;

    Vec2 m_anchorMin{0.5f, 0.5f}, m_anchorMax{0.5f, 0.5f}, m_pivot{0.5f, 0.5f}, m_anchored,
        m_sizeDelta{100, 100};
    float m_zoom = 1;
    mutable Vec2 m_size;
};
