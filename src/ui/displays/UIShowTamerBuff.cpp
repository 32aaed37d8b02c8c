/*
 * Shows the buff name of a tamer record with the description of buff 0.
 */
#include "ui/displays/UIShowTamerBuff.h"

#include "tables/creature/BuffTable.h"
#include "tables/creature/TamerTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowTamerBuff> registered;
}  // namespace

void UIShowTamerBuff::Widgets(Binder& bind) {
    bind.Maybe("textBuffName", textBuffName).Maybe("textBuffDest", textBuffDest);
}

void UIShowTamerBuff::Open(const TamerRecord* record) {
    Open();
    const BuffRecord* buff = record ? record->GetBuffRecord(0) : nullptr;
    // Missing data blanks the texts, so nothing of a former tamer stays: a null record clears
    // both, a record without a buff just the description.
    SetText(textBuffName, record ? record->getBuffName() : "");
    SetText(textBuffDest, buff ? buff->GetDest(1) : "");
}

void UIShowTamerBuff::OpenSample() {
    // An empty table gives a null record, which Open accepts.
    const auto& tamers = TableMgr::Instance()->tamerTable->getRecordList();
    Open(tamers.empty() ? nullptr : tamers.front());
}
