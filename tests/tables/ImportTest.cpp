/*
 * Checks the importer that turns sheets of CSV or JSON into the assets the game loads. Most tests
 * write small sheets into a temporary folder, import them, and then load the result through an App
 * and a TableMgr, so writer and reader are tested together. Import returns the mistakes as text,
 * and an empty text means success. The App has to exist before the tables load, because it is
 * given the folder of the assets.
 */
#include "base/Stat.h"
#include "tables/import/ImportTables.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/event/EventTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardTable.h"
#include "tables/shop/EventShopGroupTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/GameTipTable.h"
#include "tables/text/StringTable.h"

namespace {
/// Two folders: sheets are written into one, and the game reads the assets in the other.
class ImportTest : public testing::Test {
protected:
    ImportTest() { std::filesystem::create_directories(folder + "/content"); }
    ~ImportTest() override { std::filesystem::remove_all(folder); }

    void Write(const std::string& name, const std::string& text) {
        // The stream is a temporary and closes at the end of the statement, so the whole text is
        // in the file before Import reads it.
        std::ofstream(folder + "/content/" + name) << text;
    }
    std::string Import() {
        // Holds back the log for as long as the import runs; the mistakes still come back as the
        // result.
        Log::Capture quiet;
        return ImportTables(folder + "/content", folder + "/assets");
    }

    // The process number keeps test processes that run side by side out of each other's folders.
    // As a member it is set before the constructor's body uses it.
    const std::string folder = testing::TempDir() + "import" + std::to_string(getpid());
};
}  // namespace

TEST_F(ImportTest, SheetsBecomeAssetsThatTheGameReads) {
    // Puts the oddities of exported sheets together: a byte order mark, a heading in capitals, a
    // remark column, Windows line ends, an empty line, a remark line, and a quoted cell with a
    // comma, doubled quotes and a line break.
    Write("GameTipTable.csv",
          "\xEF\xBB\xBFINDEX,#what,tipType,titleidx,imgPath\r\n"
          "12,the second,imageDest,501,\"Icon/a,\"\"b\"\"\n and c\"\r\n"
          "\r\n"
          "# a remark, with anything\r\n"
          "0,no index: left out,text,1,\r\n"
          "5,,,502,\r\n");
    ASSERT_EQ(Import(), "");

    App app(AppOptions{.assets = {folder + "/assets"}});
    TableMgr tables;
    tables.Load();
    const auto& tips = tables.gameTipTable->getRecordList();
    ASSERT_EQ(tips.size(), 2u);
    // Record 5 stands last in the sheet but comes first here, as the records are ordered by index.
    EXPECT_EQ(tips[0]->index, 5);
    EXPECT_EQ(tips[0]->titleidx, 502);
    EXPECT_EQ(tips[1]->tipType, eGAME_TIP_TYPE::imageDest);
    EXPECT_EQ(tips[1]->imgPath, "Icon/a,\"b\"\n and c");
}

TEST_F(ImportTest, ColumnsAreKnownByBothOfTheirNames) {
    // The headings type, desidx and titleldx differ from the fields potencyType, destIdx and
    // titleIdx that they fill.
    Write("PotencyTable.csv", "index,type,stat\n1,heal,hp\n");
    // The table is named by the part before the first dot; the part after it picks one of the
    // table's sheets.
    Write("ItemTable.TamerEquip.csv", "index,desidx\n1,7\n");
    Write("ShopListTable.csv", "index,titleldx\n1,8\n");
    Write("StageTable.csv", "index,path\n1,Meadow\n");
    Write("EntityTable.Zibbet.csv", "index,isShow\n1,1\n2,2\n");
    ASSERT_EQ(Import(), "");
    App app(AppOptions{.assets = {folder + "/assets"}});
    TableMgr tables;
    tables.Load();
    EXPECT_EQ(tables.potencyTable->GetRecord(1)->potencyType, ePOTENCY_TYPE::heal);
    EXPECT_EQ(tables.potencyTable->GetRecord(1)->stat, eSTAT::hp);
    EXPECT_EQ(tables.itemTable->GetRecord(1)->destIdx, 7);
    EXPECT_EQ(tables.shopListTable->GetRecord(1)->titleIdx, 8);
    EXPECT_EQ(tables.stageTable->GetRecord(1)->path, "Meadow");
    EXPECT_TRUE(tables.entityTable->GetRecord(1)->isShow);
    // Only 1 means shown; the 2 in the sheet reads as hidden.
    EXPECT_FALSE(tables.entityTable->GetRecord(2)->isShow);
}

