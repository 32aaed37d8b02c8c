/*
 * Shows a strip of tabs with one page below it, and the amount the player holds of the selected
 * tab's currency. Both ways of opening end in ResetData, which fills the strip and selects a tab
 * as if it had been clicked. The click handler then opens the matching page and closes the others.
 * Pages keep no tab of their own: they ask the dialog, which asks the strip for its selected slot.
 */
#include "screens/shop/store/UIItemShopDlg.h"

#include "core/Util.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowTip.h"

namespace {
const Registered<UIItemShopDlg> registered;

// The values are positions in eventContentList, so the pages must be bound in this order.
enum { kPageList, kPageLuckyBox, kPageTimeBox };

// An event1 tab with the sub-tab timeBox gives page 2, and one with luckyBox gives page 1. Other
// tabs fall back to the list page, 0.
size_t GetShopTabIdx(const ShopTabRecord& tab) {
    if (tab.shopTab != eSHOP_TAB::event1) return kPageList;
    if (tab.shopSubTab == eSHOP_TAB_SUB::luckyBox) return kPageLuckyBox;
    return tab.shopSubTab == eSHOP_TAB_SUB::timeBox ? kPageTimeBox : kPageList;
}
}  // namespace

// UIContentShop

void UIContentShop::Widgets(Binder& bind) {
    bind.Maybe("showTip", showTip);
}

void UIContentShop::Open(UIItemShopDlg* dialog) {
    Open();
    m_baseDlg = dialog;
}

// The tip is optional, and without a dialog or a selected tab it stays as it was.
void UIContentShop::ResetData() {
    if (const ShopTabRecord* tab = getShopTabRecord(); tab && showTip) showTip->SetIdx(tab->gameTipIdx);
}

const ShopTabRecord* UIContentShop::getShopTabRecord() const {
    return m_baseDlg ? m_baseDlg->getShopTabRecord() : nullptr;
}

// UIItemShopDlg

void UIItemShopDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabScroll", tabScroll)("textHeading", textHeading)("textOpenTime", textRemainTime);
    bind("page", eventContentList);
    bind("point", point)("imgItemIcon", imgItemIcon)("textItemAmount", textItemAmount);
}

void UIItemShopDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // The wallet's watcher redraws the page and the amount but does not refill the strip, so the
    // selection is kept.
    Watch<SaveData_Wealth>([this] { ResetData_Tab(); });
    m_shopTabSlotList = {tabScroll, "UI/Slot/UIShopTabSlot",
                         [this](UIShopTabSlot* slot) { OnClick_ShopTab(slot); }};
}

void UIItemShopDlg::Open(eSHOP_TAB tab) {
    Open(tab, m_shopSubTab);
}

void UIItemShopDlg::Open(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) {
    Open();
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->ShowWealth_point(true);
    m_shopTab = tab;
    m_shopSubTab = subTab;
    ResetData();
}

void UIItemShopDlg::OpenSample() {
    Open(eSHOP_TAB::event1, eSHOP_TAB_SUB::timeBox);
}

void UIItemShopDlg::Close() {
    UILobbyDlg::Close();
    // Open forces the points to be shown; this goes back to the lobby's own setting.
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->ShowWealth_point(lobby->isShowPoint);
    // Without this the next Open with one argument would look for the sub-tab of the previous
    // visit.
    m_shopSubTab = eSHOP_TAB_SUB::none;
}

void UIItemShopDlg::UpdateLogic() {
    if (m_curContent && m_curContent->isOpen()) m_curContent->UpdateLogic();
}

void UIItemShopDlg::ResetData() {
    const std::vector<const ShopTabRecord*> tabs = ShopOffer::Tabs(m_shopTab);
    m_shopTabSlotList.Fill(tabs);
    // The slots exist only after Fill. With no tabs null is passed, which the handler logs and
    // otherwise ignores.
    OnClick_ShopTab(tabs.empty() ? nullptr
                                 : m_shopTabSlotList.GetSlot(ShopOffer::FindTab(tabs, m_shopSubTab)));
    m_shopTabSlotList.CentorOnSlot(m_shopTabSlotList.getSelect());
}

void UIItemShopDlg::ResetData_Tab() {
    if (m_curContent) m_curContent->ResetData();
    ResetData_HaveItem();
}

void UIItemShopDlg::ResetData_HaveItem() {
    const ShopTabRecord* tab = getShopTabRecord();
    // A tab with a costIdx of 0 or less has no currency, and the whole display is hidden.
    const ItemRecord* item =
        tab && tab->costIdx > 0 ? TableMgr::Instance()->itemTable->GetRecord(tab->costIdx) : nullptr;
    SetImgActive(point, item != nullptr);
    if (!item) return;
    SetIcon(imgItemIcon, item->icon);
    // Currencies kept in the wallet are read from there; for other items the number held is shown.
    const eASSET_KIND currency = AssetDefine::GetCostType(eASSET_KIND::item, item->index);
    SetText(textItemAmount, SaveData_Wealth::IsUseAssetKind(currency)
                                ? Util::GetGoldText(SaveData_Wealth::Instance()->GetWealth(currency))
                                : std::to_string(ShopOffer::Held(item->index)));
}

const ShopTabRecord* UIItemShopDlg::getShopTabRecord() const {
    const UIShopTabSlot* slot = m_shopTabSlotList.getSelect();
    return slot ? slot->getRecord() : nullptr;
}

void UIItemShopDlg::OnClick_ShopTab(UIShopTabSlot* slot) {
    if (!slot) return Log::Error("UIShopTabSlot == null");
    // The selection comes first, because the page and ResetData_HaveItem read the tab through
    // getShopTabRecord.
    m_shopTabSlotList.SetSelect(slot);
    const ShopTabRecord& tab = *slot->getRecord();
    SetText(textHeading, tab.getName());
    SetText(textRemainTime, tab.systemTime.GetOpenTime());
    // The current page is opened again even when its own tab is clicked.
    for (size_t i = 0; i < eventContentList.size(); ++i) {
        if (i == GetShopTabIdx(tab))
            (m_curContent = eventContentList[i])->Open(this);
        else
            eventContentList[i]->Close();
    }
    ResetData_HaveItem();
}
