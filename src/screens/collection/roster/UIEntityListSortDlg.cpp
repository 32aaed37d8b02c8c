/*
 * Fills an embeddable list of creatures and keeps track of the selected one. The dialog picks a
 * category by index, draws that category's sub-tabs and lets it filter, sort and fill the shared
 * cells. Changes of tab, sub-tab, drop-down or order all end in ResetData, which redraws the whole
 * list. The selection survives this because it is remembered as a species record, not as a cell.
 * Opening only prepares the state, so ResetData has to follow before cells can be selected.
 */
#include "screens/collection/roster/UIEntityListSortDlg.h"

#include "engine/ui/Layout.h"
#include "state/creature/SaveData_Entity.h"
#include "ui/Screen.h"
#include "ui/widgets/UIDrop.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextOwnedCount = 724;

using eCategory = UIEntityCategory::eCategory;

const Registered<UIEntityListSortDlg> registered;
const Registered<UIEntityListSortDropBoxDlg> registeredDropBox;
}  // namespace

void UIEntityListSortDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("slotPath", slotPath)("attach_entitySlot", attach_entitySlot).Maybe("categoryGroup", categoryGroup);
    bind.Maybe("attach_tabList", attach_tabList).Maybe("goSubTabList", goSubTabList);
    bind.Maybe("btnTabFold_Open", btnTabFold_Open).Maybe("btnTabFold_Close", btnTabFold_Close);
}

void UIEntityListSortDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnTabFold_Open, [this] { ShowSubTabs(true); });
    SetBtn(btnTabFold_Close, [this] { ShowSubTabs(false); });
    m_entitySlotList = {nullptr, attach_entitySlot, slotPath.empty() ? "UI/Slot/UIEntitySlot" : slotPath,
                        [this](UIEntitySlot* cell) { OnClickSlot(cell); },
                        attach_entitySlot->GetInParents<ScrollView>()};
    m_subTabList = {nullptr, attach_tabList, "UI/Slot/UIEntitySortSlot",
                    [this](UITabSlot* cell) { OnClickSubTab(*cell); }};
    if (categoryGroup) categoryGroup->clickTab = [this](UITabBtn*) { ResetData(); };
    // The position in this list, not the enum value, is the index that GetCategoryIdx returns: tab
    // 0 is attri, 1 position, 2 setType and 3 stat. Reordering it would change what the tabs show.
    for (eCategory type : {eCategory::attri, eCategory::position, eCategory::setType, eCategory::stat})
        AddCategory(type);
}

void UIEntityListSortDlg::AddCategory(eCategory type) {
    // All categories work on the same cells, so only the one drawn last, m_curCategory, matches
    // what is on screen.
    m_categoryList.push_back(UIEntityCategory::Create(type, m_entitySlotList));
}

void UIEntityListSortDlg::Open(const EntityRecord* selectEntity, SlotAction onClickSlot,
                               bool showOnlyHaveEntity) {
    Open();
    m_selectRecord = selectEntity;
    m_entitySlotClick = std::move(onClickSlot);
    m_onlyHaveEntity = showOnlyHaveEntity;
    if (categoryGroup) categoryGroup->SetSelect(0, false);
    ShowSubTabs(true);
}

void UIEntityListSortDlg::OpenSample() {
    // An empty action is allowed, since OnClickSlot tests it before the call.
    Open(nullptr, {}, false);
    ResetData();
    SetSelectFirstSlot();
}

void UIEntityListSortDlg::ResetData() {
    const int categoryIdx = GetCategoryIdx();
    // An index without a category keeps the list as last drawn. With the four categories of this
    // class, index 4 ends here.
    if (categoryIdx >= std::ssize(m_categoryList)) return Log::Error(Format("Wrong Idx:{0}", categoryIdx));
    UIEntityCategory& category = *m_categoryList[categoryIdx];
    m_curCategory = &category;
    if (attach_tabList)
        m_subTabList.FillCount(static_cast<int>(category.subTabList.size()), [&](UITabSlot& cell, int i) {
            cell.Open(i, category.GetSubIcon(i), category.GetSubText(i));
            // The chosen sub-tab is stored in the category, so it is still lit when the player
            // returns from another tab.
            cell.SetSelect(i == category.selectIdx);
        });
    // Clears only the cell, which may be about to show another creature. The SetSelect of this
    // dialog would clear m_selectRecord too, and the selection could not be restored below.
    m_entitySlotList.SetSelect(nullptr);
    category.OpenSlotList(m_onlyHaveEntity, m_equipDeckData.get(), getOrderType());
    if (m_selectRecord) category.SelectSlot(m_selectRecord, false);
}

int UIEntityListSortDlg::GetCategoryIdx() const {
    // A negative selection counts as the first category: max(0, -1) gives 0.
    return categoryGroup ? std::max(0, categoryGroup->getSelect()) : 0;
}

