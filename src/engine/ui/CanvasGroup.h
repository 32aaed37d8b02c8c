#pragma once
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"

/// Shares an alpha among all that its object shows, and can switch off the widgets in it.
class CanvasGroup : public Component, public PointerGate {
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = alpha; }
    /// Returns whether the widgets in the group react. Disabled ones still block pointers.
    bool IsInteractable() const { return m_interactable; }
    void SetInteractable(bool interactable) { m_interactable = interactable; }

    /// Returns whether every group around the object is interactable.
    static bool AllowsInput(const SceneObject* object);

    void Read(NodeReader& node) override;  ///< groupAlpha, interactable, takesPointers
    void CopyFrom(const Component& other) override;
    bool Frames() const override { return true; }
    bool FramesOwn() const override { return true; }
    void BeginChildren(Painter& painter) override;
    void EndChildren(Painter& painter) override;
    bool LetsIn(Vec2) const override { return m_takesPointers; }

private:
    float m_alpha = 1;
    bool m_interactable = true, m_takesPointers = true;
};
