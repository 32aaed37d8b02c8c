/*
 * Finds overlaps between shown colliders in the xy plane and tells the components on both objects.
 * Step turns each collider into a Body in world coordinates, tests the pairs whose shadows on x
 * overlap, and compares the result with g_meeting to tell an enter from a stay. OnShow and OnHide
 * maintain the shared list g_shown, from which LineCast works too. Begin empties this state and
 * restarts the numbering.
 */
#include "engine/phys/Triggers.h"

#include <algorithm>
#include <vector>

#include "engine/core/Layers.h"
#include "engine/core/SceneObject.h"
#include "engine/res/Template.h"

namespace {
const Registered<Collider> registered("collider");

/// A collider as it stands in the world: a circle has no axes.
struct Body {
    Collider* collider;
    int layer;
    Vec2 center, right, up;  ///< of a box: unit axes
    Vec2 half;               ///< of a box, along its axes
    float radius;            ///< of a circle
    float low, high;         ///< its shadow on x
    // Place gives a box the radius -1, so a circle of radius 0 still counts as a circle.
    bool IsBox() const { return radius < 0; }
};

// The collider with the lower number stands first, so a pair looks the same in every step. Sorting
// by numbers instead of pointers gives the order of creation: (1, 5) comes before (2, 3).
struct Meeting {
    Collider *first, *second;
    int numbers[2];
    bool operator<(const Meeting& o) const {
        return std::lexicographical_compare(numbers, numbers + 2, o.numbers, o.numbers + 2);
    }
};

std::vector<Collider*> g_shown;
std::vector<Meeting> g_meeting;  // as of the last step, sorted
int g_made = 0;

float Dot(Vec2 a, Vec2 b) {
    return a.x * b.x + a.y * b.y;
}

Body Place(Collider* collider) {
    const Matrix& world = collider->Object()->World();
    Vec2 right = world.right.Xy(), up = world.up.Xy();
    float across = right.Length(), along = up.Length();
    Body b{collider, collider->Object()->Layer(), world.Point(collider->center).Xy(), {}, {}, {}, 0, 0, 0};
    float reach;
    if (collider->shape == Collider::Shape::circle) {
        // A circle stays a circle under uneven scaling and takes the larger factor: radius 0.5
        // scaled by 2 and 3 becomes 1.5.
        reach = b.radius = collider->radius * std::max(across, along);
    } else {
        b.radius = -1;
        // An axis scaled to nothing has no direction, so a substitute avoids dividing by zero.
        b.right = across > 0 ? right * (1 / across) : Vec2{1, 0};
        b.up = along > 0 ? up * (1 / along) : Vec2{-b.right.y, b.right.x};
        b.half = collider->size * Vec2{across, along} * 0.5f;
        // The shadow adds up what both half sides contribute on x. A box with halves 2 and 1,
        // turned by 90 degrees, reaches 0 * 2 + 1 * 1 = 1.
        reach = std::abs(b.right.x) * b.half.x + std::abs(b.up.x) * b.half.y;
    }
    b.low = b.center.x - reach;
    b.high = b.center.x + reach;
    return b;
}

bool BoxMeetsCircle(const Body& box, const Body& circle) {
    Vec2 way = circle.center - box.center;
    Vec2 inBox{Dot(way, box.right), Dot(way, box.up)};
    // Clamping the circle's center to the box gives the box's nearest point. With halves of 1 and
    // a center at (3, 0) that is (1, 0), so a radius of 2 just touches, which counts as meeting.
    Vec2 nearest{std::clamp(inBox.x, -box.half.x, box.half.x), std::clamp(inBox.y, -box.half.y, box.half.y)};
    return (inBox - nearest).Length() <= circle.radius;
}

/// Whether the boxes' shadows on one of the axes of `a` leave a gap.
bool Apart(const Body& a, const Body& b) {
    Vec2 way = b.center - a.center;
    for (int axis : {0, 1}) {
        Vec2 on = axis == 0 ? a.right : a.up;
        float reach = std::abs(Dot(b.right, on)) * b.half.x + std::abs(Dot(b.up, on)) * b.half.y;
        if (std::abs(Dot(way, on)) > reach + Along(a.half, axis)) return true;
    }
    return false;
}

bool Meet(const Body& a, const Body& b) {
    // Two boxes are separate if a gap shows on an axis of either one, so both must be asked: a
    // turned box may leave a gap only along its own axes.
    if (a.IsBox() && b.IsBox()) return !Apart(a, b) && !Apart(b, a);
    if (a.IsBox()) return BoxMeetsCircle(a, b);
    if (b.IsBox()) return BoxMeetsCircle(b, a);
    return (b.center - a.center).Length() <= a.radius + b.radius;
}

void Tell(const Meeting& meeting, bool enters) {
    for (auto [self, other] :
         {std::pair{meeting.first, meeting.second}, std::pair{meeting.second, meeting.first}}) {
        const auto& components = self->Object()->Components();
        // A listener may change the components, so the loop goes by index and reads the size
        // afresh each time.
        for (size_t i = 0; i < components.size(); ++i) {
            if (!self->IsShown() || !other->IsShown()) return;  // an earlier listener has hidden one
            if (!components[i]->IsAlive()) continue;
            enters ? components[i]->OnTriggerEnter(*other) : components[i]->OnTriggerStay(*other);
        }
    }
}

/// How far along the line (0 to 1) it first touches the body; more than 1 when it doesn't.
float Touches(Vec2 from, Vec2 way, const Body& body) {
    // Lies beyond the line's end at 1, so LineCast passes over it.
    constexpr float kNever = 2;
    Vec2 start = from - body.center;
    if (!body.IsBox()) {
        // Solves a*t*t + 2*b*t + c = 0 for the first crossing. Starting 5 to the left of a circle
        // of radius 1 and going 10 to the right gives a = 100, b = -50, c = 24, root = 100 and t =
        // (50 - 10) / 100 = 0.4. A start inside gives 0, and b >= 0 means that the line does not
        // approach.
        float a = Dot(way, way), b = Dot(start, way), c = Dot(start, start) - body.radius * body.radius;
        if (c <= 0) return 0;
        float root = b * b - a * c;
        return a == 0 || b >= 0 || root < 0 ? kNever : (-b - std::sqrt(root)) / a;
    }
    // The line is inside the box while it is between both pairs of sides, from the latest entry to
    // the earliest exit. A start inside the box keeps `enter` at 0.
    float enter = 0, leave = 1;
    for (int axis : {0, 1}) {
        Vec2 on = axis == 0 ? body.right : body.up;
        float at = Dot(start, on), speed = Dot(way, on), half = Along(body.half, axis);
        if (speed == 0) {
            if (std::abs(at) > half) return kNever;
            continue;
        }
        float first = (-half - at) / speed, last = (half - at) / speed;
        enter = std::max(enter, std::min(first, last));
        leave = std::min(leave, std::max(first, last));
    }
    return enter <= leave ? enter : kNever;
}
}  // namespace

