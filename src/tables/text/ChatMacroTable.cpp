/*
 * Groups chat macros by type when the table loads, then finds them by command within a type.
 */
#include "tables/text/ChatMacroTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<ChatMacroRecord>;

void ChatMacroRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("destIdx", destIdx)("command", command)("path", path)("macroType", macroType);
}

std::string ChatMacroRecord::getDest() const {
    if (macroType == eCHAT_MACRO_TYPE::text) return GetText(destIdx);
    // Only a phrase goes through GetText; an icon gives its raw command.
    return macroType == eCHAT_MACRO_TYPE::icon ? command : "";
}

void ChatMacroTable::OnLoad() {
    // Both lookups below read these groups, so they find nothing before this has run.
    m_recordDictionary = GroupRecords(*this, &ChatMacroRecord::macroType);
}

const std::vector<const ChatMacroRecord*>& ChatMacroTable::GetRecordList(eCHAT_MACRO_TYPE type) const {
    return GroupOf(m_recordDictionary, type);
}

const ChatMacroRecord* ChatMacroTable::GetRecord(eCHAT_MACRO_TYPE type, const std::string& command) const {
    // Without this test, an empty command would match a macro that has none.
    if (command.empty()) return nullptr;
    for (const ChatMacroRecord* record : GetRecordList(type))
        if (record->command == command) return record;
    return nullptr;
}
