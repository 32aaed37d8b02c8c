/*
 * Reads and copies the settings that graphics share.
 */
#include "engine/ui/Graphic.h"

#include "engine/res/NodeReader.h"

void Graphic::Read(NodeReader& node) {
    // "alpha" comes after "color", so it replaces the alpha that the colour brought.
    node("color", m_color)("alpha", m_color.a)("enabled", m_enabled)("takesPointer", m_takesPointer);
}

void Graphic::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Graphic&>(other);
    // The tint stays, as the surrounding widget sets it.
    m_color = from.m_color;
    m_enabled = from.m_enabled;
    m_takesPointer = from.m_takesPointer;
}
