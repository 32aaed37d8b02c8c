#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

class SheetRow;

/// A sheet of the game's content: comma-separated text with a line of column names at its head. Cells with
/// commas, quotes or line ends stand in quotes. Columns and lines that begin with '#' are remarks.
///
/// A sheet has only the columns that it needs. Whatever is wrong in it is collected with its place.
class Sheet {
public:
    Sheet(std::string file, std::string_view text);
    /// Makes whoever reads the column `name` get the column `source`, if the sheet has one.
    void Redirect(const std::string& name, const std::string& source);
    /// Accepts a column that nobody reads.
    void Ignore(const std::string& name);
    void EachRow(const std::function<void(SheetRow&)>& use);

    /// Returns one line per error, like "content/QuestTable.csv:12: what is wrong". Unread columns count as
    /// errors.
    std::string Mistakes() const;

private:
    friend class SheetRow;
    struct Line {
        int number = 0;
        std::vector<std::string> cells;
    };
    void Mistake(int line, const std::string& text);

    std::string m_file;
    std::map<std::string, size_t> m_columns;  ///< by lower-case name
    std::vector<std::string> m_names;         ///< as written
    std::vector<Line> m_lines;
    std::set<size_t> m_read;          ///< the columns that somebody asked for
    std::set<std::string> m_missing;  ///< what was asked for and is not there
    std::string m_mistakes;
};
