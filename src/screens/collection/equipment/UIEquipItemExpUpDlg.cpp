/*
 * Lets the player choose one material and a count, and sends them to raise the item's experience.
 * A click on a slot selects it and reads the stock, then SetUseCount limits the count and
 * ResetData_Exp redraws the preview. Derived dialogs can change the list, the limits and the
 * preview through the virtual methods. After a successful answer the dialog closes.
 */
#include "screens/collection/equipment/UIEquipItemExpUpDlg.h"

#include "net/requests/ItemRequests.h"
#include "screens/collection/equipment/Equipment.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/ItemTable.h"
#include "ui/CostColor.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UICountStepper.h"

namespace {
constexpr int32_t kTextAtLevelCap = 1267;

const Registered<UIEquipItemExpUpDlg> registered;
}  // namespace

void UIEquipItemExpUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list)("textExp", textExp)("stepper", stepper)("btnExpUp", btnExpUp);
    bind.Maybe("fedSlot", fedSlot).Maybe("textCurLv", textCurLv);
    bind.Maybe("nextLevel", nextLevel).Maybe("textNextLv", textNextLv);
}

void UIEquipItemExpUpDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnExpUp, [this] { OnClick_ExpUp(); });
    stepper->askAction = [this](int64_t count) { SetUseCount(count); };
    m_slotList = {list, "UI/Slot/UIItemSlot_use", [this](UIItemSlot* slot) { OnClick_Slot(slot); }};
}

void UIEquipItemExpUpDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    if (!item) return;
    Open();
    m_itemSaveData = item;
    if (fedSlot) fedSlot->Open(item);
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIEquipItemExpUpDlg::OpenSample() {
    const SaveList<ItemSaveData> items =
        Equipment::Find([](const ItemSaveData& item, const ItemRecord& record) {
            return record.itemType == eITEM_TYPE::equip && item.GetLevel() < item.GetMaxLv();
        });
    if (items.empty()) return;
    Open(items.front());
    OnClick_Slot(m_slotList.GetSlot(0));
    // Asks for the whole stock, which SetUseCount lowers to what the item can still take.
    SetUseCount(m_haveCount);
}

void UIEquipItemExpUpDlg::Close() {
    UIDialog::Close();
    // Without this, ResetData at the next opening would find the old slot and restore its choice.
    m_slotList.SetSelect(nullptr);
}

void UIEquipItemExpUpDlg::UpdateLogic() {
    stepper->UpdateLogic();
}

void UIEquipItemExpUpDlg::ResetData() {
    if (!m_itemSaveData) return;
    // The choice is kept as a record, because ResetList clears the selection and fills the slots
    // anew.
    const ItemRecord* chosen = m_slotList.getSelect() ? m_slotList.getSelect()->getItemRecord() : nullptr;
    const int count = std::exchange(m_count, 0);
    ResetList();
    SetBtnEnable(btnExpUp, false);
    ResetData_Exp();
    for (UIItemSlot* slot : m_slotList.getActiveSlotList()) {
        if (!chosen || slot->getItemRecord() != chosen) continue;
        // The click reads the new stock and sets the count to 1, then the old count is asked for
        // again within the new limit. With 5 chosen and 3 left, it becomes 3. If the slot no
        // longer has a stack, both calls return early and nothing is chosen.
        OnClick_Slot(slot);
        SetUseCount(count);
    }
}

void UIEquipItemExpUpDlg::ResetList() {
    m_slotList.SetSelect(nullptr);
    m_slotList.Fill(GetMaterials(), [this](UIItemSlot& slot, const ItemRecord* record) {
        const auto stack = SaveData_Inven::Instance()->GetSaveData_ItemIdx(record->index);
        const bool isHeld = !ItemSaveData::IsEmpty(stack.get());
        // A material that is not held stays in the list with a count of 0, but OnClick_Slot
        // refuses it.
        isHeld ? slot.Open(stack) : slot.Open(record, 0);
        SetTextColor(slot.textCount, GetCostColor(!isHeld));
    });
}

void UIEquipItemExpUpDlg::ResetData_Exp() {
    stepper->Show(m_count);
    stepper->SetButtons(m_count > 1, m_slotList.getSelect() && CanAddMore());
    SetText(textExp, Util::GetGoldText_T1(GetSellectExp()));
    SetText(textCurLv, Format(GetText(kTextLevel), m_itemSaveData->GetLevel()));
    SetText(textNextLv, Format(GetText(kTextLevel), m_itemSaveData->GetNextLevel(GetSellectExp())));
    SetImgActive(nextLevel, HasChoice());
}

