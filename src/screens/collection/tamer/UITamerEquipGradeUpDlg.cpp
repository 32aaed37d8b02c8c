/*
 * Raises an item to its next grade for gold and one matching item. ResetData lists the candidates
 * and OnClick_Slot ticks one; OnClick_Upgrade checks the tick and the gold, then UIItemGradeUpDlg
 * asks for consent. OnOk_Upgrade puts a second question, about new options, where the item carries
 * them, and SendPacket_Upgrade sends the request. OnResult reports a failed attempt, rerolls the
 * options if the player chose that, or finishes at once.
 */
#include "screens/collection/tamer/UITamerEquipGradeUpDlg.h"

#include "net/requests/ItemRequests.h"
#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/tamer/TamerEquipment.h"
#include "screens/collection/tamer/UIItemGradeUpDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSuccessChance = 40;
constexpr int32_t kTextChooseMaterials = 1371;
constexpr int32_t kTextAskChangeTitle = 1372;
constexpr int32_t kTextGradeUpFailed = 1373;
constexpr int32_t kTextNoMaterial = 1375;
constexpr int32_t kTextChangeTitle = 40720;
constexpr int kMaterialCount = 1;

const Registered<UITamerEquipGradeUpDlg> registered;
const Registered<UIGradeUpTitleDlg> registeredTitle;

std::string GoldIcon() {
    return AssetDefine::GetIconPath(eASSET_KIND::gold, 0);
}
}  // namespace

void UITamerEquipGradeUpDlg::OpenFor(const std::shared_ptr<ItemSaveData>& item) {
    // The check comes before the opening, so that a player without a material gets a message
    // instead of the dialog.
    if (SaveData_Inven::Instance()->IsHaveUpgradeTamerItem(item.get()))
        UILobbyScene::Instance()->OpenDlg<UITamerEquipGradeUpDlg>(item);
    else
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNoMaterial));
}

void UITamerEquipGradeUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("curSlot", curSlot)("nextSlot", nextSlot)("matSlot", matSlot)("list", list);
    bind("textSuccess", textSuccess)("btnUpgrade", btnUpgrade)("imgCost", imgCost)("textCost", textCost);
}

void UITamerEquipGradeUpDlg::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Wealth, SaveData_Inven>();
    m_slotList = {list, "UI/Slot/UIItemSlot", [this](UIItemSlot* slot) { OnClick_Slot(slot); }};
    SetBtn(btnUpgrade, [this] { OnClick_Upgrade(); });
}

void UITamerEquipGradeUpDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    m_itemSaveData = item;
    // This drops the ticks made for the previous item, which FillChecks would keep for items that
    // are listed again.
    m_slotList.CloseSlotList();
    ResetData();
}

void UITamerEquipGradeUpDlg::OpenSample() {
    Open(TamerEquipment::FullSample());
}

void UITamerEquipGradeUpDlg::ResetData() {
    if (IsClosing()) return;  // a closing dialog keeps showing the old grade
    // The slot is emptied ahead of the early returns; a tick that survives the refill fills it
    // again at the end.
    matSlot->Open_Equip(nullptr);
    if (!m_itemSaveData) return;
    const ItemRecord* record = m_itemSaveData->getRecord();
    if (!record) return Close();  // it has become an item that the tables lack
    curSlot->Open(m_itemSaveData);
    const ItemRecord* next = Equipment::NextGrade(*record);
    next ? nextSlot->Open(next) : nextSlot->Close();
    // The record counts in tenths: 875 becomes 87.5, and the floating-point divisor keeps the last
    // digit.
    SetText(textSuccess, Format(GetText(kTextSuccessChance), ShownNumber(record->success / 10.0)));

    const UpgradeRecord* step = record->getUpgradeRecord();
    // Without an upgrade record the icon and the price stay blank, and OnClick_Upgrade goes no
    // further either.
    SetIcon(imgCost, step ? GoldIcon() : "");
    step ? NeededItem::ShowPrice(textCost, step->gold, NeededItem::HasGold(step->gold))
         : SetText(textCost, "");

    // The material must have the item's grade and tamerIdx and be full itself. FindSpares adds
    // that it shares the socket, is not worn and is not the item itself.
    const auto isFullTwin = [record](const ItemSaveData& other, const ItemRecord& kind) {
        return kind.grade == record->grade && kind.tamerIdx == record->tamerIdx &&
               other.GetCurExp() >= kind.maxExp;
    };
    m_slotList.FillChecks(TamerEquipment::FindSpares(*m_itemSaveData, isFullTwin));
    if (const auto ticked = m_slotList.GetCheckDataList(); !ticked.empty())
        matSlot->Open_Equip(ticked.front());
}

