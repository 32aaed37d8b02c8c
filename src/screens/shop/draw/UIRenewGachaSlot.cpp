/*
 * Fills the banner of one offer and starts the draws from it. Open stores the record, and
 * ResetData rebuilds the banner from that record, also after the answer to a draw. The offer's
 * tutorialPick decides between two modes: one pays with tickets and has both draw buttons, the
 * other pays with cash and has only the button for a single draw. Buy checks what it can before it
 * sends the request, and a successful answer opens the reveal, which gets a callback that leads to
 * Buy again.
 */
#include "screens/shop/draw/UIRenewGachaSlot.h"

#include "battle/creature/EntityCreate.h"
#include "screens/collection/detail/UIShowSkillDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIExchangeTicketDlg.h"
#include "screens/shop/draw/UIGachaInfoDlg.h"
#include "screens/shop/store/UIItemShopDlg_Renew.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIRenewGachaSlot> registered;

/// The shop, which shows a currency of its own, opens over the draws by itself while a pass has a gift.
bool IsUnderShop(const UIDialog& screen) {
    const UIDialog* shop = UILobbyScene::Instance()->GetOpenedDlg(UIItemShopDlg_Renew::kPath);
    // A higher sibling index lies on top: a shop at index 5 covers a screen at index 3, but not
    // one at index 6. A shop that is already closing no longer counts.
    return UIDialog::IsOpen(shop) && !shop->IsClosing() &&
           shop->Object()->SiblingIndex() > screen.Object()->SiblingIndex();
}
}  // namespace

void UIRenewGachaSlot::Widgets(Binder& bind) {
    bind("image", m_image)("centerImg", m_centerImg)("imgPercent", m_imgPercent)("textDest", m_textDest);
    bind("objDate", objDate)("textDate", m_textDate);
    bind("objPick", m_objPick)("textPickupCount", textPickupCount);
    bind("btn1", m_btn1)("imgCost_1", m_imgCost_1)("textCost_1", m_textCost_1);
    bind("btn10", m_btn10)("imgCost_10", m_imgCost_10)("textCost_10", m_textCost_10);
    bind("btnChance", m_btnChance)("btnZibbetInfo", btnZibbetInfo).Maybe("showEntity", m_showEntity);
    bind("imgPercentPath", m_imgPercentPath)("defaultCostType", m_defaultCostType);
}

void UIRenewGachaSlot::OnCreate() {
    Watch<SaveData_Wealth>();
    SetBtn(m_btn1, [this] { Buy(1); });
    SetBtn(m_btn10, [this] { Buy(GachaDraw::kTen); });
    SetBtn(m_btnChance, [this] { OnClickChance(); });
    SetBtn(btnZibbetInfo, [this] { OnClickZibbetInfo(); });
}

void UIRenewGachaSlot::Open(const GachaShopRecord* record) {
    UIBase::Open();
    // Null is stored as well, so ResetData, Buy and the other methods that test the record do
    // nothing on a closed banner.
    m_shopRecord = record;
    record ? ResetData() : Close();
}

void UIRenewGachaSlot::OpenSample() {
    Open(GachaDraw::SampleOffer());
}

void UIRenewGachaSlot::ResetData() {
    if (!m_shopRecord) return;
    const GachaShopRecord& offer = *m_shopRecord;
    SetIcon_Language(m_image, offer.icon);
    SetIcon_Language(m_centerImg, offer.icon_text);
    SetIcon_Language(m_imgPercent, m_imgPercentPath);
    SetText(m_textDest, offer.getDest());
    ResetCosts();

    // The text decides whether the counter is visible, so an empty result of PickText hides it
    // just as a pickCount of 0 does.
    const std::string pickText = offer.pickCount > 0 ? GachaDraw::PickText(offer) : "";
    SetImgActive(m_objPick, !pickText.empty());
    SetText(textPickupCount, pickText);

    const SystemTimeRecord& window = offer.systemTime;
    const bool hasDate = window.isHaveEnableTime();
    SetImgActive(objDate, hasDate);
    SetText(m_textDate,
            hasDate ? Format("{0}~{1}", window.GetStringStartTime(), window.GetStringEndTime()) : "");

    // The button needs the same creature that OnClickZibbetInfo looks up, so it is hidden when
    // nothing is featured.
    SetImgActive(btnZibbetInfo, FeaturedCreature() != nullptr);
    SetShowEntity();
}

// Reads the record without a test, so it may be called only while one is set. ResetData makes sure
// of that.
void UIRenewGachaSlot::ResetCosts() {
    const GachaShopRecord& offer = *m_shopRecord;
    const bool usesTickets = offer.tutorialPick != GachaDraw::kRepeatForDiamonds;
    const int32_t ticket = usesTickets ? offer.GetCost(eCOST_TYPE::cupon) : 0;
    SetImgActive(m_btn10, usesTickets);
    if (usesTickets) {
        Checkcost(1, m_imgCost_1, m_textCost_1, ticket);
        Checkcost(GachaDraw::kTen, m_imgCost_10, m_textCost_10, ticket);
    } else {
        // The second button is hidden in this mode, so only the price of a single draw is needed.
        const int64_t price = GachaDraw::Price(offer, eCOST_TYPE::cash, 1);
        SetIcon(m_imgCost_1, GachaDraw::CostIcon(offer, eCOST_TYPE::cash));
        SetText(m_textCost_1, Util::GetGoldText_T1(price));
        // Holding exactly the price is enough: with 300 held and a price of 300, 300 < 300 is
        // false and the cost does not count as short.
        SetTextColor(m_textCost_1, GetCostColor(GachaDraw::Held(offer, eCOST_TYPE::cash) < price));
    }
    // An answer that arrives after the screen has closed must not bring the ticket counter back.
    const UIDialog* screen = Object()->GetInParents<UIDialog>();
    // For a cash offer this passes false and 0, the same values with which UIRenewGachaDlg takes
    // the counter back when it closes.
    if (IsShown() && !(screen && (screen->IsClosing() || IsUnderShop(*screen))))
        UILobbyScene::Instance()->SetCustomWealth(usesTickets, ticket);
}

