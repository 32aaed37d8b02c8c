/*
 * Moves and scales a map inside a view, by finger, by wheel or by tween. OnDrag only records where
 * the finger is; UpdateLogic then applies the way and the pinch once per call. Changes of scale
 * are followed by SetLimit, which works out how far the map may move, and Clamped applies those
 * limits to positions. While a tweened move or the scale tween runs, drags and zooming are
 * ignored, so they don't compete for the map.
 */
#include "ui/widgets/UIDragObj.h"

#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"

namespace {
const Registered<UIDragObj> registered;

constexpr Vec3 kUsualScale{0.6f, 0.6f, 0.6f};
constexpr float kZoomSpeed = 0.005f;
constexpr float kWheelZoom = 0.05f;

/// A component that the template may leave out.
template <class T>
T* GetOrAdd(SceneObject* object) {
    T* found = object->Get<T>();
    return found ? found : object->Add<T>();
}
}  // namespace

void UIDragObj::Widgets(Binder& bind) {
    bind("map", m_Taget)("tweener", tweeners);
    bind("movespeed", movespeed)("m_MaxOut", m_MaxOut)("m_isZoom", m_isZoom);
    if (!m_Taget) return;
    // Both tweens sit on the map's own object and are added if the template has none, so later
    // code needs to check only m_Taget.
    m_tweenPosition = GetOrAdd<TweenPosition>(m_Taget->Object());
    m_tweenScale = GetOrAdd<TweenScale>(m_Taget->Object());
}

void UIDragObj::OnCreate() {
    if (!m_Taget) return;
    m_tweenPosition->finished.Add([this] {
        m_isMove = false;
        SetLimit();  // the map may have got smaller on the way
    });
    // Only the opening effect needs finishing, so the flag is checked first.
    m_tweenScale->finished.Add([this] {
        if (m_isPlayEffect) OnFinishEffect();
    });
}

void UIDragObj::OpenSample() {
    Open();
    ActionEffect(true);
}

// The finger

void UIDragObj::SetDragOrigin(Vec3 point) {
    dragOrigin = dragCur = point;
    m_isDrag = true;
}

void UIDragObj::OnDrag(const PointerEvent& event) {
    if (!m_Taget || m_isMove || m_tweenScale->IsPlaying()) return;
    if (!m_isDrag) {  // the other finger goes on when the first one is lifted
        m_finger = event.finger;
        // Starts from where the finger was before this event, so its first movement isn't lost and
        // the map doesn't jump.
        SetDragOrigin(event.position - event.delta);
    }
    if (event.finger == m_finger) SetDragCur(event.position);
}

void UIDragObj::OnDragEnd(const PointerEvent& event) {
    if (event.finger == m_finger) SetDragEnd();
}

void UIDragObj::UpdateLogic() {
    if (!m_Taget || !m_isDrag || m_isMove || m_tweenScale->IsPlaying()) return;
    MoveUpdate();
    if (!m_tweenPosition->IsPlaying() && Input::Touches().size() == 2) Zoom();
}

Vec2 UIDragObj::OnView(Vec3 screen) const {
    Vec2 point;
    Canvas::ScreenToLocal(*Object()->GetRect(), screen.Xy(), nullptr, point);
    return point;
}

void UIDragObj::MoveUpdate() {
    if (dragCur == dragOrigin) return;
    // Both points are converted to the view's own units before they are subtracted, so the map
    // follows the finger at different screen resolutions.
    Vec2 way = (OnView(dragCur) - OnView(dragOrigin)) * movespeed;
    // The way has been used up; without this the next call would add it again.
    dragOrigin = dragCur;
    m_Taget->SetAnchoredPosition(Clamped(m_Taget->AnchoredPosition() + way));
}

void UIDragObj::Zoom() {
    const Touch &a = Input::Touches()[0], &b = Input::Touches()[1];
    // Compares the distance of the fingers before and after their last movement. If it grows from
    // 200 to 220, the scale rises by 20 * 0.005, from 0.6 to 0.7.
    float before = (OnView(b.position - b.delta) - OnView(a.position - a.delta)).Length();
    float change = (OnView(b.position) - OnView(a.position)).Length() - before;
    if (change != 0) ZoomBy(change * kZoomSpeed);
}

