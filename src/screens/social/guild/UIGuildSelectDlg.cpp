/*
 * Lets a player without a guild browse, search and join guilds. The dialog shows either the
 * general list or one page of search results, and m_keyword decides which: it is empty for the
 * general list. Requests change the keyword and page only when they succeed, and ResetData then
 * redraws rows and pager from the saved lists. A row sends its own join request and moves on to
 * the guild screen, or closes while the application waits for approval.
 */
#include "screens/social/guild/UIGuildSelectDlg.h"

#include "engine/data/Unicode.h"
#include "net/channel/Server.h"
#include "net/requests/GuildRequests.h"
#include "screens/social/guild/GuildMessages.h"
#include "screens/social/guild/UIGuildCreateDlg.h"
#include "state/social/SaveData_Guild.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextRefresh = 323;
constexpr int32_t kTextJoinAtOnce = 1289;
constexpr int32_t kTextJoinByApproval = 1290;
constexpr int32_t kTextJoinedButNotLoaded = 1315;
constexpr int32_t kTextApplied = 1316;
constexpr int32_t kTextJoinFailed = 1317;
constexpr int32_t kTextAskJoin = 1350;
constexpr int32_t kTextSecondsLeft = 41300;
constexpr int kPageSize = 10;
// Shorter input is cleared and never sent.
constexpr size_t kShortestKeyword = 2;

const Registered<UIGuildSelectDlg> registered;
const Registered<UIGuildJoinSlot> registeredSlot;
}  // namespace

// UIGuildSlot

void UIGuildSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textMaster", textMaster)("textLevel", textLevel);
}

void UIGuildSlot::ShowGuild(const GuildData& guild) {
    SetText(textName, OtherPlayers::Name(guild.guildName));
    SetText(textMaster, OtherPlayers::Name(guild.charName_Master));
    SetText(textLevel, Format("Lv {0}", guild.getLv()));
}

// UIGuildJoinSlot

void UIGuildJoinSlot::Widgets(Binder& bind) {
    UIGuildSlot::Widgets(bind);
    bind("textCount", textCount)("textJoinType", textJoinType)("btnJoin", btnJoin);
}

void UIGuildJoinSlot::OnCreate() {
    UIGuildSlot::OnCreate();
    SetBtn(btnJoin, [this] { OnClickJoin(); });
}

void UIGuildJoinSlot::Open(const std::shared_ptr<GuildData>& guild) {
    UISlot::Open();
    m_guild = guild;
    ShowGuild(*guild);
    SetText(textCount, Format("{0}/{1}", guild->memberCnt, guild->getMaxCnt()));
    SetText(textJoinType, getStringType(guild->joinType));
}

void UIGuildJoinSlot::OpenSample() {
    Send(PacketData_GuildList{}, [this](eRESULT) {
        if (const auto& guilds = SaveData_Guild::Instance()->m_dataList; !guilds.empty()) Open(guilds[0]);
    });
}

std::string UIGuildJoinSlot::getStringType(GuildJoinType type) {
    if (type == GuildJoinType::AUTO) return GetText(kTextJoinAtOnce);
    // A type other than these two is shown as an empty text.
    return type == GuildJoinType::CONFIRM ? GetText(kTextJoinByApproval) : "";
}

void UIGuildJoinSlot::OnClickJoin() {
    if (!m_guild || m_guild->gsn == 0) return;
    // The guild's number is copied before the question is asked, so the answer applies to the
    // guild that was clicked, even if the row is filled with another one meanwhile.
    const auto join = [this, gsn = m_guild->gsn] {
        Send(Reported(PacketData_GuildJoin{gsn}), &UIGuildJoinSlot::OnResultJoin);
    };
    GuildMessages::Ask(kTextAskJoin, m_guild->guildName, Guard(join));
}

/// The list may be old, so only the answer tells whether the player is in or has to wait for approval.
void UIGuildJoinSlot::OnResultJoin(eRESULT result) {
    if (result != eRESULT::succ) {
        GuildMessages::TellFailure(kTextJoinFailed);
    } else if (SaveData_Guild::Instance()->isJoinGuild()) {
        // The player is in at once, but the guild's data must be loaded before its screen can
        // open.
        Send(Reported(PacketData_GuildInfo{}), &UIGuildJoinSlot::OnResultInfo);
    } else {
        GuildMessages::Tell(kTextApplied);
        Close();
    }
}

// Passing the result back to OnResultJoin cannot go round in circles: it is a success and
// isJoinGuild is false, so that method takes its last branch and reports the application.
void UIGuildJoinSlot::OnResultInfo(eRESULT result) {
    // The server may have named the guild although the player still has to wait for it.
    if (result == eRESULT::succ && !SaveData_Guild::Instance()->isJoinGuild()) return OnResultJoin(result);
    if (result == eRESULT::succ) return UILobbyScene::Instance()->OnClickGuild();
    // The player has joined, but the guild's data did not come, so the way leads home instead of
    // to the guild screen.
    GuildMessages::GoHome();
    GuildMessages::Tell(kTextJoinedButNotLoaded);
}

