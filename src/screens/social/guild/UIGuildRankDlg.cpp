/*
 * Shows the guild ranking and offers the way to creating a guild. Opening requests the ranking,
 * and the answer makes ResetData build one row for each guild in the saved list. Ranks come from
 * the position in that list, so its order must not be changed elsewhere.
 */
#include "screens/social/guild/UIGuildRankDlg.h"

#include "net/requests/GuildRequests.h"
#include "screens/social/guild/GuildMessages.h"
#include "screens/social/guild/UIGuildCreateDlg.h"
#include "state/social/SaveData_Guild.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextContribution = 1295;

const Registered<UIGuildRankDlg> registered;
const Registered<UIGuildRankSlot> registeredSlot;
}  // namespace

// UIGuildRankSlot

void UIGuildRankSlot::Widgets(Binder& bind) {
    UIGuildSlot::Widgets(bind);
    bind("textRank", textRank)("textExp", textExp);
}

void UIGuildRankSlot::Open(const GuildData& guild, int rank) {
    UISlot::Open();
    // Fills the inherited name, master and level texts; the two below belong to the ranking alone.
    ShowGuild(guild);
    SetText(textRank, Format(GetText(kTextRank), rank));
    SetText(textExp, Format(GetText(kTextContribution), Util::GetGoldText_T1(guild.exp)));
}

void UIGuildRankSlot::OpenSample() {
    Send(PacketData_GuildRank{}, [this](eRESULT) {
        if (const auto& guilds = SaveData_Guild::Instance()->m_rankList; !guilds.empty()) Open(*guilds[0], 1);
    });
}

// UIGuildRankDlg

void UIGuildRankDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list);
    bind.Handler("OnClickGuildCreate", [] { UILobbyScene::Instance()->OpenDlg(UIGuildCreateDlg::kPath); });
}

void UIGuildRankDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIGuildRankListSlot"};
}

void UIGuildRankDlg::Open() {
    UILobbyDlg::Open();
    // The result is not looked at, so after a failure the rows show whatever ranking is still
    // stored.
    Send(Reported(PacketData_GuildRank{}), [this](eRESULT) { ResetData(); });
}

void UIGuildRankDlg::ResetData() {
    const SaveList<GuildData>& guilds = SaveData_Guild::Instance()->m_rankList;
    // Nothing is sorted here: index 0 becomes rank 1, index 1 rank 2, and so on.
    m_slotList.FillCount(std::ssize(guilds),
                         [&](UIGuildRankSlot& row, int i) { row.Open(*guilds[i], i + 1); });
}
