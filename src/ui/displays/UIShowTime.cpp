/*
 * Formats the remaining seconds as a clock text.
 */
#include "ui/displays/UIShowTime.h"

#include "core/TimeUtil.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowTime> registered;
}  // namespace

void UIShowTime::Widgets(Binder& bind) {
    bind("textTime", textTime);
}

void UIShowTime::SetRemainTime(float time) {
    // The fraction is dropped: 65.9 reads "01:05" and 59.9 reads "59".
    const auto whole = static_cast<int32_t>(time);
    const int32_t minutes = TimeUtil::GetMinute(whole), seconds = TimeUtil::GetSecond(whole);
    SetText(textTime, minutes > 0 ? Format("{0:00}:{1:00}", minutes, seconds) : Format("{0:00}", seconds));
}
