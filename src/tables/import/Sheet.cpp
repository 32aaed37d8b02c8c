/*
 * Splits comma-separated text into column names and lines, and keeps account of mistakes and of
 * the columns that were used. The constructor does all the parsing. EachRow then lends each line
 * to a SheetRow, which notes in m_read and m_missing what it was asked for. Redirect and Ignore
 * belong before the reading, Mistakes after it, since it compares those notes with the column
 * names.
 */
#include "tables/import/Sheet.h"

#include "engine/data/Unicode.h"
#include "engine/res/Resources.h"
#include "tables/import/SheetRow.h"

namespace {
/// Takes the cells of the next line off the text. Counts the line ends, those inside quotes too.
std::vector<std::string> TakeLine(std::string_view& text, int& lineEnds) {
    std::vector<std::string> cells(1);
    bool quoted = false;
    size_t i = 0;
    for (; i < text.size(); ++i) {
        char c = text[i];
        if (c == '\n') ++lineEnds;
        // A doubled quote within quotes stands for one: this adds the first and steps over the
        // second.
        if (c == '"' && quoted && i + 1 < text.size() && text[i + 1] == '"')
            cells.back() += text[i++];
        else if (c == '"')
            quoted = !quoted;
        else if (c == ',' && !quoted)
            cells.emplace_back();
        else if (c == '\n' && !quoted)
            break;
        else if (c != '\r')
            cells.back() += c;
    }
    // Takes the line end off too. The last line may have none, hence the limit.
    text.remove_prefix(std::min(i + 1, text.size()));
    return cells;
}
}  // namespace

Sheet::Sheet(std::string file, std::string_view text) : m_file(std::move(file)) {
    // A byte order mark would otherwise become part of the first column's name.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    for (int next = 1, number = 1; !text.empty(); number = next) {
        std::vector<std::string> cells = TakeLine(text, next);
        // The first line is never a remark, because its first column may be one.
        if (cells[0].starts_with('#') && !m_names.empty()) continue;
        if (cells == std::vector<std::string>{""}) continue;
        if (m_names.empty()) {
            m_names = std::move(cells);
            for (size_t i = 0; i < m_names.size(); ++i)
                if (!m_columns.emplace(Resources::Fold(m_names[i]), i).second)
                    Mistake(number, "two columns " + m_names[i]);
        } else {
            // Too few cells are no mistake here; SheetRow reports a cell that is asked for and
            // lacking.
            if (cells.size() > m_names.size()) Mistake(number, "more cells than columns");
            for (size_t i = 0; i < std::min(cells.size(), m_names.size()); ++i)
                if (!m_names[i].starts_with('#') && Unicode::IsBroken(cells[i]))
                    Mistake(number, "[" + m_names[i] + "] is not UTF-8");
            m_lines.push_back({number, std::move(cells)});
        }
    }
}

// Both names must be in lower case, like the keys of m_columns. The column that `name` meant
// before counts as read, so that it isn't reported.
void Sheet::Redirect(const std::string& name, const std::string& source) {
    auto found = m_columns.find(source);
    if (found == m_columns.end()) return;
    Ignore(name);
    m_columns[name] = found->second;
}

void Sheet::Ignore(const std::string& name) {
    if (auto found = m_columns.find(name); found != m_columns.end()) m_read.insert(found->second);
}

void Sheet::EachRow(const std::function<void(SheetRow&)>& use) {
    for (const Line& line : m_lines) {
        // The row refers to the line's cells and to this sheet, so `use` must not keep it.
        SheetRow row(*this, line.cells, line.number);
        use(row);
    }
}

void Sheet::Mistake(int line, const std::string& text) {
    m_mistakes += m_file + ":" + std::to_string(line) + ": " + text + "\n";
}

std::string Sheet::Mistakes() const {
    std::string all = m_mistakes;
    for (size_t i = 0; i < m_names.size() && !m_lines.empty(); ++i)
        if (!m_read.contains(i) && !m_names[i].starts_with('#'))
            all += m_file + ":1: nobody reads the column " + m_names[i] + "\n";
    // A column that is asked for and absent is no mistake by itself. It is listed only beside
    // other mistakes, where it can show how a misspelled column should be called.
    if (!all.empty())
        for (const std::string& missing : m_missing) all += "  " + missing + "\n";
    return all;
}
