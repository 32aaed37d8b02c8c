#pragma once
#include "engine/core/Event.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"

/// Scrolls its child "content" by dragging, with inertia and elastic ends. The children "bar" and "barX" are
/// scroll bars; they are hidden while all content is visible.
class ScrollView : public Component, public PointerTarget, public PointerGate {
public:
    Rect* Content() const { return m_content; }
    void SetContent(Rect* content);
    bool IsHorizontal() const { return m_scrolls[0]; }
    bool IsVertical() const { return m_scrolls[1]; }

    /// Returns 0 at the left end and 1 at the right end, or 0 if all content is visible.
    float HorizontalPosition() const { return Position(0); }
    void SetHorizontalPosition(float position) { SetPosition(0, position); }
    /// Returns 0 at the bottom and 1 at the top, or 0 if all content is visible.
    float VerticalPosition() const { return Position(1); }
    void SetVerticalPosition(float position) { SetPosition(1, position); }
    /// Brings a cell to the middle, as far as the ends allow.
    void CenterOn(const Rect& cell);
    /// Returns the area in which the content is visible, in the view's own coordinates.
    Area Window() const;
    void Stop() { m_velocity = {}; }
    bool ShowsBar() const { return m_bars[1] && m_bars[1]->Object()->IsActive(); }
    /// Adds a listener that receives both positions whenever the content moves.
    void AddListener(std::function<void(Vec2)> moved) { m_moved.Add(std::move(moved)); }

    void Widgets(Binder& bind) override;
    void Read(NodeReader& node) override;  ///< scrolls, beside
    void CopyFrom(const Component& other) override;
    unsigned Phases() const override { return kPhaseAnimate | kPhaseLayout; }
    void OnAnimate() override;
    void OnLayout() override;
    void OnHide() override;
    bool Frames() const override { return true; }
    void BeginChildren(Painter& painter) override;
    void EndChildren(Painter& painter) override;

    bool TakesPress() const override { return false; }
    bool TakesDrag() const override;
    bool MovesAlong(Vec2 way) const override;
    void OnTouch(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    bool OnWheel(float steps) override;
    bool LetsIn(Vec2 point) const override;

private:
    struct Span {
        float low, high;
        float Size() const { return high - low; }
    };
    /// Returns a rectangle below this one, in the view's coordinates.
    Span Place(const Rect& rect, int axis) const;
    Span View(int axis) const;
    Span Whole(int axis) const;  ///< the content, at least as large as the view
    float Hidden(int axis) const { return Whole(axis).Size() - View(axis).Size(); }
    float Position(int axis) const;
    void SetPosition(int axis, float position);
    float WayBack(int axis) const;  ///< how far the content is beyond its end
    void Move(int axis, float way);
    void ShowBar(int axis) const;

    bool m_scrolls[2] = {false, true};
    float m_beside = 0;  ///< how much is seen beyond the edges along which it scrolls
    Ref<Rect> m_content, m_bars[2];
    Vec2 m_velocity;
    int m_finger = -1;       ///< the finger that drags, or -1
    Vec2 m_grabbed, m_from;  ///< where the finger and the content were when it began
    Vec2 m_last;             ///< where the content was in the last frame
    Event<Vec2> m_moved;
};
