/*
 * Loads the game's tables and checks that their records fit together. Links writes each record as
 * JSON, walks through its fields and looks them up in rules that map a field name to a check;
 * complaints gather in a set and are reported at the end. References whose table depends on the
 * record's kind are checked separately after that. The other tests look at what battles need, at
 * placeholders, at finished descriptions and at permitted names.
 */
#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <set>
#include <sstream>

#include "base/Stat.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/Util.h"
#include "core/rules/AssetDefine.h"
#include "engine/app/App.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/data/JsonArchive.h"
#include "engine/res/Resources.h"
#include "tables/TableMgr.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/CampBuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/EvoConditionTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerPriceTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/BannerTable.h"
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
#include "tables/social/PVPRankTable.h"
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

namespace {
/// The sheets of content/, as the game loads them.
class ContentTest : public testing::Test {
protected:
    // The members are built before this body runs, so log is already there when the tables load.
    ContentTest() : app(AppOptions{}) { Manager::Instance()->ReLoadTable(); }
    TableMgr& Tables() { return *TableMgr::Instance(); }

    App app;
    Log::Capture log;
};

/// Follows what the fields of records point at: texts, files and other records.
class Links {
public:
    // A plain field name holds for any record, while a name with an owner holds for that owner
    // alone and goes first. The owner is the name given to Follow or, in nested objects, the field
    // around them. So zibbetIdx leads to a creature in EvoConditionTable but to an item in
    // EntityTable. A name given twice keeps its last rule.
    explicit Links(const TableMgr& tables) : t(tables) {
        Rule(In(t.stringTable),
             "nameIdx desIdx destIdx destIdx2 titleIdx textIdx alarmIdx detailIdx upDestIdx battleDes "
             "buffNameIdx "
             "m_NameIdx m_DescIdx idxName idxDesc rewardTitle rewardDest talk");
        Rule(
            Picture,
            "icon icon_text image piece_icon buffIcon tabIcon backImg iconPath m_Icon rewardIcon setIconList "
            "StageTable.path");
        Rule(File(".json"),
             "EntityTable.path ItemTable.path effect.path weapon.path hitEffectPath effectPath");
        Rule(File(".ogg"), "sound.path bgm");
        Rule(In(t.entityTable),
             "evolutionIdx monsterIdx m_towerIdx m_bossIdx slotList EvoConditionTable.zibbetIdx "
             "needZibbetList");
        Rule(In(t.itemTable),
             "EntityTable.zibbetidx pickIdx evolutionItemIdx itemIdx clearTicketIdx rewardItemIdx titleItem "
             "evolution "
             "m_itemIdx costIdx resetCostIdx m_costIdx CostItemIndex RewardIndex ShopListTable.costValue");
        Rule(In(t.skillTable), "skillList.idx skillIdx defSkillIdx");
        Rule(In(t.actionTable), "actionIdx");
        Rule(In(t.potencyTable), "potencyList");
        Rule(In(t.buffTable), "buffIdx idxBuff buffIdxList buffList buffIdxs");
        Rule(In(t.zibbetCampBuffTable), "buffCampidx");
        Rule(In(t.setTable), "setInfo");
        Rule(In(t.tamerTable), "tamerIdx");
        Rule(In(t.upgradeTable), "upgrade");
        Rule(In(t.getTable), "getList");
        Rule(In(t.shopListTable), "buyDia buyZibcoin");
        Rule(In(t.shopTabTable), "shopTapIdx");
        Rule(In(t.eventShopListTable), "slots");
        Rule(In(t.gameTipTable), "gameTipIdx");
        Rule(In(t.gachaTable), "gachaType");
        Rule(In(t.rewardTable), "RewardGroupTable.rewardList");
        // rewardIdx has no plain rule, because it means a reward group for these owners but is
        // left unchecked in dataList below. With a new owner it is reported until a rule names it.
        Rule(In(t.rewardGroupTable),
             "firstRewardIdx StageTable.rewardIdx PVPRankTable.rewardIdx "
             "EventPvpTable.rewardIdx LuckyBoxTable.reward");
        Rule(In(t.stageTable), "condition stageIdxList m_StageIdx");
        Rule(In(t.cragmereDriveInfoTable), "m_DriveIdx");
        Rule(In(t.storyTable), "startStory endStory");
        Rule(In(t.costEventTable), "CostEventListTable.EventType");
        // The others are no references, or their kind stands in another field.
        Rule([](const Json&) { return true; },
             "index sortIdx showIdx groupIdx typeIdx openIdx childIdx areaIdx idxBase spawnIdx renderIndex "
             "dataList.rewardIdx SetTable.condition TutoTable.condition waveIdxList buffPotencyList");
    }