bool UIDragObj::OnWheel(float steps) {
    if (m_Taget && !m_isMove && !m_tweenScale->IsPlaying()) ZoomBy(steps * kWheelZoom);
    return true;
}

void UIDragObj::ZoomBy(float step) {
    Vec3 scale = m_Taget->Object()->LocalScale();
    // Stops at 1 above and at m_MaxOut below: 0.97 with a wheel step of 0.05 becomes 1. Only x is
    // tested, and z is kept between the two ends.
    if (step > 0 && scale.x + step >= 1)
        scale = {1, 1, 1};
    else if (step < 0 && scale.x + step <= m_MaxOut)
        scale = {m_MaxOut, m_MaxOut, m_MaxOut};
    else
        scale += {step, step};
    m_Taget->Object()->SetLocalScale(scale);
    SetLimit();
}

// The map

void UIDragObj::SetLimit() {
    if (!m_Taget) return;
    Vec2 view = Object()->GetRect()->Size(), map = m_Taget->Size() * m_Taget->Object()->LocalScale().Xy();
    // A map of width 2000 at scale 0.6 covers 1200; in a view of 800 it may move 200 to either
    // side. A map smaller than the view gets 0 and stays in the middle.
    m_limitX = std::max(0.0f, (map.x - view.x) / 2);
    m_limitY = std::max(0.0f, (map.y - view.y) / 2);
    Vec2 place = m_Taget->AnchoredPosition();
    if (!(Clamped(place) == place)) m_Taget->SetAnchoredPosition(Clamped(place));
}

Vec2 UIDragObj::Clamped(Vec2 place) const {
    return {std::clamp(place.x, -m_limitX, m_limitX), std::clamp(place.y, -m_limitY, m_limitY)};
}

void UIDragObj::ScaleInit() {
    if (!m_Taget) return;
    if (m_isPlayEffect) {
        // Stops the effect before the scale is set, as the tween would overwrite it.
        m_tweenScale->SetEnabled(false);
        m_isPlayEffect = false;
        PlayTweener(false);
    }
    m_Taget->Object()->SetLocalScale(kUsualScale);
    SetLimit();
}

void UIDragObj::ActionEffect(bool isPlay) {
    if (!isPlay || !m_Taget) return;
    m_isPlayEffect = true;
    Vec2 view = Object()->GetRect()->Size(), map = m_Taget->Size();
    // Starts at the scale at which the map just fills the view: 800 / 2000 gives 0.4. Each axis
    // has its own ratio, and the lower bound of 1 prevents a division by zero.
    m_tweenScale->SetFrom({view.x / std::max(map.x, 1.0f), view.y / std::max(map.y, 1.0f), 1});
    m_tweenScale->SetTo(kUsualScale);
    m_tweenScale->Restart();
    PlayTweener(true);
}

void UIDragObj::OnFinishEffect() {
    // The tween changed the scale without going through ZoomBy, so the limits still belong to an
    // earlier size.
    SetLimit();
    PlayTweener(false);
    m_isPlayEffect = false;
}

void UIDragObj::SetTargetMove(Vec3 target) {
    if (!m_Taget) return;
    // Drops the drag, so that a finger still down can't pull the map from an old origin once the
    // move is over.
    SetDragEnd();
    m_isMove = true;
    m_tweenPosition->SetFrom(m_tweenPosition->Value());
    // The map moves against the target: the point (300, 0) at scale 0.6 needs the place (-180, 0),
    // which is then held within the limits.
    m_tweenPosition->SetTo(Clamped(-target.Xy() * m_Taget->Object()->LocalScale().Xy()));
    m_tweenPosition->Restart();
}

void UIDragObj::PlayTweener(bool reverse) {
    for (Tween* tween : tweeners)
        if (tween) tween->Play(!reverse);
}
