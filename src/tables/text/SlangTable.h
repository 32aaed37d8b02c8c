#pragma once
#include <map>
#include <string_view>
#include <vector>

#include "tables/base/TTableBase.h"

/// Words that no name and no guild text may contain. They are found anywhere, also inside other words,
/// whatever their letter case.
class SlangTable : public TableBase {
public:
    using TableBase::TableBase;

    void Load() override;

    /// Returns the first listed word in the text, in upper case; empty when there is none.
    std::string GetSlang(std::string_view text) const;
    /// Returns the text with a '*' for each character of a listed word. Where several begin, the longest
    /// counts.
    std::string Filter(std::string_view text) const;
    /// Adds a word, which must be in upper case.
    void AddSlang(std::string_view word);

    bool Write() override;
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;

protected:
    virtual const char* Column() const { return "text"; }

private:
    struct SlangNode {
        std::map<char16_t, size_t> children;  ///< their places among the nodes
        bool isLeaf = false;                  ///< a word ends here; a longer one may go on
    };
    /// Returns the length of the longest listed word that the text begins with.
    size_t Match(std::u16string_view text) const;

    std::vector<SlangNode> m_nodes{1};     ///< the first is the beginning of all words
    std::vector<std::string> m_slangList;  ///< only between the sheet and the asset
};

/// Words that are masked in chat lines.
class ChatSlangTable : public SlangTable {
public:
    using SlangTable::SlangTable;

protected:
    const char* Column() const override { return "chat"; }
};
