/*
 * Shows one item with its name and either the ways to get it or its description. The overloads of
 * Open narrow a creature, a reward or a saved item down to an item record, which ShowRecord stores
 * before ResetData fills the widgets and opens one of the two tabs. Only the overload for a saved
 * item can offer the use button. Using a box runs from the question through UseBox and the
 * server's answer to ResetReward, which shows what is left or closes the dialog.
 */
#include "screens/collection/bag/UIGetDlg.h"

#include "net/requests/ItemRequests.h"
#include "protocol/MessageList.h"
#include "protocol/item_generated.h"
#include "screens/collection/bag/UIGetTab.h"
#include "screens/collection/user/UINickNameChangeDlg.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextWhereToGet = 85;
constexpr int32_t kTextUseItem = 196;
constexpr int32_t kTextItemInfo = 197;
constexpr int32_t kTextAskUse = 530;

const Registered<UIGetDlg> registered;

const ItemRecord* ItemOf(int32_t index) {
    return TableMgr::Instance()->itemTable->GetRecord(index);
}
}  // namespace

void UIGetDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("itemSlot", itemSlot)("textName", textName)("textTitle", textTitle)("btnUse", btnUse);
    bind("tab_default", tab_default)("tab_equip", tab_equip);
}

void UIGetDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnUse, [this] { OnClick_use(); });
}

void UIGetDlg::Open(const std::shared_ptr<EntitySaveData>& creature) {
    // A creature is shown as the item that its record names in zibbetidx, so it takes two more
    // overloads to arrive at an ItemRecord.
    Open(creature ? creature->getRecord() : nullptr);
}

void UIGetDlg::Open(const EntityRecord* record) {
    Open(record ? ItemOf(record->zibbetidx) : nullptr);
}

void UIGetDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    if (!record) return;
    m_itemSaveData = item;
    itemSlot->Open(item);
    ShowRecord(record,
               record->itemType == eITEM_TYPE::namecard || record->itemType == eITEM_TYPE::packagebox);
}

void UIGetDlg::Open(const ItemRecord* record) {
    Open();
    if (!record) return;
    // Forgets the item of an earlier opening, or OnClick_use and UseBox would still act on it.
    m_itemSaveData = nullptr;
    itemSlot->Open(record);
    ShowRecord(record, false);
}

void UIGetDlg::Open(const RewardData& line) {
    using enum eASSET_KIND;
    const eASSET_KIND kind = line.rewardKind;
    if (kind == entity || kind == zibbet) {
        // The record is looked up before Open is called, so a creature that the table does not
        // know leaves the dialog closed.
        if (auto* record = TableMgr::Instance()->entityTable->GetRecord(line.rewardValue)) Open(record);
    } else if (kind == cash || kind == gold || kind == heart || kind == point || kind == item) {
        // For currencies too, rewardValue is the index of a record in the item table, not an
        // amount.
        if (const ItemRecord* record = ItemOf(line.rewardValue)) Open(record);
    }
}

void UIGetDlg::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::equip));
}

void UIGetDlg::ShowRecord(const ItemRecord* record, bool isUsable) {
    // It has to be set before ResetData, which returns at once without a record.
    m_itemRecord = record;
    SetImgActive(btnUse, isUsable);
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIGetDlg::ResetData() {
    if (!m_itemRecord) return;
    SetText(textName, AssetDefine::GetName(eASSET_KIND::item, m_itemRecord->index));
    SetText(textTitle, GetText(m_itemRecord->getList.empty() ? kTextItemInfo : kTextWhereToGet));
    const bool isEquip = m_itemRecord->itemType == eITEM_TYPE::equip;
    (isEquip ? tab_default : tab_equip)->Close();
    (isEquip ? tab_equip : tab_default)->Open(m_itemRecord, this);
}

void UIGetDlg::OnClick_use() {
    if (!m_itemSaveData) return;
    UIPopup* popup = UIPopup::Instance();
    if (m_itemRecord->itemType == eITEM_TYPE::namecard) {
        // A screen of the lobby would lie below this dialog when it is a pop-up itself.
        popup->OpenDlg<UINickNameChangeDlg>(m_itemSaveData, Guard([this] { Close(); }));
    } else if (m_itemRecord->itemType == eITEM_TYPE::packagebox &&
               SaveData_Inven::Instance()->CheckBuyInven(m_itemRecord->amount)) {
        // The question is asked only when CheckBuyInven accepts the amount in the box, so nothing
        // is sent before that check.
        popup->OpenMsg_OkCancel(Format(GetText(kTextAskUse), m_itemRecord->getName()),
                                Guard([this] { UseBox(); }), GetText(kTextUseItem));
    }
}

void UIGetDlg::UseBox() {
    // The answer to the question comes later, when the dialog may already show something else, so
    // the item is checked again.
    if (!m_itemSaveData) return;
    PacketData_UseItem request{m_itemSaveData->slot, m_itemSaveData->tableIdx};
    request.isReportRefusal = true;
    Send(std::move(request), &UIGetDlg::UseItemCallBack);
}

void UIGetDlg::UseItemCallBack(eRESULT result, const PacketData_UseItem& request) {
    if (result != eRESULT::succ || !request.packetResult) return Close();
    std::vector<RewardData> rewards;
    // The answer holds pairs of id and amount without a kind, and each pair is listed as an item.
    for (const auto* line : MessageList<nsProtocol_HTTP::IDnValue>(request.packetResult->RewardItem()))
        rewards.emplace_back(eASSET_KIND::item, line->ID(), line->Value());
    ResetReward(rewards, request.m_isn);
}

void UIGetDlg::ResetReward(const std::vector<RewardData>& rewards, int64_t usedSerial) {
    // The stack is looked up afresh by its serial, since using it has changed the inventory. If
    // some are left, the dialog opens again on them.
    const auto rest = SaveData_Inven::Instance()->GetSaveData_ItemSlot(usedSerial);
    ItemSaveData::IsEmpty(rest.get()) ? Close() : Open(rest);
    // The list opens last, so that it lies on top.
    UIPopup::Instance()->OpenRewardListDlg(rewards, GetText(kTextUseItem));
}
