/*
 * Lets the player choose a food item and a count, previews the resulting level and sends the
 * request to feed the creature. A click on a slot selects the food and starts at a count of 1. The
 * stepper's requests and the slot clicks all pass through SetUseCount, which limits the count,
 * stores it in m_useCount and redraws the preview. A successful result closes the dialog, and
 * Close clears the selection and the count for the next creature.
 */
#include "screens/collection/growth/UIZibbetExpUpDlg.h"

#include "net/requests/CreatureRequests.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UICountStepper.h"

namespace {
constexpr int32_t kTextAtLevelCap = 1267;

const Registered<UIZibbetExpUpDlg> registered;
}  // namespace

void UIZibbetExpUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attachItemSlot", attachItemSlot)("stepper", stepper)("textRewardExp", textRewardExp);
    bind("textCurLv", textCurLv)("imgNextLv", imgNextLv)("textNextLv", textNextLv)("btnExpUp", btnExpUp);
}

void UIZibbetExpUpDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnExpUp, [this] { OnClick_ExpUp(); });
    // The stepper just asks for a count; the accepted one comes back to it through Show in
    // ResetData_Exp.
    stepper->askAction = [this](int64_t count) { SetUseCount(count); };
    m_itemSlotList = {nullptr, attachItemSlot, "UI/Slot/UIItemSlot_use",
                      [this](UIItemSlot* cell) { OnClick_Slot(cell); }};
}

void UIZibbetExpUpDlg::Open(const std::shared_ptr<EntitySaveData>& zibbet) {
    if (!zibbet) return;
    Open();
    m_saveData = zibbet;
    // m_saveData has to be set by now, because with a food selected SetUseCount computes levels
    // from it.
    ResetData();
    stepper->Show(0);
    SetText({textRewardExp, textNextLv}, "0");
    SetImgActive({imgNextLv, textNextLv->Object()}, false);  // a preview of level 0 would read as a loss
    SetText(textCurLv, std::to_string(zibbet->GetLevel()));
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIZibbetExpUpDlg::OpenSample() {
    Open(Sample::Creature());
    if (m_saveData) OnClick_Slot(m_itemSlotList.GetSlot(0));
}

void UIZibbetExpUpDlg::ResetData() {
    const auto& foods = TableMgr::Instance()->itemTable->GetItemRecordList(eITEM_TYPE::expitem);
    m_itemSlotList.Fill(foods, [](UIItemSlot& cell, const ItemRecord* food) {
        // Foods that the player doesn't hold still get a cell, with a count of 0.
        const auto held = SaveData_Inven::Instance()->GetSaveData_ItemIdx(food->index);
        held ? cell.Open(held) : cell.Open(food, 0);
    });
    SetUseCount(0);
}

void UIZibbetExpUpDlg::ResetData_Exp() {
    stepper->Show(m_useCount);
    SetText(textRewardExp, Util::GetGoldText_T1(int64_t{SelectedAmount()} * m_useCount));
    SetText(textCurLv, std::to_string(m_saveData->GetLevel()));
    SetText(textNextLv, std::to_string(std::min(EntitySaveData::GetMaxLevel(), LevelAfter(m_useCount))));
    SetImgActive({imgNextLv, textNextLv->Object()}, true);
}

void UIZibbetExpUpDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    stepper->UpdateLogic();
}

void UIZibbetExpUpDlg::Close() {
    UIDialog::Close();
    m_itemSlotList.SetSelect(nullptr);
    m_useCount = 0;
}

// The count

int32_t UIZibbetExpUpDlg::GetMaxItemCount(int32_t amount, int32_t haveCount) const {
    if (!m_saveData) return haveCount;
    const int32_t need = m_saveData->GetMaxExp(EntitySaveData::GetMaxLevel());
    if (need <= 0) return 0;
    return std::min(haveCount, amount > 0 ? (need - 1) / amount + 1 : 1);
}

int32_t UIZibbetExpUpDlg::SelectedAmount() const {
    const UIItemSlot* cell = m_itemSlotList.getSelect();
    return cell && cell->getItemRecord() ? cell->getItemRecord()->amount : 0;
}

int32_t UIZibbetExpUpDlg::LevelAfter(int64_t count) const {
    // The product is formed in 64 bits and clamped before the cast: 1,000,000 items of 5,000 would
    // make 5,000,000,000, beyond INT32_MAX.
    const int64_t exp = std::clamp<int64_t>(count * SelectedAmount(), 0, INT32_MAX);
    return m_saveData->GetNextLevel(static_cast<int32_t>(exp));
}

void UIZibbetExpUpDlg::SetUseCount(int64_t count) {
    // Without a selected food there is no amount to count with, so both buttons go off and
    // m_useCount stays unchanged.
    if (!m_itemSlotList.getSelect()) return stepper->SetButtons(false, false);
    m_useCount =
        static_cast<int32_t>(std::clamp<int64_t>(count, 0, GetMaxItemCount(SelectedAmount(), m_haveCount)));
    stepper->SetButtons(m_useCount > 0, LevelAfter(count) < EntitySaveData::GetMaxLevel());
    ResetData_Exp();
}

// Clicks and results

void UIZibbetExpUpDlg::OnClick_Slot(UIItemSlot* cell) {
    // Clicking the selected cell again is ignored, so it doesn't throw the chosen count back to 1.
    if (!cell || ItemSaveData::IsEmpty(cell->getSaveData().get()) || cell == m_itemSlotList.getSelect())
        return;
    m_itemSlotList.SetSelect(cell);
    m_haveCount = SaveData_Inven::Instance()->GetHaveCount(cell->getSaveData()->tableIdx);
    SetBtnEnable(btnExpUp, true);
    SetUseCount(1);
}

void UIZibbetExpUpDlg::OnClick_ExpUp() {
    // The level cap is tested before the count, so the player gets a message even where no item
    // can be used and the count is 0.
    if (m_saveData->GetLevel() >= EntitySaveData::GetMaxLevel()) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextAtLevelCap));
        return;
    }
    const UIItemSlot* cell = m_itemSlotList.getSelect();
    if (!cell || ItemSaveData::IsEmpty(cell->getSaveData().get()) || m_useCount == 0) return;
    Send(PacketData_EntityLvUp{m_saveData->slotIdx, cell->getSaveData()->slot, m_useCount},
         &UIZibbetExpUpDlg::OnResult);
}

void UIZibbetExpUpDlg::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return;
    SoundMgr::Instance()->Play("sound/fx/upgrade");
    OnClick_Close();
}
