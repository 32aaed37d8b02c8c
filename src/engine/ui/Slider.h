#pragma once
#include "engine/core/Event.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"

/// A value between two ends, shown by the children "fill" (from the left end to the value) and "knob".
/// Switched off it is a gauge.
class Slider : public Component, public PointerTarget {
public:
    float Value() const { return m_value; }
    void SetValue(float value);
    void SetInteractable(bool interactable) { m_interactable = interactable; }
    void AddListener(std::function<void(float)> changed) { m_changed.Add(std::move(changed)); }

    void Widgets(Binder& bind) override;
    void Read(NodeReader& node) override;  ///< value, min, max, whole, interactable, on.change
    void CopyFrom(const Component& other) override;
    void OnCreate() override { Show(); }

    bool TakesDrag() const override;
    bool MovesAlong(Vec2 way) const override { return std::abs(way.x) >= std::abs(way.y); }
    void OnClick(const PointerEvent& event) override { Follow(event); }
    void OnDragBegin(const PointerEvent& event) override { Follow(event); }
    void OnDrag(const PointerEvent& event) override { Follow(event); }

private:
    void Follow(const PointerEvent& event);
    void Show();

    float m_value = 0, m_min = 0, m_max = 1;
    bool m_whole = false, m_interactable = true;
    Ref<Rect> m_fill, m_knob;
    Event<float> m_changed;
};