// UIGuildSelectDlg

void UIGuildSelectDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("inputSearch", inputSearch)("btnSearch", btnSearch)("btnCreate", btnCreate);
    bind("btnReset", btnReset)("textResetTime", textResetTime);
    bind("pager", pager)("btnLastPage", btnLastPage)("btnNextPage", btnNextPage)("textPage", textPage);
}

void UIGuildSelectDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIGuildListSlot"};
    SetBtn(btnCreate, [] { UILobbyScene::Instance()->OpenDlg(UIGuildCreateDlg::kPath); });
    SetBtn(btnSearch, [this] { OnClickSearch(); });
    SetBtn(btnReset, [this] { OnClickReset(); });
    SetBtn(btnNextPage, [this] { OnClickSearch_Page(1); });
    SetBtn(btnLastPage, [this] { OnClickSearch_Page(-1); });
}

void UIGuildSelectDlg::Open() {
    UILobbyDlg::Open();
    m_keyword.reset();
    m_page = 1;
    SetText(textResetTime, GetText(kTextRefresh));
    ResetData();
    // A list that is already stored is shown as it is; only the reset button fetches a newer one.
    if (SaveData_Guild::Instance()->m_dataList.empty()) SendGuildPacket();
}

void UIGuildSelectDlg::UpdateLogic() {
    const double left = GetCoolDown();
    // Once the waiting time is over, the countdown gives way to the normal refresh label.
    SetText(textResetTime, left > 0 ? Format(GetText(kTextSecondsLeft), left) : GetText(kTextRefresh));
}

void UIGuildSelectDlg::ResetData() {
    const SaveData_Guild* guilds = SaveData_Guild::Instance();
    m_slotList.Fill(m_keyword ? guilds->m_searchList : guilds->m_dataList);
    m_slotList.SetScrollValue(1, eSCROLL_TYPE::vertical);
    // Has to follow Fill, because the next page button depends on the number of open rows.
    ResetSearchPageUI(m_keyword.has_value());
}

void UIGuildSelectDlg::ResetSearchPageUI(bool show) {
    SetImgActive(pager, show);
    SetBtnEnable(btnLastPage, m_page > 1);
    // A full page of 10 suggests that more may follow, while 7 rows must be the end. If the last
    // page holds exactly 10, the button stays enabled.
    SetBtnEnable(btnNextPage, m_slotList.GetOpenSlotCount() >= kPageSize);
    SetText(textPage, std::to_string(m_page));
}

double UIGuildSelectDlg::GetCoolDown() const {
    // Seconds until the next refresh is allowed. With a limit of 30 and 12 seconds gone, 18 are
    // left; the value turns negative once the time is over, so callers compare it with 0.
    return Define::updateGuildReset - (Server::Instance()->getNowTime() - checkTime).TotalSeconds();
}

void UIGuildSelectDlg::SendGuildPacket() {
    Send(PacketData_GuildList{}, [this](eRESULT result) {
        if (result != eRESULT::succ) return;
        // The search is dropped only when the new list has arrived, so a failure leaves the
        // results on screen.
        m_keyword.reset();
        inputSearch->SetText("");
        ResetData();
    });
}

void UIGuildSelectDlg::SendSerchGuildPacket(const std::string& keyword, int page) {
    page = std::max(page, 1);
    // Nothing is sent for the page that is already shown. Stepping back from page 1 asks for page
    // 0, which is raised to 1 and stops here. While no search is active, m_keyword is empty and
    // differs from any keyword.
    if (keyword == m_keyword && page == m_page) return;
    Send(PacketData_GuildFind{keyword, page}, [this, keyword, page](eRESULT result) {
        if (result != eRESULT::succ) return;
        // Both values are stored together with the new results, so the pager matches the rows even
        // after a failed request.
        m_keyword = keyword;
        m_page = page;
        inputSearch->SetText("");
        ResetData();
    });
}

void UIGuildSelectDlg::OnClickReset() {
    if (GetCoolDown() > 0) return;
    // The waiting time starts with the click and not with the answer, so a failed refresh uses it
    // up as well.
    checkTime = Server::Instance()->getNowTime();
    SendGuildPacket();
}

void UIGuildSelectDlg::OnClickSearch() {
    const std::string keyword = inputSearch->GetText();
    // Too short an input is cleared, and repeating the current keyword does nothing, which also
    // keeps the player on the present page.
    if (Unicode::Length(keyword) < kShortestKeyword)
        inputSearch->SetText("");
    else if (keyword != m_keyword)
        SendSerchGuildPacket(keyword, 1);
}

void UIGuildSelectDlg::OnClickSearch_Page(int step) {
    // Pages use the stored keyword and not the input field, which is cleared after each successful
    // search.
    if (m_keyword)
        SendSerchGuildPacket(*m_keyword, m_page + step);
    else
        Log::Info("null cur ket");
}
