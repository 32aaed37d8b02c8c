/*
 * Draws a value as two overlaid fill bars and a text. SetBarAmount places both bars at once, while
 * ChangeBarAmount lets one jump and the other follow, then ignores its input until a countdown has
 * run out. Both go through SetPoint, whose stored value tells the next change whether it is a loss
 * or a gain.
 */
#include "screens/battle/widgets/UIPointBar.h"

#include "engine/anim/Tweens.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPointBar> registered;
}  // namespace

static void Move(TweenFill* bar, float to, float seconds = 0, float delay = 0) {
    if (!bar) return;
    bar->Start(bar->Value(), to, seconds, delay);
    // Without duration or delay the tween is finished here, so the bar jumps within this call.
    if (seconds + delay <= 0) bar->SkipToEnd();
}

void UIPointBar::Widgets(Binder& bind) {
    bind.Maybe("textValue", m_ValueText)
        .Maybe("mainBar", mainBarTweener)
        .Maybe("supportBar", supportBarTweener);
    bind("barDuration", barDuration)("barDelay", barDelay)("barType", barType);
    bind("showDecrease", m_bShowAnimation_Decerease)("showIncrease", m_bShowAnimation_Incerease);
}

void UIPointBar::OpenSample() {
    Open();
    SetBarAmount(1000, 1000);
    ChangeBarAmount(640, 1000);
}

void UIPointBar::SetBarAmount(float value, float max) {
    SetPoint(value, max);
    Move(mainBarTweener, max > 0 ? value / max : 0);
    Move(supportBarTweener, max > 0 ? value / max : 0);
}

void UIPointBar::ChangeBarAmount(float value, float max) {
    if (updateInterVal > 0) {
        updateInterVal -= Time::Delta();
        return;
    }
    // The wait starts before the checks below, so a bad maximum is logged once per wait and not in
    // every frame.
    updateInterVal = barDuration + barDelay;
    if (max <= 0) return Log::Error(Format("ChangeBarAmount : {0}", max));
    const bool isSame =
        std::abs(value - m_CurPoint) <= 1e-6f * std::max(std::abs(value), std::abs(m_CurPoint));
    if (isSame || !mainBarTweener || !supportBarTweener) return;

    const bool isLoss = value < m_CurPoint;
    const bool isAnimated = isLoss ? m_bShowAnimation_Decerease : m_bShowAnimation_Incerease;
    SetPoint(value, max);
    // On a loss from 1000 to 640 of 1000 the main bar jumps to 0.64, and the support bar slides
    // there from 1.0 after the delay. On a gain they swap roles.
    Move(isLoss ? mainBarTweener : supportBarTweener, value / max);
    Move(isLoss ? supportBarTweener : mainBarTweener, value / max, isAnimated ? barDuration : 0, barDelay);
}

void UIPointBar::SetPoint(float value, float max) {
    m_CurPoint = value;
    const auto whole = static_cast<int64_t>(value), wholeMax = static_cast<int64_t>(max);
    SetText(m_ValueText, barType == BarTextType::minMax
                             ? Format("{0}/{1}", whole, wholeMax)
                             : Format("{0}%", wholeMax == 0 ? 0 : whole * 100 / wholeMax));
}
