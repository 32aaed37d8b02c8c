/*
 * Runs the event shop: tabs of dated markets, each with goods that are renewed at a set time or on
 * a paid reset. Choosing a tab shows the goods SaveData_Shop already holds or requests them from
 * the server. The shared state is m_info, the goods now on show; while it is null the shop counts
 * as due for renewal, which blocks buying and resetting. UpdateLogic watches the reset time and
 * fetches new goods when it passes. Replies and changes of wealth end in ResetData, which reads
 * m_info afresh and redraws.
 */
#include "screens/shop/store/UIEventShopDlg.h"

#include "core/Util.h"
#include "core/rules/ErrorDefine.h"
#include "engine/anim/Tween.h"
#include "net/channel/Server.h"
#include "net/requests/ShopRequests.h"
#include "screens/shop/store/UIBuyDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/shop/EventShopGroupTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextEventShop = 729;
constexpr int32_t kTextShortOfItem = 743;
constexpr int32_t kTextNewGoods = 1405;
constexpr int32_t kTextAskReset = 10011;
constexpr int32_t kTextNewGoodsIn = 5000050;
constexpr int32_t kRead = 0, kRenew = 1;  // what the request for a tab's goods asks for

const Registered<UIEventShopTabSlot> registeredTab;
const Registered<UIEventShopDlg> registered;

// The item is first mapped to a currency kind. A kind that SaveData_Wealth does not handle gets a
// plain message; the others get a message with the lobby's charge event for that currency.
void TellShortOf(int32_t currencyItem) {
    const std::string name = AssetDefine::GetName(eASSET_KIND::item, currencyItem);
    const eASSET_KIND currency = AssetDefine::GetCostType(eASSET_KIND::item, currencyItem);
    if (!SaveData_Wealth::IsUseAssetKind(currency))
        UIPopup::Instance()->OpenMsg_Ok(Format(GetText(kTextShortOfItem), name));
    else
        UIPopup::Instance()->OpenMsg_Charge(name, UILobbyScene::Instance()->GetChargeEvent(currency));
}
}  // namespace

// UIEventShopTabSlot

void UIEventShopTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle);
}

void UIEventShopTabSlot::Open(const EventShopTabRecord* record) {
    Open();
    // A null record keeps the earlier record and title.
    if (!record) return;
    eventShopTabRecord = record;
    SetText(textTitle, record->nameIdx > 0 ? record->getName() : "");
}

void UIEventShopTabSlot::OpenSample() {
    Open(TableMgr::Instance()->eventShopTabTable->GetSortList().front());
}

// UIEventShopDlg

void UIEventShopDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabScroll", tabScroll)("goods", goods)("textHeading", textShopName)("ObjEmpty", ObjEmpty);
    bind("objItemList", objItemList)("ObjReset", ObjReset)("ObjDesk", ObjDesk)("textReset", textReset);
    bind("btnReset", btnReset)("textCost", textResetCost)("imgCost", imgResetCost);
}

void UIEventShopDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Wealth>([this] {
        if (m_info && !IsClosing()) ResetData(false);  // the lobby shows its hearts again
    });
    m_slotList_Tab = {tabScroll, "UI/Slot/UIEventShopTabSlot",
                      [this](UIEventShopTabSlot* slot) { OnClick_Tab(slot); }};
    m_slotList_ShopSlot = {goods, "UI/Slot/UIItemEventShopSlot_Renew",
                           [this](UIItemEventShopSlot* slot) { OnClickSlot(slot); }};
    SetBtn(btnReset, [this] { OnClickReset(); });
}

void UIEventShopDlg::Open() {
    UILobbyDlg::Open();
    Reset_TabList();
}

void UIEventShopDlg::Open(int32_t tab) {
    // Stored before Open, because Reset_TabList looks for this tab while opening.
    m_tab = tab;
    Open();
}

// Takes back the custom currency that ResetData_Tab put in the lobby. The lobby may already be
// gone, so it is tested first.
void UIEventShopDlg::Close() {
    UILobbyDlg::Close();
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (!lobby) return;
    lobby->SetCustomWealth(false, 0);
    lobby->ShowWealth_point(lobby->isShowPoint);
}

void UIEventShopDlg::UpdateLogic() {
    // Renews only goods that are on show. A null m_info means that a request is under way, was
    // refused or has no tab, and asking again each time would repeat it.
    if (m_info && IsRenewalDue()) Renew();
    // Asked a second time because Renew may have set m_info to null. IsRenewalDue is true for
    // null, so GetLastTime is not reached then.
    SetText(textReset, IsRenewalDue() ? GetText(kTextNewGoods)
                                      : Format(GetText(kTextNewGoodsIn), m_info->GetLastTime()));
}

