/*
 * Shows the species as a list, owned ones first, beside a summary of the selected cell. ResetData
 * rebuilds the list and taps the first cell, and OnClick_EntitySlot then draws either an owned
 * creature with its equipment or a species with the pieces needed to create it. The selected cell
 * is the shared state: the detail, the equipment and the creation request all read it back, so it
 * must be set before anything is drawn. A successful creation turns that cell into the new
 * creature.
 */
#include "screens/collection/roster/UIZibbetDlg.h"

#include "net/requests/CreatureRequests.h"
#include "screens/collection/bag/UIGetDlg.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/detail/UIZibbetEquipPage.h"
#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/roster/UIEntityCategory.h"
#include "screens/collection/roster/UIEntityDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/widgets/UIDrop.h"

namespace {
constexpr int32_t kTextNewFriend = 296;
constexpr int kShownSkills = 2;
constexpr int kTabSkill = static_cast<int>(UIZibbetEquipPage::eTAB_TYPE::skill);
constexpr int kTabEquip = static_cast<int>(UIZibbetEquipPage::eTAB_TYPE::equip);

const Registered<UIZibbetDlg> registered;
}  // namespace

// Index 0 accepts every shown species, 1 to 5 pick a family and 6 to 9 an attribute. Index 7, for
// instance, gives family 6, which is past the five families, and then attribute 6 - 5 = 1, which
// is lun. From 10 on nothing matches.
bool UIZibbetDlg::IsShowRecord(int index, const EntityRecord& record) {
    // The drop-down's index counts through these two arrays in order, so a change here has to go
    // with a change of its entries.
    static constexpr std::array families{eSET_TYPE::ka, eSET_TYPE::gu, eSET_TYPE::lor, eSET_TYPE::ti,
                                         eSET_TYPE::ru};
    static constexpr std::array attributes{eATTRI::sol, eATTRI::lun, eATTRI::ter, eATTRI::un};
    if (!record.isShow || index < 0) return false;
    if (index == 0) return true;
    const size_t family = index - 1;
    if (family < families.size()) return record.setType == families[family];
    const size_t attribute = family - families.size();
    return attribute < attributes.size() && record.attri == attributes[attribute];
}

void UIZibbetDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("attachSkillSlot", attachSkillSlot)("attachItemSlot", attachItemSlot);
    bind("parentItemSlot", parentItemSlot)("toggleBookMark", toggleBookMark)("dropEntityFilter",
                                                                             dropEntityFilter);
    bind("showEntity", showEntity)("showEntityInfo", showEntityInfo)("btnInfo", btnInfoList);
    bind("parentPiece", parentPiece)("imgPiece", imgPiece)("textPiece", textPiece);
    bind("btnPieceAdd", btnPieceAdd)("btnPieceGet", btnPieceGet);
}

void UIZibbetDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetToggle(toggleBookMark, [this](bool) { OnChangeBookMark(); });
    SetBtn(btnPieceAdd, [this] { OnClick_PieceAdd(); });
    SetBtn(btnPieceGet, [this] { OnClick_PieceGet(); });
    // These buttons leave the detail's tab as it is, while the skill and item cells below ask for
    // their own tab.
    for (Button* button : btnInfoList) SetBtn(button, [this] { OpenDetail(UIZibbetEquipDlg::kKeepTab); });
    dropEntityFilter->chagneEvent = [this](int index) { OnChangeZibbet(index); };
    m_entityslotList = {list, "UI/Slot/UIEntitySlot",
                        [this](UIEntitySlot* cell) { OnClick_EntitySlot(cell); }};
    m_skillSlotList = {nullptr, attachSkillSlot, "UI/Slot/UISkillSlot",
                       [this](UISkillSlot*) { OpenDetail(kTabSkill); }};
    m_itemSlotList = {parentItemSlot, attachItemSlot, "UI/Slot/UIItemSlot_equip",
                      [this](UIItemSlot*) { OpenDetail(kTabEquip); }};
    Watch<SaveData_Entity>();
    // Redraws the item cells alone. A full ResetData would throw the selection back to the first
    // cell.
    Watch<SaveData_Inven>([this] { ResetEquipItem(); });
}

