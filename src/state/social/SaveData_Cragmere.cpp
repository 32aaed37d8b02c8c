/*
 * Holds the island's state and applies server answers and chat messages to it. A map list replaces
 * the known maps, from which the player's own are picked out and compared with those the device
 * remembers, so that lost ones can be announced. An attack needs two answers in order: the
 * detailed view of the map, then the battle's start, which is joined with it. The calendar
 * questions derive the day from the season's start and the server clock, and CheckDay fetches the
 * maps again when that day moves on.
 */
#include "state/social/SaveData_Cragmere.h"

#include <algorithm>

#include "core/Manager.h"
#include "core/SettingData.h"
#include "core/TimeUtil.h"
#include "engine/core/Log.h"
#include "net/channel/Server.h"
#include "net/requests/IslandRequests.h"
#include "protocol/chat_generated.h"
#include "protocol/island_generated.h"
#include "screens/social/island/CragmereScreens.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Local.h"
#include "state/social/PvpCharInfo.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"

using namespace nsProtocol_HTTP;

namespace {
DateTime Now() {
    return Server::Instance()->getNowTime();
}

bool Contains(const std::vector<uint8_t>& list, int32_t value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}
}  // namespace

// Answers

void SaveData_Cragmere::SetReposit(const BattleMapRepositCommon* storage) {
    if (storage) m_BattleMapReposit = std::make_shared<BattleMapReposit>(*storage);
}

void SaveData_Cragmere::SetUnPlugMap(const BattleMapWorldInfoCommon* season) {
    if (!season) return;
    m_LastCSN = season->CSNLast();
    m_StartTime = season->ResetTime();
    // Must follow m_StartTime, which getDay reads. It also keeps CheckDay from taking the current
    // day for a new one.
    nowDay = getDay();
    const MessageList<uint8_t> lists[] = {season->AliveMap1(), season->AliveMap2(), season->AliveMap3()};
    for (size_t i = 0; i < m_unplugArea.size(); ++i) m_unplugArea[i] = lists[i].Numbers();
}

void SaveData_Cragmere::SetReward(const BattleMapRewardCommon* reward) {
    if (reward) m_battleReward = std::make_shared<BattleReward>(*reward);
}

void SaveData_Cragmere::SetWinData(MessageList<BattleMapWinnerCommon> winners) {
    for (const BattleMapWinnerCommon* winner : winners) m_battleWinList.emplace_back(*winner);
}

void SaveData_Cragmere::UpdateCragmereMapInfo(MessageList<BattleMapBasicInfoData> maps) {
    SaveData_Local& local = *SaveData_Local::Instance();
    const int64_t me = Server::Instance()->userCSN;
    // A map is lost if the device remembers it as this character's, and the character no longer holds it.
    SaveList<CragmereMapInfo> lost;
    // Has to run before SetCragmereInfo below overwrites what the device remembers. If it
    // remembers maps 3 and 5 and the server now gives the player 5 and 8, only 3 stays in the
    // list.
    for (const std::shared_ptr<CragmereMapInfo>& map : local.cragmereInfos)
        if (map->m_CSN == me) lost.push_back(map);

    Assign(isLandMapInfos, maps);
    myisLandMap.clear();
    for (const std::shared_ptr<CragmereMapInfo>& map : isLandMapInfos) {
        if (map->m_CSN != me) continue;
        myisLandMap.push_back(map);
        Remove(lost, &CragmereMapInfo::m_MapID, map->m_MapID);
    }
    local.SetCragmereInfo(myisLandMap);
    if (!lost.empty()) OpenDefenceFail(lost);
}

void SaveData_Cragmere::OpenDefenceFail(const SaveList<CragmereMapInfo>& lost) {
    SaveList<EntitySaveData> defenders;
    for (const std::shared_ptr<CragmereMapInfo>& map : lost)
        for (int64_t serial : map->m_ZsnList)
            if (auto entity = SaveData_Entity::Instance()->GetEntityData(serial))
                defenders.push_back(std::move(entity));
    CragmereScreens::OpenDefenceFail(defenders);
}

void SaveData_Cragmere::UpdateFilesMapDetail(const S2C_Battle_Map_Detail& answer) {
    detailMap = std::make_shared<CragmereMapDetail>(answer);
}

