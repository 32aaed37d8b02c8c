#pragma once
#include <memory>
#include <vector>

#include "engine/core/SceneObject.h"

class Texture;

/// Draws the layers of its mask orthographically, on the screen or into a texture.
///
/// World and user interface share one space. The main camera (tag "MainCamera") draws the world, far things
/// first; the interface's camera draws the canvas on top, in the order of the tree.
class Camera : public Component {
public:
    static Camera* Main();
    /// Returns the active cameras in drawing order.
    static std::vector<Camera*> Shown();
    /// Returns the topmost camera that draws this layer on the screen, or null.
    static Camera* OfLayer(int layer);

    /// Returns half the height of what it sees, in world units.
    float OrthographicSize() const { return m_size; }
    void SetOrthographicSize(float size) { m_size = size; }
    Vec2 PixelSize() const;
    unsigned Mask() const { return m_mask; }
    void SetMask(unsigned mask) { m_mask = mask; }
    int Order() const { return m_order; }  ///< lower ones draw first
    bool SortsByDepth() const { return m_byDepth; }
    Color Background() const { return m_background; }
    const std::shared_ptr<Texture>& Target() const { return m_target; }
    /// Sets the render target; null means the screen.
    void SetTarget(std::shared_ptr<Texture> target) { m_target = std::move(target); }

    // Screen points are pixels from the lower left; viewport points run from (0, 0) to (1, 1).
    Vec3 WorldToViewport(Vec3 world) const;
    Vec3 ViewportToWorld(Vec3 viewport) const;  ///< z: the distance before the camera
    Vec3 WorldToScreen(Vec3 world) const;
    Vec3 ScreenToWorld(Vec3 screen) const;
    Vec3 ScreenToViewport(Vec3 screen) const;

    /// Returns where a screen point lies in the world. Without a camera the screen is 10 units high about the
    /// middle.
    static Vec2 PointAt(const Camera* camera, Vec2 screen);

    /// Returns the transform from world coordinates to pixels, y down from the top.
    Matrix View() const;

    void OnCreate() override;
    void Read(NodeReader& node) override;  ///< viewSize, sees or hides (layers), order, byDepth, background
    void CopyFrom(const Component& other) override;

private:
    float m_size = 5;
    unsigned m_mask = ~0u;
    int m_order = 0;
    bool m_byDepth = true;
    Color m_background{0, 0, 0, 0};
    std::shared_ptr<Texture> m_target;
};