void UITamerEquipGradeUpDlg::OnClick_Slot(UIItemSlot* slot) {
    // With a limit of 1, a second tick is ignored until the first is removed.
    if (!slot->isCheck() && std::ssize(m_slotList.GetCheckDataList()) >= kMaterialCount) return;
    slot->SetCheck(!slot->isCheck());
    matSlot->Open_Equip(slot->isCheck() ? slot->getSaveData() : nullptr);
}

void UITamerEquipGradeUpDlg::OnClick_Upgrade() {
    UIPopup* popup = UIPopup::Instance();
    if (std::ssize(m_slotList.GetCheckDataList()) < kMaterialCount) {
        popup->OpenMsg_Ok(Format(GetText(kTextChooseMaterials), kMaterialCount));
        return;
    }
    const UpgradeRecord* step = m_itemSaveData->getRecord()->getUpgradeRecord();
    if (!step) return Log::Error("Null upgradeRecord");
    if (!NeededItem::CheckGold(step->gold)) return;
    popup->OpenDlg<UIItemGradeUpDlg>(m_itemSaveData, std::to_string(step->gold), GoldIcon(),
                                     Guard([this] { OnOk_Upgrade(); }));
}

void UITamerEquipGradeUpDlg::OnOk_Upgrade() {
    // The device carries skills and not options, so the question about new options is left out.
    if (m_itemSaveData->getRecord()->socket == TamerEquipment::kDeviceSocket)
        return SendPacket_Upgrade(false);
    UIPopup::Instance()->OpenDlg<UIGradeUpTitleDlg>(
        Guard([this](bool isChangeTitle) { SendPacket_Upgrade(isChangeTitle); }));
}

void UITamerEquipGradeUpDlg::SendPacket_Upgrade(bool isChangeTitle) {
    // The ticks are read anew because dialogs were open since the click and the list may have been
    // refilled; without a material nothing is sent.
    const std::vector<int64_t> materials = Equipment::Serials(m_slotList.GetCheckDataList());
    if (materials.empty()) return;
    // The answer is kept for OnResult, as the request is built without it.
    m_isChangeTitle = isChangeTitle;
    Send(PacketData_ItemGradeUp{m_itemSaveData->slot, materials}, &UITamerEquipGradeUpDlg::OnResult);
}

void UITamerEquipGradeUpDlg::OnResult(eRESULT result, const PacketData_ItemGradeUp& request) {
    if (result != eRESULT::succ) return;
    // The first result tells whether the request went through, gradeUpResult whether the attempt
    // succeeded. After a failed attempt this dialog stays open.
    if (request.gradeUpResult != eRESULT::succ)
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextGradeUpFailed));
    else if (m_isChangeTitle)
        TamerEquipment::RerollOptions(request.itemSlot,
                                      Guard([this](eRESULT applied) { Finish(applied == eRESULT::succ); }));
    else
        Finish(true);
}

void UITamerEquipGradeUpDlg::Finish(bool withSound) {
    // If the new options could not be applied, the dialog still closes, but without the sound.
    if (withSound) SoundMgr::Instance()->Play(Equipment::kSoundUpgrade);
    Close();
}

// UIGradeUpTitleDlg

void UIGradeUpTitleDlg::Widgets(Binder& bind) {
    UIMsgBoxDlg::Widgets(bind);
    bind("btnKeep", btnKeep);
}

void UIGradeUpTitleDlg::OnCreate() {
    UIMsgBoxDlg::OnCreate();
    SetBtn(btnKeep, [this] { OnClick_Keep(); });
}

void UIGradeUpTitleDlg::Open(std::function<void(bool isChangeTitle)> answer) {
    // The OK button answers true; the keep button has an action of its own, which answers false.
    Open(
        "", GetText(kTextAskChangeTitle), "", "", GetText(kTextChangeTitle), {}, [answer] { answer(true); },
        nullptr);
    m_keepAction = [answer] { answer(false); };
}

void UIGradeUpTitleDlg::OpenSample() {
    Open([](bool) {});
}

void UIGradeUpTitleDlg::OnClick_Keep() {
    // The keep action takes the place of the OK action, so that both buttons end the box through
    // OnClick_Ok.
    m_okAction = std::exchange(m_keepAction, nullptr);
    OnClick_Ok();
}