void UIZibbetDlg::Open() {
    UILobbyDlg::Open();
    dropEntityFilter->SetSelect(0, false);
    dropEntityFilter->ShowDropItem(false);
    dropEntityFilter->Close();
    SetImgActive(toggleBookMark, false);
    // The drop-down was set back without its change event, so the filter has to be reset by hand
    // before the list is filled.
    m_filter = 0;
    ResetData();
}

void UIZibbetDlg::Open(const std::shared_ptr<EntitySaveData>& saveData) {
    Open();
    // Compares the pointers, so it finds the very same save entry. If no cell holds it, the first
    // cell stays selected from the plain Open.
    for (UIEntitySlot* cell : m_entityslotList.getActiveSlotList())
        if (cell->getSaveData() == saveData) return OnClick_EntitySlot(cell);
}

void UIZibbetDlg::ResetData() {
    const EntityRecord* typical = SaveData_Deck::Instance()->GetTypicalEntity();
    std::vector<const EntityGroupData*> owned, species;
    for (const EntityGroupData& group : TableMgr::Instance()->entityTable->getGroupList()) {
        // The species of the typical entity goes to the front of the unlocked part, without a look
        // at whether it is owned. The others keep the order of the table within their part.
        if (typical && typical->zibbetidx == group.zibbetIdx)
            owned.insert(owned.begin(), &group);
        else
            (SaveData_Entity::Instance()->GetEntityData_Piece(group.zibbetIdx) ? owned : species)
                .push_back(&group);
    }
    // A list shorter than the last one would otherwise leave old cells at its end.
    m_entityslotList.CloseSlotList();
    // The inner call runs first and returns the next free index: after 7 owned cells the locked
    // ones start at 7. If the filter leaves nothing, the total is 0 and no cell is tapped.
    if (OpenSlotList(OpenSlotList(0, owned, false), species, true) > 0)
        OnClick_EntitySlot(m_entityslotList.GetSlot(0));
}

int UIZibbetDlg::OpenSlotList(int startIdx, const std::vector<const EntityGroupData*>& groups, bool isLock) {
    int index = startIdx;
    for (const EntityGroupData* group : groups) {
        // The filter looks at the first form of the group only. A skipped group takes no index, so
        // the cells stay without gaps.
        if (!group->first || !IsShowRecord(m_filter, *group->first)) continue;
        UIEntitySlot* cell = m_entityslotList.GetSlot(index);
        if (!cell) break;
        ++index;
        // Looked up again because the group at the front may not be owned, in which case its cell
        // shows the species.
        if (const auto creature = SaveData_Entity::Instance()->GetEntityData_Piece(group->zibbetIdx)) {
            cell->Open(creature);
            UIEntityCategory::ShowAlarm(*cell, *creature);
        } else {
            cell->Open(group->first);
            cell->SetAlram(group->first->CheckUpgrade());
        }
        cell->SetLock(isLock);
    }
    return index;
}

std::shared_ptr<EntitySaveData> UIZibbetDlg::getSaveData() const {
    const UIEntitySlot* cell = m_entityslotList.getSelect();
    // Null also when the selected cell shows a species that is not owned. Callers use this to tell
    // the two cases apart.
    return cell ? cell->getSaveData() : nullptr;
}

void UIZibbetDlg::ShowCreature(const std::shared_ptr<EntitySaveData>& creature) {
    showEntityInfo->Open(creature);
    showEntity->Open(creature->getRecord());
    m_skillSlotList.FillCount(kShownSkills, [&](UISkillSlot& cell, int slot) { cell.Open(creature, slot); });
    SetImgActive(parentPiece, false);
    // Reads the creature from the selected cell and not from the parameter, so the cell must be
    // selected before this method is called.
    ResetEquipItem();
}

void UIZibbetDlg::ShowSpecies(const EntityRecord& record) {
    showEntityInfo->Open(&record, 1);
    showEntity->Open(&record);
    m_skillSlotList.FillCount(kShownSkills, [&](UISkillSlot& cell, int slot) {
        const SkillLv* skill = record.GetSkillLv(slot);
        // A species with fewer skills than cells closes the spare ones, which may still show the
        // skill of the previous selection.
        skill ? cell.Open(skill->getRecord(), 1, false) : cell.Close();
    });
    m_itemSlotList.Close();
    ResetPiece(record);
}

