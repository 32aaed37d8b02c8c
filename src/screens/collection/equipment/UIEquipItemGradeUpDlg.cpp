/*
 * Compares an item with its next grade, lists what the step costs and sends the request. Open
 * looks up the upgrade record and the next form, and with both it calls ShowNeeds and ShowChange.
 * The button is enabled by Equipment::CanGradeUp, the same test that other screens can use. A
 * successful answer closes the dialog.
 */
#include "screens/collection/equipment/UIEquipItemGradeUpDlg.h"

#include "net/requests/ItemRequests.h"
#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/equipment/Equipment.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowStat.h"

namespace {
const Registered<UIEquipItemGradeUpDlg> registered;
}  // namespace

void UIEquipItemGradeUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("details", details)("attach", attach)("curSlot", curSlot)("nextSlot", nextSlot);
    bind("curStat", curStat)("nextStat", nextStat)("textNeedLevel", textNeedLevel);
    bind("textCost", textCost)("btnOk", btnOk);
}

void UIEquipItemGradeUpDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {nullptr, attach, "UI/Slot/UIItemSlot_use"};
    // The item is used without a null check here, which relies on Open enabling the button only
    // after CanGradeUp has passed.
    SetBtn(btnOk,
           [this] { Send(PacketData_ItemGradeUp{m_itemSaveData->slot}, &UIEquipItemGradeUpDlg::OnResult); });
}

void UIEquipItemGradeUpDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    m_itemSaveData = item;
    // Each lookup depends on the one before, so a next form implies that the item, its record and
    // the step exist. The lines below dereference them on that ground.
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    const UpgradeRecord* step = record ? record->getUpgradeRecord() : nullptr;
    const ItemRecord* next = step ? Equipment::NextGrade(*record) : nullptr;
    SetImgActive(details, next != nullptr);
    SetBtnEnable(btnOk, next && Equipment::CanGradeUp(*item));
    // Without a next grade the dialog stays open with its details hidden, its button disabled and
    // no price.
    if (!next) return SetText(textCost, "");
    ShowNeeds(*step);
    ShowChange(next);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIEquipItemGradeUpDlg::OpenSample() {
    // The sample needs a next grade but not the means to pay for it, so the button may be
    // disabled.
    const SaveList<ItemSaveData> items = Equipment::Find([](const ItemSaveData&, const ItemRecord& record) {
        return record.itemType == eITEM_TYPE::equip && record.evolution > 0;
    });
    Open(items.empty() ? nullptr : items.front());
}

void UIEquipItemGradeUpDlg::ShowNeeds(const UpgradeRecord& step) {
    // Draws level and materials alike: 3 held of 5 needed reads "3/5" in the colour for a
    // shortage, while 5 of 5 counts as enough.
    const auto show = [this](Text* text, int32_t held, int32_t needed) {
        SetText(text, Format("{0}/{1}", held, needed));
        SetTextColor(text, GetCostColor(held < needed));
    };
    show(textNeedLevel, m_itemSaveData->GetLevel(), m_itemSaveData->GetMaxLv());
    m_slotList.Fill(step.needDataList, [&](UIItemSlot& slot, const UpgradeNeedData& need) {
        slot.Open(TableMgr::Instance()->itemTable->GetRecord(need.itemIdx));
        // Uses the first stack, as CanGradeUp does, so the number shown matches the state of the
        // button.
        show(slot.textCount, Equipment::FirstStackCount(need.itemIdx), need.itemCnt);
    });
    NeededItem::ShowPrice(textCost, step.gold, NeededItem::HasGold(step.gold));
}

void UIEquipItemGradeUpDlg::ShowChange(const ItemRecord* next) {
    const ItemRecord* record = m_itemSaveData->getRecord();
    curSlot->Open(m_itemSaveData);
    nextSlot->Open(next);
    curStat->Open(record, m_itemSaveData->GetLevel());
    // Both forms are shown at the present level, so the difference comes from the grade alone.
    nextStat->Open(next, m_itemSaveData->GetLevel());
    nextStat->SetColor(record, next);
}

void UIEquipItemGradeUpDlg::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return;
    SoundMgr::Instance()->Play("sound/fx/crest_upgrade");
    Close();
}
