/*
 * Shows a tamer's icon and name, with a mark for the one in use and a black icon for one not
 * owned.
 */
#include "ui/cells/UITamerSlot.h"

#include "tables/creature/TamerTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UITamerSlot> registered;
}  // namespace

void UITamerSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName).Maybe("imgUse", imgUse);
}

void UITamerSlot::Open(const TamerRecord* record) {
    Open();
    if (!record) return;
    SetUse(false);
    m_tamerRecord = record;
    SetIcon(icon, record->icon);
    // White undoes the black that SetUnLock may have left, so call SetUnLock after Open.
    SetColor(icon, {1, 1, 1});
    SetText(textName, record->getName());
}

void UITamerSlot::OpenSample() {
    Open(TableMgr::Instance()->tamerTable->GetRecord(1));
    SetUse(true);
}

void UITamerSlot::SetUnLock() {
    SetColor(icon, {0, 0, 0});
}
