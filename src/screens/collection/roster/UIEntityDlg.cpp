/*
 * Runs the roster screen: a panel with the creature list beside the detail of the selected cell. A
 * tap goes from the embedded list to its panel, which hands the screen either the save data of an
 * owned creature or the record of a species, and the screen opens the detail with it. Several
 * panels exist but one is current, and all swapping, refreshing and hiding goes through
 * m_curSlotList. A swap is a sequence of commands that UpdateLogic drives, so it advances only
 * while the screen updates.
 */
#include "screens/collection/roster/UIEntityDlg.h"

#include "engine/anim/Tween.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/roster/UIEntityListSortDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEntityDlg_SlotList> registeredSlotList;
const Registered<UIEntityDlg> registered;
}  // namespace

// UIEntityDlg_SlotList

void UIEntityDlg_SlotList::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("listDlg", listDlg)("btnSwap", btnSwap).Maybe("foldTween", foldTween);
}

void UIEntityDlg_SlotList::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnSwap, [this] { OnClickSwap(); });
}

void UIEntityDlg_SlotList::Open(const EntityRecord* record, UIEntityDlg* dlg) {
    Open();
    // Set before the list is filled, because OnClick_EntitySlot drops taps while m_dlg is null,
    // and the first cell may be tapped below.
    m_dlg = dlg;
    listDlg->Open(
        record, [this](UIEntitySlot* cell) { OnClick_EntitySlot(*cell); }, false);
    // Opening the list only stored the record and the tap handler. Without this refill there would
    // be no cells to select or scroll to.
    listDlg->ResetData();
    if (!record) listDlg->SetSelectFirstSlot();
    listDlg->ScrollToSelection();
}

void UIEntityDlg_SlotList::ResetData() {
    // Kept only to compare addresses. If the same cell is still selected after the refill, the
    // scroll position is left alone.
    const UIEntitySlot* selected = listDlg->getSelectSlot();
    listDlg->ResetData();
    // A creature that has grown may be sorted to another place.
    if (listDlg->getSelectSlot() != selected) listDlg->ScrollToSelection();
}

void UIEntityDlg_SlotList::PlayFoldTween(bool isOpen) {
    if (foldTween) foldTween->Play(isOpen);
}

bool UIEntityDlg_SlotList::IsPlayFoldTween() const {
    // False without a tween, so a swap step that waits for it ends at once.
    return foldTween && foldTween->IsPlaying();
}

std::shared_ptr<EntitySaveData> UIEntityDlg_SlotList::getSaveData() const {
    const UIEntitySlot* cell = listDlg->getSelectSlot();
    return cell ? cell->getSaveData() : nullptr;
}

const EntityRecord* UIEntityDlg_SlotList::getRecord() const {
    const UIEntitySlot* cell = listDlg->getSelectSlot();
    return cell ? cell->getRecord() : nullptr;
}

void UIEntityDlg_SlotList::OnClick_EntitySlot(const UIEntitySlot& cell) {
    if (!m_dlg) return;
    // An empty save entry counts as not owned and falls through to the species record. A cell with
    // neither leaves the detail unchanged.
    if (!EntitySaveData::IsEmpty(cell.getSaveData().get()))
        m_dlg->ShowEntityInfo(cell.getSaveData());
    else if (cell.getRecord())
        m_dlg->ShowEntityInfo(cell.getRecord());
}

void UIEntityDlg_SlotList::OnClickSwap() {
    if (m_dlg) m_dlg->PlaySwapSlotTween();
}

// The steps of a swap

/// Folds or unfolds the current panel, and waits for its tween.
class UIEntityDlg::Command_PlaySlotListTween : public Command {
public:
    Command_PlaySlotListTween(UIEntityDlg& dlg, bool isOpenTween) : m_dlg(dlg), m_isOpenTween(isOpenTween) {}
    void Execute() override {
        // Uses the panel that is current when the step runs, so the same command can fold the old
        // panel before the swap and unfold the new one after it.
        if (m_dlg.m_curSlotList) m_dlg.m_curSlotList->PlayFoldTween(m_isOpenTween);
    }
    bool IsFinished() override { return !m_dlg.m_curSlotList || !m_dlg.m_curSlotList->IsPlayFoldTween(); }

private:
    UIEntityDlg& m_dlg;
    bool m_isOpenTween;
};

class UIEntityDlg::Command_SwapSlotList : public Command {
public:
    explicit Command_SwapSlotList(UIEntityDlg& dlg) : m_dlg(dlg) {}
    void Execute() override { m_dlg.SwapSlotList(); }
    // The swap is complete when Execute returns, so there is nothing to wait for.
    bool IsFinished() override { return true; }

private:
    UIEntityDlg& m_dlg;
};

