/*
 * Feeds one item with experience from either of two tabs. The dialog holds the item and the
 * experience display; the open tab keeps the player's choice, asks IsMaxExp whether the item is
 * full and previews the gain through SetAddExp. After a successful feed the tabs redraw nothing
 * themselves: the inventory watch calls OnInvenChanged, which refreshes the dialog and cheers if
 * the item has progressed.
 */
#include "screens/collection/tamer/UITamerEquipExpDlg.h"

#include "net/requests/ItemRequests.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/tamer/TamerEquipment.h"
#include "screens/collection/tamer/UITamerEquipGradeUpDlg.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowExp.h"

namespace {
constexpr int32_t kTextAskFeed = 1370;
constexpr int32_t kTextEnhance = 1377;
constexpr int32_t kTextFeedIsUsedUp = 1378;
constexpr int32_t kTextTooManyTicks = 1379;

const Registered<UITamerEquipExpDlg> registered;
const Registered<UITamerEquipExpTab_Equip> registeredEquip;
const Registered<UITamerEquipExpTab_Mat> registeredMat;
}  // namespace

void UITamerEquipExpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnUpgrade", btnUpgrade)("textItemName", textItemName)("textAbout", textAbout);
    bind("tabGroup", tabGroup)("tabMat", tabMat)("tabEquip", tabEquip)("skillInfo", skillInfo);
    bind("itemSlot", itemSlot)("showExp", showExp)("cheer", cheer);
}

void UITamerEquipExpDlg::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Inven>([this] { OnInvenChanged(); });
    tabGroup->clickTab = [this](UITabBtn*) { ResetData(); };
    SetBtn(btnUpgrade, [this] { UITamerEquipGradeUpDlg::OpenFor(m_itemSaveData); });
}

void UITamerEquipExpDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    if (!item || !item->getRecord()) return Log::Info("NUll ItemSaveData");
    m_itemSaveData = item;
    // Closing the equipment tab empties its check list; otherwise FillChecks could carry ticks
    // over from the previous item.
    tabMat->Close();
    tabEquip->Close();
    tabGroup->SetSelect(static_cast<int>(eTAB_TYPE::equip), false);
    SetImgActive(cheer, false);
    ResetData();
}

void UITamerEquipExpDlg::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::tamerEquip));
}

void UITamerEquipExpDlg::UpdateLogic() {
    tabMat->UpdateLogic();
}

void UITamerEquipExpDlg::ResetData() {
    if (!m_itemSaveData) return;
    const ItemRecord* record = m_itemSaveData->getRecord();
    if (!record) return Close();  // it has become an item that the tables lack
    itemSlot->Open(m_itemSaveData);
    SetText(textItemName, record->getName());
    // The preview is cleared before a tab opens, because the equipment tab sets it again from the
    // ticks that are still listed.
    SetAddExp(0);
    if (static_cast<eTAB_TYPE>(tabGroup->getSelect()) == eTAB_TYPE::mat) {
        tabEquip->Close();
        tabMat->Open(this);
    } else {
        tabMat->Close();
        tabEquip->Open(this);
    }
    m_shownProgress = {record->grade, m_itemSaveData->exp};
    SetImgActive(btnUpgrade, IsMaxExp(0) && !m_itemSaveData->IsMaxGrade_TamerEquip());
    const SkillRecord* skill = record->getSkillRecord();
    skill ? skillInfo->Open(skill, 1) : skillInfo->Close();
    SetText(textAbout, skill ? "" : record->getDest());
}

bool UITamerEquipExpDlg::IsMaxExp(int64_t extra) const {
    // With 80 experience and a maxExp of 100, an extra 20 already counts as full.
    return m_itemSaveData->exp + extra >= m_itemSaveData->getRecord()->maxExp;
}

void UITamerEquipExpDlg::SetAddExp(int64_t extra) {
    showExp->Open(m_itemSaveData);
    if (extra <= 0) return;
    // The sum is formed in 64 bits and capped before the cast: 2,000,000,000 plus 200,000,000
    // would not fit and becomes 2,147,483,647.
    const auto total = static_cast<int32_t>(std::min<int64_t>(m_itemSaveData->exp + extra, INT32_MAX));
    showExp->SetSubExp(total, m_itemSaveData->getRecord()->maxExp);
}

void UITamerEquipExpDlg::OnInvenChanged() {
    // The old progress is copied before ResetData overwrites it. Pairs compare the grade first, so
    // (3, 0) is above (2, 900) and a grade-up counts even if the experience is lower.
    const auto before = m_shownProgress;
    ResetData();
    if (m_shownProgress > before) Equipment::Cheer(cheer);
}

// UITamerEquipExpTab_Equip

