#pragma once
#include "engine/core/SceneObject.h"

class Layout;
class LayoutElement;

/// The rectangle of an object of the user interface. Its pivot is the object's origin; its anchors are two
/// points of the parent's rectangle, from (0, 0) lower left to (1, 1) upper right. Y points up.
class Rect : public Component {
public:
    Vec2 AnchorMin() const { return m_anchorMin; }
    Vec2 AnchorMax() const { return m_anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return m_pivot; }
    void SetPivot(Vec2 pivot);
    /// From the anchors to the pivot.
    Vec2 AnchoredPosition() const { return m_anchored; }
    void SetAnchoredPosition(Vec2 position);
    /// What the rectangle is larger than its anchors.
    Vec2 SizeDelta() const { return m_sizeDelta; }
    void SetSizeDelta(Vec2 delta);
    /// From the lower left anchor to the lower left corner, and the same at the upper right.
    Vec2 OffsetMin() const { return m_anchored - m_sizeDelta * m_pivot; }
    Vec2 OffsetMax() const { return m_anchored + m_sizeDelta * (Vec2{1, 1} - m_pivot); }
    void SetOffsetMin(Vec2 offset);
    void SetOffsetMax(Vec2 offset);

    /// Width and height as they come out; setting them keeps the anchors.
    Vec2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(Vec2 size);
    /// In the object's own coordinates: the pivot is (0, 0).
    Area Local() const;
    /// A point of the world, as a camera sees it, in the object's own coordinates; false when the rectangle
    /// stands edgewise.
    bool FromWorld(Vec2 world, Vec2& local) const;
    /// Around the rectangle in the world.
    Area WorldBounds() const;

    /// Shows the object larger or smaller about its middle, whatever its pivot. Tweens and layouts, which
    /// work on its scale and place, don't notice.
    float Zoom() const { return m_zoom; }
    void SetZoom(float zoom);

    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;

    // What lays the object out, when something does; asked for every cell in every frame.
    Layout* layout = nullptr;
    LayoutElement* element = nullptr;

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
