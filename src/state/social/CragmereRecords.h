#pragma once
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "engine/data/Archive.h"

struct CragmereSoulUpgradeRecord;
struct TamerRecord;
namespace nsProtocol_HTTP {
struct BattleHistory_Common;
struct BattleMapBasicInfoData;
struct BattleMapRepositCommon;
struct BattleMapRewardCommon;
struct BattleMapWinnerCommon;
struct S2C_Battle_Map_Detail;
struct ZibbetBasicCommon;
}  // namespace nsProtocol_HTTP

/// A map of the island and who holds it.
struct CragmereMapInfo : Record {
    explicit CragmereMapInfo(int32_t mapId = 0) : m_MapID(mapId) {}
    explicit CragmereMapInfo(const nsProtocol_HTTP::BattleMapBasicInfoData& map);
    void Fields(Archive& a) override;

    void SetShieldTime(int64_t time);  ///< 0 takes the shield away
    int32_t getTickCnt() const;        ///< how often it has produced souls since they were collected
    bool UseSheild() const;            ///< returns whether it is shielded now
    std::string getLastShieldTime() const;
    const TamerRecord* getTamer() const;

    int64_t m_CSN = 0;  ///< the holder's serial
    int32_t m_MapID = 0;
    int32_t m_TamerID = 0;
    int32_t m_userLevel = 0;
    int64_t m_UpdateTime = 0;           ///< Unix seconds; 0: nothing to count
    int64_t m_shieldTime = 0;           ///< when the shield ends, in Unix seconds; 0: never had one
    DateTime m_sysUpdate, m_sysShield;  ///< both on the server's clock
    std::vector<int64_t> m_ZsnList;     ///< the serials of the creatures that defend it
};

/// A creature that defends a map.
struct CragmereUserData {
    explicit CragmereUserData(const nsProtocol_HTTP::ZibbetBasicCommon& zibbet);

    int32_t m_Pos;
    int64_t m_Zsn;
    int32_t m_ZibbetIdx;
};

/// A battle fought for a map.
struct CragmereHistory {
    explicit CragmereHistory(const nsProtocol_HTTP::BattleHistory_Common& row);
    DateTime getTime() const { return m_sysUpdateTime; }

    int32_t m_charLevel;
    std::string m_charName;
    int32_t m_tamerID;
    bool m_isWin;
    int64_t m_updateTime;  ///< Unix seconds
    DateTime m_sysUpdateTime;
};

/// A map as its own screen shows it.
struct CragmereMapDetail {
    CragmereMapDetail() = default;
    explicit CragmereMapDetail(const nsProtocol_HTTP::S2C_Battle_Map_Detail& answer);

    void SetZibbet(const nsProtocol_HTTP::ZibbetBasicCommon& zibbet);
    int32_t getTickCnt() const;  ///< whole hours since the souls were collected
    bool UseSheild() const;
    std::string getLastShieldTime() const;

    int64_t m_CSN = 0;
    int32_t m_MapId = 0;
    int32_t m_TamerID = 0;  ///< the answer lacks it: the screen takes it from the map list
    std::string m_Name;
    int32_t m_Lv = 0;
    int64_t m_UpdateTime = 0, m_shieldTime = 0;  ///< Unix seconds
    DateTime m_update, m_shield;
    std::vector<CragmereUserData> _fileUserDatas;
    std::vector<CragmereHistory> _historyList;
};

/// The player's storage of souls.
struct BattleMapReposit {
    explicit BattleMapReposit(const nsProtocol_HTTP::BattleMapRepositCommon& storage);

    int32_t getInvenLv() const { return m_repoLv + 1; }
    int32_t getCurInven() const;
    int32_t getZibsoulInvenCnt() const { return getCurInven(); }
    const CragmereSoulUpgradeRecord* getNextUpgradeRecord() const;
    bool isUpgrade() const;

    int32_t m_iZibPoint;
    int32_t m_repoLv;
    int32_t m_slotCnt;  ///< maps that can be held besides the free ones
};

/// The reward of the last season.
struct BattleReward {
    explicit BattleReward(const nsProtocol_HTTP::BattleMapRewardCommon& reward);

    int32_t m_beforZibSoul;
    int32_t m_reciveReward;  ///< not 0 when it has been received
    int32_t m_winCnt;
};

struct BattlWinData {
    explicit BattlWinData(const nsProtocol_HTTP::BattleMapWinnerCommon& winner);

    std::string m_charName;
    int64_t m_csn;
    int32_t m_tamerId;
    int32_t m_winCnt;
    int32_t m_zibSoul;
    int32_t m_mapId;
};