void UIEntityListSortDlg::SetSelect(UIEntitySlot* cell) {
    m_entitySlotList.SetSelect(cell);
    m_selectRecord = cell ? cell->getRecord() : nullptr;
}

void UIEntityListSortDlg::SetSelectFirstSlot() {
    // m_curCategory is null until the first ResetData, and until then this does nothing.
    if (m_curCategory) m_curCategory->SelectSlot(nullptr, true);
}

void UIEntityListSortDlg::ScrollToSelection() {
    // The cells need their final places before the list can be centred on one, so the layout is
    // not left for later.
    Layout::Now(Object());
    m_entitySlotList.CentorOnSlot(getSelectSlot());
}

std::vector<UIEntitySlot*> UIEntityListSortDlg::getActiveSlotList() const {
    return m_entitySlotList.getActiveSlotList();
}

void UIEntityListSortDlg::ShowSubTabs(bool show) {
    // In a template without the sub-tab list the fold buttons are left untouched. Otherwise one of
    // the two is shown at a time.
    if (!goSubTabList) return;
    SetImgActive(goSubTabList, show);
    SetImgActive(btnTabFold_Open, !show);
    SetImgActive(btnTabFold_Close, show);
}

void UIEntityListSortDlg::OnClickSlot(UIEntitySlot* cell) {
    if (slotPath.empty() && cell->isLock()) return;
    SetSelect(cell);
    // Calls a copy, because the action may open this list again, which replaces m_entitySlotClick
    // during the call.
    if (auto action = m_entitySlotClick) action(cell);
}

void UIEntityListSortDlg::OnClickSubTab(const UITabSlot& cell) {
    if (!m_curCategory) return;
    m_curCategory->selectIdx = cell.index;
    ResetData();
}

// UIEntityListSortDropBoxDlg

void UIEntityListSortDropBoxDlg::Widgets(Binder& bind) {
    UIEntityListSortDlg::Widgets(bind);
    bind.Maybe("sortDropBox", sortDropBox)
        .Maybe("btnOrder", btnOrder)
        .Maybe("imgSelect_order", imgSelect_order);
    bind.Maybe("textHaveZibbetCnt", textHaveZibbetCnt);
}

void UIEntityListSortDropBoxDlg::OnCreate() {
    UIEntityListSortDlg::OnCreate();
    // Comes after the four categories of the base class and so gets index 4, the fifth entry of
    // the drop-down.
    AddCategory(eCategory::lv);
    if (sortDropBox) sortDropBox->chagneEvent = [this](int) { ChangeSortDropBox(); };
    SetBtn(btnOrder, [this] { OnClick_Order(); });
}

void UIEntityListSortDropBoxDlg::Open(const EntityRecord* selectEntity, SlotAction onClickSlot,
                                      bool showOnlyHaveEntity) {
    UIEntityListSortDlg::Open(selectEntity, std::move(onClickSlot), showOnlyHaveEntity);
    ClearSubTab();
    if (sortDropBox) {
        sortDropBox->SetSelect(0, false);  // filling the list here would use up the "new" marks unseen
        sortDropBox->ShowDropItem(false);
    }
    if (imgSelect_order) imgSelect_order->SetIndex(0);
}

void UIEntityListSortDropBoxDlg::ResetData() {
    UIEntityListSortDlg::ResetData();
    SetText(textHaveZibbetCnt, Format(GetText(kTextOwnedCount), SaveData_Entity::Instance()->GetHaveCount()));
}

int UIEntityListSortDropBoxDlg::GetCategoryIdx() const {
    return sortDropBox ? sortDropBox->getSelect() : 0;
}

UIEntityCategory::eORDER_TYPE UIEntityListSortDropBoxDlg::getOrderType() const {
    // The index of the order image doubles as the enum value: 0 is descending, 1 ascending.
    // Without the image the order is descending.
    return static_cast<UIEntityCategory::eORDER_TYPE>(imgSelect_order ? imgSelect_order->index : 0);
}

void UIEntityListSortDropBoxDlg::ClearSubTab() {
    if (m_curCategory) m_curCategory->selectIdx = 0;
}

void UIEntityListSortDropBoxDlg::ChangeSortDropBox() {
    // Must run before ResetData, while m_curCategory is still the category being left. That one
    // goes back to sub-tab 0 and starts unfiltered when it is chosen again.
    ClearSubTab();
    ResetData();
}

void UIEntityListSortDropBoxDlg::OnClick_Order() {
    if (imgSelect_order) {
        // Steps through the images and wraps: with two of them, 0 leads to 1 and 1 back to 0.
        const int next = imgSelect_order->index + 1;
        imgSelect_order->SetIndex(next < std::ssize(imgSelect_order->imgList) ? next : 0);
    }
    ResetData();
}
