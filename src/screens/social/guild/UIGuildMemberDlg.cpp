/*
 * Shows either the guild's members or its applicants in one list, and lets the player leave or
 * dissolve the guild. A tab click stores the tab, empties the list and sends a request; the answer
 * makes ResetData fill the rows again from the lists in SaveData_Guild. The rows send their own
 * decisions and edit those shared lists themselves, then report back through removedAction.
 * Leaving goes through a question, a request and, on success, the way back to the home screen.
 */
#include "screens/social/guild/UIGuildMemberDlg.h"

#include "net/requests/GuildRequests.h"
#include "screens/social/guild/GuildMessages.h"
#include "state/social/SaveData_Guild.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextMembersFailed = 1294;
constexpr int32_t kTextApplicantsFailed = 1318;
constexpr int32_t kTextLeft = 1325;
constexpr int32_t kTextLeaveFailed = 1326;
constexpr int32_t kTextDissolved = 1338;
constexpr int32_t kTextAskLeave = 1351;
constexpr int32_t kTextAskDissolve = 1352;

const Registered<UIGuildMemberDlg> registered;

bool IsMaster() {
    return UIGuildMemberSlot::OwnGrade() == GUserGrade::GuildMaster;
}

std::string GuildName() {
    const auto& guild = SaveData_Guild::Instance()->m_GuildInfo;
    // Without a loaded guild the name is empty, so callers need no null check of their own.
    return guild ? guild->guildName : "";
}
}  // namespace

void UIGuildMemberDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabGroup", tabGroup)("tab1", tabJoin)("list", list)("btnOut", btnOut);
    bind("memberCount", memberCount)("textCount", textCount);
}

void UIGuildMemberDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // A click on a row fetches the members again. Rows also rely on this after the guild has been
    // handed over. On the applicants' tab a click sends nothing.
    m_slotList = {list, "UI/Slot/UIGuildMemberSlot", [this](UIGuildMemberSlot*) {
                      if (m_tab == MemberTap::member)
                          Send(Reported(PacketData_GuildMember{}), &UIGuildMemberDlg::OnResultList);
                  }};
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClickTab(tab->index); };
    SetBtn(btnOut, [this] { OnClickOut(); });
}

void UIGuildMemberDlg::Open() {
    UILobbyDlg::Open();
    tabGroup->SetSelect(0, false);
    OnClickTab(0);
}

void UIGuildMemberDlg::OpenSample() {
    Send(PacketData_GuildInfo{}, [this](eRESULT) { Open(); });
}

void UIGuildMemberDlg::ResetData() {
    ShowControls();
    const auto openRow = [this](UIGuildMemberSlot& row, const auto& player) {
        row.Open(player);
        row.removedAction = [this] { OnRemoved(); };
    };
    if (m_tab == MemberTap::joinmember)
        m_slotList.Fill(SaveData_Guild::Instance()->m_joinList, openRow);
    else
        m_slotList.Fill(SaveData_Guild::Instance()->m_MemberList, openRow);
}

/// An applicant may have become a member, and a master who is no longer alone must not dissolve the guild.
void UIGuildMemberDlg::OnRemoved() {
    ResetData();
    if (m_tab == MemberTap::joinmember) Send(PacketData_GuildMember{}, [this](eRESULT) { ResetData(); });
}

void UIGuildMemberDlg::ShowControls() {
    const SaveData_Guild* guild = SaveData_Guild::Instance();
    const int32_t count = guild->getMemberCount();
    // For a master the button dissolves the guild, so it shows only at a count of 1; with 2
    // members it is hidden. Other players see it at any count.
    SetImgActive(btnOut, !IsMaster() || count == 1);
    // OwnGrade also gives Default while the guild is not loaded, so the applicants' tab stays
    // hidden then, too.
    SetImgActive(tabJoin, UIGuildMemberSlot::OwnGrade() != GUserGrade::Default);
    SetImgActive(memberCount, m_tab == MemberTap::member && guild->m_GuildInfo);
    if (guild->m_GuildInfo) SetText(textCount, Format("{0}/{1}", count, guild->m_GuildInfo->getMaxCnt()));
}

void UIGuildMemberDlg::OnClickTab(int index) {
    // Tab 0 is member and tab 1 is joinmember, so the tabs must stand in the order of the enum.
    m_tab = static_cast<MemberTap>(index);
    // The old rows go before the request is sent; otherwise members would stand under the
    // applicants' tab until the answer comes.
    m_slotList.CloseSlotList();
    ShowControls();
    if (m_tab == MemberTap::joinmember)
        Send(Reported(PacketData_GuildJoinList{GuildName()}), &UIGuildMemberDlg::OnResultList);
    else
        Send(Reported(PacketData_GuildMember{}), &UIGuildMemberDlg::OnResultList);
}

void UIGuildMemberDlg::OnClickOut() {
    const auto dissolve = [this] {
        Send(Reported(PacketData_Guildupdate{}.SetDelect()),
             [this](eRESULT result) { OnResultOut(result, kTextDissolved); });
    };
    const auto leave = [this] {
        Send(Reported(PacketData_GuildLeave{}), [this](eRESULT result) { OnResultOut(result, kTextLeft); });
    };
    if (!IsMaster()) return GuildMessages::Ask(kTextAskLeave, GuildName(), Guard(leave));
    // Somebody may have joined since the list came.
    Send(Reported(PacketData_GuildMember{}), [this, dissolve](eRESULT result) {
        if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextMembersFailed);
        ResetData();
        // If the count is no longer 1, no question follows, and ResetData above has already hidden
        // the button.
        if (SaveData_Guild::Instance()->getMemberCount() == 1)
            GuildMessages::Ask(kTextAskDissolve, GuildName(), Guard(dissolve));
    });
}

void UIGuildMemberDlg::OnResultList(eRESULT result) {
    if (result == eRESULT::succ) return ResetData();
    GuildMessages::TellFailure(m_tab == MemberTap::joinmember ? kTextApplicantsFailed : kTextMembersFailed);
}

void UIGuildMemberDlg::OnResultOut(eRESULT result, int32_t farewell) {
    if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextLeaveFailed);
    // The local guild data is dropped only once the server has agreed, so a refusal leaves the
    // dialog as it was.
    SaveData_Guild::Instance()->LeaveGuild();
    GuildMessages::TellAndGoHome(farewell);
}
