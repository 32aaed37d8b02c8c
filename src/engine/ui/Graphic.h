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
    /// What the widget around it makes of the colour, such as a button that is pressed.
    void SetTint(Color tint) { m_tint = tint; }
    /// The colour as it is drawn.
    Color Shown() const { return m_color * m_tint; }
    /// The picture alone; the object and its children stay as they are.
    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled) { m_enabled = enabled; }
    /// Stops pointers from reaching what lies under it.
    bool TakesPointer() const { return m_takesPointer; }

    bool Draws() const override { return true; }
    void Read(NodeReader& node) override;  ///< color, alpha, enabled, takesPointer
    void CopyFrom(const Component& other) override;

protected:
    Color m_color, m_tint;
    bool m_enabled = true, m_takesPointer = false;
};
