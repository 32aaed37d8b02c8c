/*
 * Shows one rolled option of an item with its name, descriptions and a bar, or a lock in its
 * place. Open decides between the two, and IsLock reports the result until the next Open.
 */
#include "ui/cells/UITitleSlot.h"

#include "tables/item/ItemTable.h"
#include "tables/item/TitleTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UITitleSlot> registered;
}  // namespace

void UITitleSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("textName", textName).Maybe("TextDest", TextDest).Maybe("TextSimpleDest", TextSimpleDest);
    bind.Maybe("imgBar", imgBar).Maybe("imgLock", imgLock);
}

void UITitleSlot::Open(const ItemTitleData* title) {
    UISlot::Open();
    // A filled entry whose record is not found counts as locked too.
    const TitleRecord* record = ItemTitleData::IsEmpty(title) ? nullptr : title->getRecord();
    m_isLock = !record;
    SetShow(!m_isLock);
    SetImgActive(imgLock, m_isLock);
    if (m_isLock) return;

    m_titleData = *title;
    const double value = ShownNumber(title->GetStat_UI());
    SetIcon(icon, record->icon);
    // The bar compares the raw roll with the record's maximum, while the texts below use the
    // number prepared for display.
    SetFillAmount(imgBar, title->statValue, record->maxStat);
    SetText(textName, record->getName());
    SetText(TextDest, Format(record->getDest(), value));
    SetText(TextSimpleDest, Format(record->getSimpleDest(), value));
}

void UITitleSlot::OpenSample() {
    const auto item = Sample::Item(eITEM_TYPE::equip);
    Open(item ? item->GetTitleData(0) : nullptr);
}
