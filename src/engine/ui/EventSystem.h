#pragma once
#include "engine/core/Math.h"

class SceneObject;

/// A pointer over the user interface. Positions are screen pixels from the lower left.
struct PointerEvent {
    int finger = 0;
    Vec2 position;
    Vec2 pressPosition;
    Vec2 delta;  ///< since the last event of this pointer
    bool dragging = false;
};

/// A component implements this to receive pointer events on its object or below it. The nearest target that
/// wants a press or a drag gets it.
class PointerTarget {
public:
    virtual ~PointerTarget() = default;
    virtual bool TakesPress() const { return true; }
    /// Returns whether a click leads back, so that the player may go on to leave what appears there.
    virtual bool Leaves() const { return false; }
    virtual bool TakesDrag() const { return false; }
    /// Returns whether the target scrolls in that direction. Such a target is preferred for a drag.
    virtual bool MovesAlong(Vec2 /*way*/) const { return true; }
    /// Runs on a press on this target or below it. A drag may follow.
    virtual void OnTouch(const PointerEvent&) {}
    virtual void OnPress(const PointerEvent&) {}
    virtual void OnOver(bool /*over*/) {}  ///< the pressed pointer left the target, or came back
    virtual void OnRelease(const PointerEvent&) {}
    virtual void OnClick(const PointerEvent&) {}  ///< released over the same target, without a drag
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
    virtual bool OnWheel(float /*steps*/) { return false; }  ///< returns true if it used the event
};

/// A component that clips its children (Component::Frames) implements this to keep pointers from the clipped
/// part.
class PointerGate {
public:
    virtual ~PointerGate() = default;
    virtual bool LetsIn(Vec2 localPoint) const = 0;
};

/// Takes the frame's touches to the widgets under them.
class EventSystem {
public:
    static void Begin();
    static void Update();
    /// Returns how many pixels a pressed pointer moves before it drags.
    static int DragThreshold();
    static void SetDragThreshold(int pixels);
    /// Returns the topmost object under a screen point that has a pointer target or a graphic that takes
    /// pointers.
    static SceneObject* Under(Vec2 position);
    /// Returns whether a press there would do nothing yet, because its target still rests.
    static bool IsResting(Vec2 position);
    static bool IsOverInterface(Vec2 position) { return Under(position) != nullptr; }
};