TEST_F(ImportTest, TheBuildChoosesTheFirstLanguage) {
    Write("StringTable.csv", "index,english,korea,taiwan,hongkong\n1,e,k,t,h\n");
    for (std::string language : {"english", "korea", "taiwan", "hongkong"}) {
        // A new set of tables for each language, so that record 1 is not there already from the
        // round before.
        TableMgr tables;
        ASSERT_EQ(ImportTable(*tables.stringTable, folder + "/content", language), "");
        const StringRecord& text = *tables.stringTable->GetRecord(1);
        // The chosen column lands in the field korea, whatever its language, and the other two
        // keep their own. For english the sum is "e" + "t" + "h", for taiwan "t" + "t" + "h".
        EXPECT_EQ(text.korea + text.taiwan + text.hongkong, language.substr(0, 1) + "th");
    }
}

TEST_F(ImportTest, MistakesNameTheirSheetLineAndColumn) {
    Write("GameTipTable.csv",
          "index,tipType,titelidx\n"
          "1,picture,3\n"
          "2,\"image\n\",3\n"
          "2,text,3,4\n"
          "x,text\n");
    Write("StringTable.csv", "#what,index,korea\n\xC1\xF6,1,\xC1\xF6\xBA\xAA\n\xC1\xF6,2,지벳\n");
    Write("StoryTable.json", "{ \"items\": [ { \"index\": 1, \"pageList\": \"\xC1\xF6\" } ] }");
    Write("GameTopTable.csv", "index\n1\n");
    // The first slot is empty, so its delay of 0 is fine; the second sends 7 and needs a delay
    // above 0.
    Write("DefWaveTable.csv", "index,slot1,DelayTime1,slot2,DelayTime2\n1,0,0,7,0\n");
    std::string mistakes = Import();
    // One run reports the mistakes of several sheets, so a bad sheet does not stop the import. The
    // lines are searched for one by one, which leaves their order open.
    for (const char* line : {
             "GameTipTable.csv:2: Get< catch : eGAME_TIP_TYPE> - [tipType] : picture\n",
             "GameTipTable.csv:5: more cells than columns\n",
             "GameTipTable.csv:5: [index] stands twice : 2\n",
             "GameTipTable.csv:6: Get< catch : int> - [index] : x\n",
             "GameTipTable.csv:1: nobody reads the column titelidx\n",
             "Get<int>  [not find] : titleidx\n",
             "GameTopTable.csv: there is no such table\n",
             "StringTable.csv:2: [korea] is not UTF-8\n",
             "StoryTable.json: it is not UTF-8\n",
             "DefWaveTable.csv:2: [DelayTime2] would send a creature in every frame\n",
         })
        EXPECT_NE(mistakes.find(line), std::string::npos) << line << "is missing in\n" << mistakes;
    EXPECT_EQ(mistakes.find("[DelayTime1]"), std::string::npos) << "an empty slot needs no delay";
    EXPECT_EQ(mistakes.find("StringTable.csv:3"), std::string::npos) << "a remark may be anything";
}

