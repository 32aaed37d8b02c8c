/*
 * Hosts the detail pages of one creature or species and holds what they share: the model on either
 * side, the tab bar, the item cells and the growth buttons. Open stores the subject, opens a page
 * and redraws. The page's ResetData then calls back into the host, which arranges the shared parts
 * through ShowTabbedPage or ShowGrowthPage. Save data takes precedence over a bare record wherever
 * both are set. Results of the growth dialogs lead back to the info page once no further growth is
 * possible, and a created creature replaces the species on screen.
 */
#include "screens/collection/detail/UIZibbetEquipDlg.h"

#include "net/requests/CreatureRequests.h"
#include "screens/collection/detail/UIZibbetEquipPage.h"
#include "screens/collection/growth/UIEvolutionSendDlg.h"
#include "screens/collection/growth/UIZibbetGetDlg.h"
#include "screens/collection/growth/UIZibbetPieceDlg.h"
#include "screens/lobby/alarms/UIAlram_ZibbetInfo.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextEvolve = 10;
constexpr int32_t kTextGradeUp = 11;
constexpr int32_t kTextFullyGrown = 746;
constexpr int32_t kTextTopGrade = 747;
// A tab's index must equal the eTAB_TYPE value of its page, because OpenPage compares the two.
constexpr int kTabInfo = static_cast<int>(UIZibbetEquipPage::eTAB_TYPE::info);
constexpr int kTabEvol = static_cast<int>(UIZibbetEquipPage::eTAB_TYPE::evol);
constexpr int kTabGradeUp = static_cast<int>(UIZibbetEquipPage::eTAB_TYPE::gradeUp);

const Registered<UIZibbetEquipDlg> registered;
}  // namespace

void UIZibbetEquipPage::Widgets(Binder& bind) {
    bind("tabType", tabType);
}

void UIZibbetEquipPage::Open(UIZibbetEquipDlg* host) {
    Open();
    // Set before ResetData, since the pages read their creature through m_baseDlg and some return
    // at once without it.
    m_baseDlg = host;
    ResetData();
}

// UIZibbetEquipDlg

bool UIZibbetEquipDlg::IsFullyGrown(const EntityRecord& record) {
    // Either condition suffices: a record without a successor, with evolutionIdx 0, is fully grown
    // even below the highest stage.
    return record.evolutionGrade >= EntitySaveData::GetMaxEvolution || record.evolutionIdx <= 0;
}

void UIZibbetEquipDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind.Maybe("btnGradeUp", btnGradeUp).Maybe("btnEvol", btnEvol).Maybe("btnGetEntity", btnGetEntity);
    bind.Maybe("showEntityInfo", showEntityInfo).Maybe("showEntity", showEntity);
    bind.Maybe("showEntity_Left", showEntity_Left).Maybe("tabGroup", tabGroup)("tabPage", tabPage);
    bind("textName", textName).Maybe("grade", grade)("alram", alram);
    bind.Maybe("ItemList_Right", ItemList_Right)("ItemList_Left", ItemList_Left);
}

void UIZibbetEquipDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnGradeUp, [this] { OnClick_GradeUp(); });
    SetBtn(btnEvol, [this] { OnClick_Evolution(); });
    SetBtn(btnGetEntity, [this] { OnClick_PieceCollect(); });
    if (tabGroup) tabGroup->clickTab = [this](UITabBtn* tab) { OpenPage(tab->index); };
    Watch<SaveData_Entity>();
    // The inventory affects neither name nor grade, so only the page and the alarm dots are
    // redrawn.
    Watch<SaveData_Inven>([this] { ResetPage(); });
}

void UIZibbetEquipDlg::Open(const std::shared_ptr<EntitySaveData>& saveData, int initTabIdx,
                            HideAction slotHideAction) {
    Open();
    // The subject must be in place before OpenPage, which makes the page draw itself from it.
    m_saveData = saveData;
    m_record = nullptr;
    m_slotHideAction = std::move(slotHideAction);
    if (tabGroup) {
        tabGroup->Open();
        tabGroup->SetSelect(kTabInfo, false);
        OpenPage(kTabInfo);
    } else if (initTabIdx >= 0 && initTabIdx < std::ssize(tabPage)) {
        OpenPage(static_cast<int>(tabPage[initTabIdx]->tabType));
    }
    ResetData();
}

