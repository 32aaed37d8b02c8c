/*
 * Shows an item's icon beside an amount, which is either given by the caller or read from the
 * player's wealth by item index.
 */
#include "ui/displays/UIShowCustomWealth.h"

#include "state/account/SaveData_Wealth.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowCustomWealth> registered;
}  // namespace

void UIShowCustomWealth::Widgets(Binder& bind) {
    bind("textDest", TextAmoun)("icon", ImgWealth);
}

void UIShowCustomWealth::Open(const ItemRecord* record, int64_t amount) {
    Open();
    if (!record) return;
    SetText(TextAmoun, Util::GetGoldText_T1(amount));
    SetIcon(ImgWealth, record->icon);
}

void UIShowCustomWealth::Open(int itemIdx) {
    const ItemRecord* record = TableMgr::Instance()->itemTable->GetRecord(itemIdx);
    // The wealth is asked for just when the table has the item. Otherwise the null record makes
    // the other overload return before it touches text and icon.
    Open(record, record ? SaveData_Wealth::Instance()->GetWealth(itemIdx) : 0);
}

void UIShowCustomWealth::OpenSample() {
    Open(EtcInt(kEtcPvpCoinItem));
}
