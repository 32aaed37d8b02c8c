#pragma once
#include <array>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/social/CragmereRecords.h"

class DeckSaveDataGroup;
class EntitySaveData;
enum class F_UpgradeType;
struct CragmereUser;
namespace nsProtocol_HTTP {
struct BattleMapWorldInfoCommon;
struct S2C_Battle_Map_Start;
}  // namespace nsProtocol_HTTP
namespace nsProtocol_TCP {
struct S2C_BattleInfo;
}

/// A creature on its place in an island team, as requests name it.
struct ServerZibbetBasic {
    uint8_t pos = 0;
    int64_t zsn = 0;
    int32_t zibbetIdx = 0;
};

/// The island: its maps and who holds them, the player's souls, and the season's calendar.
class SaveData_Cragmere : public TSaveData<SaveData_Cragmere> {
public:
    // These apply server answers.
    void SetReposit(const nsProtocol_HTTP::BattleMapRepositCommon* storage);
    void SetUnPlugMap(const nsProtocol_HTTP::BattleMapWorldInfoCommon* season);
    void SetReward(const nsProtocol_HTTP::BattleMapRewardCommon* reward);
    void SetWinData(MessageList<nsProtocol_HTTP::BattleMapWinnerCommon> winners);
    /// Updates the maps, and announces those that the player has lost since the last update.
    void UpdateCragmereMapInfo(MessageList<nsProtocol_HTTP::BattleMapBasicInfoData> maps);
    void UpdateFilesMapDetail(const nsProtocol_HTTP::S2C_Battle_Map_Detail& answer);
    void SetFilesMapDetail(const nsProtocol_HTTP::S2C_Battle_Map_Start& answer);
    void UpdateShield(int32_t mapId, int64_t time);
    void UpdateUpgrade(F_UpgradeType kind, int32_t value);
    void UpdateZibSoul(int32_t amount);
    /// Applies the chat's message that a map has a new holder. Call it only while the island is open.
    void SetMapInfoNotify(const nsProtocol_TCP::S2C_BattleInfo& message);
    /// When a new day of the season has begun, tells the observers and fetches the maps again. The island's
    /// screens call it in every frame.
    void CheckDay();

    // These look up maps.
    std::shared_ptr<CragmereMapInfo> getFileMapInfo(int32_t mapId) const;
    bool isMainMap(int32_t mapId) const;  ///< returns whether the player holds it
    int32_t getNowSlot() const;           ///< how many the player may hold
    const CragmereSoulUpgradeRecord* getBuySlotRecord() const;
    bool isMaxSlot() const;
    int32_t getZibSoul() const { return m_BattleMapReposit ? m_BattleMapReposit->m_iZibPoint : 0; }
    const BattlWinData* getWinData() const {
        return m_battleWinList.empty() ? nullptr : &m_battleWinList.front();
    }

    // A creature that defends a map cannot fight elsewhere. Unlike their names, the first two ask whether it
    // is free.
    bool isUseZibbet(int64_t serial) const;  ///< returns true if the creature defends no map
    bool CheckUseZibbet(int64_t serial) const { return isUseZibbet(serial); }
    bool CheckUseAllZibbet() const;  ///< returns true if every creature defends a map
    static std::vector<ServerZibbetBasic> GetDeckList(const DeckSaveDataGroup& team);

    // These answer questions about the season's calendar, by the server clock.
    bool IsEnterBattle() const;
    int32_t getDay() const;                    ///< the day of the season, from 0 on
    bool CheckUnplugMap(int32_t mapId) const;  ///< returns whether the map is closed
    int32_t getFileMapInfoCnt() const;         ///< counts the open maps of the whole island
    int32_t getLanMapInfoCnt() const;          ///< counts the open maps that the server has listed
    /// Returns the maps that close at midnight. The list is empty before 21:00.
    std::vector<uint8_t> CheckUnplugAlram() const;

    /// Fetches the maps again and then tells the observers.
    void ResetBattleMapInfo();
    void GoToMain();  ///< from an island battle back to the lobby

    SaveList<CragmereMapInfo> isLandMapInfos;
    SaveList<CragmereMapInfo> myisLandMap;  ///< those of them that the player holds
    std::shared_ptr<CragmereMapDetail> detailMap;
    std::shared_ptr<BattleMapReposit> m_BattleMapReposit;
    std::shared_ptr<BattleReward> m_battleReward;
    std::vector<BattlWinData> m_battleWinList;
    int64_t m_LastCSN = 0;
    int64_t m_StartTime = 0;  ///< when the season began, in Unix seconds
    /// Maps closed from day 1 on, and from day 2 on; the last is unused.
    std::array<std::vector<uint8_t>, 3> m_unplugArea;
    int32_t nowDay = 0;
    std::shared_ptr<CragmereUser> _userData;  ///< who holds the map that is attacked

private:
    void OpenDefenceFail(const SaveList<CragmereMapInfo>& lost);
};
