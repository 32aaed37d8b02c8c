/*
 * Creates the data tables, owns them and loads them in a fixed order. Add builds a table on the
 * common ClassFileSave and puts it in m_tableList, which owns it, while a typed member points at
 * the same object. Load is a separate step that goes through that list and sets isLoad at the end.
 * Records elsewhere reach these members through Instance when they follow an id into another
 * table.
 */
#include "tables/TableMgr.h"

#include "core/Manager.h"
#include "tables/base/ClassFileSave.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/CampBuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/EvoConditionTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerPriceTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/creature/ZibbetBuffTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/BannerTable.h"
#include "tables/event/ContentsTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/event/EventContentTable.h"
#include "tables/event/EventTable.h"
#include "tables/event/NoticeTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/GetTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/item/TitleTable.h"
#include "tables/item/UpgradeTable.h"
#include "tables/shop/EventShopGroupTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/social/GuildContentsTable.h"
#include "tables/social/PVPRankTable.h"
#include "tables/stage/DefMonsterTable.h"
#include "tables/stage/DefMpUpgradeTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/DefZibbetTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/TimeStageBuffTable.h"
#include "tables/stage/WaveTable.h"
#include "tables/text/ChatMacroTable.h"
#include "tables/text/CutSceneTable.h"
#include "tables/text/GameTipTable.h"
#include "tables/text/LocalTutoTable.h"
#include "tables/text/SlangTable.h"
#include "tables/text/StringTable.h"
#include "tables/text/TutoTable.h"

// T is deduced from the member that is passed, so the member's declared type picks the class to
// create. A path that belongs to another table would still compile.
template <class T>
void TableMgr::Add(T*& table, const char* path) {
    // Dereferences m_fileSave, which is why the constructor sets it before its first Add.
    auto made = std::make_unique<T>(*m_fileSave, path);
    // Has to happen before the move, which leaves made null. The table itself stays in place when
    // the vector grows, so the pointer holds as long as the list owns the table.
    table = made.get();
    m_tableList.push_back(std::move(made));
}

/// The tables in the order in which they load.
TableMgr::TableMgr() : m_fileSave(std::make_unique<ClassFileSave>()) {
    // A new table needs a line here, or its member isn't set and Load passes it over. Moving a
    // line also moves the moment when that table loads; if its OnLoad reads another table, that
    // one must stand above it.
    Add(cragmereDriveInfoTable, "Table/CragmereDriveInfo");
    Add(cragmereMapInfoTable, "Table/CragmereMapInfo");
    Add(cragmereSoulUpgradeTable, "Table/CragmereSoulUpgrade");
    Add(eventShopGroupTable, "Table/EventShopGroupTable");
    Add(eventShopListTable, "Table/EventShopListTable");
    Add(eventShopTabTable, "Table/EventShopTabTable");
    Add(stringTable, "Table/StringTable");
    Add(entityTable, "Table/EntityTable");
    // Items load before the skills and buffs that their ids name. That works because ItemRecord
    // looks them up only when asked; during loading, the later tables wouldn't be filled yet.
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
    // The member lacks the "s" of the path. Neither is derived from the other, so renaming a
    // member leaves its file alone.
    Add(guildContentTable, "Table/GuildContentsTable");
    Add(timeStageBuffTable, "Table/TimeStageBuffTable");
    Add(zibbetBuffTable, "Table/ZibbetBuffTable");
    Add(chatMacroTable, "Table/ChatMacroTable");
    // Separate from slangTable above, with a path, an object and a member of its own.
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

// Defined here, where ClassFileSave is a complete type, which a unique_ptr needs to delete its
// object. Table and record pointers that others still hold are invalid afterwards.
TableMgr::~TableMgr() = default;

void TableMgr::Load() {
    for (const auto& table : m_tableList) table->Load();
    // Set after the last table, so code that runs during loading doesn't see it set by this pass.
    // It says that the pass is over, not that each file was read: TJsonTable, for one, logs a
    // parse error and goes on.
    isLoad = true;
}

TableMgr* TableMgr::Instance() {
    // Asks the Manager at each call and caches nothing here. Callers such as SkillLv::getRecord
    // use the result at once, so the table manager must exist before records follow their ids.
    return Manager::Ask(&Manager::getTableMgr);
}
