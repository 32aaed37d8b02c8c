/*
 * Turns sprites, rectangles and meshes in local coordinates into coloured triangles in pixels and
 * adds them to the batch. SetPlace must come before the draws, as it joins the object's transform
 * with the view into the flat transform that they, the clips and the masks use. Sprites and
 * rectangles go through AddQuads as small grids of points, meshes through DrawMesh; both skip what
 * the batch reports as hidden. Alpha, clips and masks nest, so each Push needs its Pop, in reverse
 * order.
 */
#include "engine/gfx/Painter.h"

#include <array>

#include "engine/gfx/Batch.h"
#include "engine/gfx/Sprite.h"

namespace {
float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

/// The cuts of a picture along one axis: where they lie in it, and where in what is drawn.
struct Cuts {
    std::array<float, 4> at, uv;
};

/// `low` and `high` are the borders, `natural` is the picture's own length.
Cuts Cut(float start, float length, float natural, float low, float high, float uvStart, float uvLength) {
    // Borders that do not fit together shrink alike: 30 and 10 in a length of 20 become 15 and 5.
    float fit = low + high > length ? length / (low + high) : 1;
    float scale = natural > 0 ? uvLength / natural : 0;
    return {{start, start + low * fit, start + length - high * fit, start + length},
            {uvStart, uvStart + low * scale, uvStart + uvLength - high * scale, uvStart + uvLength}};
}

Cuts Across(const Sprite& s, const Area& area) {
    return Cut(area.x, area.width, s.size.x, s.left, s.right, s.uv.x, s.uv.width);
}
/// From the bottom up; texture rows run down.
Cuts Up(const Sprite& s, const Area& area) {
    return Cut(area.y, area.height, s.size.y, s.bottom, s.top, s.uv.Top(), -s.uv.height);
}
}  // namespace

void Mesh::AddQuad(const std::array<Vec2, 4>& around, const Area& uv, Color color) {
    // Indices have 16 bits, so the mesh must be drawn and cleared before it passes 65536 corners;
    // IsFull says so early enough.
    auto first = static_cast<uint16_t>(corners.size());
    corners.push_back({around[0], {uv.x, uv.Top()}, color});
    corners.push_back({around[1], {uv.Right(), uv.Top()}, color});
    corners.push_back({around[2], {uv.Right(), uv.y}, color});
    corners.push_back({around[3], {uv.x, uv.y}, color});
    // The software backend looks for this order, 0 1 2 and 0 2 3, to draw both triangles as one
    // shape.
    for (int n : {0, 1, 2, 0, 2, 3}) triangles.push_back(static_cast<uint16_t>(first + n));
}

void Mesh::Clear() {
    corners.clear();
    triangles.clear();
}

void Painter::SetPlace(const Matrix& world) {
    m_place = {m_view.Direction(world.right).Xy(), m_view.Direction(world.up).Xy(),
               m_view.Point(world.origin).Xy()};
}

float Painter::Scale() const {
    return m_place.up.Length();
}

Vec2 Painter::Snap(Vec2 point) const {
    // Only an upright placement has a grid to snap to, and the zero checks protect the divisions
    // below.
    if (m_place.right.y != 0 || m_place.up.x != 0 || m_place.right.x == 0 || m_place.up.y == 0) return point;
    Vec2 pixel = m_place(point);
    // With a scale of 2 and the origin at 0, the point 5.2 lies at pixel 10.4, is rounded to 10
    // and returns as 5.
    return {(std::round(pixel.x) - m_place.origin.x) / m_place.right.x,
            (std::round(pixel.y) - m_place.origin.y) / m_place.up.y};
}

uint32_t Painter::Pack(Color color, Blend blend) const {
    float alpha = Clamp01(color.a * m_alpha);
    auto part = [&](float v, int shift) {
        return static_cast<uint32_t>(Clamp01(v) * alpha * 255 + 0.5f) << shift;
    };
    // Colours are premultiplied. Additive ones carry alpha 0, so blending keeps all of what lies
    // below and adds to it. Red 1 at alpha 0.5 packs as 128.
    return part(color.r, 0) | part(color.g, 8) | part(color.b, 16) | (blend == Blend::add ? 0 : part(1, 24));
}

