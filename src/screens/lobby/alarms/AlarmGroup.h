#pragma once
#include <map>

#include "screens/lobby/alarms/AlarmRule.h"
#include "screens/lobby/alarms/UIShowAlarm.h"

/// One rule of a red dot, for code that has no dot of its own.
class Alarm {
public:
    explicit Alarm(const AlarmRule& rule) : m_rule(rule) {}
    void Attach(UIShowAlarm* widget) const { m_rule.Attach(widget); }
    void Detach(UIShowAlarm* widget) const { m_rule.Detach(widget); }
    bool IsShowAlarm() const { return m_rule.isLit(); }

private:
    const AlarmRule& m_rule;
};

/// The alarms by type. The game manager owns it.
class AlarmGroup {
public:
    AlarmGroup();
    /// Returns null for a type without an alarm.
    const Alarm* GetAlarm(UIShowAlarm::eALARM_TYPE type) const;

private:
    std::map<UIShowAlarm::eALARM_TYPE, Alarm> m_alarmList;
};
