/*
 * Draws one row for a guild member or an applicant and carries out the decisions made on it. Open
 * stores one of the two and clears the other, and the buttons take their labels, visibility and
 * effect from which one is set. A click passes through Decide, which asks first and then sends the
 * request. On success the row updates the shared guild data itself, then redraws, closes and
 * reports through removedAction, or triggers its own click.
 */
#include "screens/social/guild/UIGuildMemberSlot.h"

#include "net/requests/GuildRequests.h"
#include "screens/social/guild/GuildMessages.h"
#include "state/social/SaveData_Guild.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextGuildFull = 1287;
constexpr int32_t kTextContribution = 1295;
constexpr int32_t kTextPromote = 1296;
constexpr int32_t kTextKick = 1297;
constexpr int32_t kTextAccept = 1298;
constexpr int32_t kTextRefuse = 1299;
constexpr int32_t kTextGuildFailed = 1327;
constexpr int32_t kTextAskPromote = 1346;
constexpr int32_t kTextAskHandOver = 1347;
constexpr int32_t kTextAskDemote = 1348;
constexpr int32_t kTextAskKick = 1349;
constexpr int32_t kTextAskRefuse = 1353;
constexpr int32_t kTextAskAccept = 1354;

const Registered<UIGuildMemberSlot> registered;

using MemberUpdate = PacketData_GuildMemberUpdate;

bool IsGuildFull() {
    const SaveData_Guild* guild = SaveData_Guild::Instance();
    // An unknown guild does not count as full. With a maximum of 30, the guild is full at 30
    // members and still open at 29.
    return guild->m_GuildInfo && guild->getMemberCount() >= guild->m_GuildInfo->getMaxCnt();
}
}  // namespace

GUserGrade UIGuildMemberSlot::OwnGrade() {
    const auto& guild = SaveData_Guild::Instance()->m_GuildInfo;
    return guild ? guild->m_grade : GUserGrade::Default;
}

void UIGuildMemberSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textGrade", textGrade)("imgGrade", imgGrade);
    bind("textContribution", textContribution)("textTime", textTime);
    bind("btnKickOut", btnKickOut)("btnGradeUp", btnGradeUp);
    bind("btnGradeDown", btnGradeDown)("btnSetMaster", btnSetMaster);
}

void UIGuildMemberSlot::OnCreate() {
    UISlot::OnCreate();
    SetBtn(btnKickOut, [this] { OnClickKickOut(); });
    SetBtn(btnGradeUp, [this] { OnClickGradeUp(); });
    SetBtn(btnGradeDown, [this] { ChangeGrade(kTextAskDemote, GUserGrade::Default); });
    SetBtn(btnSetMaster, [this] { OnClickSetMaster(); });
}

void UIGuildMemberSlot::Open(const std::shared_ptr<GuildMemberInfo>& member) {
    UISlot::Open();
    m_member = member;
    // The applicant must be cleared here, because the click handlers look at m_applicant first and
    // would otherwise treat this member as an applicant.
    m_applicant = nullptr;
    ResetData();
}

void UIGuildMemberSlot::Open(const std::shared_ptr<GuildJoinInfo>& applicant) {
    UISlot::Open();
    m_member = nullptr;
    m_applicant = applicant;
    ResetData();
}

void UIGuildMemberSlot::OpenSample() {
    Send(PacketData_GuildMember{}, [this](eRESULT) {
        if (const auto& all = SaveData_Guild::Instance()->m_MemberList; !all.empty()) Open(all.back());
    });
}

void UIGuildMemberSlot::ResetData() {
    if (m_member) {
        SetData(m_member->m_tamerId, m_member->m_name, m_member->getTextGrade(), m_member->getLoginTime());
        SetText(textContribution,
                Format(GetText(kTextContribution), Util::GetGoldText_T1(m_member->m_contribution)));
    } else if (m_applicant) {
        SetData(m_applicant->m_tamerId, m_applicant->m_name, "", m_applicant->GetLastTime());
        SetText(textContribution, "");
    }
    // The same two buttons promote and kick a member, but accept and refuse an applicant, so the
    // labels are set anew each time the row is filled.
    SetText(LabelOf(btnGradeUp), GetText(m_member ? kTextPromote : kTextAccept));
    SetText(LabelOf(btnKickOut), GetText(m_member ? kTextKick : kTextRefuse));
    SetBtnActive();
}

void UIGuildMemberSlot::SetData(int32_t tamerId, const std::string& name, const std::string& grade,
                                const std::string& time) {
    SetIcon(icon, OtherPlayers::TamerIconOrFirst(tamerId, "UIGuildMemberSlot ::"));
    SetText(textName, OtherPlayers::Name(name));
    SetText(textGrade, grade);
    // Applicants are given an empty grade, which hides the grade's image as well.
    SetImgActive(imgGrade, !grade.empty());
    SetText(textTime, time);
}