std::vector<const ItemRecord*> UIEquipItemExpUpDlg::GetMaterials() const {
    return TableMgr::Instance()->itemTable->GetItemRecordList(eITEM_TYPE::expitem);
}

int32_t UIEquipItemExpUpDlg::GetSellectExp() const {
    const UIItemSlot* slot = m_slotList.getSelect();
    const int64_t amount = slot && slot->getItemRecord() ? slot->getItemRecord()->amount : 0;
    // The product is formed in 64 bits and then capped: 50,000 pieces of 50,000 give
    // 2,500,000,000, which is more than an int32_t holds.
    return static_cast<int32_t>(std::min<int64_t>(amount * m_count, INT32_MAX));
}

int64_t UIEquipItemExpUpDlg::GetNeedExp() const {
    const ItemSaveData& item = *m_itemSaveData;
    const ExpTable& table = *TableMgr::Instance()->expTable;
    return int64_t{table.GetMaxExp_Equip(eEXP_KIND::item, item.GetMaxLv())} - item.exp;
}

int UIEquipItemExpUpDlg::GetMaxItemCount(int amount, int haveCount) const {
    const int64_t need = GetNeedExp();
    // Rounds up, so that the last piece may overshoot: a need of 250 with pieces of 100 gives 349
    // / 100 = 3. An amount of zero or less counts as one piece, which also avoids a division by
    // zero.
    const int64_t pieces = need <= 0 ? 0 : amount <= 0 ? 1 : (need + amount - 1) / amount;
    return static_cast<int>(std::min<int64_t>(pieces, haveCount));
}

bool UIEquipItemExpUpDlg::CanAddMore() const {
    // Counts the experience already chosen, so adding stops once the preview reaches the highest
    // level.
    return m_itemSaveData->GetNextLevel(GetSellectExp()) < m_itemSaveData->GetMaxLv();
}

bool UIEquipItemExpUpDlg::HasChoice() const {
    return m_slotList.getSelect() && m_count > 0;
}

bool UIEquipItemExpUpDlg::IsEnableExpUp() {
    // Below the highest level a missing choice is refused silently; at that level the player gets
    // a message.
    if (m_itemSaveData->GetLevel() < m_itemSaveData->GetMaxLv()) return HasChoice();
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextAtLevelCap));
    return false;
}

void UIEquipItemExpUpDlg::SetUseCount(int64_t count) {
    const UIItemSlot* slot = m_slotList.getSelect();
    // A count of 0 leaves the present one unchanged. Other values are brought into the range from
    // 0 to the limit.
    if (count == 0 || !slot) return;
    const int most = GetMaxItemCount(slot->getItemRecord()->amount, m_haveCount);
    m_count = static_cast<int>(std::clamp<int64_t>(count, 0, most));
    ResetData_Exp();
}

void UIEquipItemExpUpDlg::OnClick_Slot(UIItemSlot* slot) {
    // A second click on the chosen slot is ignored, as it would set the count back to 1.
    if (!slot->getSaveData() || slot == m_slotList.getSelect()) return;
    m_slotList.SetSelect(slot);
    // SetUseCount needs both the selection and this stock, so it comes last.
    m_haveCount = SaveData_Inven::Instance()->GetHaveCount(slot->getSaveData()->tableIdx);
    SetBtnEnable(btnExpUp, true);
    SetUseCount(1);
}

void UIEquipItemExpUpDlg::OnClick_ExpUp() {
    if (!IsEnableExpUp()) return;
    // The selected slot is used without a check, so an override of IsEnableExpUp must return true
    // only while a slot is chosen.
    const int64_t material = m_slotList.getSelect()->getSaveData()->slot;
    Send(PacketData_ItemLvUp{m_itemSaveData->slot, material, m_count}, &UIEquipItemExpUpDlg::OnResult);
}

void UIEquipItemExpUpDlg::OnResult(eRESULT result) {
    // After a failure the dialog stays open with its choice.
    if (result != eRESULT::succ) return;
    SoundMgr::Instance()->Play(Equipment::kSoundUpgrade);
    Close();
}
