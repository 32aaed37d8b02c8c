/*
 * Shows the icons, point bars and clock of the two sides in a battle, while callers drive the bars
 * themselves through the public members.
 */
#include "screens/battle/widgets/UIPlayInfo.h"

#include "core/TimeUtil.h"
#include "screens/battle/widgets/UIPointBar.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPlayInfo> registered;
}  // namespace

void UIPlayInfo::Widgets(Binder& bind) {
    bind("playerHp", playerHp)("enemyHp", enemyHp)("playerIcon", playerIcon)("enemyIcon", enemyIcon);
    bind("textRemainTime", textRemainTime);
}

void UIPlayInfo::OpenSample() {
    Open();
    playerHp->OpenSample();
    enemyHp->OpenSample();
    SetPlayerIcon("Icon/Creature/Glim");
    SetEnemyIcon("Icon/Creature/Umbi");
    SetTime(61);
}

void UIPlayInfo::SetTime(float seconds) {
    // The fraction is cut off before the format is chosen, so 61.9 reads the same as 61.
    const auto whole = static_cast<int32_t>(seconds);
    const int32_t hours = TimeUtil::GetHour(whole);
    SetText(textRemainTime, hours > 0 ? Format("{0:00}:{1:00}", hours, TimeUtil::GetMinute(whole))
                                      : TimeUtil::GetTimeDest(static_cast<float>(whole)));
}