void Collider::OnCreate() {
    m_number = ++g_made;
}

void Collider::OnShow() {
    g_shown.push_back(this);
}

void Collider::OnHide() {
    std::erase(g_shown, this);
    // Forgetting the pairs as well means that a collider shown again enters anew, and that
    // g_meeting keeps no pointer to a hidden one.
    std::erase_if(g_meeting, [this](const Meeting& m) { return m.first == this || m.second == this; });
}

void Collider::Read(NodeReader& node) {
    shape = node.Raw("box") ? Shape::box : Shape::circle;
    node("radius", radius)("box", size)("center", center);
}

void Collider::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Collider&>(other);
    // The number is not copied, since it must stay unique for the pairs to be told apart.
    shape = from.shape;
    center = from.center;
    radius = from.radius;
    size = from.size;
}

void Triggers::Begin() {
    g_shown.clear();
    g_meeting.clear();
    g_made = 0;
}

void Triggers::Step() {
    static std::vector<Body> bodies;
    bodies.clear();
    for (Collider* collider : g_shown) bodies.push_back(Place(collider));
    std::sort(bodies.begin(), bodies.end(), [](const Body& a, const Body& b) { return a.low < b.low; });

    std::vector<Meeting> now;
    // Sorted by left edge, the inner loop can stop at the first body that begins beyond this one's
    // right edge. With shadows 0 to 2, 1 to 3 and 4 to 5, only the first two are compared.
    for (size_t i = 0; i < bodies.size(); ++i)
        for (size_t j = i + 1; j < bodies.size() && bodies[j].low <= bodies[i].high; ++j) {
            if (bodies[i].layer == bodies[j].layer || !Meet(bodies[i], bodies[j])) continue;
            Collider *first = bodies[i].collider, *second = bodies[j].collider;
            if (second->m_number < first->m_number) std::swap(first, second);
            now.push_back({first, second, {first->m_number, second->m_number}});
        }
    std::sort(now.begin(), now.end());
    // g_meeting gets its own copy before anyone is told, because a listener that hides a collider
    // makes OnHide erase from it while the loop walks `now`.
    std::vector<Meeting> before = std::exchange(g_meeting, now);
    for (const Meeting& meeting : now)
        Tell(meeting, !std::binary_search(before.begin(), before.end(), meeting));
}

std::optional<Vec3> Triggers::LineCast(Vec3 from, Vec3 to, unsigned mask) {
    float nearest = 1;
    bool hit = false;
    for (Collider* collider : g_shown) {
        if (!(mask & Layers::Mask(collider->Object()->Layer()))) continue;
        float at = Touches(from.Xy(), (to - from).Xy(), Place(collider));
        // Starting from 1, this accepts a touch exactly at the line's end and then only what is as
        // near or nearer.
        if (at > nearest) continue;
        nearest = at;
        hit = true;
    }
    if (!hit) return std::nullopt;
    return from + (to - from) * nearest;
}
