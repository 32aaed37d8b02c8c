/*
 * Shows the day's guild raid with its boss, the strengthened creatures and the ranked scores of
 * the members. Opening blanks the dialog, looks up the stage for the day and stops early if there
 * is none; otherwise it fills the fixed parts and requests the scores. The answer leads to
 * ResetData, which sorts the saved list and derives the ranks, the total and the number of
 * participants. The stage found at opening is kept in m_stage and is what the deck and the battle
 * screens are opened with.
 */
#include "screens/social/guild/UIGuildRaidDlg.h"

#include "core/SettingData.h"
#include "core/TimeUtil.h"
#include "net/channel/Server.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/guild/GuildMessages.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/social/ladder/UIPvpRewardDlg.h"
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"
#include "screens/stage/team/UIDeckDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/social/PVPRankTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/TimeStageBuffTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextMembersFailed = 1294;
constexpr int32_t kTextTookPart = 1334;
constexpr int32_t kTextCounting = 1336;
constexpr int kCountingHour = 5;

const Registered<UIGuildRaidDlg> registered;
const Registered<UIGuildRaidSlot> registeredSlot;

// Takes the first guild raid stage whose day matches the server's time, with days changing at
// kDayBeginsAt. Gives null if no stage matches, which callers must handle.
const StageRecord* FindTodaysStage() {
    const DateTime now = Server::Instance()->getNowTime();
    for (const StageRecord* stage :
         TableMgr::Instance()->stageTable->GetRecordList(eSTAGE_TYPE::guild_raid, 1))
        if (stage->IsCurDay(now, TimeUtil::kDayBeginsAt)) return stage;
    return nullptr;
}

/// The species that the running buff of a stage type makes stronger.
std::vector<const EntityGroupData*> GetBoostedSpecies(eSTAGE_TYPE type) {
    const TableMgr& tables = *TableMgr::Instance();
    const TimeBuffTableRecord* running = tables.timeStageBuffTable->GetEnableBuff(type);
    if (!running) return {};
    std::vector<const EntityGroupData*> boosted;
    for (int32_t id : running->buffIdxs) {
        // Index 0 and indexes without a record are skipped, so gaps in the table's buff list do no
        // harm.
        const BuffRecord* buff = id != 0 ? tables.buffTable->GetRecord(id) : nullptr;
        if (!buff) continue;
        for (const BuffPieceRecord& piece : buff->dataList) {
            // Only pieces aimed at a zibbet name a species in targetInfo; pieces with another
            // target are left out.
            if (piece.target != eBUFF_TARGET::zibbet) continue;
            if (const auto* species = tables.entityTable->GetEntityGroup(piece.targetInfo))
                boosted.push_back(species);
        }
    }
    return boosted;
}
}  // namespace

// UIGuildRaidSlot

void UIGuildRaidSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textRank", textRank)("textName", textName)("textScore", textScore)("imgMine", imgMine);
}

void UIGuildRaidSlot::Open(const GuildRaidMember& member, int rank) {
    UISlot::Open();
    SetText(textRank, Format(GetText(kTextRank), rank));
    SetText(textName, OtherPlayers::Name(member.m_name));
    SetText(textScore, Ladders::PointsText(member.m_score));
    SetIcon(icon, OtherPlayers::TamerIconOrFirst(member.m_tamerId, "UIGuildRaidSlot ::"));
    // The mark is set for both outcomes, so a row that is used again does not keep it from an
    // earlier player.
    SetImgActive(imgMine, OtherPlayers::IsMe(member.m_name));
}

void UIGuildRaidSlot::OpenSample() {
    Send(PacketData_GuildRiadMemberInfo{}, [this](eRESULT) {
        if (const auto& all = SaveData_Guild::Instance()->m_MemberRaidList; !all.empty()) Open(*all[0], 1);
    });
}

// UIGuildRaidDlg

void UIGuildRaidDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabGroup", tabGroup)("list", list)("bossSlot", bossSlot)("textBoss", textBoss)("noRaid", noRaid);
    bind("attachBuff", attachBuff)("noBuff", noBuff)("textStartCount", textStartCount);
    bind("textTotalScore", textTotalScore)("textMemberCount", textMemberCount)("textMyScore", textMyScore);
    bind("btnDeck", btnDeck)("btnPvpReward", btnReward)("btnPvpInfo", btnRewardInfo);
    bind("btnMatching", btnMatching);
}

void UIGuildRaidDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIGuildRaidSlot"};
    m_buffSlotList = {nullptr, attachBuff, Ladders::kCreatureCell};
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClickTab(tab->index); };
    SetBtn(btnDeck, [this] { OnClick_deck(); });
    SetBtn(btnMatching, [this] { OnClick_Matching(); });
    SetBtn(btnRewardInfo, [] { UIPvpRewardDlg::Show(ePVPRANK_TYPE::guild_raid); });
    SetBtn(btnReward,
           [this] { Send(PacketData_PvpReward{ePVP_TYPE::guild_raid}, &UIGuildRaidDlg::OnResult_Reward); });
}

