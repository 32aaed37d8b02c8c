#pragma once
#include <string>

class TableBase;

/// Makes the tables' assets in one folder from the sheets in another. QuestTable.csv fills the quest table;
/// ItemTable.Equip.csv is one of several sheets of the item table; CutSceneTable.json is a JSON table's text.
/// `firstLanguage` names the column of the text sheets that becomes the first language, which the game shows.
///
/// Gives what is wrong in the sheets, one mistake a line; empty when all is well.
std::string ImportTables(const std::string& content, const std::string& assets,
                         const std::string& firstLanguage = "english");

/// Fills one table from its sheets without writing an asset, and returns the mistakes in the same way.
std::string ImportTable(TableBase& table, const std::string& content, const std::string& firstLanguage);