void UIZibbetEquipDlg::Open(const EntityRecord* record, HideAction slotHideAction) {
    Open();
    m_saveData = nullptr;
    m_record = record;
    m_slotHideAction = std::move(slotHideAction);
    if (tabGroup) {
        tabGroup->SetSelect(kTabInfo, false);
        OpenPage(kTabInfo);
        // The tab bar is closed for a species.
        tabGroup->Close();
    }
    ResetData();
}

void UIZibbetEquipDlg::OpenSample() {
    Open(Sample::Creature(), kTabInfo);
}

void UIZibbetEquipDlg::ResetData() {
    const EntityRecord* record = getRecord();
    if (!record) return;
    SetText(textName, record->getName());
    // Grades count from 1 and the display from 0: grade 3 gives index 2, and a grade of 0 is held
    // at index 0 rather than -1.
    if (grade)
        grade->SetIndex(std::max(0, (m_saveData ? m_saveData->grade : static_cast<int>(record->grade)) - 1));
    ResetPage();
}

void UIZibbetEquipDlg::ResetPage() {
    if (m_curPage) m_curPage->ResetData();
    SetAlram();
}

void UIZibbetEquipDlg::Close() {
    UILobbyDlg::Close();
    for (UIShowEntityRT* view : {showEntity, showEntity_Left})
        if (view) view->Delete();
}

const EntityRecord* UIZibbetEquipDlg::getRecord() const {
    // Null when neither is set, which callers have to test.
    return m_saveData ? m_saveData->getRecord() : m_record;
}

// Pages

bool UIZibbetEquipDlg::IsGrowthPage() const {
    return m_curPage && m_curPage->IsHideSlotList();
}

void UIZibbetEquipDlg::OpenPage(int tabIdx) {
    // Every page of another type is closed, so at most the requested type stays open. If no page
    // has that type, m_curPage keeps its former value.
    for (UIZibbetEquipPage* page : tabPage) {
        if (static_cast<int>(page->tabType) != tabIdx) {
            page->Close();
            continue;
        }
        m_curPage = page;
        page->Open(this);
        // Runs a copy, so that the callback may replace m_slotHideAction. It learns whether the
        // page wants the slot list hidden.
        if (auto action = m_slotHideAction) action(page->IsHideSlotList());
    }
}

void UIZibbetEquipDlg::SetInfoPage() {
    if (tabGroup) tabGroup->SetSelect(kTabInfo, true);
    // Also passes null for a species, so the dots are opened without a creature.
    SetAlram();
}

void UIZibbetEquipDlg::SetAlram() {
    for (UIAlram_ZibbetInfo* dot : alram) dot->Open(m_saveData);
}

// What the pages share

void UIZibbetEquipDlg::SetEntityInfo(bool active) {
    if (!showEntityInfo) return;
    if (!active)
        showEntityInfo->Close();
    else if (m_saveData)
        showEntityInfo->Open(m_saveData);
    else
        showEntityInfo->Open(m_record, 1);
}

void UIZibbetEquipDlg::SetShowEntity() {
    ShowModel(showEntity, showEntity_Left);
}

void UIZibbetEquipDlg::SetShowEntity_Left() {
    ShowModel(showEntity_Left, showEntity);
}

/// A model that stands there already is kept, so that a redraw does not restart its animation.
void UIZibbetEquipDlg::ShowModel(UIShowEntityRT* view, UIShowEntityRT* other) {
    // Both views are needed, because showing one means closing the other.
    if (!view || !other) return;
    other->Close();
    // The record alone is not enough, since both views share m_modelRecord: after a change of side
    // it matches, yet this view may still have no model. An evolution changes the record and so
    // loads the new form.
    if (view->getEntity() && m_modelRecord == getRecord()) return;
    m_modelRecord = getRecord();
    view->Open(m_modelRecord);
}

