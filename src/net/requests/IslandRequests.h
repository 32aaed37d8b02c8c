#pragma once
#include <cstdint>
#include <vector>

#include "net/channel/PacketData.h"
#include "state/social/SaveData_Cragmere.h"

/// Fetches all maps.
struct PacketData_BattleMapInfo : PacketData {
    PacketData_BattleMapInfo() : PacketData(ePACKET_TYPE::cragmereMapInfo) {}

    bool isUnasked = false;  ///< an open screen reads them again by itself: a refusal needs no word
};

struct PacketData_Battle_Map_Detail : PacketData {
    explicit PacketData_Battle_Map_Detail(int32_t mapIdx)
        : PacketData(ePACKET_TYPE::cragmereMapDetail), m_mapIdx(mapIdx) {}

    int32_t m_mapIdx;
};

struct PacketData_CragmereStart : PacketData {
    PacketData_CragmereStart(int32_t mapId, int64_t csn, int32_t entityCnt)
        : PacketData(ePACKET_TYPE::cragmereStart), m_mapId(mapId), m_CSN(csn), m_entityCnt(entityCnt) {}

    int32_t m_mapId;
    int64_t m_CSN;  ///< the serial of the map's holder
    int32_t m_entityCnt;
};

struct PacketData_CragmereEnd : PacketData {
    PacketData_CragmereEnd(int32_t mapId, bool isClear, std::vector<ServerZibbetBasic> list,
                           int32_t entityCnt)
        : PacketData(ePACKET_TYPE::cragmereEnd),
          m_mapId(mapId),
          m_isClear(isClear),
          list(std::move(list)),
          m_entityCnt(entityCnt) {}

    int32_t m_mapId;
    bool m_isClear;
    std::vector<ServerZibbetBasic> list;
    int32_t m_entityCnt;

    // From the answer.
    int32_t m_rewardCoin = 0;   ///< souls gained
    bool m_isConquest = false;  ///< the land falls to the player, who may have no place left for it
};

/// No screen sends it.
struct PacketData_CragmereHistory : PacketData {
    explicit PacketData_CragmereHistory(int32_t mapId)
        : PacketData(ePACKET_TYPE::cragmereHistory), m_mapId(mapId) {}

    int32_t m_mapId;
};

/// Collects a map's souls into the storage.
struct PacketData_CragmereRecive : PacketData {
    explicit PacketData_CragmereRecive(int32_t mapId)
        : PacketData(ePACKET_TYPE::cragmereRecive), m_mapId(mapId) {}

    int32_t m_mapId;
};

/// Shields a map.
struct PacketData_CragmereItemUse : PacketData {
    PacketData_CragmereItemUse(int32_t mapid, int32_t idx)
        : PacketData(ePACKET_TYPE::cragmereItemUse), m_mapid(mapid), m_idx(idx) {}

    int32_t m_mapid;
    int32_t m_idx;  ///< the index of the CragmereSoulUpgradeRecord
};

struct PacketData_CragmereUpgrade : PacketData {
    PacketData_CragmereUpgrade(int32_t type, int32_t upgradeidx)
        : PacketData(ePACKET_TYPE::cragmereUpgrade), m_type(type), m_upgradeidx(upgradeidx) {}

    int32_t m_type;        ///< 0 storage, 1 slot
    int32_t m_upgradeidx;  ///< the index of the CragmereSoulUpgradeRecord
};

/// Claims the last season's reward.
struct PacketData_CragmereReward : PacketData {
    PacketData_CragmereReward() : PacketData(ePACKET_TYPE::cragmereReward) {}
};