    // Writes each record as JSON, so the walk meets the fields by their written names and this
    // class needs no list of them per table. The name has to match the owners used in the rules
    // and in CheckAsset.
    template <class Table>
    void Follow(const std::string& name, const Table* table) {
        for (const auto* record : table->getRecordList()) {
            JsonWriter writer;
            auto copy = *record;
            writer.Root(copy);
            m_place = name + " " + std::to_string(record->index) + ": ";
            Walk(name, writer.Result());
        }
    }
    // The set keeps a complaint once, however often the same broken value turns up in a record.
    void Expect(bool stands, const std::string& what) {
        if (!stands) m_broken.insert(what);
    }
    const std::set<std::string>& Broken() const { return m_broken; }

private:
    using Stands = std::function<bool(const Json&)>;

    // An id of 0 or less means no reference and passes. The check holds only a pointer, so the
    // table must outlive it.
    template <class Table>
    static Stands In(const Table* table) {
        return [table](const Json& id) {
            return id.AsInteger() <= 0 || table->IsHasRecord(static_cast<int32_t>(id.AsInteger()));
        };
    }
    static Stands File(const char* endings) {
        return [=](const Json& path) {
            return path.AsText().empty() || Resources::Exists(path.AsText(), endings);
        };
    }
    /// The picture, or those of the languages.
    static bool Picture(const Json& path) {
        // One .png under the plain name is enough. Without it both the _kr and the _hr file must
        // exist, so a picture for just one of them is reported.
        return path.AsText().empty() || Resources::Exists(path.AsText(), ".png") ||
               (Resources::Exists(path.AsText() + "_kr", ".png") &&
                Resources::Exists(path.AsText() + "_hr", ".png"));
    }
    // Names are split at blanks. Where a list is joined from several literals, each but the last
    // has to end in a blank, or two names would melt into one.
    void Rule(const Stands& stands, const std::string& fields) {
        std::istringstream words(fields);
        for (std::string field; words >> field;) m_rules[Resources::Fold(field)] = stands;
    }

    // Goes down into objects and lists of objects with the field's name as the new owner, as in
    // skillList.idx. The elements of a plain list are checked one by one under the list's name, so
    // a potencyList of [1, 2] asks for two records.
    void Walk(const std::string& owner, const Json& object) {
        for (const auto& [name, value] : object.Members()) {
            if (value.IsObject()) Walk(name, value);
            for (const Json& item : value.Items())
                item.IsObject() ? Walk(name, item) : Check(owner, name, item);
            if (value.IsNumber() || value.IsText()) Check(owner, name, value);
        }
        // The kind beside a value says which table the value points into, so an object that lacks
        // either of them is passed over.
        for (auto [kind, value] :
             {std::pair("rewardKind", "rewardValue"), {"rewardKind", "rewardIdx"}, {"itemKind", "itemValue"}})
            if (object.Find(kind) && object.Find(value))
                CheckAsset(static_cast<eASSET_KIND>(object.Find(kind)->AsInteger()), *object.Find(value));
        // An end of 0 or less sets no limit. Otherwise the start must be earlier; an equal time is
        // reported too.
        const Json *start = object.Find("startTime"), *end = object.Find("endTime");
        if (start && end && end->AsInteger() > 0)
            Expect(start->AsInteger() < end->AsInteger(), m_place + owner + " ends before it begins");
    }

    // The name with its owner is tried before the plain one, so StageTable.path means a picture
    // and EntityTable.path a .json file. A whole number with idx in its name but no rule is itself
    // a complaint, which makes a new index field show up. Other fields without a rule are left
    // alone, so a reference with a different kind of name is checked only once a rule lists it.
    void Check(const std::string& owner, const std::string& name, const Json& value) {
        auto rule = m_rules.find(Resources::Fold(owner + "." + name));
        if (rule == m_rules.end()) rule = m_rules.find(Resources::Fold(name));
        if (rule != m_rules.end())
            Expect(rule->second(value), m_place + name + " " + value.Dump());
        else if (value.IsInteger() && Resources::Fold(name).find("idx") != std::string::npos)
            m_broken.insert("This test has no rule for " + owner + "." + name);
    }