TEST_F(ImportTest, FieldsMaySpreadOverSeveralColumns) {
    // Numbered columns are packed into lists. Wave 8 has level 0 and is dropped with its level, so
    // waves and levels still match by position; the start value 5 goes the same way, for want of a
    // mode.
    Write("StageTable.csv",
          "index,e_Type,Wave1,Level1,Wave2,Level2,Wave3,Level3,e_StartMode1,StartValue1,e_StartMode2,"
          "StartValue2\n"
          "101,easy,7,1,8,0,9,3,,5,limit,2\n");
    // The second reward has a kind but 0 in RewardKind2, so it makes no entry.
    Write("QuestTable.csv",
          "index,e_quest_type,e_kind1,RewardKind1,RewardValue1,e_kind2,RewardKind2,RewardValue2\n"
          "1,quest_daily,gold,1,500,item,0,3\n");
    // Rows 1 and 3 have the same type and the same window and become one record under the first
    // index, with the stages of both. A stage of 0 is skipped.
    Write("EventTable.csv",
          "index,e_type,start_time,end_time,Stage1,Stage2,Stage3\n"
          "1,event1,2024-05-01,2024-05-08 06:00,11,0,13\n"
          "2,event2,2024-05-01,,21,,\n"
          "3,event1,2024-05-01,2024-05-08 06:00,14,,\n");
    Write("TamerTable.csv", "index,buff01,buff02\n1,5,6\n");
    Write("EventPvpTable.csv",
          "index,StartTime,EndTime,OnTime,OffTime\n1,2024-05-01,2024-05-02,2024-05-03,2024-05-04\n");
    // Unlike the waves, slots keep their places: slot 3 stays third, and unused ones are 0 in a
    // list of ten.
    Write("DefWaveTable.csv", "index,slot1,DelayTime1,slot3,StartTime3,DelayTime3\n1,7,5,9,20,5\n");
    ASSERT_EQ(Import(), "");

    App app(AppOptions{.assets = {folder + "/assets"}});
    TableMgr tables;
    tables.Load();
    using Numbers = std::vector<int32_t>;
    const StageRecord& stage = *tables.stageTable->GetRecord(101);
    EXPECT_EQ(stage.waveIdxList, (Numbers{7, 9})) << "a wave without a level is none";
    EXPECT_EQ(stage.waveLevelList, (Numbers{1, 3}));
    EXPECT_EQ(stage.startMode, std::vector{eStageMod::limit});
    EXPECT_EQ(stage.startValue, Numbers{2});
    const QuestRecord& quest = *tables.questTable->GetRecord(1);
    ASSERT_EQ(quest.rewardList.size(), 1u);
    EXPECT_EQ(quest.rewardList[0].rewardCount, 500);
    EXPECT_EQ(tables.eventTable->getRecordList().size(), 2u);
    EXPECT_EQ(tables.eventTable->GetRecord(1)->stageIdxList, (Numbers{11, 13, 14}));
    EXPECT_EQ(tables.eventTable->GetRecord(1)->systemTime.endTime, DateTime(2024, 5, 8, 6).ticks);
    // Event 2 has a start but no end, so the start is dropped as well.
    EXPECT_EQ(tables.eventTable->GetRecord(2)->systemTime.startTime, 0) << "half a window is none";
    EXPECT_EQ(tables.tamerTable->GetRecord(1)->buffList, (Numbers{5, 6}));
    // The window comes from OnTime, 3 May, and not from StartTime, 1 May.
    EXPECT_EQ(tables.eventPvpTable->GetRecord(1)->enable_SystemTime.startTime, DateTime(2024, 5, 3).ticks);
    EXPECT_EQ(tables.defWaveTable->GetRecord(1)->slotList, (Numbers{7, 0, 9, 0, 0, 0, 0, 0, 0, 0}));
}

