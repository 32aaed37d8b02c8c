#pragma once
#include <map>

#include "tables/base/TTableBase.h"

enum class eCHAT_MACRO_TYPE { icon, text };

/// An emoticon or a phrase that is ready to be sent.
struct ChatMacroRecord : RecordBase {
    int32_t destIdx = 0;  ///< a phrase's text
    std::string command;  ///< what a chat line carries in an emoticon's place
    std::string path;     ///< an emoticon's skeletal animation
    eCHAT_MACRO_TYPE macroType{};

    void Fields(Archive& a) override;

    std::string getDest() const;
};

class ChatMacroTable : public TTableBase<ChatMacroRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<const ChatMacroRecord*>& GetRecordList(eCHAT_MACRO_TYPE type) const;
    /// Returns the macro of exactly that command, or null.
    const ChatMacroRecord* GetRecord(eCHAT_MACRO_TYPE type, const std::string& command) const;

private:
    std::map<eCHAT_MACRO_TYPE, std::vector<const ChatMacroRecord*>> m_recordDictionary;
};
