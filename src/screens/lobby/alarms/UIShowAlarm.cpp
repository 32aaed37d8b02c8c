/*
 * Shows or hides one dot image by the rule that its alarmType selects. Showing the dot hands it to
 * that rule's Attach, and each later Notify evaluates the rule again if the subject matters to it.
 * A type without a rule attaches nothing and leaves the image untouched.
 */
#include "screens/lobby/alarms/UIShowAlarm.h"

#include "engine/res/Template.h"
#include "screens/lobby/alarms/AlarmRule.h"
#include "tables/TableMgr.h"

namespace {
const Registered<UIShowAlarm> registered;
}  // namespace

const AlarmRule* UIShowAlarm::GetRule(eALARM_TYPE type) {
    using enum eALARM_TYPE;
    switch (type) {
        case shop:
            return &AlarmRule::kShop;
        case notice:
            return &AlarmRule::kNotice;
        case post:
            return &AlarmRule::kPost;
        case zibbet:
            return &AlarmRule::kZibbet;
        case inven:
            return &AlarmRule::kInven;
        case quest:
            return &AlarmRule::kQuest;
        case zero:
            return &AlarmRule::kZero;
        case guild:
            return &AlarmRule::kGuild;
        case costEvent:
            return &AlarmRule::kCostEvent;
        case gacha:
        case skill:
        case evole:
            break;
    }
    return nullptr;
}

void UIShowAlarm::Widgets(Binder& bind) {
    bind("imgAlarm", imgAlarm)("alarmType", alarmType);
}

void UIShowAlarm::OnShow() {
    Attach();
    // Until the tables are loaded the dot is attached but not set. m_isStartInit then stays false,
    // which makes OnStart do the first evaluation.
    if (!TableMgr::Instance()->isLoad) return;
    ResetData();
    m_isStartInit = true;
}

void UIShowAlarm::OnStart() {
    if (!m_isStartInit) ResetData();
}

void UIShowAlarm::ResetData() {
    if (const AlarmRule* rule = GetRule(alarmType)) SetImgActive(imgAlarm, rule->isLit());
}

void UIShowAlarm::Notify(Subject* subject) {
    if (IsNeedReset(subject)) ResetData();
}

bool UIShowAlarm::IsNeedReset(const Subject* subject) const {
    const AlarmRule* rule = GetRule(alarmType);
    // A rule with an empty set list reacts to every subject, and guild does so whatever its list
    // holds.
    return rule && (rule->sets.empty() || alarmType == eALARM_TYPE::guild || rule->Observes(subject));
}

void UIShowAlarm::Attach() {
    if (const AlarmRule* rule = GetRule(alarmType)) rule->Attach(this);
}