TEST_F(ImportTest, CreaturesSkillsAndItemsHaveASheetForEachOfTheirKinds) {
    // The same heading can fill different fields: e_type is the set in this sheet and the kind of
    // creature in the sheet of monsters.
    Write("EntityTable.csv",
          "index,e_type,skill01,skill02,BaseAtk,IncAtk,EvolutionMaterial1,MaterialNum1,EvolutionMaterial2,"
          "MaterialNum2,e_stat_1,statValue_1\n"
          "1,sil,11,0,50,2,7,3,8,0,mpr,5\n");
    Write("EntityTable.Monster.csv", "index,e_type,Scale,skill02\n2,boss,1.5,12\n");
    Write("SkillTable.csv", "index,e_Type,Potency_1,Potency_2\n1,auto,5,6\n");
    // What the values mean depends on the skill type. For changeWave the first is kept out of the
    // potencies and the 0 is skipped, which leaves 41; potencyApply takes 42 as a potency, while
    // evo takes 43 as a plain value.
    Write("SkillTable.Tamer.csv",
          "index,skillType,val_1,val_2,val_3\n2,changeWave,3,0,41\n3,potencyApply,42,,\n4,evo,43,,\n");
    Write("ItemTable.csv", "index,e_itemtype,Get1,Get2\n1,expitem,0,9\n");
    Write("ItemTable.Equip.csv", "index,socket,e_stat2,base2,incstat2\n2,3,def,10,1\n");
    Write("ItemTable.TamerEquip.csv", "index,socket,UpgradeEXP\n3,1,500\n");
    ASSERT_EQ(Import(), "");

    App app(AppOptions{.assets = {folder + "/assets"}});
    TableMgr tables;
    tables.Load();
    using Numbers = std::vector<int32_t>;
    const EntityRecord& creature = *tables.entityTable->GetRecord(1);
    EXPECT_EQ(creature.setType, eSET_TYPE::sil);
    EXPECT_EQ(creature.evolutionItemIdx, Numbers{7}) << "an item without a count is none";
    ASSERT_EQ(creature.skillList.size(), 1u);
    EXPECT_EQ(creature.GetSkillLv(0)->idx, 11);
    // The increase counts from level 2 on: 50 + 2 * (3 - 1) = 54. The mpr below has no increase
    // and stays 5 at any level.
    EXPECT_EQ(StatData::GetStatData(eSTAT::atk, 3, creature.statList), 54);
    EXPECT_EQ(StatData::GetStatData(eSTAT::mpr, 3, creature.statList), 5);
    const EntityRecord& monster = *tables.entityTable->GetRecord(2);
    // The team comes from the sheet's name, as no column gives it.
    EXPECT_EQ(monster.team, eTEAM::monster);
    EXPECT_EQ(monster.entityKind, eENTITY_KIND::boss);
    EXPECT_EQ(monster.size, 1.5f);
    // The monster has only a second skill, and it is still found at position 1. A missing first
    // skill must not move it down.
    EXPECT_EQ(monster.GetSkillLv(1)->idx, 12);

    EXPECT_EQ(tables.skillTable->GetRecord(1)->skillType, eSKILL_TYPE::auto_);
    EXPECT_EQ(tables.skillTable->GetRecord(1)->potencyList, (Numbers{5, 6}));
    EXPECT_EQ(tables.skillTable->GetRecord(2)->potencyList, Numbers{41}) << "the first value is the wave";
    EXPECT_EQ(tables.skillTable->GetRecord(3)->potencyList, Numbers{42});
    EXPECT_EQ(tables.skillTable->GetRecord(4)->potencyList, Numbers());
    // The list has a fixed length of six, filled up with zeros.
    EXPECT_EQ(tables.skillTable->GetRecord(4)->valueList, (Numbers{43, 0, 0, 0, 0, 0}));

    EXPECT_EQ(tables.itemTable->GetItemRecordList(eITEM_TYPE::expitem)[0]->getList, Numbers{9});
    const ItemRecord& equipment = *tables.itemTable->GetRecord(2);
    EXPECT_EQ(equipment.itemType, eITEM_TYPE::equip);
    // The sheet says 3 and the record holds one less.
    EXPECT_EQ(equipment.socket, 2);
    EXPECT_EQ(equipment.GetStat(eSTAT::def), 10);
    // For this kind of item amount is filled from the column UpgradeEXP.
    EXPECT_EQ(tables.itemTable->GetRecord(3)->amount, 500);
}

