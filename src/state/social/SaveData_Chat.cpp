/*
 * Keeps the latest chat lines in a bounded queue and times the chat ban, which ends only through
 * repeated calls of UpdateLogic.
 */
#include "state/social/SaveData_Chat.h"

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "protocol/chat_generated.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/text/ChatMacroTable.h"

using flatbuffers::GetString;

namespace {
constexpr int32_t kTextChatBanned = 1357;

float BanSeconds() {
    return EtcFloat(kEtcChatBanSeconds);
}
}  // namespace

// A live line carries no time, so time stays 0.
ChatData::ChatData(const nsProtocol_TCP::S2C_Chatting& line)
    : nick(GetString(line.FromcharName())),
      profile(line.Profile()),
      dest(GetString(line.Message())),
      chatType(static_cast<eCHAT_TYPE>(line.Type())) {}

// The history does not name the channel, so chatType stays normal.
ChatData::ChatData(const nsProtocol_TCP::Chatt_Common& line)
    : nick(GetString(line.FromCharName())),
      profile(line.Profile()),
      dest(GetString(line.Message())),
      time(line.ChattTime()) {}

bool ChatData::IsIconDest() const {
    return TableMgr::Instance()->chatMacroTable->GetRecord(eCHAT_MACRO_TYPE::icon, dest) != nullptr;
}

// Makes room first: 49 lines at most remain before the new one is added.
void SaveData_Chat::AddChatData(std::shared_ptr<ChatData> line) {
    while (dataList.size() >= m_maxDataCount) dataList.pop_front();
    dataList.push_back(std::move(line));
    SetNotify(true);
}

void SaveData_Chat::SetChatBan() {
    // Another ban during a running one does not prolong it.
    if (m_isBanned) return;
    m_isBanned = true;
    m_banStart = Time::Now();
    m_bannedTick = 0;
}

std::string SaveData_Chat::GetBanTime() const {
    return m_isBanned ? Format(GetText(kTextChatBanned), TimeUtil::GetTimeDest(BanSeconds() - m_bannedTick))
                      : "";
}

void SaveData_Chat::UpdateLogic() {
    SaveData::UpdateLogic();
    if (!m_isBanned) return;
    // Subtracts as double and narrows afterwards, since a float would lose precision on a large
    // engine time.
    m_bannedTick = static_cast<float>(Time::Now() - m_banStart);
    m_isBanned = m_bannedTick < BanSeconds();
}
