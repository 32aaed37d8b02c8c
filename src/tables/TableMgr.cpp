#include "tables/TableMgr.h"

#include "core/Manager.h"
#include "tables/ActionTable.h"
#include "tables/AttendanceTable.h"
#include "tables/BannerTable.h"
#include "tables/BuffTable.h"
#include "tables/CampBuffTable.h"
#include "tables/ChatMacroTable.h"
#include "tables/ClassFileSave.h"
#include "tables/ContentsTable.h"
#include "tables/CostEventListTable.h"
#include "tables/CostEventTable.h"
#include "tables/CragmereDriveInfoTable.h"
#include "tables/CragmereMapInfoTable.h"
#include "tables/CragmereSoulUpgradeTable.h"
#include "tables/CutSceneTable.h"
#include "tables/DefMonsterTable.h"
#include "tables/DefMpUpgradeTable.h"
#include "tables/DefWaveTable.h"
#include "tables/DefZibbetTable.h"
#include "tables/EntityTable.h"
#include "tables/EtcTable.h"
#include "tables/EventContentTable.h"
#include "tables/EventPvpTable.h"
#include "tables/EventShopGroupTable.h"
#include "tables/EventShopListTable.h"
#include "tables/EventShopTabTable.h"
#include "tables/EventTable.h"
#include "tables/EvoConditionTable.h"
#include "tables/ExpTable.h"
#include "tables/GachaShopTable.h"
#include "tables/GachaTable.h"
#include "tables/GameTipTable.h"
#include "tables/GetTable.h"
#include "tables/GuildContentsTable.h"
#include "tables/ItemTable.h"
#include "tables/LocalTutoTable.h"
#include "tables/LuckyBoxTable.h"
#include "tables/NoticeTable.h"
#include "tables/PVPRankTable.h"
#include "tables/PotencyTable.h"
#include "tables/QuestTable.h"
#include "tables/RewardGroupTable.h"
#include "tables/RewardTable.h"
#include "tables/SetTable.h"
#include "tables/ShopListTable.h"
#include "tables/ShopTabTable.h"
#include "tables/SkillTable.h"
#include "tables/SlangTable.h"
#include "tables/StageTable.h"
#include "tables/StringTable.h"
#include "tables/TamerPriceTable.h"
#include "tables/TamerTable.h"
#include "tables/TimeStageBuffTable.h"
#include "tables/TitleTable.h"
#include "tables/TutoTable.h"
#include "tables/UpgradeTable.h"
#include "tables/WaveTable.h"
#include "tables/ZibbetBuffTable.h"
#include "tables/ZibbetCampBuffTable.h"

template <class T>
void TableMgr::Add(T*& table, const char* path) {
    auto made = std::make_unique<T>(*m_fileSave, path);
    table = made.get();
    m_tableList.push_back(std::move(made));
}

/// The tables in the order in which they load.
TableMgr::TableMgr() : m_fileSave(std::make_unique<ClassFileSave>()) {
    Add(cragmereDriveInfoTable, "Table/CragmereDriveInfo");
    Add(cragmereMapInfoTable, "Table/CragmereMapInfo");
    Add(cragmereSoulUpgradeTable, "Table/CragmereSoulUpgrade");
    Add(eventShopGroupTable, "Table/EventShopGroupTable");
    Add(eventShopListTable, "Table/EventShopListTable");
    Add(eventShopTabTable, "Table/EventShopTabTable");
    Add(stringTable, "Table/StringTable");
    Add(entityTable, "Table/EntityTable");
    Add(itemTable, "Table/ItemTable");
    Add(skillTable, "Table/SkillTable");
    Add(potencyTable, "Table/PotencyTable");
    Add(stageTable, "Table/StageTable");
    Add(rewardTable, "Table/RewardTable");
    Add(rewardGroupTable, "Table/RewardGroupTable");
    Add(actionTable, "Table/ActionTable");
    Add(questTable, "Table/QuestTable");
    Add(attendanceTable, "Table/AttendanceTable");
    Add(gachaTable, "Table/GachaTable");
    Add(etcTable, "Table/EtcTable");
    Add(tutoTable, "Table/TutoTable");
    Add(slangTable, "Table/SlangTable");
    Add(waveTable, "Table/WaveTable");
    Add(titleTable, "Table/TitleTable");
    Add(gachaShopTable, "Table/GachaShopTable");
    Add(getTable, "Table/GetTable");
    Add(noticeTable, "Table/NoticeTable");
    Add(buffTable, "Table/BuffTable");
    Add(tamerTable, "Table/TamerTable");
    Add(tamerPriceTable, "Table/TamerPriceTable");
    Add(setTable, "Table/SetTable");
    Add(postTable, "Table/PostTable");
    Add(shopTabTable, "Table/ShopTabTable");
    Add(shopListTable, "Table/ShopListTable");
    Add(expTable, "Table/ExpTable");
    Add(upgradeTable, "Table/UpgradeTable");
    Add(bannerTable, "Table/BannerTable");
    Add(eventTable, "Table/EventTable");
    Add(cutsceneTable, "Table/CutSceneTable");
    Add(storyTable, "Table/StoryTable");
    Add(evoConditionTable, "Table/EvoConditionTable");
    Add(gameTipTable, "Table/GameTipTable");
    Add(pvpRankTable, "Table/PVPRankTable");
    Add(campBuffTable, "Table/CampBuffTable");
    Add(luckyBoxTable, "Table/LuckyBoxTable");
    Add(eventPvpTable, "Table/EventPvpTable");
    Add(guildContentTable, "Table/GuildContentsTable");
    Add(timeStageBuffTable, "Table/TimeStageBuffTable");
    Add(zibbetBuffTable, "Table/ZibbetBuffTable");
    Add(chatMacroTable, "Table/ChatMacroTable");
    Add(chatSlangTable, "Table/ChatSlangTable");
    Add(defWaveTable, "Table/DefWaveTable");
    Add(defMonsterTable, "Table/DefMonsterTable");
    Add(defZibbetTable, "Table/DefZibbetTable");
    Add(defMpUpgradeTable, "Table/DefMpUpgradeTable");
    Add(contentsTable, "Table/ContentsTable");
    Add(localTutoTable, "Table/LocalTutoTable");
    Add(costEventListTable, "Table/CostEventListTable");
    Add(costEventTable, "Table/CostEventTable");
    Add(zibbetCampBuffTable, "Table/ZibbetCampBuffTable");
    Add(eventContentTable, "Table/EventContentTable");
}

TableMgr::~TableMgr() = default;

void TableMgr::Load() {
    for (const auto& table : m_tableList) table->Load();
    isLoad = true;
}

TableMgr* TableMgr::Instance() {
    return Manager::Ask(&Manager::getTableMgr);
}
