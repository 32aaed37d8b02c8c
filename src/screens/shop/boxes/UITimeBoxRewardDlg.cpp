/*
 * Shows a won time box with its model and name, and leads on to opening it for diamonds or to the
 * box shop. Opening the dialog turns the item index into m_item, which stays null for a missing
 * record or another kind of item, and a click on the open button then does nothing. Otherwise the
 * click passes through a question with the price, a check of the diamonds held and the request,
 * whose answer closes the dialog whether it succeeded or failed.
 */
#include "screens/shop/boxes/UITimeBoxRewardDlg.h"

#include "core/SettingData.h"
#include "core/effects/Effect.h"
#include "net/requests/ShopRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/boxes/UITimeBoxSendDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"

namespace {
constexpr int32_t kTextAskOpenNow = 616;
constexpr float kModelSize = 0.2f;

const Registered<UITimeBoxRewardDlg> registered;

void OnOpenLobbyScene() {
    Manager::Instance()->OpenLobbyScene();
    Manager::Instance()->settingData->lobbyState = SettingData::eLOBBY_STATE::timeBox;
}
}  // namespace

void UITimeBoxRewardDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach)("textName", textName)("btnShop", btnShop)("btnOpen", btnOpen);
}

void UITimeBoxRewardDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnShop, [this] { OnClick_Shop(); });
    SetBtn(btnOpen, [this] { OnClick_Open(); });
}

void UITimeBoxRewardDlg::Open(int64_t serial, int32_t itemIdx) {
    Open();
    // The model of an earlier opening goes first, so a rejected item does not leave the old box on
    // view.
    if (m_timeBox) m_timeBox->Object()->Destroy();
    m_serial = serial;
    m_item = TableMgr::Instance()->itemTable->GetRecord(itemIdx);
    if (m_item && m_item->itemType != eITEM_TYPE::timeBox) m_item = nullptr;
    if (!m_item) return;
    m_timeBox = CreateBoxModel(*m_item, attach);
    if (m_timeBox) m_timeBox->Play("idle", true, kModelSize);
    SetText(textName, m_item->getName());
}

void UITimeBoxRewardDlg::OpenSample() {
    Open(0, TableMgr::Instance()
                ->itemTable->Find([](const auto& item) { return item.itemType == eITEM_TYPE::timeBox; })
                ->index);
}

// Needs a non-null m_item. The rate applies to 100 seconds, and the cast drops the fraction: grade
// 2 with a setting of 3600 seconds and a rate of 0.33 gives 7200 seconds, then 23.76 and so 23
// diamonds.
int32_t UITimeBoxRewardDlg::GetNeedDia() const {
    const double seconds = static_cast<int32_t>(m_item->grade) * EtcInt(kEtcTimeBoxSeconds);
    return static_cast<int32_t>(EtcFloat(kEtcTimeBoxCashRate) * seconds / 100);
}

void UITimeBoxRewardDlg::OnClick_Open() {
    if (!m_item) return;
    UIPopup::Instance()->OpenMsg_OkCancel(Format(GetText(kTextAskOpenNow), GetNeedDia()),
                                          Guard([this] { OnClick_Ok(); }));
}

void UITimeBoxRewardDlg::OnClick_Ok() {
    // The item index is sent only for a box without a serial; otherwise it is 0 and the serial
    // names the box.
    if (SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, GetNeedDia()))
        UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextNoDiamonds), {});
    else
        Send(PacketData_TimeBoxOpen{m_serial, m_serial <= 0 ? m_item->index : 0, true},
             &UITimeBoxRewardDlg::OnResult);
}

void UITimeBoxRewardDlg::OnClick_Shop() {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) {
        Close();  // the shop opens below the pop-ups
        lobby->OpenZeroShop();
    } else {
        Manager::Instance()->getUI()->fade->FadeIn(OnOpenLobbyScene, UIFade::kSceneChangeSeconds);
    }
}

void UITimeBoxRewardDlg::OnResult(eRESULT result, const PacketData_TimeBoxOpen& request) {
    if (result == eRESULT::failed)
        Log::Warning("Fail to Send Packet:PacketData_TimeBoxOpen.");
    else
        UIPopup::Instance()->OpenRewardListDlg(request.rewardData);
    Close();
}
