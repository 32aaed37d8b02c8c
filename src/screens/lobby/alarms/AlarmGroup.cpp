/*
 * Fills a lookup from alarm types to shared rules, which each Alarm refers to without copying.
 */
#include "screens/lobby/alarms/AlarmGroup.h"

AlarmGroup::AlarmGroup() {
    using enum UIShowAlarm::eALARM_TYPE;
    for (auto type : {zibbet, guild, inven, post, quest, zero})
        m_alarmList.emplace(type, *UIShowAlarm::GetRule(type));
    // Present but never lit, so GetAlarm doesn't return null for them.
    for (auto type : {shop, notice}) m_alarmList.emplace(type, AlarmRule::kNone);
}

const Alarm* AlarmGroup::GetAlarm(UIShowAlarm::eALARM_TYPE type) const {
    auto found = m_alarmList.find(type);
    return found == m_alarmList.end() ? nullptr : &found->second;
}
