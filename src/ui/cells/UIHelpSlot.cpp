/*
 * Shows one page of a picture guide, whose path is the record's path followed by the cell's
 * IndexSlot.
 */
#include "ui/cells/UIHelpSlot.h"

#include "tables/text/LocalTutoTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIHelpSlot> registered;
}  // namespace

void UIHelpSlot::Open(const LocalTutoRecord* record) {
    UISlot::Open();
    localTutoRecord = record;
    // With the path "guide" and an IndexSlot of 2 the picture is "guide2", so IndexSlot must be
    // right before Open.
    if (record && !record->imgPath.empty())
        SetIcon_Language(icon, Format("{0}{1}", record->imgPath, IndexSlot));
}

void UIHelpSlot::OpenSample() {
    const auto& guides = TableMgr::Instance()->localTutoTable->getRecordList();
    Open(guides.empty() ? nullptr : guides.front());
}
