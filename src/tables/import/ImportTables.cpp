/*
 * Turns a folder of .csv and .json files into table assets. Each table takes the files that carry
 * its name, then is written. Mistakes are gathered as text and stop nothing, so a table is written
 * even if its sheets had some. Files that no table claimed are reported at the end.
 */
#include "tables/import/ImportTables.h"

#include <filesystem>
#include <set>

#include "engine/data/Files.h"
#include "engine/data/Unicode.h"
#include "tables/TableMgr.h"
#include "tables/base/ClassFileSave.h"
#include "tables/base/TTableBase.h"
#include "tables/import/Sheet.h"

namespace fs = std::filesystem;

namespace {
/// Fills the table from one file of its own.
std::string Import(TableBase& table, const fs::path& file, const std::string& firstLanguage) {
    std::string text = Files::Read(file).value_or("");
    if (file.extension() == ".json") {
        std::string mistake = Unicode::IsBroken(text) ? "it is not UTF-8" : table.LoadJson(text);
        return mistake.empty() ? "" : file.string() + ": " + mistake + "\n";
    }
    // For "ItemTable.Equip.csv" the stem is "ItemTable.Equip" and its extension ".Equip", which is
    // passed on without the dot. "QuestTable.csv" gives an empty name.
    std::string sheetName = file.stem().extension().string();
    Sheet sheet(file.string(), text);
    // When another language comes first, nobody reads this column, and it would be reported.
    sheet.Ignore("english");
    sheet.Redirect("korea", firstLanguage);
    table.LoadExcel(sheetName.empty() ? "" : sheetName.substr(1), sheet);
    return sheet.Mistakes();
}

// The set sorts the paths, as a directory lists its entries in no fixed order. Thus sheets load
// and report in the same order each time.
std::set<fs::path> SheetsIn(const std::string& content) {
    std::set<fs::path> files;
    for (const auto& entry : fs::directory_iterator(content))
        if (entry.path().extension() == ".csv" || entry.path().extension() == ".json")
            files.insert(entry.path());
    return files;
}

bool BelongsTo(const TableBase& table, const fs::path& file) {
    // The dot keeps a table from claiming files whose names merely begin like its own, as
    // ItemTable would with "ItemTables.csv".
    return file.filename().string().starts_with(fs::path(table.getPath()).filename().string() + ".");
}
}  // namespace

std::string ImportTable(TableBase& table, const std::string& content, const std::string& firstLanguage) {
    std::string mistakes;
    for (const fs::path& file : SheetsIn(content))
        if (BelongsTo(table, file)) mistakes += Import(table, file, firstLanguage);
    return mistakes;
}

std::string ImportTables(const std::string& content, const std::string& assets,
                         const std::string& firstLanguage) {
    std::set<fs::path> files = SheetsIn(content);
    std::string mistakes;
    TableMgr tables;
    tables.getFileSave().SetResPath([&](const std::string& path) { return assets + "/" + path + ".bytes"; });
    for (const auto& table : tables.getTableList()) {
        mistakes += ImportTable(*table, content, firstLanguage);
        // Files are struck off even if they had mistakes; what remains has no table.
        std::erase_if(files, [&](const fs::path& file) { return BelongsTo(*table, file); });
        if (!table->Write()) mistakes += "can't write the asset " + table->getPath() + "\n";
    }
    for (const fs::path& file : files) mistakes += file.string() + ": there is no such table\n";
    return mistakes;
}
