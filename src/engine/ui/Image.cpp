/*
 * Draws a sprite, or a plain rectangle without one, and can serve as a mask for its children
 * instead. Shape gives the area that drawing and masking share. Draw sends a partial radial fill
 * to DrawRadial; for the other fills it shortens the area and then either cuts the texture
 * coordinates to match or, with borders, slices the sprite into what is left. RawImage draws a
 * bare texture over its rect.
 */
#include "engine/ui/Image.h"

#include "engine/gfx/Painter.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"

namespace {
const Registered<Image> registered("image");
const Registered<RawImage> registeredRaw("rawImage");
// World units per unit of sprite size, for an image without a rect: 100 becomes 1.
constexpr float kWorldUnit = 0.01f;

bool HasBorders(const Sprite& s) {
    return s.left > 0 || s.top > 0 || s.right > 0 || s.bottom > 0;
}

/// The part of a full circle from the top on, clockwise, cut to the rectangle.
void DrawRadial(Painter& painter, const Sprite* sprite, const Area& area, float amount, Color color) {
    constexpr float kCorners[] = {0.125f, 0.375f, 0.625f, 0.875f};
    auto at = [](float turn) {  // on the edge of a square from -1 to 1
        float x = std::sin(turn * 2 * kPi), y = std::cos(turn * 2 * kPi);
        return Vec2{x, y} * (1 / std::max(std::abs(x), std::abs(y)));
    };
    // The points form a fan round the centre, starting at the top. An amount of 0.25 passes only
    // the corner at 0.125 and ends at the middle of the right edge, so two triangles cover the
    // upper right quarter.
    std::vector<Vec2> points{{0, 0}, {0, 1}};
    for (float corner : kCorners)
        if (corner < amount) points.push_back(at(corner));
    points.push_back(at(amount));
    Mesh mesh;
    Area uv = sprite ? sprite->uv : Area();
    for (Vec2 p : points) {
        float x = (p.x + 1) / 2, y = (p.y + 1) / 2;
        // Texture rows count from the top while y goes up, hence 1 - y.
        mesh.corners.push_back({{area.x + x * area.width, area.y + y * area.height},
                                {uv.x + x * uv.width, uv.y + (1 - y) * uv.height},
                                color});
    }
    for (uint16_t i = 2; i < mesh.corners.size(); ++i)
        mesh.triangles.insert(mesh.triangles.end(), {0, static_cast<uint16_t>(i - 1), i});
    painter.DrawMesh(sprite ? sprite->texture.get() : nullptr, mesh);
}
}  // namespace

void Image::SetSprite(std::shared_ptr<Sprite> sprite) {
    m_sprite = std::move(sprite);
}

void Image::SetFillAmount(float amount) {
    m_amount = Clamp01(amount);
}

void Image::Read(NodeReader& node) {
    Graphic::Read(node);
    std::string sprite;
    int fill = static_cast<int>(m_fill);
    // The names must keep the order of Fill's values, as the number is cast back below.
    node("sprite", sprite)("fill", fill, {"none", "right", "left", "up", "down", "radial"});
    node("amount", m_amount)("mask", m_masks)("keepShape", m_keepShape)("flip", m_flip);
    m_fill = static_cast<Fill>(fill);
    if (sprite.empty()) return;
    m_sprite = Resources::Load<Sprite>(sprite);
    if (!m_sprite) node.Problem("no picture " + sprite);
}

void Image::CopyFrom(const Component& other) {
    Graphic::CopyFrom(other);
    const auto& from = static_cast<const Image&>(other);
    m_sprite = from.m_sprite;
    m_fill = from.m_fill;
    m_amount = from.m_amount;
    m_masks = from.m_masks;
    m_keepShape = from.m_keepShape;
    m_flip = from.m_flip;
}

