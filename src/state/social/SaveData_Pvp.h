#pragma once
#include <string>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/base/ServerSNnValue.h"
#include "state/social/TowerData.h"

class DeckSaveDataGroup;
enum class eSTAGE_TYPE;
struct PvpCharInfo;
namespace nsProtocol_HTTP {
struct PvPCharInfo;
struct PvPHistoryCommon;
struct PvPRank;
struct SNnValue;
}  // namespace nsProtocol_HTTP

enum class ePVP_TYPE {
    pvp = 0,  ///< the arena
    event_pvp = 1,
    guild_raid = 5,
    tower = 10,
    max = 11,  ///< no ladder
};

/// A page of a ladder's ranking, as it was received.
class PvpRankGroup {
public:
    explicit PvpRankGroup(int32_t index) : index(index) {}

    void SetData(MessageList<nsProtocol_HTTP::PvPRank> rows);
    void SetData(MessageList<nsProtocol_HTTP::TowerRankCommon> rows);
    bool IsNeedReset() const;  ///< returns whether it is older than half an hour
    const PvpRank* GetMyRank(const std::string& name) const;

    int32_t index;
    double resetTime = -1;          ///< the engine's time of the last answer
    std::vector<PvpRank> rankList;  ///< best first

private:
    template <class Row>
    void Fill(MessageList<Row> rows);
};

/// A battle that another player fought against the player's team.
struct PvpHistory {
    explicit PvpHistory(const nsProtocol_HTTP::PvPHistoryCommon& row);

    int64_t slot;  ///< the other player's serial
    int32_t tamerId;
    bool isVictory;
    int32_t addPvpPoint;
    int32_t pvpPoint;
    std::string charName;
    int32_t rank;
    bool isActive;  ///< the player can take revenge
};

/// The player's standing in one ladder.
struct PvpDataInfo {
    explicit PvpDataInfo(ePVP_TYPE pvpType) : pvpType(pvpType) {}

    ePVP_TYPE pvpType;
    int32_t point = 0;
    int32_t winCnt = 0, loseCnt = 0;
    int32_t rank = 0;
    int32_t beforeRank = 0;              ///< the rank at the end of the last season
    float resetRemainTime = 0;           ///< seconds left, at receipt, until opponents are renewed for free
    double resetPassTime = 0;            ///< the engine's time of that receipt
    double resetTime_history = 0;        ///< The engine's time when the history came; 0 forces a new request.
    SaveList<PvpCharInfo> charInfoList;  ///< the opponents on offer
    SaveList<PvpRankGroup> pvpRankGroupList;
    std::vector<PvpHistory> historyList;
    bool IsRecive = false;  ///< the last season's reward waits
};

/// The ladders and the tower.
class SaveData_Pvp : public TSaveData<SaveData_Pvp> {
public:
    PvpDataInfo& GetDataInfo(ePVP_TYPE type);  ///< made when it is missing
    void SetPoint(ePVP_TYPE type, int32_t point) { Set(GetDataInfo(type).point, point); }
    void SetWinCnt(ePVP_TYPE type, int32_t count) { Set(GetDataInfo(type).winCnt, count); }
    void SetLoseCnt(ePVP_TYPE type, int32_t count) { Set(GetDataInfo(type).loseCnt, count); }
    void SetRank(ePVP_TYPE type, int32_t rank) { Set(GetDataInfo(type).rank, rank); }
    void SetBeforeRank(ePVP_TYPE type, int32_t rank) { Set(GetDataInfo(type).beforeRank, rank); }
    int32_t GetPoint(ePVP_TYPE type) { return GetDataInfo(type).point; }
    int32_t GetWinCnt(ePVP_TYPE type) { return GetDataInfo(type).winCnt; }
    int32_t GetLoseCnt(ePVP_TYPE type) { return GetDataInfo(type).loseCnt; }
    int32_t GetRank(ePVP_TYPE type) { return GetDataInfo(type).rank; }
    int32_t GetBeforeRank(ePVP_TYPE type) { return GetDataInfo(type).beforeRank; }
    void SetUserName_1(const std::string& name) { Set(userName_1, name); }
    void SetUserName_1_old(const std::string& name) { Set(userName_1_old, name); }

    void SetCharInfo(ePVP_TYPE type, MessageList<nsProtocol_HTTP::PvPCharInfo> opponents,
                     int32_t secondsLeft);
    float GetResetTime(ePVP_TYPE type);  ///< seconds until a free renewal; 0 or less: now
    void SetRank(ePVP_TYPE type, int32_t page, MessageList<nsProtocol_HTTP::PvPRank> rows);
    std::shared_ptr<PvpRankGroup> GetPvpRankGrop(ePVP_TYPE type, int32_t page);
    /// Lets every ranking be asked for again, since the player's own row has changed.
    void ExpireRankings();
    void SetHistory(ePVP_TYPE type, MessageList<nsProtocol_HTTP::PvPHistoryCommon> rows);
    bool IsNeedReset_History(ePVP_TYPE type);

    // Stores the player's defence team as the server sent it.
    void SetPosition(MessageList<nsProtocol_HTTP::SNnValue> team);
    void SetPosition(std::vector<ServerSNnValue> team);
    int32_t GetPositionEntityCount() const;
    std::shared_ptr<DeckSaveDataGroup> GetDeckGroup() const;
    static std::vector<ServerSNnValue> GetDeckList(const DeckSaveDataGroup& team);
    static eSTAGE_TYPE GetStageType_PvpType(ePVP_TYPE type);

    // These concern the tower.
    void SetTowerData(MessageList<nsProtocol_HTTP::TowerClearIDCommon> clears,
                      MessageList<nsProtocol_HTTP::TowerRankCommon> holders);
    void SetTowerLegend(MessageList<nsProtocol_HTTP::TowerLegendCommon> rows);
    void SetTowerCharInfo(MessageList<nsProtocol_HTTP::PvPCharInfo> opponents);

    SaveList<PvpDataInfo> pvpDataGroup;
    std::string userName_1, userName_1_old;  ///< who leads the arena, and who won its last season
    std::vector<ServerSNnValue> posList;
    std::shared_ptr<PvpCharInfo> m_SelectPvPInfo;  ///< the opponent of the battle that starts
    TowerDataGroup towerOwnerGroup;
    TowerLegendGroup towerLegendGroup;
    SaveList<PvpCharInfo> charInfoList;  ///< the opponent on the tower's floor: one or none

private:
    template <class T>
    void Set(T& field, const T& value) {
        field = value;
        SetNotify(true);
    }
};
