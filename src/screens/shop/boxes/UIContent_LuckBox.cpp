/*
 * Shows the current lucky box with its progress, price and prizes, and opens it for the player.
 * ResetData reads the box from the inventory save data and derives everything on the page from it,
 * including whether the time to open it is running. While it is, UpdateLogic writes the countdown
 * each time it runs. A click on the button leads through the price check and a question to the
 * request, and its reply redraws the page.
 */
#include "screens/shop/boxes/UIContent_LuckBox.h"

#include "core/Util.h"
#include "engine/anim/Skeleton.h"
#include "net/requests/ShopRequests.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIRewardSlot.h"

namespace {
constexpr int32_t kTextTimeLeft = 418;
constexpr int32_t kTextAllOpened = 516;

const Registered<UIContent_LuckBox> registered;

LuckyBoxCommon& Box() {
    return SaveData_Inven::Instance()->luckBoxCommon;
}

eASSET_KIND CurrencyOf(const LuckyBoxRecord& box) {
    return AssetDefine::GetCostType(box.costType, box.costValue);
}

bool CanAfford(const LuckyBoxRecord& box) {
    return !SaveData_Wealth::Instance()->IsShort(CurrencyOf(box), box.costValue);
}

// Copies the prizes out of the pointers in the record, because the slot list and the reward popup
// are given values.
std::vector<RewardData> PrizesOf(const LuckyBoxRecord& box) {
    std::vector<RewardData> prizes;
    for (const RewardData* prize : box.GetRewardList()) prizes.push_back(*prize);
    return prizes;
}
}  // namespace

void UIContent_LuckBox::Widgets(Binder& bind) {
    UIContentShop::Widgets(bind);
    bind("textBoxName", textTitle)("textRemainTime", textRemainTime);
    bind("haveLuckyBoxParent", haveLuckyBoxParent);
    bind("fxBox", fxBox)("imgPercent", imgExpBar)("textPercent", textExpBar)("prizes", prizes);
    bind("btnOpenLucky", btnOpen)("imgCost", imgCostType)("textCost", textCostValue);
    bind("textOpenEnableTime", textOpenEnableTime);
}

void UIContent_LuckBox::OnCreate() {
    SetBtn(btnOpen, [this] { OnClick_Open(); });
    m_itemSlotList = {prizes, "UI/Slot/UIRewardSlot_LuckBox",
                      [](UIRewardSlot* slot) { slot->OnPressAction(); }};
}

void UIContent_LuckBox::Open(UIItemShopDlg* dialog) {
    UIContentShop::Open(dialog);
    ResetData();
}

void UIContent_LuckBox::UpdateLogic() {
    if (!m_isRemainTime) return;
    const float seconds = Box().GetRemainTime();
    // At zero the whole page is redrawn, since the box, its button and its animation may all have
    // changed with the deadline.
    if (seconds <= 0) return ResetData();
    SetText(textOpenEnableTime,
            Format(GetText(kTextTimeLeft), Define::GetTimeText(static_cast<int64_t>(seconds))));
}

void UIContent_LuckBox::ResetData() {
    UIContentShop::ResetData();
    m_luckBoxRecord = SaveData_Inven::Instance()->GetCurLuckyBoxRecord();
    // Without a record the flag is false, so UpdateLogic stays idle and does not ask for a time.
    m_isRemainTime = m_luckBoxRecord && Box().IsEnableOpen();
    SetImgActive(haveLuckyBoxParent, m_luckBoxRecord != nullptr);
    SetText(textTitle, m_luckBoxRecord ? m_luckBoxRecord->getName() : GetText(kTextAllOpened));
    // Once there are no boxes left, only the title is written. The rest sits idle until a later
    // reset finds a record.
    if (!m_luckBoxRecord) return;

    const LuckyBoxRecord& box = *m_luckBoxRecord;
    const ShopTabRecord* tab = getShopTabRecord();
    SetText(textRemainTime, tab ? tab->systemTime.GetOpenTime() : "");
    SetText(textCostValue, Util::GetGoldText(box.costValue));
    SetTextColor(textCostValue, GetCostColor(!CanAfford(box)));
    SetIcon(imgCostType, AssetDefine::GetIconPath(box.costType, 0));
    SetBtnEnable(btnOpen, m_isRemainTime);
    fxBox->Play(m_isRemainTime ? "open" : "idle", true);
    if (!m_isRemainTime) SetText(textOpenEnableTime, "");
    SetText(textExpBar, Format("{0}/{1}", Util::GetGoldText(Box().exp), Util::GetGoldText(box.staminaUse)));
    // The lower bound of 1 prevents a division by zero. With 30 of 120 gathered the bar is filled
    // to 0.25.
    SetFillAmount(imgExpBar, static_cast<float>(Box().exp) / static_cast<float>(std::max(1, box.staminaUse)));

    const std::vector<RewardData> contents = PrizesOf(box);
    if (contents.empty()) Log::Error("UIContent_LuckBox::NULL RewardList");
    m_itemSlotList.Fill(contents,
                        [](UIRewardSlot& slot, const RewardData& prize) { slot.Open_LuckBox(prize, 0); });
}

void UIContent_LuckBox::OnClick_Open() {
    if (!m_luckBoxRecord) return;
    const LuckyBoxRecord& box = *m_luckBoxRecord;
    if (CanAfford(box)) return ShopOffer::AskToBuy(Guard([this] { OnClick_OpenLuckBox(); }));
    // A player who is short is offered a top-up in the box's own currency. The cost type is
    // captured by value, so the callback does not depend on the record.
    UIPopup::Instance()->OpenMsg_Charge(
        AssetDefine::GetName(CurrencyOf(box), 0),
        Guard([costType = box.costType] { UILobbyScene::Instance()->OpenChargeDlg(costType); }));
}

void UIContent_LuckBox::OnClick_OpenLuckBox() {
    // The record is fetched again, since the current box may have changed while the question was
    // open. It is then kept for the reply, because by that time the save data may already point to
    // the next box.
    if (const LuckyBoxRecord* box = SaveData_Inven::Instance()->GetCurLuckyBoxRecord())
        Send(PacketData_LuckyBox{}, [this, box](eRESULT result) { OnResult(result, *box); });
}

void UIContent_LuckBox::OnResult(eRESULT result, const LuckyBoxRecord& box) {
    if (result == eRESULT::succ) UIPopup::Instance()->OpenDlg(PrizesOf(box), box.getName());
    // Runs after a failure too, so that the page matches the save data whatever the reply was.
    ResetData();
}