/// Asks at most once a second, in case the server's midnight comes later.
void UIEventShopDlg::Renew() {
    const Server& server = *Server::Instance();
    if (server.IsBusy() || !server.IsOverSendTime(1)) return;
    // An open purchase question refers to goods that are about to be replaced.
    if (UIBuyDlg* question = UILobbyScene::Instance()->GetOpenDlg<UIBuyDlg>()) question->Close();
    Reset_EventShopInfo();
}

bool UIEventShopDlg::IsRenewalDue() const {
    return !m_info || m_info->IsCheckResetTime();
}

void UIEventShopDlg::Reset_TabList() {
    std::vector<const EventShopTabRecord*> tabs = TableMgr::Instance()->eventShopTabTable->GetSortList();
    std::erase_if(tabs, [](const EventShopTabRecord* tab) { return !tab->IsDateEnable(); });
    // Needed for the OnClick_Tab call below, which ignores a slot that is already selected.
    m_slotList_Tab.SetSelect(nullptr);
    m_slotList_Tab.Fill(tabs);
    if (!tabs.empty()) {
        // It has another place once a market before it has ended.
        const auto tab = std::ranges::find(tabs, m_tab, &EventShopTabRecord::index);
        // With tabs 4, 7 and 9, an m_tab of 7 gives place 1, while an m_tab of 5 is not found and
        // falls back to place 0.
        const auto place = tab == tabs.end() ? 0 : tab - tabs.begin();
        return OnClick_Tab(m_slotList_Tab.GetSlot(static_cast<int>(place)));
    }
    m_info = nullptr;
    SetText(textShopName, GetText(kTextEventShop));
    ShowItemList(false);
}

// Needs a selected tab. Goods already held are drawn at once and without the tween; otherwise the
// old ones are removed and the heading is drawn while the request runs.
void UIEventShopDlg::Reset_EventShopInfo() {
    const int32_t tab = SelectedTab()->index;
    if (SaveData_Shop::Instance()->isCheckEventShop(tab)) return ResetData(false);
    m_info = nullptr;
    m_slotList_ShopSlot.CloseSlotList();
    ResetData_Tab();
    PacketData_EventShopData request{kRead, tab};
    request.isReportRefusal = true;
    Send(request, &UIEventShopDlg::OnResult);
}

// The flag makes the cells play their tween. It is true after a reply that brought goods, and
// false after a purchase, a change of wealth or a draw from held data.
void UIEventShopDlg::ResetData(bool isReset) {
    m_slotList_ShopSlot.CloseSlotList();
    ShowItemList(true);
    const EventShopTabRecord* tab = SelectedTab();
    if (!tab) return;
    ResetData_Tab();
    m_info = SaveData_Shop::Instance()->GetEventShopData(tab->index);
    if (!m_info) return ErrorDefine::OpenClientError(ErrorDefine::C_EventShopNull, tab->index);
    FillGoods(isReset);
}

void UIEventShopDlg::ShowItemList(bool isShown) {
    SetImgActive(objItemList, isShown);
    SetImgActive(ObjEmpty, !isShown);
}

// Reads the selected tab without a test, so callers must make sure there is one.
void UIEventShopDlg::ResetData_Tab() {
    const EventShopTabRecord* tab = SelectedTab();
    SetText(textShopName,
            Format("{0}({1}~{2})", GetText(kTextEventShop), tab->systemTime.GetStringMonthStartTime(),
                   tab->systemTime.GetStringMonthEndTime()));
    SetImgActive(ObjReset, tab->isEnable_Reset);
    SetImgActive(ObjDesk, !tab->isEnable_Reset);
    SetText(textResetCost, Util::GetGoldText(tab->resetCostValue));
    if (tab->isEnable_Reset) {
        const int64_t held = SaveData_Wealth::Instance()->GetWealth(tab->resetCostIdx);
        SetIcon(imgResetCost, AssetDefine::GetIconPath(eASSET_KIND::item, tab->resetCostIdx));
        SetTextColor(textResetCost, GetCostColor(held < tab->resetCostValue));
    }
    // A costIdx of 0 or less turns the custom currency off and passes 0 as its item.
    if (UILobbyScene* lobby = UILobbyScene::Instance())
        lobby->SetCustomWealth(tab->costIdx > 0, std::max(tab->costIdx, 0));
}