void UITamerEquipExpTab_Equip::Widgets(Binder& bind) {
    bind("spareList", spareList)("btnFeed", btnFeed);
}

void UITamerEquipExpTab_Equip::OnCreate() {
    m_slotList = {spareList, "UI/Slot/UIItemSlot", [this](UIItemSlot* slot) { OnClick_Slot(slot); }};
    SetBtn(btnFeed, [this] { OnClick_ExpUp(); });
}

void UITamerEquipExpTab_Equip::Open(UITamerEquipExpDlg* dialog) {
    Open();
    m_dialog = dialog;
    // No filter is passed, so unworn items of the same socket are offered whatever their grade or
    // experience.
    m_slotList.FillChecks(TamerEquipment::FindSpares(*dialog->getItemSaveData()));
    SetImgActive(btnFeed, !dialog->IsMaxExp(0));
    ResetFeed();
}

void UITamerEquipExpTab_Equip::Close() {
    UIBase::Close();
    m_slotList.CloseSlotList();
}

void UITamerEquipExpTab_Equip::ResetFeed() {
    m_dialog->SetAddExp(GetCurAddExp());
    SetBtnEnable(btnFeed, !m_slotList.GetCheckDataList().empty());
}

int64_t UITamerEquipExpTab_Equip::GetCurAddExp() const {
    int64_t exp = 0;
    // An item is worth its record's amount and not the experience it has gathered: amounts of 30
    // and 50 give 80.
    for (const auto& item : m_slotList.GetCheckDataList()) exp += item->getRecord()->amount;
    return exp;
}

void UITamerEquipExpTab_Equip::OnClick_Slot(UIItemSlot* slot) {
    // Both limits apply to new ticks only, so a tick can always be removed. With 100 needed and 90
    // ticked, one more item worth 50 is accepted; at 140 further ticks are ignored.
    if (!slot->isCheck() && m_dialog->IsMaxExp(GetCurAddExp())) return;
    if (!slot->isCheck() && std::ssize(m_slotList.GetCheckDataList()) >= Define::maxDecompo) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextTooManyTicks));
        return;
    }
    slot->SetCheck(!slot->isCheck());
    ResetFeed();
}

void UITamerEquipExpTab_Equip::OnClick_ExpUp() {
    UIPopup::Instance()->OpenRewardListDlg(RewardData::ConvertData(m_slotList.GetCheckDataList()),
                                           GetText(kTextEnhance), Guard([this] { OnOk_ExpUp(); }),
                                           UIPopup::Action(), GetText(kTextAskFeed),
                                           GetText(kTextFeedIsUsedUp));
}

void UITamerEquipExpTab_Equip::OnOk_ExpUp() {
    // The ticks are read again after the question, since an inventory change may have refilled the
    // list; if none are left, nothing is sent.
    const std::vector<int64_t> feed = Equipment::Serials(m_slotList.GetCheckDataList());
    if (feed.empty()) return;
    Send(PacketData_ItemLvUp{m_dialog->getItemSaveData()->slot, feed}, &UITamerEquipExpTab_Equip::OnResult);
}

void UITamerEquipExpTab_Equip::OnResult(eRESULT result) {
    if (result == eRESULT::succ) SoundMgr::Instance()->Play(Equipment::kSoundUpgrade);
}

// UITamerEquipExpTab_Mat

void UITamerEquipExpTab_Mat::Open(UITamerEquipExpDlg* dialog) {
    // The dialog is stored before the base class opens, because ResetData_Exp uses it and may be
    // called from there on.
    m_dialog = dialog;
    Open(dialog->getItemSaveData());
    SetImgActive(btnExpUp, !dialog->IsMaxExp(0));
}

std::vector<const ItemRecord*> UITamerEquipExpTab_Mat::GetMaterials() const {
    std::vector<const ItemRecord*> materials;
    // A material is offered only if it gives experience and the player has some of it.
    for (const ItemRecord* record : TableMgr::Instance()->itemTable->getRecordList())
        if (record->itemType == eITEM_TYPE::material && record->amount > 0 &&
            Equipment::FirstStackCount(record->index) > 0)
            materials.push_back(record);
    return materials;
}

int64_t UITamerEquipExpTab_Mat::GetNeedExp() const {
    // This is the missing experience, 380 for 120 out of 500, and it is zero or less once the item
    // is full.
    return int64_t{m_itemSaveData->getRecord()->maxExp} - m_itemSaveData->exp;
}

void UITamerEquipExpTab_Mat::ResetData_Exp() {
    // The base class runs first; the experience of the chosen materials then goes to the dialog's
    // preview.
    UIEquipItemExpUpDlg::ResetData_Exp();
    m_dialog->SetAddExp(GetSellectExp());
}
