/*
 * Shows the tabs of one kind and opens the pages that say they serve the selected one. Open stores
 * the wanted tab and sub-tab, ResetData fills the strip and clicks a slot, and OpenContent draws
 * the heading and the pages from the selection. A page can put its tab's currency into the lobby's
 * bar, which Close takes out again.
 */
#include "screens/shop/store/UIItemShopDlg_Renew.h"

#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowTip.h"

namespace {
const Registered<UIShopTabSlot> registeredPlainTab;
const Registered<UIItemShopTabSlot> registeredTab;
const Registered<UIItemShopDlg_Renew> registered;
}  // namespace

// UIShopTabSlot

void UIShopTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle);
}

void UIShopTabSlot::Open(const ShopTabRecord* record) {
    Open();
    // Null keeps the record the slot already had, and the slot is redrawn from that.
    if (record) m_shopTabRecord = record;
    ResetData();
}

void UIShopTabSlot::OpenSample() {
    Open(ShopOffer::Tabs(eSHOP_TAB::normal).front());
}

void UIShopTabSlot::ResetData() {
    if (!m_shopTabRecord) return;
    SetText(textTitle, m_shopTabRecord->getName());
    SetIcon(icon, m_shopTabRecord->icon);
}

void UIItemShopTabSlot::Widgets(Binder& bind) {
    UIShopTabSlot::Widgets(bind);
    bind("dot", objAlram);
}

void UIItemShopTabSlot::ResetData() {
    UIShopTabSlot::ResetData();
    // The record may be null here, since the base redraw returns early without one but this method
    // goes on.
    const bool isStamp = getRecord() && getRecord()->shopSubTab == eSHOP_TAB_SUB::stamp;
    SetImgActive(objAlram, isStamp && !SaveData_Attendance::Instance()->IsAllReceive_Stamp());
}

// UIContentShopBase

void UIContentShopBase::Widgets(Binder& bind) {
    bind.Maybe("showTip", showTip);
}

void UIContentShopBase::Open(UIItemShopDlg_Renew* dialog) {
    Open();
    baseDlg = dialog;
    // The dialog must have a selected tab at this point. OpenContent sees to it by opening pages
    // only when there is one.
    SetTip(dialog->SelectTabRecord()->gameTipIdx);
}

// An index of 0 or less means that there is no tip, and hides the display.
void UIContentShopBase::SetTip(int32_t index) {
    SetImgActive(showTip, index > 0);
    if (showTip && index > 0) showTip->SetIdx(index);
}

void UIContentShopBase::SetCustomCost() {
    const ShopTabRecord* tab = baseDlg ? baseDlg->SelectTabRecord() : nullptr;
    // A costIdx of -1 becomes 0, as does a missing tab, and 0 switches the custom currency off.
    const int32_t currency = tab ? std::max(tab->costIdx, 0) : 0;
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetCustomWealth(currency > 0, currency);
}

// UIItemShopDlg_Renew

void UIItemShopDlg_Renew::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabScroll", tabScroll)("textHeading", textHeading)("page", ContentList);
}

void UIItemShopDlg_Renew::OnCreate() {
    UILobbyDlg::OnCreate();
    slotList_Tab = {tabScroll, "UI/Slot/UIItemShopTabSlot",
                    [this](UIItemShopTabSlot* slot) { OnClick_Tab(slot); }};
}

void UIItemShopDlg_Renew::Open(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) {
    Open();
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->ShowWealth_point(true);
    shopTab = tab;
    shopSubTab = subTab;
    ResetData();
}

void UIItemShopDlg_Renew::OpenSample() {
    Open(eSHOP_TAB::normal);
}

void UIItemShopDlg_Renew::Close() {
    UILobbyDlg::Close();
    // Undoes SetCustomCost, or the lobby would go on showing the shop's currency.
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetCustomWealth(false, 0);
    SaveData_Wealth::Instance()->SetNotify(true);  // draws that lie beneath it show their tickets again
}

void UIItemShopDlg_Renew::ResetData() {
    const std::vector<const ShopTabRecord*> tabs = ShopOffer::Tabs(shopTab);
    // OnClick_Tab ignores the slot that is already selected. Without clearing the selection,
    // opening the shop again on the same slot would leave the old pages standing.
    slotList_Tab.SetSelect(nullptr);
    slotList_Tab.Fill(tabs);
    // With nothing selected, OpenContent empties the heading and closes the pages.
    if (tabs.empty()) return OpenContent();
    OnClick_Tab(slotList_Tab.GetSlot(ShopOffer::FindTab(tabs, shopSubTab)));
    slotList_Tab.CentorOnSlot(SelectTabSlot());
}

const ShopTabRecord* UIItemShopDlg_Renew::SelectTabRecord() const {
    return SelectTabSlot() ? SelectTabSlot()->getRecord() : nullptr;
}

void UIItemShopDlg_Renew::OnClick_Tab(UIItemShopTabSlot* slot) {
    // A second click on the selected tab does not open its page again.
    if (!slot || slot == SelectTabSlot()) return;
    slotList_Tab.SetSelect(slot);
    OpenContent();
}

void UIItemShopDlg_Renew::OpenContent() {
    const ShopTabRecord* tab = SelectTabRecord();
    SetText(textHeading, tab ? tab->getName() : "");
    // Each page decides for itself, so several can be open for one tab. One that does not override
    // IsOpenType opens for any tab.
    for (UIContentShopBase* page : ContentList) {
        if (tab && page->IsOpenType(tab->shopTab, tab->shopSubTab))
            page->Open(this);
        else
            page->Close();
    }
}
