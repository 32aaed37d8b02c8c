#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "base/DateTime.h"
#include "base/SaveList.h"
#include "protocol/MessageList.h"

struct StageRecord;
struct TamerRecord;
namespace nsProtocol_HTTP {
struct PvPRank;
struct TowerClearIDCommon;
struct TowerLegendCommon;
struct TowerRankCommon;
}  // namespace nsProtocol_HTTP

/// A player in a ranking.
struct PvpRank {
    explicit PvpRank(const nsProtocol_HTTP::PvPRank& row);
    explicit PvpRank(const nsProtocol_HTTP::TowerRankCommon& row);

    int32_t rank;
    std::string charName;
    int32_t point;  ///< in the tower: seconds
    int32_t tamerId;
};

/// A floor of the tower.
struct TowerStageData {
    explicit TowerStageData(int32_t stageIdx) : stageIdx(stageIdx) {}

    bool isClear() const { return clearTick > 0; }
    const StageRecord* getStageRecord() const;
    std::string GetClearTimeStr() const;

    int32_t stageIdx;
    int32_t clearTick = 0;           ///< the player's best time in seconds, 0 before a clear
    std::optional<PvpRank> pvpRank;  ///< who holds the floor
};

/// The player's floors of the tower.
class TowerDataGroup {
public:
    enum class eSTATE { stageLock, progress, clear };

    void SetData(MessageList<nsProtocol_HTTP::TowerClearIDCommon> clears,
                 MessageList<nsProtocol_HTTP::TowerRankCommon> holders);
    /// Records a won battle. Returns true if it is the player's best time on that floor.
    bool SetClear(int32_t stageIdx, int32_t seconds);

    static eSTATE GetState(const StageRecord& floor);
    const StageRecord* getLastStageRecord() const;
    bool IsAllClear() const;
    int32_t GetTotalTime() const;
    std::shared_ptr<TowerStageData> GetTowerData(int32_t stageIdx) const;
    std::shared_ptr<TowerStageData> AddTowerData(int32_t stageIdx);  ///< made when it is missing
    bool IsReset() const { return resetTime < 0; }  ///< returns whether nothing has been received yet

    SaveList<TowerStageData> dataList;
    double resetTime = -1;     ///< the engine's time of the last answer
    int32_t lastStageIdx = 0;  ///< the highest cleared floor
};

/// A former champion of the tower.
struct TowerLegendRank {
    explicit TowerLegendRank(const nsProtocol_HTTP::TowerLegendCommon& row);

    std::string GetClearTime_Str() const;
    std::string GetRecordTime_Str() const;
    int32_t GetWeekCnt() const;  ///< the week of its month; weeks begin on Sunday
    const TamerRecord* getTamerRecord() const;

    int64_t recordTime;  ///< Unix seconds
    std::string charName;
    int32_t clearTime;  ///< seconds
    int32_t tamerID;
    DateTime recordDateTime;  ///< recordTime on the server's clock
};

struct TowerLegendGroup {
    bool IsReset() const { return resetTime < 0; }

    std::vector<TowerLegendRank> dataList;
    double resetTime = -1;
};
