#pragma once
#include "engine/ui/Button.h"

/// A button that is on or off: its children "on" and "off" show which.
class Toggle : public Button {
public:
    bool IsOn() const { return m_on; }
    void SetOn(bool on);
    void AddChangeListener(std::function<void(bool)> changed) { m_changed.Add(std::move(changed)); }

    void Widgets(Binder& bind) override;
    void Read(NodeReader& node) override;  ///< as a button; isOn, on.change
    void CopyFrom(const Component& other) override;
    void OnCreate() override;
    void OnClick(const PointerEvent& event) override;

private:
    void ShowMarks();

    bool m_on = false;
    Ref<SceneObject> m_onMark, m_offMark;
    Event<bool> m_changed;
};
