#include "tables/import/ImportTables.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "tables/DefWaveTable.h"
#include "tables/EventPvpTable.h"
#include "tables/EventTable.h"
#include "tables/GameTipTable.h"
#include "tables/QuestTable.h"
#include "tables/StageTable.h"
#include "tables/TableMgr.h"
#include "tables/TamerTable.h"

namespace {
/// Two folders: sheets are written into one, and the game reads the assets in the other.
class ImportTest : public testing::Test {
protected:
    ImportTest() { std::filesystem::create_directories(folder + "/content"); }
    ~ImportTest() override { std::filesystem::remove_all(folder); }

    void Write(const std::string& name, const std::string& text) {
        std::ofstream(folder + "/content/" + name) << text;
    }
    std::string Import() {
        Log::Capture quiet;
        return ImportTables(folder + "/content", folder + "/assets");
    }

    const std::string folder = testing::TempDir() + "import" + std::to_string(getpid());
};
}  // namespace

TEST_F(ImportTest, SheetsBecomeAssetsThatTheGameReads) {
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
    EXPECT_EQ(tips[0]->index, 5);
    EXPECT_EQ(tips[0]->titleidx, 502);
    EXPECT_EQ(tips[1]->tipType, eGAME_TIP_TYPE::imageDest);
    EXPECT_EQ(tips[1]->imgPath, "Icon/a,\"b\"\n and c");
}

TEST_F(ImportTest, MistakesNameTheirSheetLineAndColumn) {
    Write("GameTipTable.csv",
          "index,tipType,titelidx\n"
          "1,picture,3\n"
          "2,\"image\n\",3\n"
          "2,text,3,4\n"
          "x,text\n");
    Write("GameTopTable.csv", "index\n1\n");
    std::string mistakes = Import();
    for (const char* line : {
             "GameTipTable.csv:2: Get< catch : eGAME_TIP_TYPE> - [tipType] : picture\n",
             "GameTipTable.csv:5: more cells than columns\n",
             "GameTipTable.csv:5: [index] stands twice : 2\n",
             "GameTipTable.csv:6: Get< catch : int> - [index] : x\n",
             "GameTipTable.csv:1: nobody reads the column titelidx\n",
             "Get<int>  [not find] : titleidx\n",
             "GameTopTable.csv: there is no such table\n",
         })
        EXPECT_NE(mistakes.find(line), std::string::npos) << line << "is missing in\n" << mistakes;
}

TEST_F(ImportTest, FieldsMaySpreadOverSeveralColumns) {
    Write("StageTable.csv",
          "index,e_Type,Wave1,Level1,Wave2,Level2,Wave3,Level3,e_StartMode1,StartValue1,e_StartMode2,"
          "StartValue2\n"
          "101,easy,7,1,8,0,9,3,,5,limit,2\n");
    Write("QuestTable.csv",
          "index,e_quest_type,e_kind1,RewardKind1,RewardValue1,e_kind2,RewardKind2,RewardValue2\n"
          "1,quest_daily,gold,1,500,item,0,3\n");
    Write("EventTable.csv",
          "index,e_type,start_time,end_time,Stage1,Stage2,Stage3\n"
          "1,event1,2024-05-01,2024-05-08 06:00,11,0,13\n"
          "2,event2,2024-05-01,,21,,\n"
          "3,event1,2024-05-01,2024-05-08 06:00,14,,\n");
    Write("TamerTable.csv", "index,buff01,buff02\n1,5,6\n");
    Write("EventPvpTable.csv",
          "index,StartTime,EndTime,OnTime,OffTime\n1,2024-05-01,2024-05-02,2024-05-03,2024-05-04\n");
    Write("DefWaveTable.csv", "index,slot1,slot3,StartTime3\n1,7,9,20\n");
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
    EXPECT_EQ(tables.eventTable->GetRecord(2)->systemTime.startTime, 0) << "half a window is none";
    EXPECT_EQ(tables.tamerTable->GetRecord(1)->buffList, (Numbers{5, 6}));
    EXPECT_EQ(tables.eventPvpTable->GetRecord(1)->enable_SystemTime.startTime, DateTime(2024, 5, 3).ticks);
    EXPECT_EQ(tables.defWaveTable->GetRecord(1)->slotList, (Numbers{7, 0, 9, 0, 0, 0, 0, 0, 0, 0}));
}
