#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace {
/// Lets the player drag the handle of the scroll view above it, or press beside the handle to jump there.
class ScrollBar : public Component, public PointerTarget {
public:
    bool TakesDrag() const override { return true; }

    void OnPress(const PointerEvent& event) override {
        const Rect* handle = Handle();
        if (!handle) return;
        m_grip = Place(event) - Along(handle->AnchorMin(), Axis());
        if (m_grip >= 0 && m_grip <= Length()) return;
        m_grip = Length() / 2;
        OnDrag(event);
    }

    void OnDrag(const PointerEvent& event) override {
        auto* view = Object()->GetInParents<ScrollView>();
        if (!view || !Handle() || Length() >= 1) return;
        const float position = Clamp01((Place(event) - m_grip) / (1 - Length()));
        Axis() == 0 ? view->SetHorizontalPosition(position) : view->SetVerticalPosition(position);
    }

private:
    const Rect* Handle() const { return Object()->Child(0) ? Object()->Child(0)->GetRect() : nullptr; }
    int Axis() const { return Object()->GetRect()->Width() > Object()->GetRect()->Height() ? 0 : 1; }

    // Places and lengths are shares of the whole bar.
    float Length() const { return Along(Handle()->AnchorMax() - Handle()->AnchorMin(), Axis()); }
    float Place(const PointerEvent& event) const {
        const Rect& bar = *Object()->GetRect();
        Vec2 at;
        Canvas::ScreenToLocal(bar, event.position, nullptr, at);
        return Along(at, Axis()) / Along(bar.Size(), Axis()) + Along(bar.Pivot(), Axis());
    }

    float m_grip = 0;  ///< Where the pointer holds the handle, from the handle's low end.
};

const Registered<ScrollBar> registered("scrollBar");
}  // namespace
