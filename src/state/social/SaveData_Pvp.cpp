/*
 * Keeps the player's standing, opponents, rankings and battle history for each ladder, together
 * with the defence team and the tower's data. Nearly everything about a ladder passes through
 * GetDataInfo, which makes the ladder's entry at first use. Answers are stored with the engine's
 * time of receipt, and the IsNeedReset checks compare that time with the present to tell whether a
 * new request is due. Setters of the standing, the opponents and the team notify observers, while
 * those of rankings and history don't.
 */
#include "state/social/SaveData_Pvp.h"

#include <algorithm>

#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "protocol/ladder_generated.h"
#include "state/creature/SaveData_Entity.h"
#include "state/social/PvpCharInfo.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"

using nsProtocol_HTTP::PvPHistoryCommon;
using nsProtocol_HTTP::SNnValue;

// Rankings and history

template <class Row>
void PvpRankGroup::Fill(MessageList<Row> rows) {
    // The time is set even when no rows came, so an empty page also counts as received and isn't
    // asked for again at once.
    resetTime = Time::Now();
    rankList.clear();
    for (const Row* row : rows) rankList.emplace_back(*row);
    // Rows with the same rank keep the order in which the server sent them.
    std::stable_sort(rankList.begin(), rankList.end(),
                     [](const PvpRank& a, const PvpRank& b) { return a.rank < b.rank; });
}

void PvpRankGroup::SetData(MessageList<nsProtocol_HTTP::PvPRank> rows) {
    Fill(rows);
}

void PvpRankGroup::SetData(MessageList<nsProtocol_HTTP::TowerRankCommon> rows) {
    Fill(rows);
}

// A negative time marks a page that was never filled. A page received at 100 is still fresh at
// 1900 and stale after that.
bool PvpRankGroup::IsNeedReset() const {
    return resetTime < 0 || Time::Now() - resetTime > 1800;
}

// Compares names exactly and returns null if the player isn't on this page. The pointer leads into
// rankList, so it is valid only until the next SetData.
const PvpRank* PvpRankGroup::GetMyRank(const std::string& name) const {
    for (const PvpRank& row : rankList)
        if (row.charName == name) return &row;
    return nullptr;
}

// Any nonzero Victory counts as a win, but Active has to be exactly 1.
PvpHistory::PvpHistory(const PvPHistoryCommon& row)
    : slot(row.CSN()),
      tamerId(row.TamerID()),
      isVictory(row.Victory() != 0),
      addPvpPoint(row.AddPvPPoint_()),
      pvpPoint(row.PvPPoint()),
      charName(flatbuffers::GetString(row.CharName())),
      rank(row.Rank()),
      isActive(row.Active() == 1) {}

// Stores a page of the ranking, unlike the overload with two arguments, which sets the player's
// own rank. It also drops the ladder's opponents, which stay empty until the next SetCharInfo.
void SaveData_Pvp::SetRank(ePVP_TYPE type, int32_t page, MessageList<nsProtocol_HTTP::PvPRank> rows) {
    GetDataInfo(type).charInfoList.clear();
    GetPvpRankGrop(type, page)->SetData(rows);
}

// A page that is made here has a resetTime of -1, so its IsNeedReset is true until SetData fills
// it.
std::shared_ptr<PvpRankGroup> SaveData_Pvp::GetPvpRankGrop(ePVP_TYPE type, int32_t page) {
    return FindOrAdd(GetDataInfo(type).pvpRankGroupList, &PvpRankGroup::index, page);
}

// The ladders lose their pages, and GetPvpRankGrop makes new ones that need a request. The tower's
// groups keep their rows and are only marked, so that their IsReset becomes true.
void SaveData_Pvp::ExpireRankings() {
    for (const std::shared_ptr<PvpDataInfo>& ladder : pvpDataGroup) ladder->pvpRankGroupList.clear();
    towerOwnerGroup.resetTime = towerLegendGroup.resetTime = -1;
}

void SaveData_Pvp::SetHistory(ePVP_TYPE type, MessageList<PvPHistoryCommon> rows) {
    PvpDataInfo& info = GetDataInfo(type);
    info.historyList.clear();
    for (const PvPHistoryCommon* row : rows) info.historyList.emplace_back(*row);
    info.resetTime_history = std::max(Time::Now(), 1e-9);  // 0 means "not received"
}

bool SaveData_Pvp::IsNeedReset_History(ePVP_TYPE type) {
    const double received = GetDataInfo(type).resetTime_history;
    // The exact comparison with 0 works because SetHistory stores at least 1e-9, even if the
    // engine's clock stands at 0.
    return received == 0 || Time::Now() - received > EtcFloat(kEtcPvpHistorySeconds);
}

// Standing and opponents

