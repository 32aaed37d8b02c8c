#pragma once
#include "engine/data/Archive.h"
#include "tables/import/Sheet.h"

/// One line of a sheet, read like any record: the names are those of its columns, in any letter case. An
/// empty cell keeps the value. Enumerations stand by their members' names, a time window in two columns as
/// "2024-05-01 06:00".
///
/// A list stands in one cell, with commas, or in several columns: "Stage{1..10}" means Stage1 to Stage10,
/// of which those above 0 count.
///
/// A column that sheets name in two ways is asked for as "e_stat|stat".
class SheetRow : public Archive {
public:
    SheetRow(Sheet& sheet, const std::vector<std::string>& cells, int line)
        : m_sheet(sheet), m_cells(cells), m_line(line) {}
    bool IsReading() const override { return true; }

    /// Returns the cell of one column.
    template <class T>
    T Get(const std::string& column, T fallback = T()) {
        (*this)(column.c_str(), fallback);
        return fallback;
    }
    template <class T>
    std::vector<T> GetList(const std::string& column) {
        return Get<std::vector<T>>(column);
    }
    void Mistake(const std::string& text) { m_sheet.Mistake(m_line, text); }

protected:
    bool Enter(const char* name) override;
    void Leave() override {}
    void Value(bool& v) override;
    void Value(int32_t& v) override;
    void Value(int64_t& v) override;
    void Value(float& v) override;
    void Value(double& v) override;
    void Value(std::string& v) override;
    void Value(Vec2&) override { Unfit("Vec2"); }
    void Value(Vec3&) override { Unfit("Vec3"); }
    void Value(Record& v) override;
    void Member(int32_t& v, EnumMembers members) override;
    bool Null(bool) override { return true; }
    bool BeginList(size_t& size) override;
    void Item(size_t index) override { m_item = &m_items[index]; }
    void EndList() override { m_item = nullptr; }

private:
    /// Returns the column's cell, or null when there is none.
    const std::string* Find(const std::string& column, const std::string& type);
    /// Returns the cell to read next, or null if the value keeps its default.
    const std::string* Cell(const std::string& type);
    void Broken(const std::string& type, const std::string& cell);
    void Unfit(const std::string& type);
    template <class T>
    void Number(T& v, const std::string& type);

    Sheet& m_sheet;
    const std::vector<std::string>& m_cells;
    int m_line;
    std::string m_key;  ///< the column that is being read
    std::vector<std::string> m_items;
    const std::string* m_item = nullptr;  ///< of the list that is being read
};
