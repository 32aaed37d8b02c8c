/*
 * Offers the matched opponents of a ladder and exchanges them on request. The opponents live in
 * SaveData_Pvp: SendReset() asks the server for others, and on success ResetData() fills the rows
 * from there again. UpdateLogic() shows either the paid or the free button by the time left, and
 * SendReset() checks that time once more. Picking a row hands its opponent to the ready dialog.
 * These steps depend on m_pvpType, so the Open() that takes a type sets it before it calls the
 * plain one.
 */
#include "screens/social/ladder/UIPvpUserSelectDlg.h"

#include <cmath>

#include "core/TimeUtil.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/stage/ready/UIPvpReadyDlg_Renew.h"
#include "state/account/SaveData_Wealth.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/base/Etc.h"
#include "tables/creature/TamerTable.h"
#include "ui/CostColor.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextOwnPoints = 322;
constexpr int32_t kTextAskReroll = 1269;
constexpr int32_t kTextAskReveal = 41301;

const Registered<UIPvpUserSelectDlg> registered;
const Registered<UIPvpUserSelectSlot> registeredSlot;

bool IsShortOfDiamonds() {
    return SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, EtcInt(kEtcPvpRematchCash));
}

/// Rounded up, since the server refuses a free request in the last second.
int32_t SecondsUntilFree(ePVP_TYPE type) {
    // With 0.2 seconds left this gives 1, which still counts as paid; the reset is free from 0 on.
    return static_cast<int32_t>(std::ceil(SaveData_Pvp::Instance()->GetResetTime(type)));
}

const SaveList<PvpCharInfo>& GetOpponents(ePVP_TYPE type) {
    return SaveData_Pvp::Instance()->GetDataInfo(type).charInfoList;
}
}  // namespace

// UIPvpUserSelectSlot

void UIPvpUserSelectSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textScore", textScore)("attachSlot", attachSlot)("canReveal", canReveal);
}

void UIPvpUserSelectSlot::OnCreate() {
    UISlot::OnCreate();
    m_slotList = {nullptr, attachSlot, Ladders::kCreatureCell,
                  [this](UIEntitySlot* cell) { OnClickSlot(cell); }};
}

// The opponent must not be null, as its fields are read without a check.
void UIPvpUserSelectSlot::Open(const std::shared_ptr<PvpCharInfo>& opponent) {
    UISlot::Open();
    // Sharing ownership keeps the opponent alive for getSaveData(), even if the saved list is
    // replaced meanwhile.
    m_data = opponent;
    SetText(textName, OtherPlayers::Name(opponent->charName));
    SetText(textScore, Format(GetText(kTextPoints), opponent->pvpPoint));
    SetIcon(icon, GetTamerIcon(opponent->getTamerRecord()));
    Ladders::ShowOpponent(m_slotList, *opponent);
}

void UIPvpUserSelectSlot::OpenSample() {
    Send(PacketData_PvpMatching{false, true, ePVP_TYPE::pvp}, [this](eRESULT) {
        if (const auto& opponents = GetOpponents(ePVP_TYPE::pvp); !opponents.empty()) Open(opponents[0]);
    });
}

void UIPvpUserSelectSlot::OnClickSlot(UIEntitySlot* cell) {
    if (!canReveal) return;
    // Only the index is copied, since the answer comes later; the cell is then looked up again.
    const auto reveal = [this, i = cell->IndexSlot] {
        // A row can have more cells than the opponent has creatures. With three creatures, index 2
        // is uncovered and index 3 does nothing.
        if (i < std::ssize(m_data->zibbetInfoList)) m_slotList.GetSlot(i)->Open(m_data->zibbetInfoList[i]);
    };
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskReveal), Guard(reveal));
}

// UIPvpUserSelectDlg

void UIPvpUserSelectDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("textScore", textScore)("textResetTime", textResetTime)("btnFreeReset", btnFreeReset);
    bind("btnReset", btnReset)("textCost", textResetCost)("imgCost", imgResetCost);
}

void UIPvpUserSelectDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIPvpUserSelectSlot",
                  [this](UIPvpUserSelectSlot* slot) { OnClick_Select(slot); }};
    SetBtn(btnReset, [this] { OnClick_reset(); });
    SetBtn(btnFreeReset, [this] { SendReset(); });
}

void UIPvpUserSelectDlg::Open(ePVP_TYPE pvpType) {
    m_pvpType = pvpType;
    Open();
}

void UIPvpUserSelectDlg::Open() {
    UILobbyDlg::Open();
    SetText(textScore, Format(GetText(kTextOwnPoints), SaveData_Pvp::Instance()->GetPoint(m_pvpType)));
    SetText(textResetCost, Util::GetGoldText_T1(EtcInt(kEtcPvpRematchCash)));
    SetIcon(imgResetCost, Define::GetWealthIconPath(eASSET_KIND::cash));
    ResetData();
    // Called directly, so that the timer and the right button show as soon as the dialog opens.
    UpdateLogic();
}

void UIPvpUserSelectDlg::OpenSample() {
    Send(PacketData_PvpMatching{false, true, ePVP_TYPE::pvp}, [this](eRESULT) { Open(ePVP_TYPE::pvp); });
}

void UIPvpUserSelectDlg::UpdateLogic() {
    const int32_t left = SecondsUntilFree(m_pvpType);
    SetImgActive(btnReset, left > 0);
    SetImgActive(btnFreeReset, left <= 0);
    // 3725 seconds show as 01:02:05. Once the reset is free, the text is emptied.
    SetText(textResetTime, left > 0 ? Format("{0:00}:{1:00}:{2:00}", TimeUtil::GetHour(left),
                                             TimeUtil::GetMinute(left), TimeUtil::GetSecond(left))
                                    : "");
}

void UIPvpUserSelectDlg::ResetData() {
    m_slotList.Fill(GetOpponents(m_pvpType));
    // The colour is set here and not in Open(), because a paid reset changes the diamonds and
    // comes back through this method.
    SetTextColor(textResetCost, GetCostColor(IsShortOfDiamonds()));
}

void UIPvpUserSelectDlg::OnClick_Select(UIPvpUserSelectSlot* slot) {
    LeaveFor<UIPvpReadyDlg_Renew>(Ladders::GetStage(m_pvpType), slot->getSaveData(), /*isHistory=*/false);
}

void UIPvpUserSelectDlg::OnClick_reset() {
    UIPopup* popup = UIPopup::Instance();
    // Only the paid button asks first. Without enough diamonds the message gets an empty callback,
    // so confirming it sends nothing.
    if (IsShortOfDiamonds())
        popup->OpenMsg_OkCancel(GetText(kTextNoDiamonds), {});
    else
        popup->OpenMsg_OkCancel(Format(GetText(kTextAskReroll), EtcInt(kEtcPvpRematchCash)),
                                Guard([this] { SendReset(); }));
}

void UIPvpUserSelectDlg::SendReset() {
    // Checked when sending, as the ladder can close while the dialog or the question is open.
    if (Ladders::CheckClosed(m_pvpType)) return;
    const bool isPaid = SecondsUntilFree(m_pvpType) > 0;  // no longer, if the player thought about it
    Send(PacketData_PvpMatching{isPaid, /*isGetRemainData=*/false, m_pvpType}, [this](eRESULT result) {
        // After a failure the present opponents stay on offer.
        if (result == eRESULT::succ) ResetData();
    });
}
