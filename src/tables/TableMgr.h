/*
 * Gives the program one place to reach its content tables. A lookup goes from Instance to a
 * table's typed field and from there to a record by its index. The fields are plain pointers for
 * reading, while m_tableList owns the tables and keeps them in load order. The same registry also
 * holds the ClassFileSave through which assets are read and written.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

// Names are enough here, because the registry holds nothing but pointers to these types. Code that
// calls a table's methods has to include that table's own header.
class ActionTable;
class AttendanceTable;
class BannerTable;
class BuffTable;
class CampBuffTable;
class ChatMacroTable;
class ChatSlangTable;
class ClassFileSave;
class ContentsTable;
class CostEventListTable;
class CostEventTable;
class CragmereDriveInfoTable;
class CragmereMapInfoTable;
class CragmereSoulUpgradeTable;
class CutSceneTable;
class DefMonsterTable;
class DefMpUpgradeTable;
class DefWaveTable;
class DefZibbetTable;
class EntityTable;
class EtcTable;
class EventContentTable;
class EventPvpTable;
class EventShopGroupTable;
class EventShopListTable;
class EventShopTabTable;
class EventTable;
class EvoConditionTable;
class ExpTable;
class GachaShopTable;
class GachaTable;
class GameTipTable;
class GetTable;
class GuildContentsTable;
class ItemTable;
class LocalTutoTable;
class LuckyBoxTable;
class MonsterGroupTable;
class NoticeTable;
class PVPRankTable;
class PotencyTable;
class QuestTable;
class RewardGroupTable;
class RewardTable;
class SetTable;
class ShopListTable;
class ShopTabTable;
class SkillTable;
class SlangTable;
class SpawnTable;
class StageLevelTable;
class StageTable;
class StringTable;
class TableBase;
class TamerPriceTable;
class TamerTable;
class TimeStageBuffTable;
class TitleTable;
class TutoTable;
class UpgradeTable;
class WaveTable;
class ZibbetBuffTable;
class ZibbetCampBuffTable;

/// The game's content. Read-only; a patch replaces the whole registry, and what somebody holds of the old one
/// stays valid.
class TableMgr {
public:
    // Ask for it at each use rather than keeping the result: a kept pointer goes on showing the
    // content from before a patch.
    static TableMgr* Instance();

    TableMgr();
    // Has to be defined where ClassFileSave and TableBase are complete types, since the unique_ptr
    // members delete them there.
    ~TableMgr();
    // A copy's plain pointers would lead to tables that another registry owns and may delete.
    TableMgr(const TableMgr&) = delete;

    void Load();
    // True doesn't promise that a table has records, so code that looks one up must still expect
    // null.
    bool isLoad = false;  ///< all tables have been loaded, as far as they could

    // Good for as long as this registry lives. The object can be changed through it: SetResPath
    // decides which path GetResPath gives for a written asset.
    ClassFileSave& getFileSave() { return *m_fileSave; }
    /// Returns the tables in load order.
    const std::vector<std::unique_ptr<TableBase>>& getTableList() const { return m_tableList; }

    // None of these pointers owns its table, so never delete one. They start as null and are set
    // when the table is created.
    CragmereDriveInfoTable* cragmereDriveInfoTable = nullptr;
    CragmereMapInfoTable* cragmereMapInfoTable = nullptr;
    CragmereSoulUpgradeTable* cragmereSoulUpgradeTable = nullptr;
    EventShopGroupTable* eventShopGroupTable = nullptr;
    EventShopListTable* eventShopListTable = nullptr;
    EventShopTabTable* eventShopTabTable = nullptr;
    StringTable* stringTable = nullptr;
    EntityTable* entityTable = nullptr;
    ItemTable* itemTable = nullptr;
    SkillTable* skillTable = nullptr;
    PotencyTable* potencyTable = nullptr;
    StageTable* stageTable = nullptr;
    RewardTable* rewardTable = nullptr;
    RewardGroupTable* rewardGroupTable = nullptr;
    ActionTable* actionTable = nullptr;
    QuestTable* questTable = nullptr;
    AttendanceTable* attendanceTable = nullptr;
    GachaTable* gachaTable = nullptr;
    EtcTable* etcTable = nullptr;
    TutoTable* tutoTable = nullptr;
    SlangTable* slangTable = nullptr;
    WaveTable* waveTable = nullptr;
    TitleTable* titleTable = nullptr;
    GachaShopTable* gachaShopTable = nullptr;
    GetTable* getTable = nullptr;
    NoticeTable* noticeTable = nullptr;
    BuffTable* buffTable = nullptr;
    TamerTable* tamerTable = nullptr;
    TamerPriceTable* tamerPriceTable = nullptr;
    SetTable* setTable = nullptr;
    // Has the same type as stringTable but is a table of its own, so an index means something
    // different in each. The type alone therefore doesn't identify a table; cutsceneTable and
    // storyTable are another such pair.
    StringTable* postTable = nullptr;  ///< the titles of mails
    ShopTabTable* shopTabTable = nullptr;
    ShopListTable* shopListTable = nullptr;
    ExpTable* expTable = nullptr;
    UpgradeTable* upgradeTable = nullptr;
    BannerTable* bannerTable = nullptr;
    EventTable* eventTable = nullptr;
    CutSceneTable* cutsceneTable = nullptr;
    CutSceneTable* storyTable = nullptr;
    EvoConditionTable* evoConditionTable = nullptr;
    GameTipTable* gameTipTable = nullptr;
    PVPRankTable* pvpRankTable = nullptr;
    CampBuffTable* campBuffTable = nullptr;
    LuckyBoxTable* luckyBoxTable = nullptr;
    EventPvpTable* eventPvpTable = nullptr;
    GuildContentsTable* guildContentTable = nullptr;
    TimeStageBuffTable* timeStageBuffTable = nullptr;
    ZibbetBuffTable* zibbetBuffTable = nullptr;
    ChatMacroTable* chatMacroTable = nullptr;
    ChatSlangTable* chatSlangTable = nullptr;
    DefWaveTable* defWaveTable = nullptr;
    DefMonsterTable* defMonsterTable = nullptr;
    DefZibbetTable* defZibbetTable = nullptr;
    DefMpUpgradeTable* defMpUpgradeTable = nullptr;
    ContentsTable* contentsTable = nullptr;
    LocalTutoTable* localTutoTable = nullptr;
    CostEventListTable* costEventListTable = nullptr;
    CostEventTable* costEventTable = nullptr;
    ZibbetCampBuffTable* zibbetCampBuffTable = nullptr;
    EventContentTable* eventContentTable = nullptr;

    // The game ships no such table, so these are always null.
    MonsterGroupTable* monsterGroupTable = nullptr;
    // Code that uses one of these three has to handle null as the normal case.
    StageLevelTable* stageLevelTable = nullptr;
    SpawnTable* spawnTable = nullptr;

private:
    /// Creates the table for that field, reading the asset at `path`.
    template <class T>
    void Add(T*& table, const char* path);

    // Declared before the tables so that it is destroyed after them: members go in reverse order,
    // and a table may call it for as long as it exists.
    std::unique_ptr<ClassFileSave> m_fileSave;
    std::vector<std::unique_ptr<TableBase>> m_tableList;
};
