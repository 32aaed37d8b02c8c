#include "engine/ui/EventSystem.h"

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "engine/app/App.h"
#include "engine/core/Layers.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Input.h"
#include "engine/ui/Graphic.h"

namespace {
/// A pointer target that may be destroyed by what it is told.
class Target {
public:
    Target() = default;
    Target(Component* component, PointerTarget* target) : m_component(component), m_target(target) {}
    explicit operator bool() const { return m_component && m_component->IsShown(); }
    PointerTarget* operator->() const { return m_target; }
    bool operator==(const Target& o) const { return m_component.Get() == o.m_component.Get(); }

private:
    Ref<Component> m_component;
    PointerTarget* m_target = nullptr;
};

struct Finger {
    PointerEvent event;
    Target pressed, dragged;
    Ref<SceneObject> under;  ///< what it was put on
    bool over = true;
};

/// The place of the last click, and what has lain there since when.
struct Clicked {
    Vec2 position;
    Target target;
    double since = 0;
    bool hasLeft = false;  ///< the click has led back
    float quiet = 0;       ///< seconds in which anything could have been pressed, and nothing was
};

/// A second click must not take what has only just appeared in the place of the first: nobody has read it.
constexpr double kRest = 0.5;  // seconds
/// After such a pause a press is no second click.
constexpr float kQuiet = 3;  // seconds
/// A double click stays that close. Whoever has moved on presses what was aimed at.
constexpr float kNear = 0.5f;  // inches

int g_threshold = 10;
std::vector<Finger> g_fingers;
std::optional<Clicked> g_clicked;

/// From `object` up, until `use` answers true.
template <class Use>
void EachTarget(SceneObject* object, Use use) {
    for (; object; object = object->Parent())
        for (size_t i = 0; i < object->Components().size(); ++i)
            if (Component* component = object->Components()[i].get(); component->IsAlive())
                if (auto* target = dynamic_cast<PointerTarget*>(component))
                    if (use(Target(component, target))) return;
}

Target PressTarget(SceneObject* object) {
    Target found;
    EachTarget(object, [&](const Target& target) {
        if (target->TakesPress()) found = target;
        return target->TakesPress();
    });
    return found;
}

/// Returns the nearest target that scrolls in this direction, or else the nearest that takes drags.
Target DragTarget(SceneObject* object, Vec2 way) {
    Target nearest, along;
    EachTarget(object, [&](const Target& target) {
        if (!target->TakesDrag()) return false;
        if (!nearest) nearest = target;
        if (target->MovesAlong(way)) along = target;
        return static_cast<bool>(along);
    });
    return along ? along : nearest;
}

bool TakesPointer(const SceneObject& object) {
    for (const auto& component : object.Components()) {
        if (!component->IsAlive()) continue;
        auto* graphic = dynamic_cast<const Graphic*>(component.get());
        if (graphic && graphic->IsEnabled() && graphic->TakesPointer()) return true;
        if (dynamic_cast<const PointerTarget*>(component.get())) return true;
    }
    return false;
}

bool LetsIn(const SceneObject& object, Vec2 local) {
    for (const auto& component : object.Components()) {
        if (!component->IsAlive() || !component->Frames()) continue;
        auto* gate = dynamic_cast<const PointerGate*>(component.get());
        if (gate && !gate->LetsIn(local)) return false;
    }
    return true;
}

/// What is drawn last lies on top.
SceneObject* Topmost(SceneObject* object, Vec2 world, unsigned mask) {
    if (!object->IsActiveInHierarchy()) return nullptr;
    Vec2 local;
    const Rect* rect = object->GetRect();
    bool flat = rect && rect->FromWorld(world, local);
    if (flat && !LetsIn(*object, local)) return nullptr;
    for (int i = object->ChildCount() - 1; i >= 0; --i)
        if (SceneObject* found = Topmost(object->Child(i), world, mask)) return found;
    bool here = flat && mask & Layers::Mask(object->Layer()) && rect->Local().Contains(local);
    return here && TakesPointer(*object) ? object : nullptr;
}

/// What returns from under a cover that takes no presses, as a request's does, has been there all the time.
void WatchLastClick() {
    if (!g_clicked) return;
    SceneObject* under = EventSystem::Under(g_clicked->position);
    const Target now = PressTarget(under);
    const bool isCovered = under && !now && !DragTarget(under, {});
    g_clicked->quiet = isCovered || !Input::Touches().empty() ? 0 : g_clicked->quiet + Time::Delta();
    if (g_clicked->quiet > kQuiet) return g_clicked.reset();
    if (!now || now == g_clicked->target) return;
    g_clicked->target = now;
    g_clicked->since = Time::Now();
}

bool IsResting(const Target& target, Vec2 position) {
    return target && g_clicked && target == g_clicked->target && Time::Now() < g_clicked->since + kRest &&
           (position - g_clicked->position).Length() < kNear * Screen::Dpi() &&
           !(g_clicked->hasLeft && target->Leaves());
}

void Press(Finger& finger) {
    finger.under = EventSystem::Under(finger.event.position);
    finger.pressed = PressTarget(finger.under);
    if (IsResting(finger.pressed, finger.event.position)) finger.pressed = {};
    EachTarget(finger.under, [&](const Target& target) {
        target->OnTouch(finger.event);
        return false;
    });
    if (finger.pressed) finger.pressed->OnPress(finger.event);
}

void Hover(Finger& finger) {
    bool over = PressTarget(EventSystem::Under(finger.event.position)) == finger.pressed;
    if (over != finger.over) finger.pressed->OnOver(over);
    finger.over = over;
}

void Move(Finger& finger) {
    if (finger.pressed) Hover(finger);
    if (!finger.event.dragging) {
        Vec2 way = finger.event.position - finger.event.pressPosition;
        if (way.Length() <= static_cast<float>(g_threshold)) return;
        finger.dragged = DragTarget(finger.under, way);
        if (!finger.dragged) return;
        finger.event.dragging = true;
        g_clicked.reset();
        if (!(finger.dragged == finger.pressed)) {  // a list that moves under the finger clicks nothing
            if (finger.pressed) finger.pressed->OnRelease(finger.event);
            finger.pressed = {};
        }
        if (finger.dragged) finger.dragged->OnDragBegin(finger.event);
    }
    if (finger.dragged) finger.dragged->OnDrag(finger.event);
}

/// Of fingers that go up together only one clicks: the others would act on a screen that is no longer valid.
void Release(Finger& finger, bool isCancelled, bool& hasClicked) {
    if (finger.pressed) Hover(finger);  // a dialog may have opened above a finger that lay still
    if (finger.dragged) finger.dragged->OnDragEnd(finger.event);
    if (finger.pressed) finger.pressed->OnRelease(finger.event);
    if (isCancelled || finger.event.dragging || !finger.over) return;
    if (!finger.pressed || std::exchange(hasClicked, true)) return;
    g_clicked = {finger.event.position, finger.pressed, -kRest, finger.pressed->Leaves()};
    finger.pressed->OnClick(finger.event);
}
}  // namespace

