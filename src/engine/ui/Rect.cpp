/*
 * Works out an object's rectangle from its parent's: the anchors are fractions of the parent, the
 * size delta is added to the span between them, and the anchored position moves the pivot from the
 * anchor point. The setters only store values and mark the object as moved; Resolve turns them
 * into the size and the object's position. Since the size is derived, Size asks for the world
 * matrix before reading it. Read fills the same values from a template, and its later keys build
 * on the earlier ones.
 */
#include "engine/ui/Rect.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "engine/res/Template.h"

namespace {
const Registered<Rect> registered("rect");

struct Place {
    const char* name;
    Vec2 min, max;
};
constexpr Place kPlaces[] = {
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"top", {0.5f, 1}, {0.5f, 1}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},
    {"left", {0, 0.5f}, {0, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},
    {"topLeft", {0, 1}, {0, 1}},
    {"topRight", {1, 1}, {1, 1}},
    {"bottomLeft", {0, 0}, {0, 0}},
    {"bottomRight", {1, 0}, {1, 0}},
    {"fill", {0, 0}, {1, 1}},
    {"fillTop", {0, 1}, {1, 1}},
    {"fillBottom", {0, 0}, {1, 0}},
    {"fillLeft", {0, 0}, {0, 1}},
    {"fillRight", {1, 0}, {1, 1}},
    {"fillMiddle", {0, 0.5f}, {1, 0.5f}},
    {"fillCenter", {0.5f, 0}, {0.5f, 1}},
};
}  // namespace

void Rect::SetAnchors(Vec2 min, Vec2 max) {
    m_anchorMin = min;
    m_anchorMax = max;
    Object()->MarkMoved();
}

void Rect::SetPivot(Vec2 pivot) {
    m_pivot = pivot;
    Object()->MarkMoved();
}

void Rect::SetAnchoredPosition(Vec2 position) {
    m_anchored = position;
    Object()->MarkMoved();
}

void Rect::SetSizeDelta(Vec2 delta) {
    m_sizeDelta = delta;
    Object()->MarkMoved();
}

// Moves the low edges and leaves the high ones where they are. With pivot 0.5 and size delta 100
// around 0, a move from -50 to -70 makes the delta 120 and the position -10, so the high edge
// stays at 50.
void Rect::SetOffsetMin(Vec2 offset) {
    Vec2 grown = OffsetMin() - offset;
    m_sizeDelta += grown;
    SetAnchoredPosition(m_anchored - grown * (Vec2{1, 1} - m_pivot));
}

void Rect::SetOffsetMax(Vec2 offset) {
    Vec2 grown = offset - OffsetMax();
    m_sizeDelta += grown;
    SetAnchoredPosition(m_anchored + grown * m_pivot);
}

Vec2 Rect::Size() const {
    Object()->World();
    return m_size;
}

// Only what the anchors do not already span goes into the delta: a width of 280 between anchors at
// both sides of a parent 300 wide gives -20.
void Rect::SetSize(Vec2 size) {
    Area parent = ParentArea();
    Vec2 span = m_anchorMax - m_anchorMin;
    SetSizeDelta({size.x - span.x * parent.width, size.y - span.y * parent.height});
}

Area Rect::Local() const {
    Vec2 size = Size();
    return {-m_pivot.x * size.x, -m_pivot.y * size.y, size.x, size.y};
}

bool Rect::FromWorld(Vec2 world, Vec2& local) const {
    const Matrix& m = Object()->World();
    // This is the determinant of the object's two axes in the plane. Near 0 they span no area, as
    // with a scale of 0, so there is no way back to local coordinates, and `local` is left
    // unchanged.
    float turn = m.right.x * m.up.y - m.right.y * m.up.x;
    if (std::abs(turn) < 1e-12f) return false;
    Vec2 d = world - m.origin.Xy();
    local = Vec2{d.x * m.up.y - d.y * m.up.x, d.y * m.right.x - d.x * m.right.y} * (1 / turn);
    return true;
}

void Rect::SetZoom(float zoom) {
    if (zoom == m_zoom) return;
    m_zoom = zoom;
    Object()->MarkMoved();
}

Matrix Rect::Zoomed(const Matrix& world) const {
    // The shift keeps the middle in place whatever the pivot is: with pivot 0 and width 100, a
    // zoom of 1.2 shifts by -10, and 50 * 1.2 - 10 is 50 again. It reads m_size directly, so
    // Resolve must have run before.
    Vec2 middle = (Vec2{0.5f, 0.5f} - m_pivot) * m_size;
    return world * Matrix::Place(middle * (1 - m_zoom), {}, {m_zoom, m_zoom, m_zoom});
}