void UIGuildRaidDlg::Open() {
    UILobbyDlg::Open();
    // Blanks everything first, because the steps below are skipped on a day without a raid and
    // texts from the last visit would remain.
    Init();
    m_stage = FindTodaysStage();
    SetImgActive(noRaid, !m_stage);
    SetBtnEnable(btnDeck, m_stage);
    SetBtnEnable(btnMatching, m_stage);
    // Leaves here with an empty list, since the boss and buff steps below read m_stage without
    // checking it.
    if (!m_stage) return m_slotList.FillCount(0, [](UIGuildRaidSlot&, int) {});
    SetBossEntity();
    SetBuffUpEntity();
    ShowReward();
    // Init has selected tab 0, so this sends the request for the scores.
    OnClickTab(tabGroup->getSelect());
}

void UIGuildRaidDlg::Init() {
    tabGroup->SetSelect(0, false);
    SetImgActive(btnReward, false);
    SetImgActive(noBuff, false);
    bossSlot->Close();
    m_buffSlotList.CloseSlotList();
    SetText({textBoss, textTotalScore, textMyScore, textMemberCount, textStartCount}, "");
    SaveData_Guild::Instance()->m_EndRaid = false;
}

void UIGuildRaidDlg::SetBossEntity() {
    const EntityRecord* boss = m_stage->getBossRecord();
    // Without a boss record the slot stays closed and the name blank, as Init left them.
    if (!boss) return;
    bossSlot->Open(boss);
    SetText(textBoss, m_stage->getName());
}

void UIGuildRaidDlg::SetBuffUpEntity() {
    const std::vector<const EntityGroupData*> boosted = GetBoostedSpecies(m_stage->stageType);
    m_buffSlotList.Fill(boosted, [](UIEntitySlot& cell, const EntityGroupData* species) {
        // Shows the player's own creature of the species if there is one, and otherwise the first
        // entry of the species.
        const auto owned = SaveData_Entity::Instance()->GetEntityData_Piece(species->zibbetIdx);
        owned ? cell.Open(owned) : cell.Open(species->first);
    });
    SetImgActive(noBuff, boosted.empty());
}

void UIGuildRaidDlg::ShowReward() {
    SetImgActive(btnReward, SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::guild_raid).IsRecive);
}

void UIGuildRaidDlg::ResetData() {
    SaveData_Guild* guild = SaveData_Guild::Instance();
    SaveList<GuildRaidMember>& scores = guild->m_MemberRaidList;
    // Sorts the saved list itself, highest score first, and not a copy. Equal scores keep their
    // previous order but still get ranks of their own: 50, 50 and 30 become ranks 1, 2 and 3.
    std::ranges::stable_sort(scores, std::greater(), &GuildRaidMember::m_score);
    m_slotList.FillCount(std::ssize(scores),
                         [&](UIGuildRaidSlot& row, int i) { row.Open(*scores[i], i + 1); });

    int64_t total = 0;
    for (const std::shared_ptr<GuildRaidMember>& member : scores) {
        // A negative score adds nothing, and the sum stops at INT64_MAX instead of overflowing. If
        // only 5 are left up to that limit, a score of 9 adds 5. As total never exceeds the limit,
        // the upper bound never falls below 0.
        total += std::clamp<int64_t>(member->m_score, 0, INT64_MAX - total);
        if (OtherPlayers::IsMe(member->m_name)) SetText(textMyScore, Ladders::PointsText(member->m_score));
    }
    SetText(textTotalScore, Ladders::PointsText(total));
    // Being in the list is not enough to have taken part: scores of 40, 0 and 12 count as 2. The
    // other number in the text is the member count of the whole guild.
    const auto tookPart = std::ranges::count_if(scores, [](const auto& row) { return row->m_score > 0; });
    SetText(textMemberCount, Format(GetText(kTextTookPart), tookPart, guild->getMemberCount()));
    // The scores can be drawn without a stage, but the entries left cannot be worked out without
    // one.
    if (!m_stage) return;
    SetText(textStartCount, Ladders::EntriesLeftText(*m_stage));
    // Open enables this button for any stage; once the scores have come, it also depends on the
    // entries that are left.
    SetBtnEnable(btnMatching, Ladders::EntriesLeft(*m_stage) > 0);
}

void UIGuildRaidDlg::OnClickTab(int index) {
    // Only the first tab loads anything; the others send no request.
    if (index == 0) Send(Reported(PacketData_GuildRiadMemberInfo{}), &UIGuildRaidDlg::OnResult_Scores);
}

void UIGuildRaidDlg::OnResult_Scores(eRESULT result) {
    // Redraws after a failure as well, so the list shows the scores that are stored instead of
    // staying empty.
    ResetData();
    if (result != eRESULT::succ) GuildMessages::TellFailure(kTextMembersFailed);
}

void UIGuildRaidDlg::OnClick_Matching() {
    if (!m_stage) return;
    // Entry is refused for the whole hour by the server's clock, from 5:00 up to 5:59. The deck
    // can still be opened then.
    if (Server::Instance()->getNowTime().Hour() == kCountingHour) return GuildMessages::Tell(kTextCounting);
    LeaveFor<UIStageReadyDlg_Renew>(m_stage);
}

void UIGuildRaidDlg::OnClick_deck() {
    if (m_stage) LeaveFor<UIDeckDlg>(m_stage->stageType);
}

void UIGuildRaidDlg::OnResult_Reward(eRESULT result, const PacketData_PvpReward& request) {
    // After a failure the reward button stays as it is, so the player can try again.
    if (result != eRESULT::succ) return;
    Manager::Instance()->settingData->OpenPvpReward(&request.rewardList, ePVP_TYPE::guild_raid);
    // Reads the saved reward state again, so the button follows what is stored after the claim.
    ShowReward();
}