void UIGuildMemberSlot::SetBtnActive() {
    // The three flags are false for an applicant and for the player's own row, so nobody can
    // promote, demote or kick themselves here.
    const bool isOther = m_member && !OtherPlayers::IsMe(m_member->m_name);
    const bool isPlain = isOther && m_member->m_grade == GUserGrade::Default;
    const bool isManager = isOther && m_member->m_grade == GUserGrade::GuildManager;
    const bool leads = OwnGrade() == GUserGrade::GuildMaster;
    const bool manages = leads || OwnGrade() == GUserGrade::GuildManager;
    // A master can promote or kick a plain member, and demote a manager or hand the guild over to
    // one. A manager can only kick plain members. A plain member gets no buttons on member rows.
    // For example, a master has to demote a manager before the kick button appears.
    SetImgActive(btnGradeUp, m_applicant || (leads && isPlain));
    SetImgActive(btnKickOut, m_applicant || (manages && isPlain));
    SetImgActive(btnGradeDown, leads && isManager);
    SetImgActive(btnSetMaster, leads && isManager);
}

template <class Request, class Callback>
void UIGuildMemberSlot::Decide(int32_t question, Request request, Callback callback) {
    // Either a member or an applicant must be set, since the name for the question is read without
    // a further check. The request was built before the question, so it names the player who was
    // in the row at the click.
    GuildMessages::Ask(question, m_member ? m_member->m_name : m_applicant->m_name,
                       Guard([this, request, callback] { Send(Reported(request), callback); }));
}

void UIGuildMemberSlot::Answer(int32_t question, bool accepts) {
    // Needs an applicant in the row; both callers reach this only after checking m_applicant.
    Decide(
        question,
        PacketData_GuildJoinCheck{m_applicant->m_csn, accepts, m_applicant->m_name, m_applicant->m_tamerId},
        &UIGuildMemberSlot::OnResult);
}

void UIGuildMemberSlot::ChangeGrade(int32_t question, GUserGrade grade) {
    if (!m_member) return;
    Decide(question, MemberUpdate{MemberUpdate::kSetGrade, m_member->m_csn, static_cast<int32_t>(grade)},
           [this, member = m_member, grade](eRESULT result) {
               if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextGuildFailed);
               // The lambda holds the member itself rather than reading m_member, so the new grade
               // goes to the player who was asked about, even if the row shows somebody else by
               // the time the answer comes.
               member->m_grade = grade;
               ResetData();
           });
}

void UIGuildMemberSlot::OnClickKickOut() {
    if (m_applicant)
        Answer(kTextAskRefuse, false);
    else if (m_member)
        Decide(kTextAskKick,
               MemberUpdate{MemberUpdate::kExpel, m_member->m_csn, static_cast<int32_t>(m_member->m_grade)},
               &UIGuildMemberSlot::OnResult);
}

void UIGuildMemberSlot::OnClickGradeUp() {
    if (!m_applicant)
        ChangeGrade(kTextAskPromote, GUserGrade::GuildManager);
    else if (IsGuildFull())  // unless somebody has left since the list came
        Send(Reported(PacketData_GuildMember{}), [this](eRESULT) {
            // The check runs again whatever the result of the fetch was, on the count that is
            // stored by then.
            IsGuildFull() ? GuildMessages::Tell(kTextGuildFull) : Answer(kTextAskAccept, true);
        });
    else
        Answer(kTextAskAccept, true);
}

void UIGuildMemberSlot::OnClickSetMaster() {
    if (!m_member) return;
    // The grade sent along is the member's present one; this request does not go through
    // ChangeGrade, because the player's own grade changes with it.
    Decide(kTextAskHandOver,
           MemberUpdate{MemberUpdate::kHandOver, m_member->m_csn, static_cast<int32_t>(m_member->m_grade)},
           &UIGuildMemberSlot::OnMasterChangeResult);
}

void UIGuildMemberSlot::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextGuildFailed);
    // Refusing, accepting and kicking all end here. One of the two pointers is null, so each
    // decision removes its player from the list that held them, and an accepted applicant also
    // leaves the applicants.
    std::erase(SaveData_Guild::Instance()->m_MemberList, m_member);
    std::erase(SaveData_Guild::Instance()->m_joinList, m_applicant);
    Close();
    // The action is copied before it runs, because it refills the list and may assign
    // removedAction on this very row. Calling the member directly could destroy the function while
    // it is still running.
    if (const auto action = removedAction) action();
}

void UIGuildMemberSlot::OnMasterChangeResult(eRESULT result) {
    if (result != eRESULT::succ) {
        GuildMessages::TellFailure(kTextGuildFailed);
    } else if (const auto& guild = SaveData_Guild::Instance()->m_GuildInfo) {
        // The former master becomes a plain member locally at once, so OwnGrade no longer grants
        // the master's buttons.
        guild->m_grade = GUserGrade::Default;
        guild->SetRefresh(true);
    }
    OnClick();  // The list fetches the members again.
}
