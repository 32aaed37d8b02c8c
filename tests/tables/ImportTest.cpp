#include "tables/import/ImportTables.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "tables/GameTipTable.h"
#include "tables/TableMgr.h"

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
