/*
 * Shows costs in item cells and on buttons, and leads the player to what is short. Show and
 * ShowGold both format a count and leave the cell to ShowCount, which also attaches OpenSource to
 * its tap. The gold checks share HasGold, so colour and refusal follow the same rule.
 */
#include "screens/collection/detail/NeededItem.h"

#include "screens/collection/bag/UIGetDlg.h"
#include "screens/collection/equipment/UIEquipItemInfoDlg.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kGoldItem = 90001;

void ShowCount(UIItemSlot* cell, const ItemRecord* item, const std::string& count, bool isEnough) {
    if (!cell) return;
    // Closed first, so that a null item leaves the cell closed.
    cell->Close();
    if (!item) return;
    cell->Open(item);
    // The action keeps the pointer and no copy, so the record must outlive it.
    cell->clickSlotAction = [item](UISlot*) { NeededItem::OpenSource(item); };
    if (!cell->textCount) return;
    ResUtil::SetActive(cell->textCount, true);
    cell->textCount->SetText(count);
    cell->textCount->SetColor(GetCostColor(!isEnough, "good"));
}
}  // namespace

void NeededItem::Show(UIItemSlot* cell, const ItemRecord* item, int64_t held, int64_t needed) {
    // The exact amount is enough: 5/5 passes, 4/5 is short.
    ShowCount(cell, item, Format("{0}/{1}", held, needed), held >= needed);
}

void NeededItem::ShowGold(UIItemSlot* cell, int64_t price) {
    ShowCount(cell, TableMgr::Instance()->itemTable->GetRecord(kGoldItem), Util::GetGoldText_T1(price),
              HasGold(price));
}

// The caller decides canPay, so the price need not be in gold. The text must not be null.
void NeededItem::ShowPrice(Text* text, int64_t price, bool canPay) {
    text->SetText(Util::GetGoldText_T1(price));
    text->SetColor(GetCostColor(!canPay));
}

bool NeededItem::HasGold(int64_t price) {
    return !SaveData_Wealth::Instance()->IsShort(eASSET_KIND::gold, price);
}

bool NeededItem::CheckGold(int64_t price) {
    if (HasGold(price)) return true;
    UIPopup::Instance()->OpenMsg_Charge(AssetDefine::GetName(eASSET_KIND::gold, 0),
                                        [] { UIPopup::Instance()->OpenChargeGold(); });
    // The pop-up only offers an exchange, so the caller must stop here and check again later.
    return false;
}

void NeededItem::OpenSource(const ItemRecord* item) {
    if (!item) return;
    if (item->itemType == eITEM_TYPE::equip)
        UILobbyScene::Instance()->OpenDlg<UIEquipItemInfoDlg>(item);
    else if (item->itemType == eITEM_TYPE::tamerEquip)
        UILobbyScene::Instance()->OpenDlg<UIEquipTamerInfoDlg>(item);
    else
        UIGetDlg::Show(item);
}
