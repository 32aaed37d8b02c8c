/*
 * Shows an event's icon and keeps its record for getRecord. A null record is accepted and gives an
 * empty icon name.
 */
#include "screens/social/ladder/UIEventPvpSlot.h"

#include "tables/social/EventPvpTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventPvpSlot> registered;
}  // namespace

void UIEventPvpSlot::Open(const EventPvpRecord* record) {
    UISlot::Open();
    m_record = record;
    SetIcon(icon, record ? record->icon : "");
}

void UIEventPvpSlot::OpenSample() {
    Open(TableMgr::Instance()->eventPvpTable->GetEnableEventPvp());
}