    // A reward group is accepted as a gift only from ShopListTable. The test is on how m_place
    // begins, so EventShopListTable does not count. Wealth kinds are looked up among the items,
    // and an id of 0 passes as it does in the rules.
    void CheckAsset(eASSET_KIND kind, const Json& id) {
        const bool isCreature = kind == eASSET_KIND::zibbet || kind == eASSET_KIND::entity;
        const bool isBundle = kind == eASSET_KIND::reward && m_place.starts_with("ShopListTable");
        Expect(isCreature || isBundle || kind == eASSET_KIND::item || AssetDefine::IsWealthType(kind),
               m_place + "no screen shows a gift of the kind " + EnumName(kind));
        const Stands& stands = isCreature                    ? In(t.entityTable)
                               : kind == eASSET_KIND::reward ? In(t.rewardGroupTable)
                                                             : In(t.itemTable);
        Expect(stands(id), m_place + "gives " + id.Dump());
    }

    const TableMgr& t;
    std::map<std::string, Stands> m_rules;  ///< by a field's folded name, or its owner's and its own
    std::set<std::string> m_broken;
    std::string m_place;  ///< the record that is being followed
};
}  // namespace

TEST_F(ContentTest, EveryIndexAndPathPointsAtSomething) {
    const TableMgr& t = Tables();
    // Sheets that did not load would leave nothing to follow, and the links would seem whole
    // without a single check.
    ASSERT_FALSE(t.entityTable->getRecordList().empty());
    Links links(t);
    // A new table needs its own line here to be followed. The name is also the owner in its rules,
    // as in LuckyBoxTable.reward.
    links.Follow("ActionTable", t.actionTable);
    links.Follow("AttendanceTable", t.attendanceTable);
    links.Follow("BannerTable", t.bannerTable);
    links.Follow("BuffTable", t.buffTable);
    links.Follow("CampBuffTable", t.campBuffTable);
    links.Follow("ChatMacroTable", t.chatMacroTable);
    links.Follow("CostEventListTable", t.costEventListTable);
    links.Follow("CostEventTable", t.costEventTable);
    links.Follow("CragmereDriveInfo", t.cragmereDriveInfoTable);
    links.Follow("CragmereMapInfo", t.cragmereMapInfoTable);
    links.Follow("CragmereSoulUpgrade", t.cragmereSoulUpgradeTable);
    links.Follow("CutSceneTable", t.cutsceneTable);
    links.Follow("DefWaveTable", t.defWaveTable);
    links.Follow("EntityTable", t.entityTable);
    links.Follow("EventContentTable", t.eventContentTable);
    links.Follow("EventPvpTable", t.eventPvpTable);
    links.Follow("EventShopGroupTable", t.eventShopGroupTable);
    links.Follow("EventShopListTable", t.eventShopListTable);
    links.Follow("EventShopTabTable", t.eventShopTabTable);
    links.Follow("EventTable", t.eventTable);
    links.Follow("EvoConditionTable", t.evoConditionTable);
    links.Follow("GachaShopTable", t.gachaShopTable);
    links.Follow("GachaTable", t.gachaTable);
    links.Follow("GameTipTable", t.gameTipTable);
    links.Follow("GetTable", t.getTable);
    links.Follow("ItemTable", t.itemTable);
    links.Follow("LuckyBoxTable", t.luckyBoxTable);
    links.Follow("NoticeTable", t.noticeTable);
    links.Follow("PVPRankTable", t.pvpRankTable);
    links.Follow("QuestTable", t.questTable);
    links.Follow("RewardGroupTable", t.rewardGroupTable);
    links.Follow("RewardTable", t.rewardTable);
    links.Follow("SetTable", t.setTable);
    links.Follow("ShopListTable", t.shopListTable);
    links.Follow("ShopTabTable", t.shopTabTable);
    links.Follow("SkillTable", t.skillTable);
    links.Follow("StageTable", t.stageTable);
    links.Follow("StoryTable", t.storyTable);
    links.Follow("TamerPriceTable", t.tamerPriceTable);
    links.Follow("TamerTable", t.tamerTable);
    links.Follow("TimeStageBuffTable", t.timeStageBuffTable);
    links.Follow("TitleTable", t.titleTable);
    links.Follow("TutoTable", t.tutoTable);
    links.Follow("UpgradeTable", t.upgradeTable);
    links.Follow("WaveTable", t.waveTable);
    links.Follow("ZibbetCampBuffTable", t.zibbetCampBuffTable);

    // What a reference means depends on its record's kind.
    for (const SkillRecord* skill : t.skillTable->getRecordList()) {
        // For these two kinds buffPotencyList names buffs, otherwise potencies. A rule by field
        // name cannot tell them apart, so Links lets the field pass and it is checked here.
        const bool isBuff =
            skill->skillType == eSKILL_TYPE::passive || skill->tamerSkillType == eTAMER_SKILL_TYPE::nockback;
        for (int32_t id : skill->buffPotencyList)
            links.Expect(isBuff ? t.buffTable->IsHasRecord(id) : t.potencyTable->IsHasRecord(id),
                         "SkillTable " + std::to_string(skill->index) + ": buff " + std::to_string(id));
    }
    // Defence stages take their waves from a table of their own, so waveIdxList needs the stage's
    // type as well.
    for (const StageRecord* stage : t.stageTable->getRecordList())
        for (int32_t id : stage->waveIdxList)
            links.Expect(stage->stageType == eSTAGE_TYPE::defence ? t.defWaveTable->IsHasRecord(id)
                                                                  : t.waveTable->IsHasRecord(id),
                         "StageTable " + std::to_string(stage->index) + ": wave " + std::to_string(id));
    // These settings hold ids as their values. Unlike in the rules, 0 is not let through: the
    // record has to exist.
    for (int32_t id : {10037, 10041, 17006})
        links.Expect(t.itemTable->IsHasRecord(t.etcTable->GetInt(id)),
                     "EtcTable " + std::to_string(id) + ": item");
    for (int32_t id : {17001, 17002, 17003, 17004})
        links.Expect(t.entityTable->IsHasRecord(t.etcTable->GetInt(id)),
                     "EtcTable " + std::to_string(id) + ": creature");
    // The pictures count from 0: with an imgCnt of 2 the files end in 0_kr.png and 1_kr.png.
    for (const LocalTutoRecord* guide : t.localTutoTable->getRecordList())
        for (int32_t i = 0; i < guide->imgCnt; ++i)
            links.Expect(Resources::Exists(guide->imgPath + std::to_string(i) + "_kr", ".png"),
                         "LocalTutoTable: picture " + std::to_string(i));
    links.Expect(t.pvpRankTable->IsHasRecord(t.etcTable->GetInt(10036)), "EtcTable 10036: rank");

    // Each complaint becomes a failure of its own, so one run shows them all. The log has to be
    // empty as well, which includes the loading of the tables.
    for (const std::string& broken : links.Broken()) ADD_FAILURE() << broken;
    EXPECT_EQ(log.Lines(), std::vector<std::string>());
}

