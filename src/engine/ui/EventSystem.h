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

/// What a component implements to hear of pointers on its object or below it. The nearest one that wants a
/// press (or a drag) gets it.
class PointerTarget {
public:
    virtual ~PointerTarget() = default;
    virtual bool TakesPress() const { return true; }
    virtual bool TakesDrag() const { return false; }
    virtual void OnPress(const PointerEvent&) {}
    virtual void OnRelease(const PointerEvent&) {}
    virtual void OnClick(const PointerEvent&) {}  ///< released over the same target, without a drag
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
};

/// Takes the frame's touches to the widgets under them.
class EventSystem {
public:
    static void Begin();
    static void Update();
    /// How many pixels a pressed pointer moves before it drags.
    static int DragThreshold();
    static void SetDragThreshold(int pixels);
    /// The topmost graphic that takes pointers, or null.
    static SceneObject* Under(Vec2 position);
    static bool IsOverInterface(Vec2 position) { return Under(position) != nullptr; }
};
