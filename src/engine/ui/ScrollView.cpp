/*
 * Moves a content rectangle inside the view by changing its anchored position, always through
 * Move. Place, View and Whole measure rectangles in the view's coordinates, and scroll positions,
 * the way back to an end and the bars follow from these spans. A drag places the content directly
 * while OnAnimate gathers its speed; after release OnAnimate lets it glide or springs it back.
 * OnLayout then updates the bars, tells the listeners and stores m_last, from which the next speed
 * is measured.
 */
#include "engine/ui/ScrollView.h"

#include "engine/core/Time.h"
#include "engine/gfx/Painter.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace {
const Registered<ScrollView> registered("scroll");

constexpr float kGlide = 0.135f;     ///< of the speed is left after a second
constexpr float kSpringTime = 0.1f;  ///< seconds to come back from beyond an end
constexpr float kWheelStep = 90;

/// The further beyond an end, the less the content follows the finger.
float Rubber(float beyond, float view) {
    // In a view of 400, a finger 100 beyond the end gives about 48. The result keeps the sign of
    // `beyond` and stays below the size of the view.
    return std::copysign((1 - 1 / (std::abs(beyond) * 0.55f / view + 1)) * view, beyond);
}
}  // namespace

void ScrollView::SetContent(Rect* content) {
    m_content = content;
    // Finger and speed belong to the old content, so a drag under way ends here.
    m_finger = -1;
    Stop();
}

ScrollView::Span ScrollView::Place(const Rect& rect, int axis) const {
    Area area = rect.Local();
    Vec3 low{area.x, area.y}, high{area.Right(), area.Top()};
    // Applies each transform from the rectangle's own object upwards and stops before the view's,
    // which leaves the corners in the view's coordinates.
    for (const SceneObject* o = rect.Object(); o && o != Object(); o = o->Parent()) {
        Matrix place = Matrix::Place(o->LocalPosition(), o->LocalRotation(), o->LocalScale());
        low = place.Point(low);
        high = place.Point(high);
    }
    return {Along(low.Xy(), axis), Along(high.Xy(), axis)};
}

ScrollView::Span ScrollView::View(int axis) const {
    Area area = Object()->GetRect()->Local();
    return axis == 0 ? Span{area.x, area.Right()} : Span{area.y, area.Top()};
}

ScrollView::Span ScrollView::Whole(int axis) const {
    Span whole = Place(*m_content, axis);
    float missing = View(axis).Size() - whole.Size();
    // Content smaller than the view is padded to the view's size, shared out by its pivot. With
    // 100 missing and the pivot at the top, all 100 go below, so the content rests at the top.
    if (missing > 0) {
        float pivot = Along(m_content->Pivot(), axis);
        whole = {whole.low - missing * pivot, whole.high + missing * (1 - pivot)};
    }
    return whole;
}

float ScrollView::Position(int axis) const {
    // Also keeps the division below from a hidden size of zero. The result is not clamped: beyond
    // an end it is below 0 or above 1.
    if (!m_content || Hidden(axis) < 0.01f) return 0;
    return (View(axis).low - Whole(axis).low) / Hidden(axis);
}

void ScrollView::SetPosition(int axis, float position) {
    if (!m_content) return;
    // The layout has to be done first, as the way is worked out from the content's present size.
    Layout::Now(m_content->Object());
    Stop();
    Move(axis, View(axis).low - Whole(axis).low - position * Hidden(axis));
}

void ScrollView::CenterOn(const Rect& cell) {
    if (!m_content) return;
    Layout::Now(m_content->Object());
    Stop();
    for (int axis : {0, 1}) {
        if (!m_scrolls[axis]) continue;
        Span view = View(axis), place = Place(cell, axis);
        // Half the difference of the sums is the distance between the middles: for a view 0 to 400
        // and a cell -300 to -200 it is 450. The second move measures anew and takes back what
        // went beyond an end.
        Move(axis, (view.low + view.high - place.low - place.high) / 2);
        Move(axis, WayBack(axis));
    }
}

float ScrollView::WayBack(int axis) const {
    Span view = View(axis), whole = Whole(axis);
    // The result is signed, ready for Move. In a view 0 to 400, content from 50 to 1050 gives -50
    // and content from -650 to 350 gives 50. Both ends cannot gape at once, because Whole is never
    // smaller than the view.
    if (whole.low > view.low) return view.low - whole.low;
    return std::max(0.0f, view.high - whole.high);
}

void ScrollView::Move(int axis, float way) {
    if (way == 0) return;
    Vec2 position = m_content->AnchoredPosition();
    Along(position, axis) += way;
    m_content->SetAnchoredPosition(position);
}

void ScrollView::OnAnimate() {
    float dt = Time::Delta();
    if (!m_content || dt <= 0) return;
    for (int axis : {0, 1}) {
        if (!m_scrolls[axis]) continue;
        float& speed = Along(m_velocity, axis);
        float at = Along(m_content->AnchoredPosition(), axis);
        if (m_finger >= 0) {
            // Blends in a share of the newest speed, a sixth at 60 frames a second, so the release
            // does not hang on one uneven frame. OnDrag does the moving.
            speed = Lerp(speed, (at - Along(m_last, axis)) / dt, Clamp01(dt * 10));
            continue;
        }
        float back = WayBack(axis);
        if (std::abs(back) > 0.01f) {
            Vec3 velocity(speed, 0);
            float to = Vec3::SmoothDamp({at, 0}, {at + back, 0}, velocity, kSpringTime, dt).x;
            speed = velocity.x;
            // Within 0.1 of the end it takes the whole way, since damping alone would only creep
            // nearer.
            Move(axis, std::abs(at + back - to) < 0.1f ? back : to - at);
        } else {
            // The power of dt makes the glide the same at any frame rate: 1000 falls to 135 in a
            // second, however many frames that takes. The cut at 5 ends it.
            speed *= std::pow(kGlide, dt);
            if (std::abs(speed) < 5) speed = 0;
            Move(axis, speed * dt);
        }
    }
}

