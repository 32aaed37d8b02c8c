/*
 * Shows a creature through the showEntity widget and writes its name. Opening starts the display
 * by the record's index, and closing calls Delete on it, so a cell that opened a display must be
 * closed to let it go.
 */
#include "ui/cells/UIEntityShowSlot.h"

#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIEntityShowSlot> registered;
}  // namespace

void UIEntityShowSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("showEntity", showEntity).Maybe("textName", textName);
}

void UIEntityShowSlot::Open(const EntityRecord* record) {
    UISlot::Open();
    if (!record) return;
    m_record = record;
    if (showEntity) showEntity->Open(record->index);
    SetText(textName, record->getName());
}

void UIEntityShowSlot::OpenSample() {
    Open(Sample::Species());
}

void UIEntityShowSlot::Close() {
    UISlot::Close();
    // The widget itself stays bound, and the next Open uses it again.
    if (showEntity) showEntity->Delete();
}

void UIEntityShowSlot::SetSpacing(int value) {
    if (showEntity) showEntity->SetTargetSpacing_X(static_cast<float>(value));
}
