/*
 * Runs a series of sweep requests and lists what each one brought. Open resets the counters and
 * sends the first request, OnResult fills a row with the answer and clears m_IsSend, and
 * UpdateLogic then waits DELAYTIME before it sends the next. The runs end through OnClick_Stop,
 * where m_isStop makes a second call do nothing, so the caller's action runs once for a series.
 */
#include "screens/stage/sweep/UIStageClearResultDlg.h"

#include "engine/core/Routine.h"
#include "net/requests/StageRequests.h"
#include "protocol/MessageList.h"
#include "protocol/stage_generated.h"
#include "state/item/SaveData_Inven.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTicketsUsedUp = 462;
constexpr int32_t kTextRun = 718;
constexpr float kScrollDelay = 0.1f;  // the new row is laid out by then

const Registered<UIStageClearSlot> registeredSlot;
const Registered<UIStageClearResultDlg> registered;
}  // namespace

void UIStageClearSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("attachSlot", attachSlot)("textTitle", textTitle);
}

void UIStageClearSlot::OnCreate() {
    UISlot::OnCreate();
    m_slotList = {nullptr, attachSlot, "UI/Slot/UIRewardSlot_Clear"};
}

void UIStageClearSlot::Open(const PacketData_UseClearTicket& request, int run) {
    using namespace nsProtocol_HTTP;
    std::vector<RewardData> rewards;
    // Without an answer the list stays empty, and the row still opens with its title.
    if (const auto& answer = request.packetResult) {
        for (const IDnValue* item : MessageList<IDnValue>(answer->RewardItem()))
            rewards.emplace_back(eASSET_KIND::item, item->ID(), item->Value());
        // A box's Value serves as the item's id, shown with a count of 1. Its SN only tells
        // whether there is a box at all.
        for (const SNnValue* box : MessageList<SNnValue>(answer->RewardTimeBox()))
            if (box->SN() > 0) rewards.emplace_back(eASSET_KIND::item, box->Value(), 1);
    }
    Open(rewards, run);
}

void UIStageClearSlot::Open(const std::vector<RewardData>& rewards, int run) {
    Open();
    SetText(textTitle, Format(GetText(kTextRun), run));
    m_slotList.Fill(rewards);
}

void UIStageClearSlot::OpenSample() {
    Open(Sample::Rewards(), 1);
}

void UIStageClearResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnStop", btnStop)("scrollRect", scrollRect);
}

void UIStageClearResultDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnStop, [this] { OnClick_Stop(); });
    m_slotList = {scrollRect, "UI/Slot/UIStageClearSlot"};
}

void UIStageClearResultDlg::Open(int count, const StageRecord* stage, std::shared_ptr<ItemSaveData> ticket,
                                 Action resetAction) {
    Open();
    // This goes straight to SetStop, so the action is not called for a series that never started.
    if (!stage || !ticket) return SetStop(true);
    m_stageRecord = stage;
    m_ticketData = std::move(ticket);
    m_resetAction = std::move(resetAction);
    m_count = count;
    m_curCount = 0;
    m_time = 0;
    m_IsSend = false;
    // This has to come before SendPacket, which may stop at once: OnClick_Stop returns early while
    // m_isStop is true, and the action would not run.
    SetStop(false);
    m_slotList.CloseSlotList();
    SendPacket();
}

void UIStageClearResultDlg::OpenSample() {
    Open();
    SetStop(true);
    m_slotList.FillCount(2, [](UIStageClearSlot& row, int i) { row.Open(Sample::Rewards(), i + 1); });
}

void UIStageClearResultDlg::Close() {
    OnClick_Stop();  // the back key closes it in the middle of a run
    UIDialog::Close();
}

void UIStageClearResultDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    // The time stands still while an answer is awaited, so the delay counts from the answer and
    // not from the sending.
    if (m_isStop || m_IsSend) return;
    m_time += Time::Delta();
    if (m_time < DELAYTIME) return;
    m_time = 0;
    SendPacket();
}

void UIStageClearResultDlg::SetStop(bool isStop) {
    m_isStop = isStop;
    SetImgActive(btnStop, !isStop);
    for (Button* button : btnClose) SetImgActive(button, isStop);
}

void UIStageClearResultDlg::SendPacket() {
    // With a count of 3, requests go out at m_curCount 0, 1 and 2. The fourth call finds 3 and
    // stops, one delay after the last answer.
    if (m_curCount >= m_count) return OnClick_Stop();
    // The entry leaves the inventory with the last ticket, and keeps its last count.
    if (m_ticketData->isEmpty() || SaveData_Inven::Instance()->GetHaveCount(m_ticketData->tableIdx) <= 0) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextTicketsUsedUp));
        return OnClick_Stop();
    }
    m_IsSend = true;
    // Counted before the answer comes, so OnResult can use it as the run's number: the first
    // answer fills row 0 and is titled as run 1.
    ++m_curCount;
    if (!Send(PacketData_UseClearTicket{m_stageRecord->index, m_ticketData->slot},
              &UIStageClearResultDlg::OnResult))
        OnClick_Stop();
}

Routine UIStageClearResultDlg::ResetScroll() {
    co_await Routine::Delay(kScrollDelay);
    scrollRect->SetVerticalPosition(0);
}

void UIStageClearResultDlg::OnClick_Stop() {
    if (m_isStop) return;
    SetStop(true);
    // Calls a copy, so the action may open this dialog again and replace m_resetAction while it
    // runs.
    if (Action action = m_resetAction) action();
}

void UIStageClearResultDlg::OnResult(eRESULT result, const PacketData_UseClearTicket& request) {
    m_IsSend = false;
    if (result == eRESULT::failed) OnClick_Stop();
    // Only a failed result ends the series. Any other result without success adds no row but has
    // used up its run.
    if (result != eRESULT::succ) return;
    if (UIStageClearSlot* row = m_slotList.GetSlot(m_curCount - 1)) row->Open(request, m_curCount);
    if (isOpen()) StartRoutine(ResetScroll());
}
