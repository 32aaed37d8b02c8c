#pragma once
#include "tables/import/Sheet.h"
#include "engine/data/Archive.h"

/// One line of a sheet, read like any record: the names are those of its columns, in any letter case.
/// An empty cell keeps the value, enumerations stand by their members' names, times as "2024-05-01 06:00".
///
/// A list takes one cell with commas, or several columns: "Stage{1..10}" are Stage1 to Stage10, and those
/// above 0 count.
class SheetRow : public Archive {
public:
    SheetRow(Sheet& sheet, const std::vector<std::string>& cells, int line)
        : m_sheet(sheet), m_cells(cells), m_line(line) {}
    bool IsReading() const override { return true; }

    /// The cell of one column.
    template <class T>
    T Get(const std::string& column, T fallback = T()) {
        (*this)(column.c_str(), fallback);
        return fallback;
    }
    void Mistake(const std::string& text) { m_sheet.Mistake(m_line, text); }
...