Area Rect::WorldBounds() const {
    Area local = Local();
    const Matrix& world = Object()->World();
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    // All four corners are needed, since in a turned rectangle any of them can be the outermost.
    for (Vec2 corner : {Vec2{local.x, local.y}, Vec2{local.Right(), local.y}, Vec2{local.x, local.Top()},
                        Vec2{local.Right(), local.Top()}}) {
        Vec3 p = world.Point(corner);
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Without a parent that has a Rect the area is empty, so the anchors add nothing and the size
// delta is the whole size.
Area Rect::ParentArea() const {
    SceneObject* parent = Object()->Parent();
    return parent && parent->GetRect() ? parent->GetRect()->Local() : Area();
}

Vec2 Rect::AnchorPoint() const {
    Area parent = ParentArea();
    Vec2 at = m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot;
    return {parent.x + at.x * parent.width, parent.y + at.y * parent.height};
}

// In a parent 400 wide with its pivot in the middle, anchors 0 to 1, pivot 0.5 and delta -40 give
// a width of 360 and a position of 0. The object's z is kept, as a rectangle has no say in it.
void Rect::Resolve() const {
    Area parent = ParentArea();
    Vec2 span = m_anchorMax - m_anchorMin;
    m_size = {span.x * parent.width + m_sizeDelta.x, span.y * parent.height + m_sizeDelta.y};
    Vec2 at = AnchorPoint() + m_anchored;
    Object()->m_position = {at.x, at.y, Object()->m_position.z};
}

void Rect::Read(NodeReader& node) {
    std::string at;
    node("at", at);
    if (!at.empty()) {
        const Place* place = std::find_if(std::begin(kPlaces), std::end(kPlaces),
                                          [&](const Place& p) { return at == p.name; });
        if (place == std::end(kPlaces)) {
            node.Problem("no place is called " + at);
        } else {
            // For "fillTop" the pivot becomes (0.5, 1), the width delta 0, and the height is kept.
            m_anchorMin = place->min;
            m_anchorMax = place->max;
            // A widget at an edge grows from there; one that fills has no size of its own.
            m_pivot = (place->min + place->max) * 0.5f;
            if (place->min.x != place->max.x) m_sizeDelta.x = 0;
            if (place->min.y != place->max.y) m_sizeDelta.y = 0;
        }
    }
    if (const Json* anchors = node.Raw("anchors"); anchors && anchors->Items().size() == 4) {
        const auto& a = anchors->Items();
        m_anchorMin = {static_cast<float>(a[0].AsNumber()), static_cast<float>(a[1].AsNumber())};
        m_anchorMax = {static_cast<float>(a[2].AsNumber()), static_cast<float>(a[3].AsNumber())};
    }
    node("pivot", m_pivot)("size", m_sizeDelta)("pos", m_anchored);
    // Margins come last because they need the final anchors and pivot. On an axis that fills, they
    // replace size and position: left 10 and right 30 with pivot 0.5 give a delta of -40 and a
    // position of -10. At an edge they are added to the position, and on a centred axis they have
    // no effect.
    if (const Json* margins = node.Raw("margins"); margins && margins->Items().size() == 4) {
        const auto& m = margins->Items();  // left, top, right, bottom
        auto number = [&](int i) { return static_cast<float>(m[i].AsNumber()); };
        const Vec2 low{number(0), number(3)}, high{number(2), number(1)};
        for (float Vec2::*axis : {&Vec2::x, &Vec2::y}) {
            if (m_anchorMin.*axis != m_anchorMax.*axis) {
                m_sizeDelta.*axis = -low.*axis - high.*axis;
                m_anchored.*axis = low.*axis + m_sizeDelta.*axis * m_pivot.*axis;
            } else if (m_anchorMin.*axis == 0) {
                m_anchored.*axis += low.*axis;
            } else if (m_anchorMin.*axis == 1) {
                m_anchored.*axis -= high.*axis;
            }
        }
    }
    Object()->MarkMoved();
}

void Rect::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Rect&>(other);
    m_anchorMin = from.m_anchorMin;
    m_anchorMax = from.m_anchorMax;
    m_pivot = from.m_pivot;
    m_anchored = from.m_anchored;
    m_sizeDelta = from.m_sizeDelta;
    Object()->MarkMoved();
}
