#pragma once
#include <cstdint>
#include <deque>
#include <string>

#include "base/SaveList.h"
#include "state/base/SaveData.h"

namespace nsProtocol_TCP {
struct Chatt_Common;
struct S2C_Chatting;
}  // namespace nsProtocol_TCP

/// A line of the chat.
struct ChatData {
    enum class eCHAT_TYPE { normal, guild };

    explicit ChatData(const nsProtocol_TCP::S2C_Chatting& line);  ///< a line that was said just now
    explicit ChatData(const nsProtocol_TCP::Chatt_Common& line);  ///< a line of the history
    bool IsIconDest() const;                                      ///< returns whether it is shown as an icon

    std::string nick;
    uint8_t profile;  ///< the number of the sender's portrait
    std::string dest;
    int64_t time = 0;  ///< orders the history
    eCHAT_TYPE chatType = eCHAT_TYPE::normal;
};

/// The latest lines of all channels, and the ban for writing too much.
class SaveData_Chat : public TSaveData<SaveData_Chat> {
public:
    static constexpr size_t m_maxDataCount = 50;

    void AddChatData(std::shared_ptr<ChatData> line);
    std::shared_ptr<ChatData> getLatestChat() const { return dataList.empty() ? nullptr : dataList.back(); }

    void SetChatBan();
    bool IsBanned() const { return m_isBanned; }
    std::string GetBanTime() const;  ///< empty without a ban

    void UpdateLogic() override;

    std::deque<std::shared_ptr<ChatData>> dataList;

private:
    bool m_isBanned = false;
    double m_banStart = 0;   ///< the engine's time when the ban began
    float m_bannedTick = 0;  ///< the seconds since then
};
