/*
 * Holds notices as plain values and answers whether some are waiting. SetNotification fills the
 * list, the queries read it, and CheckNotice empties it, after which both alarm queries return
 * false.
 */
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

namespace nsProtocol_HTTP {
struct Notification;
}

/// Something that happened in the player's guild.
struct NotificationInfo {
    // The constructor casts the server's number to this type, so the order here must match it,
    // starting at 0.
    enum class NotiType { GUILD_JOIN, GUILD_JOINCHECK, GUILD_MEMBERKICK, GUILD_MEMBERUPDATEGRADE };

    explicit NotificationInfo(const nsProtocol_HTTP::Notification& notice);
    // Depends on GUILD_MEMBERUPDATEGRADE being the last guild type: a value added after it does
    // not raise the guild alarm.
    bool IsGuildAlram() const { return m_type <= NotiType::GUILD_MEMBERUPDATEGRADE; }

    NotiType m_type;
    int64_t m_createTime;
    std::array<int32_t, 3> m_values;
    std::array<int64_t, 3> m_bivalues;
    std::string m_strValue;
};

/// What the lobby's last hourly answer reported.
class SaveData_Notification : public TSaveData<SaveData_Notification> {
public:
    void SetNotification(MessageList<nsProtocol_HTTP::Notification> notices);
    std::vector<NotificationInfo> GetNotifiCation(NotificationInfo::NotiType type) const;
    bool IsAlramNotice() const { return !m_dataList.empty(); }
    bool IsGuildAlram() const;
    void CheckNotice() { m_dataList.clear(); }

    std::vector<NotificationInfo> m_dataList;
};