Area Image::Shape() const {
    Vec2 natural = m_sprite ? m_sprite->size : Vec2{1, 1};
    const Rect* rect = Object()->GetRect();
    if (!rect) {
        Vec2 size = m_sprite ? natural * kWorldUnit : natural;
        return {size.x / -2, size.y / -2, size.x, size.y};
    }
    Area area = rect->Local();
    if (!m_keepShape || natural.x <= 0 || natural.y <= 0) return area;
    // The smaller ratio makes the whole picture fit: 200x100 in a 100x100 rect gets scale 0.5 and
    // becomes 100x50, centred.
    float scale = std::min(area.width / natural.x, area.height / natural.y);
    Vec2 size = natural * scale, middle = area.Center();
    return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
}

Vec2 Image::Size() const {
    Area area = Shape();
    return {area.width, area.height};
}

void Image::Draw(Painter& painter) {
    if (!m_sprite && m_keepShape) return;  // its picture has not been set yet
    // A mask doesn't draw itself; it acts in BeginChildren.
    if (!m_enabled || m_masks || (m_fill != Fill::none && m_amount <= 0)) return;
    Area area = Shape();
    float rest = 1 - m_amount;
    if (m_fill == Fill::radial && rest > 0)
        return DrawRadial(painter, m_sprite.get(), area, m_amount, Shown());

    Area part = area;
    if (m_fill == Fill::right || m_fill == Fill::left) part.width *= m_amount;
    if (m_fill == Fill::up || m_fill == Fill::down) part.height *= m_amount;
    // A fill to the left starts at the right edge: with a width of 100, an amount of 0.25 moves x
    // by 75 and leaves 25. Down starts at the top likewise.
    if (m_fill == Fill::left) part.x += area.width * rest;
    if (m_fill == Fill::down) part.y += area.height * rest;
    if (!m_sprite) return painter.DrawRect(part, Shown());

    // A sprite with borders is drawn into the shorter area with all its slices, so a bar keeps
    // both ends; others lose a part of the picture.
    bool sliced = Object()->GetRect() && HasBorders(*m_sprite), cut = m_fill != Fill::none && !sliced;
    if (!m_flip && !cut) return Show(painter, *m_sprite, part, sliced);
    Sprite shown = *m_sprite;
    if (m_flip) {
        // Starting at the right with a negative width mirrors the picture, and the cut below works
        // on that too.
        shown.uv = {shown.uv.Right(), shown.uv.y, -shown.uv.width, shown.uv.height};
        std::swap(shown.left, shown.right);
    }
    if (cut && area.width > 0 && area.height > 0) {
        const Area& uv = shown.uv;
        // The new value is complete before it is assigned, so uv may refer to the one it replaces.
        shown.uv = {uv.x + uv.width * (part.x - area.x) / area.width,
                    uv.y + uv.height * (area.Top() - part.Top()) / area.height,
                    uv.width * part.width / area.width, uv.height * part.height / area.height};
    }
    Show(painter, shown, part, sliced);
}

void Image::Show(Painter& painter, const Sprite& sprite, const Area& area, bool sliced) const {
    if (sliced)
        painter.DrawSliced(sprite, area, Shown());
    else
        painter.Draw(sprite, area, Shown());
}

void Image::BeginChildren(Painter& painter) {
    // EndChildren tests the same fields to choose its pop, so neither may change while the
    // children are drawn.
    if (m_masks && m_sprite)
        painter.PushMask(*m_sprite, Shape());
    else if (m_masks)
        painter.PushClip(Shape());
}

void Image::EndChildren(Painter& painter) {
    if (m_masks && m_sprite)
        painter.PopMask();
    else if (m_masks)
        painter.PopClip();
}

void RawImage::Draw(Painter& painter) {
    // Unlike Image, this has no size to fall back on, so without a rect it draws nothing.
    if (!m_enabled || !m_texture || !Object()->GetRect()) return;
    Sprite whole;
    whole.texture = m_texture;
    painter.Draw(whole, Object()->GetRect()->Local(), Shown());
}