void EventSystem::Begin() {
    g_threshold = 10;
    g_fingers.clear();
    g_clicked.reset();
}

void EventSystem::Update() {
    // What comes under the finger because the player scrolls or goes back is no surprise.
    if (Input::Wheel() != 0 || Input::BackPressed()) g_clicked.reset();
    WatchLastClick();
    bool hasClicked = false;
    for (const Touch& touch : Input::Touches()) {
        auto finger = std::find_if(g_fingers.begin(), g_fingers.end(),
                                   [&](const Finger& f) { return f.event.finger == touch.finger; });
        if (touch.phase == TouchPhase::began) {
            if (finger != g_fingers.end()) g_fingers.erase(finger);
            g_fingers.emplace_back().event = {touch.finger, touch.position, touch.position, {}, false};
            Press(g_fingers.back());
        } else if (finger != g_fingers.end()) {
            finger->event.delta = touch.position - finger->event.position;
            finger->event.position = touch.position;
            if (!(finger->event.delta == Vec2())) Move(*finger);
            if (touch.phase != TouchPhase::ended) continue;
            Release(*finger, touch.cancelled, hasClicked);
            g_fingers.erase(finger);
        }
    }
    if (float steps = Input::Wheel(); steps != 0)
        EachTarget(Under(Input::PointerPosition()),
                   [&](const Target& target) { return target->OnWheel(steps); });
}

bool EventSystem::IsResting(Vec2 position) {
    return ::IsResting(PressTarget(Under(position)), position);
}

int EventSystem::DragThreshold() {
    return g_threshold;
}
void EventSystem::SetDragThreshold(int pixels) {
    g_threshold = pixels;
}

SceneObject* EventSystem::Under(Vec2 position) {
    std::vector<Camera*> cameras = Camera::Shown();
    if (cameras.empty()) return Topmost(Scene::Root(), Camera::PointAt(nullptr, position), ~0u);
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
        if ((*camera)->Target()) continue;  // it draws into a texture
        Vec2 world = Camera::PointAt(*camera, position);
        if (SceneObject* found = Topmost(Scene::Root(), world, (*camera)->Mask())) return found;
    }
    return nullptr;
}
