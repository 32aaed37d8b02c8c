#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Math.h"

class Batch;
class Sprite;
class Texture;

enum class Blend { normal, add };

/// Triangles in the coordinates of the object that draws them.
struct Mesh {
    struct Corner {
        Vec2 position, uv;
        Color color;
    };

    /// The four corners go around from the lower left one, counter-clockwise; `uv` is what they show.
    void AddQuad(const std::array<Vec2, 4>& around, const Area& uv, Color color);
    /// Returns true when no more quads fit; the caller should then draw the mesh and start anew.
    bool IsFull() const { return corners.size() > 60000; }
    void Clear();

    std::vector<Corner> corners;
    std::vector<uint16_t> triangles;
};

/// Transforms what components draw in local coordinates into the camera's batch.
class Painter {
public:
    /// `view` turns world coordinates into pixels, y down from the top.
    Painter(Batch& batch, const Matrix& view) : m_batch(batch), m_view(view) {}

    /// Sets the transform for the following draws. It is called before each component's Draw.
    void SetPlace(const Matrix& world);
    /// Returns how many pixels one local unit covers.
    float Scale() const;
    Vec2 ToPixels(Vec2 point) const { return m_place(point); }
    /// Snaps a point to the pixel grid, so that letters are sharp. Does nothing under rotation.
    Vec2 Snap(Vec2 point) const;

    void Draw(const Sprite& sprite, const Area& area, Color color, Blend blend = Blend::normal);
    /// Keeps the sprite's borders; the middle stretches.
    void DrawSliced(const Sprite& sprite, const Area& area, Color color);
    void DrawRect(const Area& area, Color color);
    /// A null texture is white.
    void DrawMesh(const Texture* texture, const Mesh& mesh, Blend blend = Blend::normal);

    /// Multiplies the alpha of everything that is drawn until the matching Pop.
    void PushAlpha(float alpha);
    void PopAlpha();
    /// Clips drawing to the area's axis-aligned bounds on the screen.
    void PushClip(const Area& area);
    void PopClip();
    /// Masks drawing with the sprite's opaque pixels.
    void PushMask(const Sprite& sprite, const Area& area);
    void PopMask();

private:
    struct Flat {  ///< local coordinates to pixels
        Vec2 right, up, origin;
        Vec2 operator()(Vec2 p) const {
            return {right.x * p.x + up.x * p.y + origin.x, right.y * p.x + up.y * p.y + origin.y};
        }
    };
    uint32_t Pack(Color color, Blend blend) const;
    void AddQuads(const Texture* texture, std::span<const Vec2> points, std::span<const Vec2> uvs,
                  int columns, uint32_t color);

    Batch& m_batch;
    Matrix m_view;
    Flat m_place;
    float m_alpha = 1;
    std::vector<float> m_alphas;
};
