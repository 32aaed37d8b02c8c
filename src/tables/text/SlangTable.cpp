/*
 * Finds listed words in a text with a tree of UTF-16 units. Load rebuilds the tree from the asset
 * through AddSlang; GetSlang and Filter put the text in upper case and call Match from one start
 * position after another. The nodes lie in one vector and refer to each other by position.
 * LoadExcel and Write form a separate path, which gathers words from a sheet and saves them
 * without touching the tree.
 */
#include "tables/text/SlangTable.h"

#include "engine/core/Log.h"
#include "engine/data/Unicode.h"
#include "tables/base/ClassFileSave.h"
#include "tables/import/SheetRow.h"

void SlangTable::Load() {
    // The root must exist even if loading fails, because Match reads node 0 without a check.
    m_nodes.assign(1, {});
    std::vector<std::string> words;
    if (!m_fileSave.LoadRes(m_path, words)) return Log::Error("load failed : SlangRecord");
    for (const std::string& word : words) AddSlang(word);
}

void SlangTable::AddSlang(std::string_view word) {
    if (word.empty()) return;
    size_t node = 0;
    for (char16_t c : Unicode::ToUtf16(word)) {
        // The present size is the place that a new node gets from the emplace_back below. If the
        // character is already there, emplace changes nothing and returns the existing child.
        auto [child, isNew] = m_nodes[node].children.emplace(c, m_nodes.size());
        node = child->second;
        if (isNew) m_nodes.emplace_back();
    }
    m_nodes[node].isLeaf = true;
}

size_t SlangTable::Match(std::u16string_view text) const {
    size_t longest = 0;
    const SlangNode* node = &m_nodes[0];
    for (size_t i = 0; i < text.size(); ++i) {
        auto child = node->children.find(text[i]);
        if (child == node->children.end()) break;
        node = &m_nodes[child->second];
        // The walk goes on past a word's end in search of a longer one: with AB and ABCD listed,
        // ABCX gives 2.
        if (node->isLeaf) longest = i + 1;
    }
    return longest;
}

std::string SlangTable::GetSlang(std::string_view text) const {
    std::u16string upper = Unicode::ToUtf16(Unicode::Upper(text));
    for (size_t start = 0; start < upper.size(); ++start)
        if (size_t length = Match(std::u16string_view(upper).substr(start)))
            return Unicode::FromUtf16(upper.substr(start, length));
    return "";
}

std::string SlangTable::Filter(std::string_view text) const {
    std::u16string upper = Unicode::ToUtf16(Unicode::Upper(text)), shown = Unicode::ToUtf16(text);
    for (size_t start = 0; start < upper.size(); ++start) {
        size_t length = Match(std::u16string_view(upper).substr(start));
        if (!length) continue;
        shown.replace(start, length, length, u'*');
        // The loop adds the missing 1, so a word of length 3 at 2 makes the search go on at 5.
        start += length - 1;
    }
    return Unicode::FromUtf16(shown);
}

bool SlangTable::Write() {
    return m_fileSave.Save(m_fileSave.GetResPath(m_path), m_slangList);
}

void SlangTable::LoadExcel(const std::string&, Sheet& rows) {
    rows.EachRow([&](SheetRow& row) {
        std::string word = Unicode::Upper(row.Get<std::string>(Column()));
        if (!word.empty()) m_slangList.push_back(word);
    });
}