void ScrollView::OnLayout() {
    if (!m_content) return;
    ShowBar(0);
    ShowBar(1);
    Vec2 at = m_content->AnchoredPosition();
    if (at == m_last) return;
    // Stored before the listeners run, so content moved by a listener is noticed at the next
    // layout.
    m_last = at;
    m_moved({HorizontalPosition(), VerticalPosition()});
}

void ScrollView::ShowBar(int axis) const {
    Rect* bar = m_bars[axis];
    if (!bar) return;
    bool hides = Hidden(axis) > 0.5f;
    bar->Object()->SetActive(hides);
    const SceneObject* handle = bar->Object()->Child(0);
    if (!hides || !handle || !handle->GetRect()) return;
    constexpr float kShortest = 0.08f;
    Span view = View(axis), whole = Whole(axis);
    // With a view of 400 and content of 1000 the handle is 0.4 long, and at position 0.5 it
    // reaches from 0.3 to 0.7. Beyond an end the clamps below squeeze it against that end, down to
    // kShortest.
    const float length = std::max(view.Size() / whole.Size(), kShortest),
                start = Position(axis) * (1 - length);
    const float low = std::clamp(start, 0.0f, 1 - kShortest),
                high = std::clamp(start + length, kShortest, 1.0f);
    Vec2 min = handle->GetRect()->AnchorMin(), max = handle->GetRect()->AnchorMax();
    Along(min, axis) = low;
    Along(max, axis) = high;
    handle->GetRect()->SetAnchors(min, max);
}

void ScrollView::OnHide() {
    m_finger = -1;
    Stop();
}

bool ScrollView::TakesDrag() const {
    if (!m_content) return false;
    return (m_scrolls[0] && Hidden(0) > 0.5f) || (m_scrolls[1] && Hidden(1) > 0.5f);
}

bool ScrollView::MovesAlong(Vec2 way) const {
    return m_scrolls[std::abs(way.x) > std::abs(way.y) ? 0 : 1];
}

void ScrollView::OnTouch(const PointerEvent&) {
    Stop();
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
    // A second finger is ignored while one drags.
    if (m_finger >= 0 || !m_content) return;
    // The drag starts where the finger was a frame ago, so that a quick flick loses nothing.
    Vec2 start = event.position - event.delta;
    if (!Canvas::ScreenToLocal(*Object()->GetRect(), start, nullptr, m_grabbed)) return;
    m_finger = event.finger;
    m_from = m_last = m_content->AnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    Vec2 at;
    if (event.finger != m_finger || !m_content) return;
    if (!Canvas::ScreenToLocal(*Object()->GetRect(), event.position, nullptr, at)) return;
    for (int axis : {0, 1}) {
        if (!m_scrolls[axis]) continue;
        // The target is counted from where the drag began, not from the last event, so the
        // resistance applied below does not add up.
        Move(axis, Along(m_from + at - m_grabbed, axis) - Along(m_content->AnchoredPosition(), axis));
        float back = WayBack(axis);
        // Goes back only part of the way: pulled 100 beyond in a view of 400, the content returns
        // 52 and stays 48 beyond.
        if (back != 0) Move(axis, back - Rubber(back, View(axis).Size()));
    }
}

void ScrollView::OnDragEnd(const PointerEvent& event) {
    if (event.finger == m_finger) m_finger = -1;
}

bool ScrollView::OnWheel(float steps) {
    if (!TakesDrag()) return false;
    int axis = m_scrolls[1] ? 1 : 0;
    Stop();
    Move(axis, axis == 1 ? -steps * kWheelStep : steps * kWheelStep);
    // The wheel stops hard at the ends, without the spring.
    Move(axis, WayBack(axis));
    return true;
}

bool ScrollView::LetsIn(Vec2 point) const {
    return Window().Contains(point);  // the bar stands beside the view
}

Area ScrollView::Window() const {
    Area window = Object()->GetRect()->Local();
    // The margin is added only across an axis that does not scroll: a vertical view 300 wide with
    // 20 beside shows 340.
    if (!m_scrolls[0]) window.x -= m_beside, window.width += 2 * m_beside;
    if (!m_scrolls[1]) window.y -= m_beside, window.height += 2 * m_beside;
    return window;
}

void ScrollView::BeginChildren(Painter& painter) {
    painter.PushClip(Window());
}

void ScrollView::EndChildren(Painter& painter) {
    painter.PopClip();
}

void ScrollView::Widgets(Binder& bind) {
    bind.Maybe("content", m_content).Maybe("barX", m_bars[0]).Maybe("bar", m_bars[1]);
}

void ScrollView::Read(NodeReader& node) {
    int scrolls = 1;
    node("scrolls", scrolls, {"horizontal", "vertical", "both"});
    // The index 2, "both", passes both tests; without the entry the view scrolls vertically.
    m_scrolls[0] = scrolls != 1;
    m_scrolls[1] = scrolls != 0;
    node("beside", m_beside);
}

void ScrollView::CopyFrom(const Component& other) {
    const auto& from = static_cast<const ScrollView&>(other);
    m_scrolls[0] = from.m_scrolls[0];
    m_scrolls[1] = from.m_scrolls[1];
    m_beside = from.m_beside;
}