TEST_F(ContentTest, CreaturesAndStagesHaveWhatBattlesNeed) {
    const TableMgr& t = Tables();
    for (const EntityRecord* creature : t.entityTable->getRecordList()) {
        SCOPED_TRACE(creature->index);
        EXPECT_TRUE(creature->GetSkill(eSKILL_TYPE::normal));
        EXPECT_GT(StatData::GetStatData(eSTAT::maxHp, 1, creature->statList), 1);
        if (creature->team == eTEAM::monster) continue;
        // The skill at 1 has to be the active one. ASSERT ends the whole test if it is missing,
        // because the next lines read through the pointer.
        const SkillLv* active = creature->GetSkillLv(1);
        ASSERT_TRUE(active && active->getRecord());
        EXPECT_EQ(active->getRecord()->skillType, eSKILL_TYPE::active);
        EXPECT_GT(active->getRecord()->needMp, 0);
        EXPECT_GT(active->getRecord()->coolTime, 0);
        EXPECT_TRUE(t.defZibbetTable->IsHasRecord(creature->index));
    }
    for (const StageRecord* stage : t.stageTable->getRecordList()) {
        SCOPED_TRACE(stage->index);
        EXPECT_TRUE(stage->getFirstRewardRecord() && stage->getRewardRecord());  // else nobody can enter
        EXPECT_FALSE(stage->waveIdxList.empty());
        // A wave finds its level at its own position in the second list, so a shorter list would
        // leave a wave without one.
        EXPECT_EQ(stage->waveIdxList.size(), stage->waveLevelList.size());
    }
    for (const SkillRecord* skill : t.skillTable->getRecordList()) {
        if (skill->skillType == eSKILL_TYPE::tamerskill) continue;  // it works whatever its rate
        // A passive skill's buffPotencyList holds ids of buffs, so only the other kinds add theirs
        // to the rows whose succRate is checked.
        std::vector<int32_t> rows = skill->potencyList;
        if (skill->skillType != eSKILL_TYPE::passive)
            rows.insert(rows.end(), skill->buffPotencyList.begin(), skill->buffPotencyList.end());
        for (const PotencyRecord* row : t.potencyTable->GetRecords(rows))
            EXPECT_GT(row->succRate, 0) << "PotencyTable " << row->index << " never works";
    }
    // The first pair is spelled out so that the list's type can be deduced; the others in braces
    // follow it.
    for (auto [type, chapter] : {std::pair(eSTAGE_TYPE::easy, 1),
                                 {eSTAGE_TYPE::easy, 2},
                                 {eSTAGE_TYPE::normal, 1},
                                 {eSTAGE_TYPE::normal, 2}}) {
        const size_t stages = t.stageTable->GetRecordList(type, chapter).size();
        EXPECT_TRUE(stages >= 1 && stages <= 10) << "a map has ten places, not " << stages;
    }
    EXPECT_TRUE(t.stageTable->IsHasRecord(55901));  // the first battle
}

