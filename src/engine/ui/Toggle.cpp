/*
 * Keeps a button's on/off state and shows it through two optional marks, one of them active at a
 * time. Clicks and code both go through `SetOn`, which updates the marks before it tells the
 * listeners.
 */
#include "engine/ui/Toggle.h"

#include "engine/res/Template.h"

namespace {
const Registered<Toggle> registered("toggle");
}

void Toggle::SetOn(bool on) {
    // Setting the same state again tells nobody.
    if (m_on == on) return;
    m_on = on;
    ShowMarks();
    m_changed(on);
}

void Toggle::OnClick(const PointerEvent& event) {
    // The state changes first, so the button's own click handling already finds the new one.
    if (Reacts()) SetOn(!m_on);
    Button::OnClick(event);
}

void Toggle::OnCreate() {
    Button::OnCreate();
    ShowMarks();
}

void Toggle::ShowMarks() {
    if (m_onMark) m_onMark->SetActive(m_on);
    if (m_offMark) m_offMark->SetActive(!m_on);
}

void Toggle::Widgets(Binder& bind) {
    Button::Widgets(bind);
    bind.Maybe("on", m_onMark).Maybe("off", m_offMark);
}

void Toggle::Read(NodeReader& node) {
    Button::Read(node);
    node("isOn", m_on);
    m_changed.Add([call = Handlers::Read(node, "change", Object())](bool) {
        if (call) call();
    });
}

void Toggle::CopyFrom(const Component& other) {
    Button::CopyFrom(other);
    m_on = static_cast<const Toggle&>(other).m_on;
}
