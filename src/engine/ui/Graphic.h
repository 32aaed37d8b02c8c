#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/Rect.h"

/// Base of what a widget shows: pictures and texts. It has a colour and can be switched off alone.
class Graphic : public Component {
public:
    Color GetColor() const { return m_color; }
    void SetColor(Color color) { m_color = color; }
    float Alpha() const { return m_color.a; }
    void SetAlpha(float alpha) { m_color.a = alpha; }
    /// Sets the tint that the surrounding widget applies, for example a pressed button.
    void SetTint(Color tint) { m_tint = tint; }
    /// Returns the colour as it is drawn.
    Color Shown() const { return m_color * m_tint; }
    /// Returns whether the graphic is drawn. This does not affect the object or its children.
    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled) { m_enabled = enabled; }
    /// Returns whether the graphic blocks pointers from what lies under it.
    bool TakesPointer() const { return m_takesPointer; }

    bool Draws() const override { return true; }
    void Read(NodeReader& node) override;  ///< color, alpha, enabled, takesPointer
    void CopyFrom(const Component& other) override;

protected:
    Color m_color, m_tint;
    bool m_enabled = true, m_takesPointer = false;
};