PvpDataInfo& SaveData_Pvp::GetDataInfo(ePVP_TYPE type) {
    return *FindOrAdd(pvpDataGroup, &PvpDataInfo::pvpType, type);
}

void SaveData_Pvp::SetCharInfo(ePVP_TYPE type, MessageList<nsProtocol_HTTP::PvPCharInfo> opponents,
                               int32_t secondsLeft) {
    PvpDataInfo& info = GetDataInfo(type);
    info.resetRemainTime = static_cast<float>(secondsLeft);
    info.resetPassTime = Time::Now();
    info.charInfoList.clear();
    // A serial of 0 means that the place has no opponent, so it is left out.
    for (const nsProtocol_HTTP::PvPCharInfo* opponent : opponents)
        if (opponent->CSN() != 0) info.charInfoList.push_back(std::make_shared<PvpCharInfo>(*opponent));
    SetNotify(true);
}

float SaveData_Pvp::GetResetTime(ePVP_TYPE type) {
    const PvpDataInfo& info = GetDataInfo(type);
    // With 600 seconds left at time 100, the result is 450 at time 250, and it turns negative
    // after 700. A ladder without an answer has 0 in both fields, so it gives 0 or less, which
    // means now.
    return static_cast<float>(info.resetRemainTime - (Time::Now() - info.resetPassTime));
}

// The player's team

void SaveData_Pvp::SetPosition(MessageList<SNnValue> team) {
    std::vector<ServerSNnValue> list;
    for (const SNnValue* place : team) list.push_back({place->SN(), place->Value()});
    SetPosition(std::move(list));
}

void SaveData_Pvp::SetPosition(std::vector<ServerSNnValue> team) {
    posList = std::move(team);
    SetNotify(true);
}

// Counts only places whose entity the player still has, so the result can be smaller than posList.
int32_t SaveData_Pvp::GetPositionEntityCount() const {
    return static_cast<int32_t>(
        std::count_if(posList.begin(), posList.end(), [](const ServerSNnValue& place) {
            return SaveData_Entity::Instance()->GetEntityData(place.slot) != nullptr;
        }));
}

// Builds a new deck at each call, so changes to it don't reach posList. In posList, slot is the
// entity's and Value is the place in the deck, hence the swapped arguments.
std::shared_ptr<DeckSaveDataGroup> SaveData_Pvp::GetDeckGroup() const {
    auto deck = std::make_shared<DeckSaveDataGroup>();
    for (const ServerSNnValue& place : posList)
        deck->dataList.push_back(std::make_shared<DeckSaveData>(place.Value, place.slot));
    return deck;
}

// Turns a deck back into the form of posList. Empty places and those whose entity can't be found
// are left out.
std::vector<ServerSNnValue> SaveData_Pvp::GetDeckList(const DeckSaveDataGroup& team) {
    std::vector<ServerSNnValue> list;
    for (const std::shared_ptr<DeckSaveData>& place : team.dataList)
        if (place->entitySlot > 0 && place->GetEntityData()) list.push_back({place->entitySlot, place->slot});
    return list;
}

// A guild raid has no case here, so it is logged as an error and gives None, as max does.
eSTAGE_TYPE SaveData_Pvp::GetStageType_PvpType(ePVP_TYPE type) {
    switch (type) {
        case ePVP_TYPE::pvp:
            return eSTAGE_TYPE::pvp;
        case ePVP_TYPE::event_pvp:
            return eSTAGE_TYPE::event_Pvp;
        case ePVP_TYPE::tower:
            return eSTAGE_TYPE::tower;
        default:
            Log::Error("none code : " + EnumName(type));
            return eSTAGE_TYPE::None;
    }
}

// The tower

void SaveData_Pvp::SetTowerData(MessageList<nsProtocol_HTTP::TowerClearIDCommon> clears,
                                MessageList<nsProtocol_HTTP::TowerRankCommon> holders) {
    towerOwnerGroup.SetData(clears, holders);
}

void SaveData_Pvp::SetTowerLegend(MessageList<nsProtocol_HTTP::TowerLegendCommon> rows) {
    towerLegendGroup.resetTime = Time::Now();
    towerLegendGroup.dataList.clear();
    for (const nsProtocol_HTTP::TowerLegendCommon* row : rows) towerLegendGroup.dataList.emplace_back(*row);
}

void SaveData_Pvp::SetTowerCharInfo(MessageList<nsProtocol_HTTP::PvPCharInfo> opponents) {
    charInfoList.clear();
    // Only the first opponent counts. If it is null, the list stays empty.
    if (const nsProtocol_HTTP::PvPCharInfo* opponent = opponents[0])
        charInfoList.push_back(std::make_shared<PvpCharInfo>(*opponent));
}