// UIEntityDlg

void UIEntityDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("entityInfo", entityInfo)("slotList", slotList).Maybe("leftUI", leftUI);
}

void UIEntityDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // OpenSlotList finds a panel by this index, and SwapSlotList counts through the panels with
    // it.
    for (int i = 0; i < std::ssize(slotList); ++i) slotList[i]->SetIndex(i);
    // The order matters: fold the current panel, make the next one current, unfold that. With the
    // swap first, the fold would play on the new panel.
    m_swapListCommand.Add(std::make_shared<Command_PlaySlotListTween>(*this, false));
    m_swapListCommand.Add(std::make_shared<Command_SwapSlotList>(*this));
    m_swapListCommand.Add(std::make_shared<Command_PlaySlotListTween>(*this, true));
    m_swapListCommand.StopCommand();
    Watch<SaveData_Entity>();
    // An inventory change refreshes only the detail and leaves the list as it stands.
    Watch<SaveData_Inven>([this] { OnInvenChanged(); });
}

void UIEntityDlg::Open() {
    OpenFirstSlotList(nullptr);
}

void UIEntityDlg::Open(const std::shared_ptr<EntitySaveData>& saveData) {
    // A record highlights its cell without a tap, so this call does not open the detail. Null taps
    // the first cell, as in the plain Open.
    OpenFirstSlotList(saveData ? saveData->getRecord() : nullptr);
    // The detail keeps its creature, but at the first opening it has none.
    if (saveData && !entityInfo->getRecord()) ShowEntityInfo(saveData);
    if (entityInfo->IsGrowthPage()) entityInfo->SetInfoPage();  // the list would cover the page
}

void UIEntityDlg::OpenFirstSlotList(const EntityRecord* record) {
    UILobbyDlg::Open();
    SetNotchScreen();
    // A swap still under way would otherwise go on and move away from the panel opened next.
    m_swapListCommand.StopCommand();
    OpenSlotList(0, record);
    if (m_curSlotList) m_curSlotList->PlayFoldTween(true);
}

void UIEntityDlg::OpenSlotList(int openIdx, const EntityRecord* record) {
    for (UIEntityDlg_SlotList* panel : slotList) {
        if (panel->getSlotIdx() == openIdx)
            m_curSlotList = panel;
        else
            panel->Close();
    }
    // The panel is current before it opens, since its first tap makes the detail show the current panel.
    if (m_curSlotList) m_curSlotList->Open(record, this);
    SetImgActive(leftUI, openIdx == 0);
}

void UIEntityDlg::ResetData() {
    if (m_curSlotList) m_curSlotList->ResetData();
}

void UIEntityDlg::UpdateLogic() {
    UILobbyDlg::UpdateLogic();
    if (!m_swapListCommand.IsEnd()) m_swapListCommand.Update();
}

void UIEntityDlg::ShowEntityInfo(const std::shared_ptr<EntitySaveData>& saveData) {
    entityInfo->Open(saveData, UIZibbetEquipDlg::kKeepTab, [this](bool isHide) { HideSlotList(isHide); });
}

void UIEntityDlg::ShowEntityInfo(const EntityRecord* record) {
    entityInfo->Open(record, [this](bool isHide) { HideSlotList(isHide); });
}

void UIEntityDlg::HideSlotList(bool isHide) {
    // The panel stays current while it is closed. It returns through the plain Open, without the
    // refill and first tap of the other overload.
    if (m_curSlotList) isHide ? m_curSlotList->Close() : m_curSlotList->Open();
}

void UIEntityDlg::SwapSlotList() {
    if (!m_curSlotList) return;
    // Wraps around: with three panels, index 2 leads to (2 + 1) % 3 = 0. The record is read from
    // the old panel before OpenSlotList changes m_curSlotList, so the selection carries over.
    OpenSlotList((m_curSlotList->getSlotIdx() + 1) % static_cast<int>(slotList.size()),
                 m_curSlotList->getRecord());
}

void UIEntityDlg::OnInvenChanged() {
    // A species that is not owned has no save data, and its detail is not refreshed here.
    if (m_curSlotList && m_curSlotList->getSaveData()) entityInfo->ResetData();
}

void UIEntityDlg::OnClick_Close() {
    entityInfo->IsGrowthPage() ? entityInfo->SetInfoPage() : UILobbyDlg::OnClick_Close();
}
