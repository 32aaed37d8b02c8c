/*
 * Keeps a value between two ends and turns pointer positions into values. Clicks and drags go
 * through Follow to SetValue, which limits the value, moves the fill and knob by their anchors and
 * then tells the listeners, but only if the value changed.
 */
#include "engine/ui/Slider.h"

#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace {
const Registered<Slider> registered("slider");
}

void Slider::SetValue(float value) {
    // Rounds before clamping, so the ends hold even if they are not whole. If the maximum is below
    // the minimum, the minimum wins.
    value = std::clamp(m_whole ? std::round(value) : value, m_min, std::max(m_min, m_max));
    if (value == m_value) return;
    m_value = value;
    Show();
    m_changed(value);
}

void Slider::Show() {
    float part = m_max > m_min ? (m_value - m_min) / (m_max - m_min) : 0;
    if (m_fill) m_fill->SetAnchors({0, m_fill->AnchorMin().y}, {part, m_fill->AnchorMax().y});
    if (m_knob) m_knob->SetAnchors({part, m_knob->AnchorMin().y}, {part, m_knob->AnchorMax().y});
}

bool Slider::TakesDrag() const {
    return m_interactable && CanvasGroup::AllowsInput(Object());
}

void Slider::Follow(const PointerEvent& event) {
    // The knob moves in the rectangle around it, which may be narrower than what can be touched.
    const Rect* rect = m_knob ? m_knob->Object()->Parent()->GetRect() : Object()->GetRect();
    Vec2 at;
    if (!TakesDrag() || !rect || !Canvas::ScreenToLocal(*rect, event.position, nullptr, at)) return;
    Area area = rect->Local();
    // From 0 to 10 on a width of 200, a pointer 50 from the left gives 2.5, which SetValue makes 3
    // if `whole` is set.
    SetValue(m_min + (m_max - m_min) * Clamp01((at.x - area.x) / std::max(1.0f, area.width)));
}

void Slider::Widgets(Binder& bind) {
    bind.Maybe("fill", m_fill).Maybe("knob", m_knob);
}

void Slider::Read(NodeReader& node) {
    // Writes the value directly, so no listener is called; OnCreate shows it.
    node("min", m_min)("max", m_max)("whole", m_whole)("interactable", m_interactable)("value", m_value);
    m_changed.Add([call = Handlers::Read(node, "change", Object())](float) {
        if (call) call();
    });
}

void Slider::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Slider&>(other);
    m_value = from.m_value;
    m_min = from.m_min;
    m_max = from.m_max;
    m_whole = from.m_whole;
    m_interactable = from.m_interactable;
}
