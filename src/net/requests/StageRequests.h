#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "net/channel/PacketData.h"

class EntitySaveData;
enum class eSTAGE_TYPE;
namespace nsProtocol_HTTP {
struct S2C_EndStage;
struct S2C_UseClearTicket;
}  // namespace nsProtocol_HTTP

/// Level and experience of the player or a creature before a battle's rewards.
struct LastExpData {
    LastExpData() = default;
    LastExpData(int32_t lv, int32_t exp, int32_t maxExp, int32_t total)
        : lv(lv), exp(exp), maxExp(maxExp), total(total) {}
    explicit LastExpData(const EntitySaveData* entity);  ///< null leaves the defaults

    float GetExpRate() const;  ///< the fill of an experience bar, from 0 to 1

    int32_t lv = -1;
    int32_t exp = 0;     ///< the experience within the level
    int32_t maxExp = 1;  ///< the experience that the level spans
    int32_t total = 0;   ///< the experience of all levels
};

struct PacketData_StageStart : PacketData {
    PacketData_StageStart(int32_t stageId, bool isUseCashDia)
        : PacketData(ePACKET_TYPE::stage_start), stageId(stageId), isUseCashDia(isUseCashDia) {}

    int32_t stageId;
    bool isUseCashDia;  ///< pays an extra play with diamonds
};

struct PacketData_StageEnd : PacketData {
    /// After a victory it notes the levels of player and team as they are now.
    PacketData_StageEnd(int32_t stageId, bool isSucc, std::vector<int64_t> entityList);
    /// Returns null after a defeat, and for a creature that is not in the team.
    const LastExpData* GetLastLvData(int64_t serial) const;

    int32_t stageId;
    bool isSucc;
    std::vector<int64_t> entityList;  ///< the serials of the team
    std::optional<LastExpData> lastLv_user;
    std::vector<LastExpData> lastEntityLv;  ///< in the order of entityList

    // From the answer.
    KeptAnswer<nsProtocol_HTTP::S2C_EndStage> packetResult;
};

/// Opens the stages of another weekday for today.
struct PacketData_StageOpen : PacketData {
    explicit PacketData_StageOpen(eSTAGE_TYPE stageType)
        : PacketData(ePACKET_TYPE::stage_open), stageType(stageType) {}

    eSTAGE_TYPE stageType;
};

/// Starts the clock of a timed stage.
struct PacketData_StartStageTime : PacketData {
    explicit PacketData_StartStageTime(int32_t stageID)
        : PacketData(ePACKET_TYPE::startStageTime), stageID(stageID) {}

    int32_t stageID;
};

/// Sweeps a cleared stage with the selected team.
struct PacketData_UseClearTicket : PacketData {
    PacketData_UseClearTicket(int32_t stageIdx, int64_t tickIsn)
        : PacketData(ePACKET_TYPE::use_ClearTicket), stageIdx(stageIdx), tickIsn(tickIsn) {}

    int32_t stageIdx;
    int64_t tickIsn;  ///< the serial of the tickets

    // From the answer.
    KeptAnswer<nsProtocol_HTTP::S2C_UseClearTicket> packetResult;
};

/// Strengthens a camp buff, or resets it.
struct PacketData_CampBuff : PacketData {
    enum class eCOST_TYPE { gold, cash };

    PacketData_CampBuff(bool reset, int32_t idx, eCOST_TYPE costType)
        : PacketData(ePACKET_TYPE::camp_buff), reset(reset), idx(idx), costType(costType) {}

    bool reset;
    int32_t idx;
    eCOST_TYPE costType;

    // From the answer.
    float beforeStat_1 = 0, beforeStat_2 = 0;  ///< the stats before the change
};
