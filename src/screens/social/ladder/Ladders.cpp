/*
 * Holds the rules and texts that the ladder screens share. Two tests decide whether a ladder is
 * closed, a weekly one and one by an event's dates, and CheckClosed picks between them by ladder
 * type, using the server's clock. The other functions look up the battle stage, format numbers and
 * ranks, and fill the cells of an opponent's team.
 */
#include "screens/social/ladder/Ladders.h"

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "core/Util.h"
#include "net/channel/Server.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/social/EventPvpTable.h"
#include "tables/social/PVPRankTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextUnranked = 367;
constexpr int32_t kTextCupOver = 421;
constexpr int32_t kTextCupStartsOn = 422;
constexpr int32_t kTextCountingRanks = 1273;
constexpr int kRevealedCreatures = 3;
constexpr int kSunday = 0, kMonday = 1;
}  // namespace

bool Ladders::IsClosed(DateTime now, bool isDlgOpen) {
    // Closed from the start of Sunday until Monday's hour reaches `kDayBeginsAt`; at that very
    // hour the ladder is open again.
    const bool isClosed =
        now.DayOfWeek() == kSunday || (now.DayOfWeek() == kMonday && now.Hour() < TimeUtil::kDayBeginsAt);
    if (isClosed && isDlgOpen) UIPopup::Instance()->OpenMsg_Ok(GetText(kTextCountingRanks));
    return isClosed;
}

bool Ladders::IsCupClosed(const EventPvpRecord* cup, DateTime now, bool isDlgOpen) {
    // A missing cup counts as over, which also keeps the lines below from reading a null record.
    // The end itself is excluded: a cup that ends at 18:00 is over at 18:00. Whatever is neither
    // over nor running gets the text with the starting date.
    const bool isOver = !cup || now >= cup->start_SystemTime.getEndDateTime();
    if (!isOver && cup->start_SystemTime.IsEnableSystemTime(now.ticks)) return false;
    if (isDlgOpen)
        UIPopup::Instance()->OpenMsg_Ok(
            isOver ? GetText(kTextCupOver)
                   : Format(GetText(kTextCupStartsOn), cup->start_SystemTime.getStartDateTime().Text()));
    return true;
}

bool Ladders::CheckClosed(ePVP_TYPE type) {
    const DateTime now = Server::Instance()->getNowTime();
    if (type != ePVP_TYPE::event_pvp) return IsClosed(now, true);
    return IsCupClosed(TableMgr::Instance()->eventPvpTable->GetEnableEventPvp(), now, true);
}

const StageRecord* Ladders::GetStage(ePVP_TYPE type) {
    const eSTAGE_TYPE stageType = SaveData_Pvp::GetStageType_PvpType(type);
    const StageType* stages = TableMgr::Instance()->stageTable->GetStageType(stageType);
    // The table may lack this stage type, so callers have to expect null.
    return stages ? stages->GetLastRecord(stageType, 1) : nullptr;
}

int32_t Ladders::EntriesLeft(const StageRecord& stage) {
    return SaveData_Stage::Instance()->GetPlayEnableCnt(&stage);
}

std::string Ladders::EntriesLeftText(const StageRecord& stage) {
    return Format(GetText(kTextPlaysLeft), EntriesLeft(stage));
}

std::string Ladders::PointsText(int64_t points) {
    return Format(GetText(kTextPoints), Util::GetGoldText_T1(points));
}

std::string Ladders::RankText(int32_t rank) {
    return rank > 0 ? Format(GetText(kTextRank), rank) : GetText(kTextUnranked);
}

std::string Ladders::TierName(const PVPRankRecord& tier) {
    // The name of a ranker tier is a format that takes the position: "Top {0}" with rank 3 becomes
    // "Top 3". Other names are used as they are.
    return PVPRankTable::IsRankerRecord(&tier) ? Format(tier.getDest(), tier.rank) : tier.getDest();
}

void Ladders::ShowOpponent(UISlotList<UIEntitySlot>& cells, const PvpCharInfo& opponent) {
    const std::vector<PvpZibbetInfo>& team = opponent.zibbetInfoList;
    cells.FillCount(kTeamCells, [&](UIEntitySlot& cell, int i) {
        // The limit is the smaller of three and the team's size, so `team[i]` stays in range. A
        // team of five fills cells 0 to 2 and leaves 3 and 4 empty; a team of two fills only 0 and
        // 1.
        const bool isShown = i < std::min<ptrdiff_t>(kRevealedCreatures, std::ssize(team));
        isShown ? cell.Open(team[i]) : cell.OpenEmpty();
    });
}
