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
    /// No more fits; who adds many pieces draws it then.
    bool IsFull() const { return corners.size() > 60000; }
    void Clear();

    std::vector<Corner> corners;
    std::vector<uint16_t> triangles;
};

/// Takes what components draw, in their own coordinates, and puts it where the camera sees it.
class Painter {
public:
    /// `view` turns world coordinates into pixels, y down from the top.
    Painter(Batch& batch, const Matrix& view) : m_batch(batch), m_view(view) {}

    /// Where the next pictures stand; called before each component's Draw.
    void SetPlace(const Matrix& world);
    /// How many pixels a unit of the place takes.
    float Scale() const;
    Vec2 ToPixels(Vec2 point) const { return m_place(point); }
    /// The nearest point on a crossing of pixel edges: letters are sharp there. A turned place has none.
    Vec2 Snap(Vec2 point) const;

    void Draw(const Sprite& sprite, const Area& area, Color color, Blend blend = Blend::normal);
    /// Keeps the sprite's borders; the middle stretches.
    void DrawSliced(const Sprite& sprite, const Area& area, Color color);
    void DrawRect(const Area& area, Color color);
    /// A null texture is white.
    void DrawMesh(const Texture* texture, const Mesh& mesh, Blend blend = Blend::normal);

    /// Shared by all that is drawn until the matching Pop; each multiplies with the ones around it.
    void PushAlpha(float alpha);
    void PopAlpha();
    /// Only what lies inside the area (as it stands on the screen, unturned) is drawn.
    void PushClip(const Area& area);
    void PopClip();
    /// Only what lies under the sprite's opaque pixels is drawn.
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
