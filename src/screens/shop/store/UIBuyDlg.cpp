/*
 * Runs the dialogs that confirm a purchase, for the item shop and for the event shop. Ask resets
 * the dialog and stores the caller's callback, the derived Open fills in the goods and the price,
 * and OnClick_Buy sends the request. OnResult then either starts the effect or closes the dialog,
 * and reports the outcome to the caller in both cases. The effect is driven by UpdateLogic, and
 * its finish action reveals the result area.
 */
#include "screens/shop/store/UIBuyDlg.h"

#include "core/Util.h"
#include "core/effects/Effect.h"
#include "net/requests/ShopRequests.h"
#include "screens/shop/store/ShopOffer.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/ShopListTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShopBuyDlg> registeredShop;
const Registered<UIBuyDlg> registeredEvent;
}  // namespace

void UIBuyBaseDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("TextContent", TextContent)("textCost", TextCost)("TextItemName", TextItemName);
    bind("imgCost", ImgCost)("ImgItem", ImgItem)("BtnBuy", BtnBuy);
    bind("Buy", Buy)("Result", Result)("BuyEffect", BuyEffect);
}

void UIBuyBaseDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(BtnBuy, [this] { OnClick_Buy(); });
    BuyEffect->SetFinishAction([this] { SetImgActive(Result, true); });
}

void UIBuyBaseDlg::Ask(ResultAction action) {
    Open();
    BuyEffect->Close();
    // A successful purchase leaves isResult set, the confirmation area hidden and the result area
    // shown. Opening the dialog again has to undo all of that.
    isResult = false;
    SetImgActive(Buy, true);
    SetImgActive(Result, false);
    resultAction = std::move(action);
}

void UIBuyBaseDlg::UpdateLogic() {
    // The effect is advanced by hand, and only after a success. Without this its finish action
    // would not come through here, and the result area would stay hidden.
    if (isResult && BuyEffect->isOpen()) BuyEffect->UpdateLogic();
}

void UIBuyBaseDlg::OnResult(eRESULT result) {
    isResult = result == eRESULT::succ;
    if (isResult) {
        BuyEffect->Play(1.0f, false);
        SoundMgr::Instance()->Play("Sound/fx/upgrade");
        SetImgActive(Buy, false);
    } else {
        Close();
    }
    // Calls a copy, because the callback may open this dialog again, which replaces resultAction
    // while it is still running. It also runs after a failure, when the dialog is already closed.
    // An empty action is allowed, as OpenSample shows.
    if (const ResultAction action = resultAction) action(result);
}

// UIShopBuyDlg

void UIShopBuyDlg::Open(const ShopListRecord* record, ResultAction action) {
    Ask(std::move(action));
    // Must be set before ResetData, which draws from it.
    shopListRecord = record;
    ResetData();
}

void UIShopBuyDlg::OpenSample() {
    // Picks a bundle, so that the sample shows the contents of a reward group. If none is found
    // the record is null, which ResetData and OnClick_Buy both tolerate.
    Open(TableMgr::Instance()->shopListTable->Find(
             [](const auto& offer) { return offer.reward.rewardKind == eASSET_KIND::reward; }),
         {});
}

void UIShopBuyDlg::ResetData() {
    if (!shopListRecord) return;
    const ShopListRecord& offer = *shopListRecord;
    // Without a known main reward, icon and name are left alone, but the price and the contents
    // are still drawn.
    if (const RewardData* reward = ShopOffer::MainReward(offer)) {
        SetIcon(ImgItem, ShopOffer::Icon(offer, *reward));
        SetText(TextItemName, ShopOffer::Name(offer, *reward));
    }
    SetText(TextCost, Util::GetGoldText(ShopOffer::Price(offer)));
    SetIcon(ImgCost, AssetDefine::GetIconPath(offer.costKind, offer.costValue));
    // The line break goes in front of each line but the first, so two lines "A" and "B" are joined
    // without a break at the end.
    std::string contents;
    for (const std::string& line : ShopOffer::Contents(offer))
        contents += (contents.empty() ? "" : "\n") + line;
    SetText(TextContent, contents);
}

void UIShopBuyDlg::OnClick_Buy() {
    if (shopListRecord)
        Send(PacketData_ItemBuy{shopListRecord->index, 1}, [this](eRESULT result) { OnResult(result); });
}

// UIBuyDlg

void UIBuyDlg::Open(const EventShopListTableRecord* record, int32_t shopTabIdx, int32_t shopGroupIdx,
                    int32_t slotIdx, ResultAction action) {
    // Returns before Ask, so without a record the dialog does not open and the action is never
    // called.
    if (!record) return;
    Ask(std::move(action));
    // The request names the purchase by these three numbers and not by the record, so they are
    // kept until the player presses the button.
    m_shopTabIdx = shopTabIdx;
    m_shopGroupIdx = shopGroupIdx;
    m_slotIdx = slotIdx;

    // In the event shop both the goods and the price are items, so names and icons are looked up
    // with that kind throughout.
    const std::string name = AssetDefine::GetName(eASSET_KIND::item, record->itemIdx);
    SetIcon(ImgItem, AssetDefine::GetIconPath(eASSET_KIND::item, record->itemIdx));
    SetText(TextItemName, ShopOffer::NameAndCount(name, std::to_string(record->itemValue)));
    SetText(TextContent, AssetDefine::GetDest(eASSET_KIND::item, record->itemIdx));
    SetText(TextCost, Util::GetGoldText(record->costValue));
    SetIcon(ImgCost, AssetDefine::GetIconPath(eASSET_KIND::item, record->costIdx));
}

void UIBuyDlg::OpenSample() {
    Open(TableMgr::Instance()->eventShopListTable->getRecordList().front(), 0, 0, 0, {});
}

void UIBuyDlg::OnClick_Buy() {
    Send(PacketData_EventShopBuy{m_shopTabIdx, m_shopGroupIdx, m_slotIdx},
         [this](eRESULT result) { OnResult(result); });
}
