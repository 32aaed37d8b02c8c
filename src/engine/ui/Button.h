#pragma once
#include "engine/core/Event.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"

class Routine;

/// A button. Its graphics are tinted by its state and shrink a little when pressed; its child "face" sinks,
/// and the child "grey" of that is shown while the button is disabled.
class Button : public Component, public PointerTarget {
public:
    struct Colors {
        Color normal, pressed{0.86f, 0.84f, 0.9f}, disabled{0.86f, 0.84f, 0.9f, 0.5f};
    };

    /// Listeners run in the order in which they came; one may destroy the button.
    void AddListener(std::function<void()> clicked) { m_clicked.Add(std::move(clicked)); }
    /// For hold-to-repeat controls. Each press is followed by exactly one release, also when the button is
    /// hidden or switched off under the finger.
    void AddPressListener(std::function<void()> pressed) { m_onPress.Add(std::move(pressed)); }
    void AddReleaseListener(std::function<void()> released) { m_onRelease.Add(std::move(released)); }
    bool HasListener() const {
        return m_clicked.HasListener() || m_onPress.HasListener() || m_onRelease.HasListener();
    }
    /// Clicks the button from code.
    void Invoke() { m_clicked(); }
    bool IsInteractable() const { return m_interactable; }
    void SetInteractable(bool interactable);
    /// Returns whether a pointer is down and still over the button.
    bool IsPressed() const { return m_pressed && m_over; }
    const Colors& GetColors() const { return m_colors; }

    /// Takes interactable, leaves, colors, give, sink, on.click, on.press and on.release.
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnCreate() override;
    void OnHide() override;

    bool Leaves() const override { return m_leaves; }
    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;
    void OnOver(bool over) override;
    void OnClick(const PointerEvent& event) override;

protected:
    /// Returns whether the button and all groups around it are interactable.
    bool Reacts() const;
    virtual bool LooksOn() const { return m_interactable; }
    virtual void ShowState();

private:
    SceneObject* Face() const;
    Routine Give();
    void EndHold();

    Colors m_colors;
    float m_give = 0.05f;  ///< how much smaller it gets under the finger
    float m_sink = 5;      ///< how far its face goes down
    bool m_leaves = false;
    bool m_interactable = true, m_pressed = false, m_over = false, m_giving = false;
    bool m_held = false;  ///< The listeners have heard of a press, but not yet of its release.
    Event<> m_clicked, m_onPress, m_onRelease;
};
