/*
 * Lets the player choose how many tickets to spend on clearing a stage at once, then hands the
 * count, stage and ticket to a result dialog. OpenFor is the gate and opens the dialog only with a
 * ticket in the inventory and hearts for one clear. Changes of the count go through SetCount,
 * which ignores a count above what hearts, tickets or the cap allow, so the buttons need no checks
 * of their own. Hearts are tested again on confirmation.
 */
#include "screens/stage/sweep/UIStageClearDlg.h"

#include "screens/collection/detail/NeededItem.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/stage/start/StageStart.h"
#include "screens/stage/sweep/UIStageClearResultDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextNoTicket = 720;
constexpr Color kEnough{0.2265931f, 0.7169812f, 0.3507884f, 1}, kShort{1, 0, 0, 1};

const Registered<UIStageClearDlg> registered;
}  // namespace

void UIStageClearDlg::OpenFor(const StageRecord* stage, Action resetAction) {
    if (!stage) return;
    const auto ticket = SaveData_Inven::Instance()->GetSaveData_ItemIdx(stage->clearTicketIdx);
    // The ticket is tested before the hearts, so a player without one isn't offered the heart
    // exchange. CheckHearts shows its own box, hence no further branch.
    if (ItemSaveData::IsEmpty(ticket.get()))
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNoTicket));
    else if (StageStart::CheckHearts(stage->stamina))
        UILobbyScene::Instance()->OpenDlg<UIStageClearDlg>(ticket, stage, resetAction);
}

void UIStageClearDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("ticketSlot", m_itemSlot)("textStemina", textStemina)("textCount", textCount);
    bind("btnLeft", btnLeft)("btnRight", btnRight)("btnClear", btnClear)("btnMax", btnMax);
}

void UIStageClearDlg::OnCreate() {
    UIDialog::OnCreate();
    // CheckMaxCnt compares with this cap, so it must be set before the first SetCount.
    MAXCNT = EtcInt(kEtcClearTicketsAtOnce);
    SetBtn(btnLeft, [this] { SetCount(m_count - 1); });
    SetBtn(btnRight, [this] { SetCount(m_count + 1); });
    SetBtn(btnMax, [this] { OnClick_Max(); });
    SetBtn(btnClear, [this] { OnClick_Clear(); });
    m_itemSlot->clickSlotAction = [this](UISlot*) { NeededItem::OpenSource(m_itemSlot->getItemRecord()); };
}

void UIStageClearDlg::Open(const std::shared_ptr<ItemSaveData>& ticket, const StageRecord* stage,
                           Action resetAction) {
    Open();
    if (!ticket || !stage) return;
    m_saveData = ticket;
    m_stageRecord = stage;
    m_resetAction = std::move(resetAction);
    // Drops a count left from an earlier opening and leaves the clear button off. SetCount does
    // nothing without a stage, so the record is stored first.
    SetCount(0);
    m_itemSlot->Open(ticket);
}

void UIStageClearDlg::OpenSample() {
    const StageRecord* stage = Sample::Stage();
    Open(SaveData_Inven::Instance()->GetSaveData_ItemIdx(stage->clearTicketIdx), stage);
    OnClick_Max();
}

bool UIStageClearDlg::HasHeartsFor(int count) const {
    // The count is widened before the multiplication, so a large product can't overflow an int.
    return !SaveData_Wealth::Instance()->IsShort(eASSET_KIND::heart, int64_t{count} * m_stageRecord->stamina);
}

// True means the count is refused. With 45 hearts, a stamina of 10, 7 tickets and a cap of 10, a
// count of 4 passes, while 5 needs 50 hearts and is refused. The null test stands first because
// the others read the record.
bool UIStageClearDlg::CheckMaxCnt(int count) const {
    return !m_stageRecord || !HasHeartsFor(count) || count > MAXCNT ||
           SaveData_Inven::Instance()->GetHaveCount(m_stageRecord->clearTicketIdx) < count;
}

void UIStageClearDlg::SetCount(int count) {
    if (CheckMaxCnt(count)) return;
    // The left button asks for -1 when the count is 0; it is raised back to 0 here.
    m_count = std::max(count, 0);
    SetText(textCount, Format("{0}/{1}", Util::GetGoldText_T1(m_count), MAXCNT));
    SetText(textStemina, Util::GetGoldText_T1(m_count * m_stageRecord->stamina));
    SetTextColor(textStemina, HasHeartsFor(m_count) ? kEnough : kShort);
    SetBtnEnable(btnClear, m_count > 0);
}

void UIStageClearDlg::OnClick_Max() {
    // Climbs until the next count would be refused, so the tightest limit wins, and stays at 0 if
    // even one clear is too many. The cap ends the loop even for a stage that costs no stamina.
    int count = 0;
    while (!CheckMaxCnt(count + 1)) ++count;
    SetCount(count);
}

void UIStageClearDlg::OnClick_Clear() {
    if (m_count <= 0 || !Manager::Instance()->CheckInven_Stage(m_stageRecord)) return;
    // Hearts may have changed since the count was chosen. Unlike SetCount, which refuses silently,
    // this offers the exchange and keeps the dialog open.
    if (!StageStart::CheckHearts(m_count * m_stageRecord->stamina)) return;
    UIPopup::Instance()->OpenDlg<UIStageClearResultDlg>(m_count, m_stageRecord, m_saveData, m_resetAction);
    Close();
}
