/*
 * Brackets the drawing of an object's children with the group's alpha, and tells widgets whether a
 * group around them is switched off.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/gfx/Painter.h"
#include "engine/res/Template.h"

namespace {
const Registered<CanvasGroup> registered("group");
}

// The object's own group counts too, and one disabled group is enough; null gives true.
bool CanvasGroup::AllowsInput(const SceneObject* object) {
    for (; object; object = object->Parent())
        if (auto* group = object->Get<CanvasGroup>(); group && !group->m_interactable) return false;
    return true;
}

void CanvasGroup::Read(NodeReader& node) {
    node("groupAlpha", m_alpha)("interactable", m_interactable)("takesPointers", m_takesPointers);
}

void CanvasGroup::CopyFrom(const Component& other) {
    const auto& from = static_cast<const CanvasGroup&>(other);
    m_alpha = from.m_alpha;
    m_interactable = from.m_interactable;
    m_takesPointers = from.m_takesPointers;
}

void CanvasGroup::BeginChildren(Painter& painter) {
    painter.PushAlpha(m_alpha);
}

void CanvasGroup::EndChildren(Painter& painter) {
    // Without this, what is drawn after the group would keep its alpha.
    painter.PopAlpha();
}