void SaveData_Cragmere::SetFilesMapDetail(const S2C_Battle_Map_Start& answer) {
    // Without an earlier detailed view there are no places to join, so _userData becomes null and
    // users must check it.
    _userData = detailMap ? std::make_shared<CragmereUser>(answer, *detailMap) : nullptr;
}

// Observers are told even when the map is unknown and nothing has changed.
void SaveData_Cragmere::UpdateShield(int32_t mapId, int64_t time) {
    if (const std::shared_ptr<CragmereMapInfo> map = getFileMapInfo(mapId)) map->SetShieldTime(time);
    Notify();
}

// The value is the new total, not an increment.
void SaveData_Cragmere::UpdateUpgrade(F_UpgradeType kind, int32_t value) {
    if (m_BattleMapReposit && kind == F_UpgradeType::slot) m_BattleMapReposit->m_slotCnt = value;
    if (m_BattleMapReposit && kind == F_UpgradeType::storage) m_BattleMapReposit->m_repoLv = value;
    Notify();
}

// Unlike its neighbours, it does not notify the observers.
void SaveData_Cragmere::UpdateZibSoul(int32_t amount) {
    if (m_BattleMapReposit) m_BattleMapReposit->m_iZibPoint = amount;
}

void SaveData_Cragmere::SetMapInfoNotify(const nsProtocol_TCP::S2C_BattleInfo& message) {
    // The map may not have been listed yet, in which case a record with just its id is added.
    const std::shared_ptr<CragmereMapInfo> map =
        FindOrAdd(isLandMapInfos, &CragmereMapInfo::m_MapID, int32_t{message.ByValue1()});
    // True only if the player held the map. The record itself lives on in isLandMapInfos, and its
    // m_ZsnList still names the player's defenders, which OpenDefenceFail needs.
    if (Remove(myisLandMap, &CragmereMapInfo::m_MapID, map->m_MapID)) {
        SaveData_Local::Instance()->SetCragmereInfo(myisLandMap);  // or the next map list tells it once more
        CragmereScreens::NotifyMyInfo();
        OpenDefenceFail({map});
    }
    map->m_TamerID = message.ByValue2();
    map->m_userLevel = message.ByValue3();
    // The former holder's shield does not pass to the new one.
    map->SetShieldTime(0);
    CragmereScreens::NotifyMapInfo(map->m_MapID);
}

// Maps

std::shared_ptr<CragmereMapInfo> SaveData_Cragmere::getFileMapInfo(int32_t mapId) const {
    return Find(isLandMapInfos, &CragmereMapInfo::m_MapID, mapId);
}

bool SaveData_Cragmere::isMainMap(int32_t mapId) const {
    return Find(myisLandMap, &CragmereMapInfo::m_MapID, mapId) != nullptr;
}

int32_t SaveData_Cragmere::getNowSlot() const {
    return (m_BattleMapReposit ? m_BattleMapReposit->m_slotCnt : 0) + EtcInt(kEtcIslandFreeSlots);
}

const CragmereSoulUpgradeRecord* SaveData_Cragmere::getBuySlotRecord() const {
    const int32_t bought = m_BattleMapReposit ? m_BattleMapReposit->m_slotCnt : 0;
    // The number of slots bought so far is the index of the next one: with none bought, record 0
    // is the offer.
    return TableMgr::Instance()->cragmereSoulUpgradeTable->GetRecord(F_UpgradeType::slot, bought);
}

bool SaveData_Cragmere::isMaxSlot() const {
    return static_cast<int32_t>(myisLandMap.size()) >= std::max(3, getNowSlot());
}

bool SaveData_Cragmere::isUseZibbet(int64_t serial) const {
    return std::none_of(myisLandMap.begin(), myisLandMap.end(), [&](const auto& map) {
        return std::find(map->m_ZsnList.begin(), map->m_ZsnList.end(), serial) != map->m_ZsnList.end();
    });
}

bool SaveData_Cragmere::CheckUseAllZibbet() const {
    const SaveList<EntitySaveData> entities = SaveData_Entity::Instance()->GetHaveEntityList();
    // No creature may be free. A player without creatures therefore gets true as well.
    return std::none_of(entities.begin(), entities.end(),
                        [&](const auto& entity) { return isUseZibbet(entity->slotIdx); });
}

