/*
 * Drives a dialog that rolls new title options for an item against a price and then lets the
 * player apply or decline them. SetState switches between the two phases: have shows the price and
 * the roll button, change shows the rolled options and the apply button. A successful roll stores
 * its options in m_optionChange and moves to change, while applying or closing leads back to have.
 * The second dialog reuses that flow for worn equipment and overrides SetState to show the
 * wearer's stats beside it.
 */
#include "screens/collection/growth/UITitleChangeDlg.h"

#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/detail/UIStatInfoDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowTitle.h"

namespace {
const Registered<UITitleChangeDlg> registered;
const Registered<UITitleEquipChangeDlg> registeredEquip;
}  // namespace

void UITitleChangeDlg::OpenFor(const std::shared_ptr<ItemSaveData>& item) {
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (!lobby || ItemSaveData::IsEmpty(item.get())) return;
    // IsEquipItem yields the creature that wears the item, so a null result picks the plain
    // dialog.
    if (SaveData_Entity::Instance()->IsEquipItem(item->slot))
        lobby->OpenDlg<UITitleEquipChangeDlg>(item);
    else
        lobby->OpenDlg<UITitleChangeDlg>(item);
}

// A null item, a missing record or a titleItem of 0 or less gives false, so an item without a
// price item can't be rolled at all.
bool UITitleChangeDlg::IsChangeable(const ItemSaveData* item) {
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    return record && record->titleItem > 0 &&
           !SaveData_Wealth::Instance()->IsShort(record->titleItem, record->titleValue);
}

void UITitleChangeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnGacha", btnGacha)("btnChange", btnChange)("havetitle", havetitle)("newTitle", newTitle);
    bind("imgCost", imgNeed)("textCost", textNeed)("needParent", needParent).Maybe("noRoll", noRoll);
}

void UITitleChangeDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnGacha, [this] { OnClick_Gacha(); });
    SetBtn(btnChange, [this] { OnClick_Change(); });
    Watch<SaveData_Wealth, SaveData_Inven>();
}

void UITitleChangeDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    m_itemSaveData = item;
    SetState(eSTATE::have);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UITitleChangeDlg::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::equip));
}

/// What the player buys meanwhile may pay for a roll.
void UITitleChangeDlg::ResetData() {
    if (m_state == eSTATE::have) ResetPrice();
}

// The change state dereferences m_optionChange further down, so a call without a stored roll is
// logged and leaves m_state as it was.
void UITitleChangeDlg::SetState(eSTATE state) {
    if (state == eSTATE::change && !m_optionChange) return Log::Error("null == PacketData_ItemOptionChange");
    m_state = state;
    const bool isHave = state == eSTATE::have;
    havetitle->Open(m_itemSaveData);
    SetImgActive({needParent, noRoll}, isHave);
    SetImgActive(btnGacha, isHave);
    SetImgActive(btnChange, !isHave);
    isHave ? OpenTitleSlot_Have() : OpenTitleSlot_Change();
}

void UITitleChangeDlg::OpenTitleSlot_Have() {
    newTitle->Close();
    ResetPrice();
}

void UITitleChangeDlg::ResetPrice() {
    const bool canPay = IsChangeable(m_itemSaveData.get());
    // The button is set before the record check, so that an item without a record still ends with
    // a disabled button.
    SetBtnEnable(btnGacha, canPay);
    const ItemRecord* record = m_itemSaveData ? m_itemSaveData->getRecord() : nullptr;
    if (!record) return;
    SetIcon(imgNeed, AssetDefine::GetIconPath(eASSET_KIND::item, record->titleItem));
    NeededItem::ShowPrice(textNeed, record->titleValue, canPay);
}

void UITitleChangeDlg::OpenTitleSlot_Change() {
    newTitle->Open(m_optionChange->titleDataList);
    newTitle->PlayChangeEffect();
}

void UITitleChangeDlg::OnClick_Gacha() {
    // State and price are tested again at the click, because the enabled look of the button dates
    // from the last ResetPrice.
    if (m_state != eSTATE::have || !IsChangeable(m_itemSaveData.get())) return;
    Send(PacketData_ItemOptionChange{m_itemSaveData->slot}, &UITitleChangeDlg::OnResultChange);
}

void UITitleChangeDlg::OnClick_Change() {
    if (m_state != eSTATE::change || ItemSaveData::IsEmpty(m_itemSaveData.get())) return;
    Send(PacketData_ItemOptionChangeApply{m_itemSaveData->slot}, &UITitleChangeDlg::OnResult);
}

void UITitleChangeDlg::OnClick_Close() {
    // Declining sends nothing; it goes through the virtual SetState, so the equip dialog drops its
    // preview too. A second close then really closes the dialog.
    m_state == eSTATE::change ? SetState(eSTATE::have) : UIDialog::OnClick_Close();
}

void UITitleChangeDlg::OnResultChange(eRESULT result, const PacketData_ItemOptionChange& request) {
    if (result != eRESULT::succ) return;
    // The options must be stored before SetState, which refuses the change state without them.
    m_optionChange = request.optionChange;
    SetState(eSTATE::change);
    SoundMgr::Instance()->Play("sound/fx/title_change");
}

void UITitleChangeDlg::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return;
    SetState(eSTATE::have);
    // SetState has just reopened havetitle, so the effect must follow it.
    havetitle->PlayChangeEffect();
}

// UITitleEquipChangeDlg

void UITitleEquipChangeDlg::Widgets(Binder& bind) {
    UITitleChangeDlg::Widgets(bind);
    bind("entityInfo", entityInfo)("statDlg_have", statDlg_have)("statDlg_new", statDlg_new);
}

void UITitleEquipChangeDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    // Both members are filled before the base Open, since that calls the overridden SetState,
    // which already reads m_entitySaveData. If nobody wears the item, just the bare dialog opens
    // and no state is set.
    m_itemSaveData = item;
    m_entitySaveData = item ? SaveData_Entity::Instance()->IsEquipItem(item->slot) : nullptr;
    if (!m_entitySaveData) return Open();
    UITitleChangeDlg::Open(item);
}

void UITitleEquipChangeDlg::OpenSample() {
    if (const auto creature = Sample::Creature()) Open(creature->GetItemSaveData(0));
}

void UITitleEquipChangeDlg::SetState(eSTATE state) {
    UITitleChangeDlg::SetState(state);
    entityInfo->Open(m_entitySaveData);
    // On a roll statDlg_have is left as the have state showed it, so the stats before and after
    // can be compared.
    if (state == eSTATE::change)
        return statDlg_new->Open(m_entitySaveData, m_optionChange ? &*m_optionChange : nullptr,
                                 m_itemSaveData);
    statDlg_have->Open(m_entitySaveData, m_itemSaveData);
    statDlg_new->Close();
}
