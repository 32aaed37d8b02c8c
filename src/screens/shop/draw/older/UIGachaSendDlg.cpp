/*
 * Sends a draw or a tutorial step and plays the waiting effect until the answer brings the
 * rewards. Both Open overloads start with BeginWaiting, and the answer is then stored and handed
 * to m_reveal. When the effect reports back, OpenRewardDlg picks the result list from whichever
 * answer is stored, and the dialog closes.
 */
#include "screens/shop/draw/older/UIGachaSendDlg.h"

#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIBasicGachaEffect.h"
#include "screens/shop/draw/UIGachaRewardDlg.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIGachaSendDlg> registered;
}  // namespace

void UIGachaSendDlg::Widgets(Binder& bind) {
    UIGachaSendBaseDlg::Widgets(bind);
    bind("GachaEffect", m_reveal);
}

void UIGachaSendDlg::Open(int32_t tutoTableIdx) {
    BeginWaiting();
    // If nothing could be sent, no answer will come to end the waiting, so the dialog closes at
    // once.
    if (!Send(PacketData_Tuto{tutoTableIdx}, &UIGachaSendDlg::ResultTuto)) ForceClose();
}

void UIGachaSendDlg::Open(int32_t tableIdx, int count, eCOST_TYPE costType,
                          std::function<void()> resultAction, int costCol) {
    // Comes before Send, because it clears the stored answers and would wipe one that had already
    // arrived.
    BeginWaiting();
    m_resultAction = std::move(resultAction);
    const bool isRepeat =
        GachaDraw::IsEnableRepeat(TableMgr::Instance()->gachaShopTable->GetRecord(tableIdx));
    PacketData_Gacha request{isRepeat ? ePACKET_TYPE::gachaRepeat : ePACKET_TYPE::gacha, tableIdx, count,
                             costType, costCol};
    request.isReportRefusal = true;
    if (!Send(std::move(request), &UIGachaSendDlg::ResultGacha)) ForceClose();
}

void UIGachaSendDlg::BeginWaiting() {
    UIDialog::Open();
    // Both are cleared on each opening, since OpenRewardDlg tells a tutorial from a draw by which
    // one is set.
    m_gachaPacketData.reset();
    m_tutoPacketData.reset();
    SetImgActive(BtnSkip, false);
    SoundMgr::Instance()->StopBgm();
    m_reveal->OpenWaiting([this] {
        // The list is opened before Close, while the stored answers it reads are still in place.
        OpenRewardDlg();
        Close();
    });
}

void UIGachaSendDlg::OnClick_Skip() {
    // Ignored until a draw has been answered, and throughout a tutorial step, which never sets
    // this answer.
    if (m_gachaPacketData) UIGachaSendBaseDlg::OnClick_Skip();
}

void UIGachaSendDlg::ResultTuto(eRESULT result, const PacketData_Tuto& data) {
    if (result == eRESULT::failed) return ForceClose();
    m_tutoPacketData = data;
    m_reveal->SetRewards(data.gachaReward);
}

void UIGachaSendDlg::ResultGacha(eRESULT result, const PacketData_Gacha& data) {
    if (result == eRESULT::failed) return ForceClose();
    m_gachaPacketData = data;
    m_reveal->SetRewards(data.rewardList);
    SetImgActive(BtnSkip, true);
    // Calls a copy, so the function stays alive even if the action reopens this dialog and
    // replaces m_resultAction.
    if (const auto action = m_resultAction) action();
}

void UIGachaSendDlg::ForceClose() {
    m_reveal->Abort();
    Close();
}

void UIGachaSendDlg::OpenRewardDlg() {
    if (m_tutoPacketData) {
        if (const TutoRecord* step = TableMgr::Instance()->tutoTable->GetRecord(m_tutoPacketData->tutoIdx))
            UIGachaRewardDlg::OpenGachaRewardDlg(step, m_tutoPacketData->gachaReward, /*isCenter=*/true);
        return;
    }
    // With no tutorial answer there must be a draw answer, so the effect may call back only after
    // SetRewards.
    const PacketData_Gacha& data = *m_gachaPacketData;
    const GachaRecord* pool = PoolOf(data);
    if (!pool) return;
    if (data.packet() != ePACKET_TYPE::gachaRepeat) {
        UIGachaRewardDlg::OpenGachaRewardDlg(pool, data.rewardList, /*isCenter=*/true);
        return;
    }
    // Both callbacks hold copies of the answer and the action instead of the dialog, which closes
    // right after this call.
    UIGachaRewardDlg::OpenGachaRewardDlg(
        pool, data.rewardList, /*isCenter=*/false, GetText(kTextDrawAgain), GetText(kTextKeep), {},
        [data, resultAction = m_resultAction] { RepeatGacha(data, resultAction); },
        [data] { SendRequest(GachaDraw::KeepRequest(data)); });
}

void UIGachaSendDlg::RepeatGacha(const PacketData_Gacha& last, const std::function<void()>& resultAction) {
    UIPopup::Instance()->OpenDlg<UIGachaSendDlg>(last.tableIdx, last.count, last.costType, resultAction,
                                                 last.costCol);
}
