/*
 * Shows hearts as current/maximum and, below the maximum, the time left to the next one. ResetData
 * writes the count and ends in OnUpdate, which redraws only the countdown.
 */
#include "ui/displays/UIShowWealth_Heart.h"

#include "core/TimeUtil.h"
#include "state/account/SaveData_Wealth.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowWealth_Heart> registered;
}  // namespace

void UIShowWealth_Heart::Widgets(Binder& bind) {
    showKind = eASSET_KIND::heart;
    UIShowWealth::Widgets(bind);
    bind.Maybe("imgRemainTime", imgRemainTime).Maybe("textRemainTime", textRemainTime);
}

void UIShowWealth_Heart::ResetData() {
    const std::string hearts = Util::GetGoldText_T1(SaveData_Wealth::Instance()->heart);
    SetText(textDest, Format("{0}/{1}", hearts, Define::GetMaxHeart()));
    OnUpdate();
}

void UIShowWealth_Heart::OnUpdate() {
    const SaveData_Wealth* wealth = SaveData_Wealth::Instance();
    if (static_cast<float>(wealth->heart) >= Define::GetMaxHeart()) {
        SetImgActive(imgRemainTime, false);
        return SetText(textRemainTime, "");
    }
    const float refill = Define::GetFuillHeartTime();
    // With heartTime at 100.5 and a refill of 300, 199.5 remain, cut to 199 and shown as 03:19.
    // The max keeps the time from going negative once heartTime passes refill.
    const auto left = static_cast<int32_t>(std::max(refill - wealth->heartTime, 0.f));
    SetFillAmount(imgRemainTime, wealth->heartTime, refill);
    SetText(textRemainTime, Format("{0:D2}:{1:D2}", TimeUtil::GetMinute(left), TimeUtil::GetSecond(left)));
}
