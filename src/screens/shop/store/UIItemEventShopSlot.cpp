/*
 * Draws one article of a market: its item, its price and its marks. Open stores the record and the
 * slot's index, then ResetData looks up the item and leaves the price to CheckCost. Whether the
 * article is sold out is not known here, so the owner sets that mark after each redraw.
 */
#include "screens/shop/store/UIItemEventShopSlot.h"

#include "core/Util.h"
#include "engine/anim/Tween.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/EventShopListTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
const Color kAffordable = Color::FromRgba(0x1E3E70FF);

const Registered<UIItemEventShopSlot> registered;
}  // namespace

void UIItemEventShopSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textCost", textCost);
    bind("objSale", objSale)("objBest", objBest)("objSoldOut", objSoldOut);
    // These three may be absent from a layout. ResetData uses imgItem only when there is no
    // itemSlot.
    bind.Maybe("imgItem", imgItem).Maybe("itemSlot", itemSlot).Maybe("tweener", tweener);
}

void UIItemEventShopSlot::OnCreate() {
    UISlot::OnCreate();
    // A press on the inner item cell counts as a press on this slot.
    if (itemSlot) itemSlot->clickSlotAction = [this](UISlot*) { OnClick(); };
}

void UIItemEventShopSlot::Open(const EventShopListTableRecord* record, int32_t slotIdx) {
    Open();
    m_record = record;
    m_slotIdx = slotIdx;
    ResetData();
}

void UIItemEventShopSlot::OpenSample() {
    Open(TableMgr::Instance()->eventShopListTable->getRecordList().front(), 0);
}

void UIItemEventShopSlot::ResetData() {
    const ItemRecord* item =
        m_record ? TableMgr::Instance()->itemTable->GetRecord(m_record->itemIdx) : nullptr;
    // Each redraw clears the mark, so SetSoldOut has to be called after Open or ResetData.
    SetSoldOut(false);
    // The test of item comes first: it is null whenever m_record is, which keeps the record from
    // being read.
    SetImgActive(objBest, item && m_record->IsBest());
    SetImgActive(objSale, item && m_record->IsSale());
    if (!item) return;
    if (itemSlot)
        itemSlot->Open(item);
    else
        SetIcon(imgItem, AssetDefine::GetIconPath(eASSET_KIND::item, item->index));
    SetText(textName, ShopOffer::NameAndCount(item->getName(), Util::GetGoldText(m_record->itemValue)));
    CheckCost();
}

// Needs a record. ResetData calls it only after the item was found through one.
void UIItemEventShopSlot::CheckCost() {
    const ItemRecord* costItem = TableMgr::Instance()->itemTable->GetRecord(m_record->costIdx);
    if (!costItem) return Log::Error("CostItem == null");
    SetIcon(icon, costItem->icon);
    SetText(textCost, Util::GetGoldText(m_record->costValue));
    SetTextColor(textCost, IsBuy() ? kAffordable : GetCostColor(true));
}

// Needs a record too. It compares the balance with the price alone: 30 held against a cost of 50
// is short, whatever the sold-out mark shows.
bool UIItemEventShopSlot::IsBuy() const {
    return !SaveData_Wealth::Instance()->IsShort(m_record->costIdx, m_record->costValue);
}

void UIItemEventShopSlot::PlayTweener() {
    if (tweener) tweener->Restart();
}
