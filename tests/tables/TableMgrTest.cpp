/*
 * Feeds tables with serialized record lists from the fixture's asset map and checks what loading
 * and looking up make of them. A test fills `assets` first, since Load and ReLoadTable read
 * through the bundle hook that looks there. ReLoadTable puts a new registry in place, so the tests
 * ask Tables() again after it instead of keeping a table. The captured log is part of the result,
 * as a missing record and a broken asset each leave a line.
 */
#include "tables/TableMgr.h"

#include "TablesFixture.h"
#include "tables/base/EtcTable.h"
#include "tables/text/StringTable.h"

namespace {
using Lines = std::vector<std::string>;

// Keeps the order and the duplicates of the indexes it is given, so a caller decides how
// disordered the asset is.
std::vector<StringRecord> Texts(const std::vector<int>& indexes) {
    std::vector<StringRecord> texts(indexes.size());
    for (size_t i = 0; i < indexes.size(); ++i) {
        texts[i].index = indexes[i];
        texts[i].korea = "text " + std::to_string(indexes[i]);
    }
    return texts;
}
}  // namespace

class TableMgrTest : public TablesFixture {};

TEST_F(TableMgrTest, RecordsAreFoundWhateverTheOrderOfTheAsset) {
    // The asset is unsorted and has 10 twice. Loading has to sort it and still keep both.
    assets["table/stringtable"] = ToNrbf(Texts({30, 10, 20, 10}));
    StringTable& texts = *Tables()->stringTable;
    texts.Load();
    std::vector<int> indexes;
    for (const StringRecord* record : texts.getRecordList()) indexes.push_back(record->index);
    EXPECT_EQ(indexes, (std::vector<int>{10, 10, 20, 30}));
    EXPECT_EQ(texts.GetRecord(20)->korea, "text 20");
    EXPECT_FALSE(texts.IsHasRecord(15));
    // IsHasRecord asks in silence and GetRecord logs the miss, so the log is read between the two
    // calls.
    EXPECT_EQ(log.Lines(), Lines());
    EXPECT_EQ(texts.GetRecord(15), nullptr);
    EXPECT_EQ(log.Lines(), Lines{"StringRecord : 15"});

    texts.AddRecord(5)->korea = "new";
    // With 5 added there are five records, two of them with index 10. Resolving drops one of that
    // pair, which leaves four.
    texts.ResolveSameIndex();
    EXPECT_EQ(texts.getRecordList().size(), 4u);
    EXPECT_EQ(texts.GetRecord(5)->korea, "new");
}

TEST_F(TableMgrTest, ABrokenAssetGivesOneLineAndAnEmptyTableAndTheNextOnesLoad) {
    std::string whole = ToNrbf(Texts({1, 2, 3}));
    std::vector<EtcRecord> constants(1);
    constants[0].index = 7;
    constants[0].etcData = -2.9f;
    assets["table/etctable"] = ToNrbf(constants);

    // In turn: no asset, no bytes, bytes of another form, a stream cut in half, and a whole stream
    // that holds a string instead of records.
    const std::optional<std::string> broken[] = {
        std::nullopt, "", "no asset", whole.substr(0, whole.size() / 2), ToNrbf(std::string("a text"))};
    for (const auto& bytes : broken) {
        assets.erase("table/stringtable");
        if (bytes) assets["table/stringtable"] = *bytes;
        Manager::Instance()->ReLoadTable();
        int lines = 0;
        for (const std::string& line : log.Lines())
            lines += line.find("Table/StringTable") != std::string::npos;
        EXPECT_EQ(lines, 1) << bytes.value_or("missing");
        EXPECT_TRUE(Tables()->isLoad);
        EXPECT_TRUE(Tables()->stringTable->getRecordList().empty());
        // -2.9 becomes -2, so GetInt cuts towards zero and does not round down to -3.
        EXPECT_EQ(Tables()->etcTable->GetInt(7), -2);
        log.Clear();
    }
}

TEST_F(TableMgrTest, RecordsOutliveTheRegistryThatAPatchReplaces) {
    assets["table/stringtable"] = ToNrbf(Texts({1}));
    Manager::Instance()->ReLoadTable();
    // This plain pointer is read again after the next reload, so the record must not be freed
    // together with its registry.
    const StringRecord* old = Tables()->stringTable->GetRecord(1);
    assets["table/stringtable"] = ToNrbf(Texts({2}));
    Manager::Instance()->ReLoadTable();
    EXPECT_EQ(old->korea, "text 1");
    EXPECT_FALSE(Tables()->stringTable->IsHasRecord(1));
    EXPECT_TRUE(Tables()->stringTable->IsHasRecord(2));
}

TEST_F(TableMgrTest, TextsAndConstantsThatAreMissingShowThemselves) {
    StringRecord* text = Tables()->stringTable->AddRecord(1);
    text->korea = "불꽃";
    EXPECT_EQ(Tables()->stringTable->GetText(1), "불꽃");
    EXPECT_EQ(text->GetText(eLANGUAGE::hongkong), "") << "no other column takes its place";
    // A missing text gives its index as words and a missing constant gives 0, so callers get a
    // usable value in both cases.
    EXPECT_EQ(Tables()->stringTable->GetText(42), "idx : 42");
    EXPECT_EQ(Tables()->etcTable->GetFloat(42), 0);
}