/// A grid of points, `columns` in each row, as quads.
void Painter::AddQuads(const Texture* texture, std::span<const Vec2> points, std::span<const Vec2> uvs,
                       int columns, uint32_t color) {
    if (color == 0) return;
    std::array<Batch::Corner, 16> corners;
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (size_t i = 0; i < points.size(); ++i) {
        Vec2 p = m_place(points[i]);
        corners[i] = {p, uvs[i], color};
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    if (m_batch.Hides(low, high)) return;
    // Sixteen points make at most 3 by 3 quads of six indices, hence 54.
    std::array<uint16_t, 54> indices;
    size_t count = 0;
    int rows = static_cast<int>(points.size()) / columns;
    for (int y = 0; y + 1 < rows; ++y)
        for (int x = 0; x + 1 < columns; ++x) {
            int a = y * columns + x, b = a + columns;
            // Drops cells without width or height, such as those of a border of 0.
            if (points[a].x == points[a + 1].x || points[a].y == points[b].y) continue;
            for (int corner : {a, a + 1, b + 1, a, b + 1, b})
                indices[count++] = static_cast<uint16_t>(corner);
        }
    m_batch.Add(texture, {corners.data(), points.size()}, {indices.data(), count});
}

void Painter::Draw(const Sprite& sprite, const Area& area, Color color, Blend blend) {
    const Area &a = area, &uv = sprite.uv;
    // Texels per pixel tell ForShrink how much the picture is reduced: 256 texels on 64 pixels
    // give 4. The minimum of one pixel keeps an area without height from dividing by zero.
    float texels = sprite.texture->height * uv.height, pixels = std::abs(area.height) * Scale();
    AddQuads(
        sprite.texture->ForShrink(texels / std::max(pixels, 1.0f)),
        std::array<Vec2, 4>{{{a.x, a.y}, {a.Right(), a.y}, {a.x, a.Top()}, {a.Right(), a.Top()}}},
        std::array<Vec2, 4>{{{uv.x, uv.Top()}, {uv.Right(), uv.Top()}, {uv.x, uv.y}, {uv.Right(), uv.y}}}, 2,
        Pack(color, blend));
}

void Painter::DrawSliced(const Sprite& sprite, const Area& area, Color color) {
    Cuts across = Across(sprite, area), up = Up(sprite, area);
    std::array<Vec2, 16> points, uvs;
    for (size_t i = 0; i < 16; ++i) {
        points[i] = {across.at[i % 4], up.at[i / 4]};
        uvs[i] = {across.uv[i % 4], up.uv[i / 4]};
    }
    // Uses the sprite's own height and not the area's, because the borders keep their size however
    // far the middle stretches.
    float texels = sprite.texture->height * sprite.uv.height, pixels = sprite.size.y * Scale();
    AddQuads(sprite.texture->ForShrink(texels / std::max(pixels, 1.0f)), points, uvs, 4,
             Pack(color, Blend::normal));
}

void Painter::DrawRect(const Area& a, Color color) {
    AddQuads(nullptr,
             std::array<Vec2, 4>{{{a.x, a.y}, {a.Right(), a.y}, {a.x, a.Top()}, {a.Right(), a.Top()}}},
             std::array<Vec2, 4>{}, 2, Pack(color, Blend::normal));
}

void Painter::DrawMesh(const Texture* texture, const Mesh& mesh, Blend blend) {
    const std::vector<uint16_t>& triangles = mesh.triangles;
    static thread_local std::vector<Batch::Corner> placed;
    placed.clear();
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (const Mesh::Corner& corner : mesh.corners) {
        Vec2 p = m_place(corner.position);
        placed.push_back({p, corner.uv, Pack(corner.color, blend)});
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    if (triangles.empty() || m_batch.Hides(low, high)) return;
    if (texture && texture->shrinks) {
        // Starts above zero so that a mesh without area does not divide by zero.
        float texels = 0, pixels = 0.1f;
        for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
            const Batch::Corner &a = placed[triangles[i]], &b = placed[triangles[i + 1]],
                                &c = placed[triangles[i + 2]];
            texels += std::abs(Cross(b.uv - a.uv, c.uv - a.uv));
            pixels += std::abs(Cross(b.position - a.position, c.position - a.position));
        }
        // Both sums are twice an area, so the factor cancels, and the root turns the ratio of
        // areas into one of lengths.
        texture = texture->ForShrink(std::sqrt(texels * texture->width * texture->height / pixels));
    }
    m_batch.Add(texture, placed, triangles);
}

void Painter::PushAlpha(float alpha) {
    // The old value is stored, because dividing could not bring it back after an alpha of 0.
    m_alphas.push_back(m_alpha);
    m_alpha *= Clamp01(alpha);
}

void Painter::PopAlpha() {
    m_alpha = m_alphas.back();
    m_alphas.pop_back();
}

void Painter::PushClip(const Area& area) {
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (Vec2 corner :
         {Vec2{area.x, area.y}, {area.Right(), area.y}, {area.x, area.Top()}, {area.Right(), area.Top()}}) {
        Vec2 p = m_place(corner);
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    m_batch.PushClip(low, high);
}

void Painter::PopClip() {
    m_batch.PopClip();
}

void Painter::PushMask(const Sprite& sprite, const Area& area) {
    PushClip(area);
    // This inverts the placement. A placement without an area is hidden by its clip anyway.
    Vec2 r = m_place.right, u = m_place.up, o = m_place.origin;
    float size = r.x * u.y - r.y * u.x, back = size != 0 ? 1 / size : 0;
    Batch::Mask mask;
    mask.texture = sprite.texture.get();
    // These are the steps in local x and y for one pixel to the right and one down; `origin` then
    // makes positions count from the area's lower left corner.
    mask.right = {u.y * back, -r.y * back};
    mask.down = {-u.x * back, r.x * back};
    mask.origin = -(mask.right * o.x + mask.down * o.y) - Vec2{area.x, area.y};
    auto axis = [](const Cuts& cuts) {
        auto scale = [&](int i) {
            float length = cuts.at[i + 1] - cuts.at[i];
            return length > 0 ? (cuts.uv[i + 1] - cuts.uv[i]) / length : 0;
        };
        // One scale serves both borders, since Cut shrinks them alike. It is taken from the wider
        // one, because the other may have no length.
        float low = cuts.at[1] - cuts.at[0], high = cuts.at[3] - cuts.at[2];
        return Batch::Mask::Axis{cuts.at[3] - cuts.at[0],    low,     cuts.at[2] - cuts.at[1], cuts.uv[0],
                                 scale(low >= high ? 0 : 2), scale(1)};
    };
    mask.x = axis(Across(sprite, area));
    mask.y = axis(Up(sprite, area));
    m_batch.PushMask(mask);
}

void Painter::PopMask() {
    m_batch.PopMask();
    PopClip();
}
