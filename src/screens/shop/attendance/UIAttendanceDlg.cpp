/*
 * Lists the boards on offer as tabs and shows the selected one in a page below them. OnClick_Tab
 * picks the calendar or the event page, opens it with the tab's group and gives it OnRewardOpen as
 * its claim action. The reply arrives in OnResult, which redraws the page and starts a short wait.
 * UpdateLogic counts that wait down and then calls NextTab, which goes to another board with a
 * reward or closes the dialog.
 */
#include "screens/shop/attendance/UIAttendanceDlg.h"

#include "net/requests/RewardRequests.h"
#include "state/account/SaveData_Attendance.h"
#include "tables/event/AttendanceTable.h"
#include "ui/Screen.h"

namespace {
constexpr float kDelayTime = 0.5f;  // between a claim and the next board

const Registered<UIAttendTabSlot> registeredTab;
const Registered<UIAttendanceDlg> registered;

bool IsHideAttenType(const AttendRecordGroup& group) {
    using enum eATTENDANCE_TYPE;
    const eATTENDANCE_TYPE type = group.attendType;
    if (type == ration_month || type == ration_week) return true;  // the shop shows the passes
    if (!group.IsEnable()) return true;
    // Only these two boards disappear once every reward is taken. Other boards keep their tab for
    // as long as they are enabled.
    return (type == newbie || type == back) &&
           SaveData_Attendance::Instance()->IsAllReceive(type, group.groupIdx);
}

std::vector<const AttendRecordGroup*> BoardsOnOffer() {
    std::vector<const AttendRecordGroup*> boards;
    for (const AttendRecordGroup& group : TableMgr::Instance()->attendanceTable->getAttendRecordGroupList())
        if (!IsHideAttenType(group)) boards.push_back(&group);
    return boards;
}

// This is the same condition under which the page shows its reward button, so a board that NextTab
// finds can be claimed. A board the player does not have counts as having no reward.
bool HasReward(const AttendRecordGroup& group) {
    const auto board = SaveData_Attendance::Instance()->GetAttendData(group.attendType, group.groupIdx);
    return board && !board->IsAllReceive() && !board->isReceive;
}
}  // namespace

// UIAttendTabSlot

void UIAttendTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textName);
}

void UIAttendTabSlot::Open(const AttendRecordGroup* group) {
    UISlot::Open();
    attenGroup = group;
    SetText(textName, group->getTabName());
}

void UIAttendTabSlot::OpenSample() {
    if (const auto boards = BoardsOnOffer(); !boards.empty()) Open(boards.front());
}

// UIAttendanceDlg

void UIAttendanceDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabScroll", tabScroll)("attachDlg", attachDlg)("objEmpty", objEmpty);
}

void UIAttendanceDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_tabSlotList = {tabScroll, "UI/Slot/UIAttendTabSlot",
                     [this](UIAttendTabSlot* slot) { OnClick_Tab(slot); }};
}

void UIAttendanceDlg::Open() {
    UILobbyDlg::Open();
    m_result = eRESULT::none;
    m_delay = 0;
    // Dropping the selection closes the old page. It also keeps the early return in OnClick_Tab
    // from skipping a tab that was still selected from the last time.
    OnClick_Tab(nullptr);
    const auto boards = BoardsOnOffer();
    m_tabSlotList.Fill(boards);
    SetImgActive(objEmpty, boards.empty());
    NextTab(false);
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->ShowWealth_point(true);
}

void UIAttendanceDlg::Open(eATTENDANCE_TYPE type) {
    // This already selects a tab by its reward. That choice stands if no tab has the wanted type.
    Open();
    for (UIAttendTabSlot* tab : m_tabSlotList.getActiveSlotList())
        if (tab->getGroup()->attendType == type) return OnClick_Tab(tab);
}

void UIAttendanceDlg::Close() {
    UILobbyDlg::Close();
    // Forgets a claim whose wait is still running, so that it cannot switch boards after the
    // dialog is opened again.
    m_result = eRESULT::none;
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->ShowWealth_point(lobby->isShowPoint);
}

void UIAttendanceDlg::UpdateLogic() {
    UILobbyDlg::UpdateLogic();
    if (m_curDlg) m_curDlg->UpdateLogic();
    if (m_result != eRESULT::succ || IsClosing()) return;
    // Counts only after a successful claim. With frames of 0.25 seconds, the second one reaches
    // 0.5 and moves on.
    m_delay += Time::Delta();
    if (m_delay < kDelayTime) return;
    m_delay = 0;
    m_result = eRESULT::none;
    NextTab(true);
}

/// Selects the first board with a reward. Without one it closes, or selects the first board.
void UIAttendanceDlg::NextTab(bool isClose) {
    const std::vector<UIAttendTabSlot*> tabs = m_tabSlotList.getActiveSlotList();
    for (UIAttendTabSlot* tab : tabs)
        if (HasReward(*tab->getGroup())) return OnClick_Tab(tab);
    if (isClose)
        OnClick_Close();
    else if (!tabs.empty())
        OnClick_Tab(tabs.front());
}

template <class Page>
Page* UIAttendanceDlg::PageOf(Ref<Page>& page) {
    // Creates each page at its first use and keeps it in the caller's member, so later tabs of the
    // same kind reuse it.
    if (!page) page = ResUtil::CreateUI<Page>(Page::kPath, attachDlg);
    return page;
}

// Clicks

void UIAttendanceDlg::OnClick_Tab(UIAttendTabSlot* slot) {
    if (slot == m_tabSlotList.getSelect()) return;
    m_tabSlotList.SetSelect(slot);
    if (m_curDlg) m_curDlg->Close();
    if (!slot) return;
    const AttendRecordGroup* group = slot->getGroup();
    if (group->attendType == eATTENDANCE_TYPE::normal)
        m_curDlg = PageOf(m_normalDlg);
    else
        m_curDlg = PageOf(m_eventDlg);
    // No buy action is passed, because IsHideAttenType leaves the passes out of the tabs.
    if (m_curDlg) m_curDlg->Open(group, [this](const AttendRecordGroup* board) { OnRewardOpen(board); });
}

/// At the start of the lobby the popup manager shows it over a screen that stays, so there is no way back to
/// take.
void UIAttendanceDlg::OnClick_Close() {
    Object()->GetInParents<UIPopup>() ? Close() : UILobbyDlg::OnClick_Close();
}

void UIAttendanceDlg::OnRewardOpen(const AttendRecordGroup* group) {
    Send(PacketData_AttendReward{group->attendType}, &UIAttendanceDlg::OnResult);
}

void UIAttendanceDlg::OnResult(eRESULT result) {
    m_result = result;
    m_delay = 0;
    // The page shows the claimed day during the wait. After a failure nothing is redrawn and
    // UpdateLogic does not move on, so the player stays on this board.
    if (result == eRESULT::succ && m_curDlg) m_curDlg->ResetData();
}