void UIZibbetEquipDlg::SetTabActive(bool active) {
    // SetGrowthTab relies on this test and uses tabGroup without one of its own.
    if (!tabGroup || tabGroup->tabBtns.empty()) return;
    active ? tabGroup->Open() : tabGroup->Close();
    if (!m_saveData || !getRecord()) return;
    // At the end of its growth the tab is disabled and its title replaced: a fully grown creature
    // gets text 746 instead of 10.
    SetGrowthTab(kTabEvol, !IsFullyGrown(*getRecord()), kTextEvolve, kTextFullyGrown);
    SetGrowthTab(kTabGradeUp, m_saveData->grade < EntitySaveData::GetMaxGrade, kTextGradeUp, kTextTopGrade);
}

void UIZibbetEquipDlg::SetGrowthTab(size_t tabIdx, bool canGrow, int32_t title, int32_t titleAtMax) {
    // A template may have fewer tabs than there are growth pages.
    if (tabIdx >= tabGroup->tabBtns.size()) return;
    const UITabBtn& tab = *tabGroup->tabBtns[tabIdx];
    SetBtnEnable(tab.btnClick, canGrow);
    SetText(tab.textTitle, GetText(canGrow ? title : titleAtMax));
}

void UIZibbetEquipDlg::ShowTabbedPage() {
    SetEntityInfo(true);
    SetShowEntity();
    SetTabActive(true);
    CloseItemList_Left();
    CloseItemList_Right();
}

// Shows only the given growth button and closes the right-hand cell, so a page must fill that cell
// after this call. The left-hand cells are left to the page.
void UIZibbetEquipDlg::ShowGrowthPage(Button* button) {
    SetShowEntity_Left();
    SetTabActive(false);
    CloseItemList_Right();
    for (Button* each : {btnGradeUp, btnEvol, btnGetEntity}) SetImgActive(each, each == button);
}

void UIZibbetEquipDlg::CloseItemList_Left() {
    for (UIItemSlot* cell : ItemList_Left) cell->Close();
}

void UIZibbetEquipDlg::CloseItemList_Right() {
    if (ItemList_Right) ItemList_Right->Close();
}

// Clicks and results

void UIZibbetEquipDlg::OnClick_Evolution() {
    if (!m_saveData || !getRecord() || IsFullyGrown(*getRecord())) return;
    UIPopup::Instance()->OpenDlg<UIEvolutionSendDlg>(m_saveData->slotIdx,
                                                     Guard([this] { OnResult_Evole(); }));
}

void UIZibbetEquipDlg::OnClick_GradeUp() {
    // The info page's upgrade button comes here too, so this test covers both ways in.
    if (!UIZibbetPieceDlg::GetNextUpgrade(m_saveData.get())) return;
    UIPopup::Instance()->OpenDlg<UIZibbetPieceDlg>(m_saveData,
                                                   Guard([this](eRESULT result) { OnResult_Grade(result); }));
}

void UIZibbetEquipDlg::OnClick_PieceCollect() {
    if (const EntityRecord* record = getRecord())
        Send(PacketData_EntityCreateByPiece{record->index}, &UIZibbetEquipDlg::OnResult_PieceCollect);
}

void UIZibbetEquipDlg::OnResult_Evole() {
    // The record is read anew after the evolution. While a further stage remains, the page stays
    // open for the next one.
    if (getRecord() && IsFullyGrown(*getRecord())) SetInfoPage();
}

void UIZibbetEquipDlg::OnResult_Grade(eRESULT result) {
    // Only reaching the top grade leaves the page; a lower grade can be raised again from it.
    if (result == eRESULT::succ && m_saveData && m_saveData->grade >= EntitySaveData::GetMaxGrade)
        SetInfoPage();
}

void UIZibbetEquipDlg::OnResult_PieceCollect(eRESULT result, const PacketData_EntityCreateByPiece& request) {
    if (result != eRESULT::succ) return;
    // The switch to the new creature waits until the reveal closes.
    UIPopup::Instance()->OpenDlg<UIZibbetGetDlg>(request.rewardData, Guard([this] { OnRevealClosed(); }));
}

void UIZibbetEquipDlg::OnRevealClosed() {
    if (!IsShown()) return;  // a closed screen must not hide the tab bar
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveNaviBar(false);
    // From here getRecord prefers the save data, so the redraw shows an owned creature. If the
    // lookup finds none, m_record still stands and the species is drawn again.
    if (m_record) m_saveData = SaveData_Entity::Instance()->GetEntityData_TableIdx(m_record->index);
    ResetData();
}