void UIEventShopDlg::FillGoods(bool isReset) {
    const TableMgr& tables = *TableMgr::Instance();
    const EventShopGroupTableRecord* group = tables.eventShopGroupTable->GetRecord(m_info->groupIdx);
    if (!group) return ErrorDefine::OpenClientError(ErrorDefine::C_EventGroupNull, m_info->groupIdx);

    // Each offer keeps the number of its slot, because the slots may have gaps.
    std::vector<std::pair<const EventShopListTableRecord*, int32_t>> offers;
    // Slots that are 0 or have no record are skipped without renumbering. Slots of 11, 0 and 13
    // with records for both goods give the pairs 11 with 0 and 13 with 2, and IsBuyItem is asked
    // about 0 and 2.
    for (int32_t slot = 0; slot < static_cast<int32_t>(group->slots.size()); ++slot)
        if (const auto* offer =
                group->slots[slot] > 0 ? tables.eventShopListTable->GetRecord(group->slots[slot]) : nullptr)
            offers.emplace_back(offer, slot);
    m_slotList_ShopSlot.Fill(offers, [&](UIItemEventShopSlot& cell, const auto& offer) {
        cell.Open(offer.first, offer.second);
        cell.SetSoldOut(m_info->IsBuyItem(offer.second));
        if (isReset) cell.PlayTweener();
    });
}

const EventShopTabRecord* UIEventShopDlg::SelectedTab() const {
    const UIEventShopTabSlot* slot = m_slotList_Tab.getSelect();
    return slot ? slot->getRecord() : nullptr;
}

void UIEventShopDlg::OnClick_Tab(UIEventShopTabSlot* slot) {
    if (!slot || slot == m_slotList_Tab.getSelect()) return;
    m_slotList_Tab.SetSelect(slot);
    // Remembered so that Reset_TabList can find the same market when the dialog opens again.
    m_tab = slot->getRecord()->index;
    m_slotList_ShopSlot.SetScrollValue(1, eSCROLL_TYPE::vertical);
    Reset_EventShopInfo();
}

void UIEventShopDlg::OnClickSlot(UIItemEventShopSlot* slot) {
    const EventShopListTableRecord* offer = slot->getRecord();
    // This test also guards the use of m_info below, since a null m_info counts as due. The checks
    // run from renewal through bag space and stack size to the price, and the first that fails
    // ends the press.
    if (IsRenewalDue() || UIPopup::Instance()->OpenFullInvenDlg(0)) return;
    if (SaveData_Inven::Instance()->CheckMaxItem(offer->itemIdx, offer->itemValue, Define::itemMaxCnt))
        return;
    if (!slot->IsBuy()) return TellShortOf(offer->costIdx);
    UILobbyScene::Instance()->OpenDlg<UIBuyDlg>(offer, m_info->shopTabIdx, m_info->groupIdx,
                                                slot->getSlotIdx(),
                                                Guard([this](eRESULT result) { OnResultBuy(result); }));
}

void UIEventShopDlg::OnClickReset() {
    const EventShopTabRecord* tab = SelectedTab();
    if (!tab || IsRenewalDue()) return;
    // Keeps the goods the question was asked about. If a renewal or another tab has changed m_info
    // by the time the player agrees, nothing is sent. Renew closes only an open UIBuyDlg, so this
    // popup needs its own test.
    const auto sendReset = [this, tab, goods = m_info] {
        if (goods == m_info && !IsRenewalDue())  // at midnight they are renewed for free
            Send(PacketData_EventShopData{kRenew, tab->index}, &UIEventShopDlg::OnResult);
    };
    UIPopup::Instance()->OpenMsg_purchase(
        GetText(kTextAskReset), AssetDefine::GetIconPath(eASSET_KIND::item, tab->resetCostIdx), "",
        Util::GetGoldText(tab->resetCostValue), {}, {}, {}, Guard(sendReset));
}

// Serves both the first read and the paid reset. A late reply to a closing dialog is dropped,
// because a redraw would put the custom currency back into the lobby.
void UIEventShopDlg::OnResult(eRESULT result) {
    if (!isOpen() || IsClosing()) return;
    if (result == eRESULT::succ) return ResetData(true);
    // With m_info null, UpdateLogic does not repeat the request by itself; choosing another tab
    // starts a new one.
    m_info = nullptr;
    ShowItemList(false);
}

// Success redraws the goods with their sold-out marks and without the tween. Any other result
// closes the whole dialog.
void UIEventShopDlg::OnResultBuy(eRESULT result) {
    if (!isOpen() || IsClosing()) return;
    if (result == eRESULT::succ)
        ResetData(false);
    else
        OnClick_Close();
}