TEST_F(ImportTest, CurvesPoolsAndShapesAreMadeOfTheirLines) {
    // One column makes one curve, read downwards, so a sheet row becomes an entry in several
    // records. The zeros of the first row are left out, and a column with nothing above zero makes
    // no record at all.
    Write("ExpTable.csv",
          "index,PlayerEXP,ZibbetEXP,EquimentEXP,GuildEXP\n1,0,0,0,0\n2,10,20,,5\n3,30,50,,\n");
    // Rows with the same index form one pool, even with a row of another pool between them.
    Write("GachaTable.csv",
          "index,rare,rewardIdx,count,rewardRate,e_kind,isShowRate\n"
          "2,1,70,5,900,zibbet,1\n1,1,9,1,10,item,0\n2,2,80,5,100,zibbet,1\n2,3,70,9,1,item,0\n");
    Write("GachaShopTable.csv", "index,e_costtype1,value1,e_costtype2\n1,cash,300,\n");
    // The second line names an item but no count, so it is dropped.
    Write("RewardTable.csv", "index,type,e_kind1,Count1,Rate1,e_kind2,value2\n1,0,gold,50,7,item,3\n");
    Write("BuffTable.csv", "index,e_kind1,start_value1,e_kind2,type2,e_target2\n1,none,5,atk,rate,team\n");
    // The condition decides how both values are read: as a window of dates for date, as plain
    // numbers for level.
    Write("EventShopTabTable.csv",
          "index,condition,con_value1,con_value2\n1,date,2024-05-01,2024-05-08\n2,level,10,20\n");
    Write("EventShopGroupTable.csv", "index,slot1,slot10\n1,4,5\n");
    std::string shapes = "index,basePos,Value1,Value2,Value3,Value4,Value5,Value6,Value7,Value8,Value9\n";
    struct {
        const char* cells;
        BuffAreaType type;
    } rows[] = {
        {"0,1,1,0,0,0,0,0,0,0", BuffAreaType::custom},  {"5,0,1,0,1,0,1,0,1,0", BuffAreaType::cross},
        {"5,1,0,1,0,0,0,1,0,1", BuffAreaType::xcross},  {"5,0,0,0,1,0,1,0,0,0", BuffAreaType::line},
        {"8,0,1,0,0,1,0,0,0,0", BuffAreaType::forward}, {"8,0,1,0,0,0,0,0,0,0", BuffAreaType::custom},
        {"2,0,0,0,0,1,0,0,0,0", BuffAreaType::back},    {"2,0,0,0,0,0,0,0,0,0", BuffAreaType::custom}};
    // Indexes start at 1, as a row with index 0 would be left out.
    for (size_t i = 0; i < std::size(rows); ++i) shapes += std::to_string(i + 1) + "," + rows[i].cells + "\n";
    Write("ZibbetCampBuffTable.csv", shapes);
    ASSERT_EQ(Import(), "");

    App app(AppOptions{.assets = {folder + "/assets"}});
    TableMgr tables;
    tables.Load();
    using Numbers = std::vector<int32_t>;
    EXPECT_EQ(tables.expTable->GetRecord(eEXP_KIND::entity)->expList, (Numbers{20, 50}));
    EXPECT_FALSE(tables.expTable->IsHasRecord(static_cast<int32_t>(eEXP_KIND::item)));
    const GachaRecord& pool = *tables.gachaTable->GetRecord(2);
    EXPECT_EQ(pool.dataList.size(), 3u);
    EXPECT_EQ(pool.getRecord(70)->rare, 1) << "the first line of a reward counts";
    // Here index is the place of the line within its pool, counted from 0.
    EXPECT_EQ(pool.getRecord(70)->index, 0);
    // Reward 9 exists only in pool 1, so pool 2 must not find it.
    EXPECT_EQ(pool.getRecord(9), nullptr);
    // The second cost type is an empty cell, yet it stays in the list and reads as cupon.
    EXPECT_EQ(tables.gachaShopTable->GetRecord(1)->costTypeList,
              (std::vector{eCOST_TYPE::cash, eCOST_TYPE::cupon}));
    ASSERT_EQ(tables.rewardTable->GetRecord(1)->rewardList.size(), 1u) << "a line without a count is none";
    EXPECT_EQ(tables.rewardTable->GetRecord(1)->rewardList[0].rewardRate, 7);
    ASSERT_EQ(tables.buffTable->GetRecord(1)->dataList.size(), 1u) << "a piece without a stat is none";
    EXPECT_EQ(tables.buffTable->GetRecord(1)->dataList[0].target, eBUFF_TARGET::team);
    EXPECT_EQ(tables.eventShopTabTable->GetRecord(1)->systemTime.endTime, DateTime(2024, 5, 8).ticks);
    EXPECT_EQ(tables.eventShopTabTable->GetRecord(2)->conValue2, 20);
    // Slots count from 0, so the column slot10 is entry 9.
    EXPECT_EQ(tables.eventShopGroupTable->GetRecord(1)->slots[9], 5);
    for (size_t i = 0; i < std::size(rows); ++i)
        EXPECT_EQ(tables.zibbetCampBuffTable->GetRecord(static_cast<int32_t>(i) + 1)->areaType, rows[i].type)
            << rows[i].cells;
    // Record 5 sets Value2 and Value5. In reading order they would be at [0][1] and [1][1], and
    // this cell would be 0, so the rows are stored in another order than the sheet has them.
    EXPECT_EQ(tables.zibbetCampBuffTable->GetRecord(5)->values[2][1], 1);
}