void UIRenewGachaSlot::Checkcost(int checkCount, Image* img, Text* text, int32_t cuponIdx) {
    SetIcon(img, AssetDefine::GetIconPath(eASSET_KIND::item, cuponIdx));
    SetText(text, Format("{0} x {1}", AssetDefine::GetName(cuponIdx), checkCount));
    // One draw costs one ticket, so checkCount serves as the number of both. With 9 tickets held,
    // a checkCount of 10 is marked as short, while a checkCount of 1 is not.
    SetTextColor(text, GetCostColor(SaveData_Inven::Instance()->GetHaveCount(cuponIdx) < checkCount));
}

bool UIRenewGachaSlot::isEnableGachaShop() const {
    return m_shopRecord && m_shopRecord->systemTime.IsEnableSystemTime();
}

/// The last form of the featured species, or null.
const EntityRecord* UIRenewGachaSlot::FeaturedCreature() const {
    // A pickIdx of 0 or less means that the offer features nothing. An unknown species and one
    // without any forms give null too.
    if (!m_shopRecord || m_shopRecord->pickIdx <= 0) return nullptr;
    const EntityGroupData* species = TableMgr::Instance()->entityTable->GetEntityGroup(m_shopRecord->pickIdx);
    return species && !species->entityList.empty() ? species->entityList.back() : nullptr;
}

void UIRenewGachaSlot::SetShowEntity() {
    // Not every layout has to contain this display, so a missing one is simply passed over.
    if (!m_showEntity) return;
    const EntityRecord* creature = FeaturedCreature();
    if (!creature) return m_showEntity->Close();
    m_showEntity->SetEntityCreate(std::make_shared<Turn2D_EntityCreate_Gacha>());
    m_showEntity->Open(creature);
}

// Clicks

void UIRenewGachaSlot::Buy(int count) {
    UIPopup* popup = UIPopup::Instance();
    // A true result of OpenFullInvenDlg ends the purchase here, before a request is built.
    if (!m_shopRecord || popup->OpenFullInvenDlg(count)) return;
    const GachaShopRecord& offer = *m_shopRecord;
    const bool usesTickets = offer.tutorialPick != GachaDraw::kRepeatForDiamonds;
    PacketData_Gacha request = GachaDraw::Request(offer, count, m_defaultCostType);
    // The request keeps the cost column of the default cost.
    if (!usesTickets) request.costType = eCOST_TYPE::cash;

    // The request is captured by value. The exchange dialog may run this later, and it then still
    // sends the offer and count of this press, even if the banner shows another offer by that
    // time.
    auto draw = Guard([this, request] { Send(request, &UIRenewGachaSlot::OnResult_Gacha); });
    // Only ticket draws can be held back: with 7 tickets and a count of 10 the exchange dialog
    // opens and receives `draw`, with 10 tickets the request goes out at once. A cash draw is sent
    // from here whatever amount is held.
    if (!usesTickets || GachaDraw::Held(offer, eCOST_TYPE::cupon) >= count) return draw();
    const ItemRecord* ticket = TableMgr::Instance()->itemTable->GetRecord(offer.GetCost(eCOST_TYPE::cupon));
    popup->OpenDlg<UIExchangeTicketDlg>(ticket, count, draw);
}

void UIRenewGachaSlot::OnClickChance() {
    if (m_shopRecord) UILobbyScene::Instance()->OpenDlg<UIGachaInfoDlg>(m_shopRecord);
}

void UIRenewGachaSlot::OnClickZibbetInfo() {
    const EntityRecord* creature = FeaturedCreature();
    if (!creature) return;
    auto* preview = UIPopup::Instance()->GetDlg<UIShowSkillDlg>(UIShowSkillDlg::kPath);
    if (!preview) return;
    // The display of the banner gives way to the preview, whose callback restores it through
    // SetShowEntity. This comes after the null test, because without a preview nothing would bring
    // the display back.
    if (m_showEntity) m_showEntity->Close();
    preview->Open(creature, Guard([this] { SetShowEntity(); }));
}

void UIRenewGachaSlot::OnResult_Gacha(eRESULT result, const PacketData_Gacha& data) {
    // Runs after a failed draw too, so the costs and the pick counter are rebuilt whatever the
    // result.
    ResetData();
    // A repeat goes through Buy, so it passes the same checks again and draws from the offer that
    // the banner holds at that moment.
    if (result == eRESULT::succ) GachaDraw::OpenReveal(data, Guard([this](int count) { Buy(count); }));
}
