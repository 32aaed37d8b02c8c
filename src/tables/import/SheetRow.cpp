/*
 * Reads the fields of a record from one line of a sheet. Enter settles the column's name, and the
 * Value or Member that follows fetches the text and converts it. Within a list, Item points m_item
 * at one element, which then takes the place of the column's cell. Text that doesn't convert is
 * reported with its line and leaves the value as it was.
 */
#include "tables/import/SheetRow.h"

#include <charconv>

#include "engine/core/Component.h"
#include "engine/res/Resources.h"
#include "tables/base/SystemTimeRecord.h"

namespace {
// The whole cell has to be a number: "12a", " 12" and, for an integer, "1.5" fail, as does one out
// of range. `v` changes only on success.
template <class T>
bool Parse(const std::string& cell, T& v) {
    T read{};
    auto [end, error] = std::from_chars(cell.data(), cell.data() + cell.size(), read);
    if (error != std::errc() || end != cell.data() + cell.size()) return false;
    v = read;
    return true;
}

/// "Stage1" to "Stage10" for "Stage{1..10}", "buff01" and "buff02" for "buff{01..02}".
std::vector<std::string> Numbered(const std::string& pattern) {
    // Needs a complete "{a..b}", or std::stoi throws. The first number's width sets the padding:
    // "{01..12}" gives 01 to 12, "{1..12}" gives 1 to 12.
    size_t open = pattern.find('{'), dots = pattern.find("..", open), close = pattern.find('}', dots);
    std::vector<std::string> columns;
    for (int n = std::stoi(pattern.substr(open + 1)); n <= std::stoi(pattern.substr(dots + 2)); ++n) {
        std::string digits = std::to_string(n);
        size_t width = dots - open - 1;
        if (digits.size() < width) digits.insert(0, width - digits.size(), '0');
        columns.push_back(pattern.substr(0, open) + digits + pattern.substr(close + 1));
    }
    return columns;
}

// Text that is no number counts, so lists of names work as well; empty cells, 0 and less do not.
bool Counts(const std::string& cell) {
    double number = 0;
    return !cell.empty() && (!Parse(cell, number) || number > 0);
}
}  // namespace

const std::string* SheetRow::Find(const std::string& column, const std::string& type) {
    // Tries the names between the bars from left to right. For "e_stat|stat" only "stat" is noted
    // as missing, and only if the sheet has neither.
    const size_t bar = column.find('|');
    auto found = m_sheet.m_columns.find(Resources::Fold(column.substr(0, bar)));
    if (found == m_sheet.m_columns.end() && bar != column.npos) return Find(column.substr(bar + 1), type);
    if (found == m_sheet.m_columns.end()) {
        m_sheet.m_missing.insert("Get<" + type + ">  [not find] : " + column);
        return nullptr;
    }
    // Counts as read even if this line is too short to have the cell.
    m_sheet.m_read.insert(found->second);
    if (found->second < m_cells.size()) return &m_cells[found->second];
    Mistake("Get[null == _temp] : " + column);
    return nullptr;
}

const std::string* SheetRow::Cell(const std::string& type) {
    const std::string* cell = m_item ? m_item : Find(m_key, type);
    return cell && !cell->empty() ? cell : nullptr;
}

void SheetRow::Broken(const std::string& type, const std::string& cell) {
    Mistake("Get< catch : " + type + "> - [" + m_key + "] : " + cell);
}

// For types that a cell can't hold. An empty or absent cell is no mistake.
void SheetRow::Unfit(const std::string& type) {
    if (const std::string* cell = Cell(type)) Mistake("Get<" + type + "> - [" + m_key + "] : " + *cell);
}

bool SheetRow::Enter(const char* name) {
    // A column name of its own holds for one entry only. If it weren't cleared, the next entry
    // would read the same column.
    const char* column = std::exchange(m_column, nullptr);
    m_key = column ? column : name;
    return true;
}

template <class T>
void SheetRow::Number(T& v, const std::string& type) {
    const std::string* cell = Cell(type);
    if (cell && !Parse(*cell, v)) Broken(type, *cell);
}

void SheetRow::Value(int32_t& v) {
    Number(v, "int");
}

void SheetRow::Value(float& v) {
    Number(v, "float");
}

void SheetRow::Value(double& v) {
    Number(v, "double");
}

void SheetRow::Value(int64_t& v) {
    Number(v, "long");
}

// Takes true and false in any letter case, or an integer, of which all but 0 are true.
void SheetRow::Value(bool& v) {
    const std::string* cell = Cell("bool");
    if (!cell) return;
    int number = 0;
    std::string word = Resources::Fold(*cell);
    if (word == "true" || word == "false")
        v = word == "true";
    else if (Parse(*cell, number))
        v = number != 0;
    else
        Broken("bool", *cell);
}

// Goes past Cell, so an empty cell does replace the value, with an empty string.
void SheetRow::Value(std::string& v) {
    if (const std::string* cell = m_item ? m_item : Find(m_key, "string")) v = *cell;
}

void SheetRow::Member(int32_t& v, EnumMembers members) {
    const std::string* cell = Cell(EnumTypeName(members));
    if (!cell) return;
    if (auto member = FindMember(members, *cell))
        v = *member;
    else
        Broken(EnumTypeName(members), *cell);
}

// A time window is the only record that can be read. A blank in the key parts the names of its two
// columns; without one, LoadExcel uses its default names.
void SheetRow::Value(Record& v) {
    auto* window = dynamic_cast<SystemTimeRecord*>(&v);
    if (!window) return Unfit(TypeName(typeid(v)));
    size_t blank = m_key.find(' ');
    if (blank == std::string::npos)
        window->LoadExcel(*this);
    else
        window->LoadExcel(*this, m_key.substr(0, blank), m_key.substr(blank + 1));
}

bool SheetRow::BeginList(size_t& size) {
    m_items.clear();
    if (m_key.find('{') != std::string::npos) {
        // Absent columns and those that don't count are left out, so an element's index may differ
        // from its column's number.
        for (const std::string& column : Numbered(m_key))
            if (const std::string* cell = Find(column, "list"); cell && Counts(*cell))
                m_items.push_back(*cell);
    } else if (const std::string* cell = Find(m_key, "list")) {
        // An empty element ends the list: "3,5,,7" gives 3 and 5, and "3,5," gives the same.
        for (size_t start = 0; start < cell->size() && (*cell)[start] != ',';) {
            size_t end = std::min(cell->find(',', start), cell->size());
            m_items.push_back(cell->substr(start, end - start));
            start = end + 1;
        }
    }
    size = m_items.size();
    return true;
}