void UIZibbetDlg::ResetEquipItem() {
    const auto creature = getSaveData();
    // Also reached when the inventory changes while a species is selected. The item cells that
    // ShowSpecies closed must then stay closed.
    if (!creature) return;
    // Needed after a species was shown, since ShowSpecies closes the whole list.
    m_itemSlotList.Open();
    m_itemSlotList.FillCount(Equipment::kSockets, [&](UIItemSlot& cell, int socket) {
        cell.Open_Equip(creature->GetItemSaveData(socket));
        cell.SetChangeBtn(false);
    });
}

void UIZibbetDlg::ResetPiece(const EntityRecord& record) {
    SetImgActive(parentPiece, record.evolutionGrade <= EntitySaveData::GetMaxEvolution);
    // The species index also serves as the item index of its pieces, so all forms of a species
    // draw on the same stock.
    const int32_t held = SaveData_Inven::Instance()->GetHaveCount(record.zibbetidx);
    const int32_t needed =
        TableMgr::Instance()->upgradeTable->GetEntityCreateNeedCount(static_cast<int32_t>(record.grade));
    // With 30 of 50 pieces the bar is filled by 30/50. A surplus such as 70 of 50 only fills it
    // completely, while the text still shows 70/50.
    held >= needed ? SetFillAmount(imgPiece, 1) : SetFillAmount(imgPiece, held, needed);
    SetText(textPiece, Format("{0}/{1}", held, needed));
    // One of the two buttons is shown: getting more pieces while some are lacking, creating the
    // creature once there are enough.
    SetImgActive(btnPieceAdd, held < needed);
    SetImgActive(btnPieceGet, held >= needed);
}

std::shared_ptr<Command> UIZibbetDlg::ReopenCommand() {
    // The way back leads to UIEntityDlg, not to this dialog. With a species selected the save data
    // is null, and that screen then starts with its first creature.
    return Reopen<UIEntityDlg>(getSaveData());
}

void UIZibbetDlg::OpenDetail(int initTabIdx) {
    // The detail is opened only for an owned creature, so taps on the skill cells of a species do
    // nothing.
    if (const auto creature = getSaveData()) LeaveFor<UIZibbetEquipDlg>(creature, initTabIdx);
}

void UIZibbetDlg::OnClick_EntitySlot(UIEntitySlot* cell) {
    // Comes first because the methods below read the creature back through getSaveData.
    m_entityslotList.SetSelect(cell);
    if (cell->getSaveData())
        ShowCreature(cell->getSaveData());
    else if (cell->getRecord())
        ShowSpecies(*cell->getRecord());
}

void UIZibbetDlg::OnClick_PieceAdd() {
    if (const UIEntitySlot* cell = m_entityslotList.getSelect()) UIGetDlg::Show(cell->getRecord());
}

void UIZibbetDlg::OnClick_PieceGet() {
    const UIEntitySlot* cell = m_entityslotList.getSelect();
    // An owned creature must not be requested again, and a cell without a record has no index to
    // send.
    if (!cell || cell->getSaveData() || !cell->getRecord()) return;
    Send(PacketData_EntityCreateByPiece{cell->getRecord()->index}, &UIZibbetDlg::OnResult);
}

void UIZibbetDlg::OnChangeBookMark() {
    if (getSaveData()) ResetData();
}

void UIZibbetDlg::OnChangeZibbet(int index) {
    m_filter = index;
    // The refill moves the selection to the first cell that passes the new filter.
    ResetData();
}

void UIZibbetDlg::OnResult(eRESULT result, const PacketData_EntityCreateByPiece& request) {
    // After a failure the list, the selection and the piece count stay as they were.
    if (result != eRESULT::succ) return;
    UIPopup::Instance()->OpenDetailDlg(request.rewardData, GetText(kTextNewFriend));
    UIEntitySlot* cell = m_entityslotList.getSelect();
    if (!cell || !request.rewardData) return;
    // The cell now holds save data, so the tap below takes the branch of ShowCreature, which hides
    // the pieces and opens the item cells.
    cell->Open(request.rewardData);
    OnClick_EntitySlot(cell);
}