TEST_F(ContentTest, ATextHasTheSamePlaceholdersInEveryLanguage) {
    // Takes each placeholder without its closing brace: {0} of {1} gives {0 and {1. The multiset
    // counts repeats but ignores order, so a language may swap placeholders but not drop or double
    // one. If a brace is never closed, substr takes the rest of the text.
    auto placeholders = [](const std::string& text) {
        std::multiset<std::string> found;
        for (size_t i = text.find('{'); i != std::string::npos; i = text.find('{', i + 1))
            found.insert(text.substr(i, text.find('}', i) - i));
        return found;
    };
    for (const StringRecord* text : Tables().stringTable->getRecordList()) {
        EXPECT_EQ(placeholders(text->korea), placeholders(text->taiwan)) << text->index;
        EXPECT_EQ(placeholders(text->korea), placeholders(text->hongkong)) << text->index;
        // Three empty texts would agree on their placeholders, so emptiness needs a check of its
        // own.
        EXPECT_FALSE(text->korea.empty() || text->taiwan.empty() || text->hongkong.empty()) << text->index;
    }
}

TEST_F(ContentTest, DescriptionsAreComplete) {
    const TableMgr& t = Tables();
    // A brace that is left after the text was built is a placeholder that got no value.
    auto check = [](const std::string& what, int32_t index, const std::string& text) {
        EXPECT_TRUE(!text.empty() && text.find('{') == std::string::npos)
            << what << " " << index << ": " << text;
    };
    for (const SkillRecord* skill : t.skillTable->getRecordList()) {
        check("skill", skill->index, skill->GetDest(3));
        // An upDestIdx of 0 or less stands for no text, so none is asked for.
        if (skill->upDestIdx > 0) check("level of skill", skill->index, skill->GetUpDest(3));
    }
    for (const BuffRecord* buff : t.buffTable->getRecordList()) check("buff", buff->index, buff->GetDest(3));
    for (const ItemRecord* item : t.itemTable->getRecordList()) {
        check("name of item", item->index, item->getName());
        if (item->grade >= 0) check("item", item->index, item->getDest());  // pieces ask for their creature
    }
    // This has to come last, when the texts have been built. A line with Record in it fails even
    // if the texts look whole, while other lines are let through.
    for (const std::string& line : log.Lines()) EXPECT_EQ(line.find("Record"), std::string::npos) << line;
}

TEST_F(ContentTest, NamesMayBeWrittenInEveryLanguageOfThePlayers) {
    // Hangul, Chinese characters and Latin letters with digits all have to pass, and an empty
    // answer from GetSlang means that nothing was found.
    for (const char* name : {"달빛산책", "月光散步", "Moon7", "Sigmund"}) {
        EXPECT_TRUE(Util::CheckLangPattern(name, true)) << name;
        EXPECT_EQ(Tables().slangTable->GetSlang(name), "") << name;
    }
    // As a name, even a single blank between good words is refused: the third one differs from the
    // accepted first name above in nothing else.
    for (const char* name : {"", "<b>", "달빛 산책", "\n"})
        EXPECT_FALSE(Util::CheckLangPattern(name, true)) << name;
    constexpr int32_t kTextFirstNotice = 1291;  // of a guild; its master may save it as it stands
    // With false, blanks and punctuation pass, since a notice is made of sentences. The second
    // text comes from the string table, so a change to the sheet can make this fail.
    for (const std::string& notice :
         {std::string("어서 와요! 매일 6시에 모여요."), GetText(kTextFirstNotice)})
        EXPECT_TRUE(Util::CheckLangPattern(notice, false)) << notice;
}
