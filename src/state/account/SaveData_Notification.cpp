/*
 * Copies the server's notices into values of its own and filters them by type. Each answer
 * replaces the list, so notices from the previous one are gone even if nobody looked at them.
 */
#include "state/account/SaveData_Notification.h"

#include <algorithm>

#include "protocol/account_generated.h"

// The type number is kept as the server sent it, even past the last NotiType, and IsGuildAlram
// compares that number.
NotificationInfo::NotificationInfo(const nsProtocol_HTTP::Notification& notice)
    : m_type(static_cast<NotiType>(notice.Type())),
      m_createTime(notice.CreateTime()),
      m_values{notice.Value1(), notice.Value2(), notice.Value3()},
      m_bivalues{notice.BiValue1(), notice.BiValue2(), notice.BiValue3()},
      m_strValue(flatbuffers::GetString(notice.StrValue1())) {}

void SaveData_Notification::SetNotification(MessageList<nsProtocol_HTTP::Notification> notices) {
    m_dataList.clear();
    for (const nsProtocol_HTTP::Notification* notice : notices) m_dataList.emplace_back(*notice);
    SetNotify(true);
}

// Returns copies in list order, so the result stays usable after CheckNotice has emptied the list.
std::vector<NotificationInfo> SaveData_Notification::GetNotifiCation(NotificationInfo::NotiType type) const {
    std::vector<NotificationInfo> list;
    std::copy_if(m_dataList.begin(), m_dataList.end(), std::back_inserter(list),
                 [&](const NotificationInfo& notice) { return notice.m_type == type; });
    return list;
}

bool SaveData_Notification::IsGuildAlram() const {
    return std::any_of(m_dataList.begin(), m_dataList.end(),
                       [](const auto& notice) { return notice.IsGuildAlram(); });
}
