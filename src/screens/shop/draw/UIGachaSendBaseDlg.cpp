/*
 * Plays the reveal of a finished draw and then passes its rewards on to the result list. The Open
 * of each variant stores the packet in the dialog and starts the effect with a close action. That
 * action closes the dialog, looks up the record that the packet names and opens UIGachaRewardDlg
 * with it. The repeat variant also gives the result list two ways to go on, drawing again or
 * keeping the result, and neither of them needs this dialog to be alive.
 */
#include "screens/shop/draw/UIGachaSendBaseDlg.h"

#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIBasicGachaEffect.h"
#include "screens/shop/draw/UIGachaRewardDlg.h"
#include "state/device/SaveData_Local.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/text/LocalTutoTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kSubTutorial = 1;

const Registered<UIGachaSendBaseDlg> registeredBase;
const Registered<UIBasicGachaSendDlg> registeredBasic;
const Registered<UIRepeatGachaSendDlg> registeredRepeat;
const Registered<UITutorialGachaSendDlg> registeredTutorial;
}  // namespace

// UIGachaSendBaseDlg

void UIGachaSendBaseDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("GachaEffect", GachaEffect)("BtnSkip", BtnSkip)("BtnContinue", BtnContinue);
}

void UIGachaSendBaseDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(BtnSkip, [this] { OnClick_Skip(); });
    SetBtn(
        BtnContinue, [this] { OnClick_Continue(); }, /*isSound=*/false);
}

void UIGachaSendBaseDlg::OpenSample() {
    UIDialog::Open();
    // The close action opens the sample again, so the sample reveal runs in a loop.
    PlayGachaEffect(GachaDraw::SampleRewards(), [this] { OpenSample(); });
}

void UIGachaSendBaseDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    GachaEffect->UpdateLogic();
}

void UIGachaSendBaseDlg::PlayGachaEffect(const std::vector<GachaRewardData>& rewards,
                                         std::function<void()> closeAction) {
    GachaEffect->Open(rewards, std::move(closeAction));
}

// Goes from the packet's offer index to the offer, and from there to its pool. The callers take
// null as a reason to open no result list.
const GachaRecord* UIGachaSendBaseDlg::PoolOf(const PacketData_Gacha& data) {
    const GachaShopRecord* offer = TableMgr::Instance()->gachaShopTable->GetRecord(data.tableIdx);
    return offer ? offer->getGachaRecord() : nullptr;
}

// The skip button and the back key both call this virtual method, so an override changes both.
void UIGachaSendBaseDlg::OnClick_Skip() {
    GachaEffect->Skip();
}

void UIGachaSendBaseDlg::OnClick_Continue() {
    GachaEffect->Continue();
}

// UIBasicGachaSendDlg

void UIBasicGachaSendDlg::Open(const PacketData_Gacha& data) {
    UIDialog::Open();
    // The packet is copied before the effect starts, because the close action captures only `this`
    // and reads the packet from the member.
    gachaPacketData = data;
    PlayGachaEffect(data.rewardList, [this] { OnEffectCloseAction(); });
}

void UIBasicGachaSendDlg::OnEffectCloseAction() {
    Close();
    if (const GachaRecord* pool = PoolOf(*gachaPacketData))
        UIGachaRewardDlg::OpenGachaRewardDlg(pool, gachaPacketData->rewardList, /*isCenter=*/true);
}

// UIRepeatGachaSendDlg

void UIRepeatGachaSendDlg::Open(const PacketData_Gacha& data, std::function<void(int)> redraw) {
    UIDialog::Open();
    gachaPacketData = data;
    sendGachaAction = std::move(redraw);
    SaveData_Local::Instance()->SetGachaRewardList(data.rewardList);
    PlayGachaEffect(data.rewardList, [this] { OnEffectCloseAction(); });
}

void UIRepeatGachaSendDlg::OnEffectCloseAction() {
    Close();
    const PacketData_Gacha& data = *gachaPacketData;
    const GachaRecord* pool = PoolOf(data);
    if (!pool) return;
    // Copies the callback and the count instead of capturing `this`, since the result list calls
    // it after this dialog has closed. The count is that of the draw just shown, so a result of 10
    // draws asks for 10 again. An empty callback is skipped.
    auto drawAgain = [redraw = sendGachaAction, count = data.count] {
        if (redraw) redraw(count);
    };
    // The ok button draws again and the center button keeps the result, while the cancel label and
    // action stay empty. The keep action holds its own copy of the packet.
    UIGachaRewardDlg::OpenGachaRewardDlg(pool, data.rewardList, GetText(kTextDrawAgain), {},
                                         GetText(kTextKeep), drawAgain, {},
                                         [data] { SendPacket_RepeatGachaApply(data); });
}

void UIRepeatGachaSendDlg::SendPacket_RepeatGachaApply(const PacketData_Gacha& data) {
    SendRequest(GachaDraw::KeepRequest(data), OnResult_RepeatGachaApply);
}

/// Keeping a result clears the guide step of the draws, which takes the infinity draw off the home page.
void UIRepeatGachaSendDlg::OnResult_RepeatGachaApply(eRESULT result, const PacketData_Gacha& data) {
    if (result == eRESULT::succ) {
        const LocalTutoRecord* guide =
            TableMgr::Instance()->localTutoTable->GetRecord_OpenType(eTUTO_OPEN_TYPE::Gacha);
        if (!guide) return;
        SendRequest(PacketData_Tuto{guide->index, kSubTutorial});
    } else if (const auto* offer = TableMgr::Instance()->gachaShopTable->GetRecord(data.tableIdx)) {
        // Only the refusal tells that this server takes the price of such a draw.
        GachaDraw::OpenShortDlg(*offer, data.costType, GachaDraw::Price(*offer, data.costType, data.count));
    }
    // Without a lobby scene there is no tab to open, and the answer ends here.
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->OpenTabDlg(UILobbyScene::kTabHome, true);
}

// UITutorialGachaSendDlg

void UITutorialGachaSendDlg::Open(const PacketData_Tuto& data) {
    UIDialog::Open();
    tutoPacketData = data;
    PlayGachaEffect(data.gachaReward, [this] { OnEffectCloseAction(); });
}

void UITutorialGachaSendDlg::OnEffectCloseAction() {
    Close();
    // A tutorial step takes the place of the pool here, so the lookup uses the step index and not
    // an offer. An unknown index ends the reveal without a result list.
    if (const TutoRecord* step = TableMgr::Instance()->tutoTable->GetRecord(tutoPacketData->tutoIdx))
        UIGachaRewardDlg::OpenGachaRewardDlg(step, tutoPacketData->gachaReward, /*isCenter=*/true);
}