std::vector<ServerZibbetBasic> SaveData_Cragmere::GetDeckList(const DeckSaveDataGroup& team) {
    std::vector<ServerZibbetBasic> list;
    for (const std::shared_ptr<DeckSaveData>& place : team.dataList) {
        const std::shared_ptr<EntitySaveData> entity =
            place->entitySlot > 0 ? place->GetEntityData() : nullptr;
        if (entity) list.push_back({static_cast<uint8_t>(place->slot), place->entitySlot, entity->tableIdx});
    }
    return list;
}

// The calendar

bool SaveData_Cragmere::IsEnterBattle() const {
    const DateTime now = Now();
    enum { monday = 1, thursday = 4, friday = 5 };
    const int weekday = now.DayOfWeek();
    if (weekday == thursday) return false;
    // Monday and Friday open at the hour kDayBeginsAt, and the remaining days are open throughout.
    // With the closed Thursday, the pause lasts from midnight on Thursday until that hour on
    // Friday.
    return (weekday != monday && weekday != friday) || now.Hour() >= TimeUtil::kDayBeginsAt;
}

int32_t SaveData_Cragmere::getDay() const {
    // Date() drops the time of day, so the day changes at midnight and not 24 hours after the
    // start. A season begun on Monday at 06:00 is in day 1 on Tuesday at 05:00.
    return (Now() - TimeUtil::GetTime_Unix(m_StartTime).Date()).Days();
}

void SaveData_Cragmere::CheckDay() {
    const int32_t day = getDay();
    if (nowDay >= day || Server::Instance()->IsBusy()) return;  // a busy channel would drop the request
    // Set before the request goes out, or the call in the next frame would send another. While the
    // channel is busy it stays unchanged, so a later frame tries again.
    nowDay = day;
    Notify();
    ResetBattleMapInfo();  // lands that have closed belong to nobody
}

bool SaveData_Cragmere::CheckUnplugMap(int32_t mapId) const {
    const int32_t day = getDay();
    // The closures add up. With lists {4} and {7}, day 1 closes map 4, and day 2 closes both.
    return (day >= 1 && Contains(m_unplugArea[0], mapId)) || (day >= 2 && Contains(m_unplugArea[1], mapId));
}

int32_t SaveData_Cragmere::getFileMapInfoCnt() const {
    const int32_t day = getDay();
    size_t count = TableMgr::Instance()->cragmereMapInfoTable->getRecordList().size();
    // The min keeps the unsigned count from wrapping below 0. With 20 maps and lists of 6 and 4,
    // day 1 leaves 14 and day 2 leaves 10, provided that no map is in both lists.
    if (day >= 1) count -= std::min(count, m_unplugArea[0].size());
    if (day >= 2) count -= std::min(count, m_unplugArea[1].size());
    return static_cast<int32_t>(count);
}

int32_t SaveData_Cragmere::getLanMapInfoCnt() const {
    return static_cast<int32_t>(
        std::count_if(isLandMapInfos.begin(), isLandMapInfos.end(),
                      [&](const auto& map) { return !CheckUnplugMap(map->m_MapID); }));
}

std::vector<uint8_t> SaveData_Cragmere::CheckUnplugAlram() const {
    const int32_t day = getDay();
    if (Now().Hour() < 21 || day < 0 || day > 1) return {};
    // The list with today's number takes effect tomorrow: on day 0 it is list 0, which
    // CheckUnplugMap applies from day 1. The check above also keeps the index valid.
    return m_unplugArea[day];
}

// Actions

void SaveData_Cragmere::ResetBattleMapInfo() {
    PacketData_BattleMapInfo request;
    request.isUnasked = true;
    // The callback captures nothing and fetches the instance anew when the answer arrives. A
    // failed request tells no observer.
    SendRequest(std::move(request), [](eRESULT result) {
        if (result == eRESULT::succ) Instance()->Notify();
    });
}

void SaveData_Cragmere::GoToMain() {
    Manager& manager = *Manager::Instance();
    // The stage is set before either way into the lobby is taken. Without a scene or its fade, the
    // lobby opens at once instead of from the fade's callback.
    manager.settingData->SetOpenStage(manager.getStageRecord());
    UIScene* scene = manager.getUI();
    if (!scene || !scene->fade) return manager.OpenLobbyScene();
    scene->fade->FadeIn([] { Manager::Instance()->OpenLobbyScene(); }, UIFade::kSceneChangeSeconds);
}
