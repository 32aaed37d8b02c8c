/*
 * Fills a bar image and writes its value as text. SetPercent with a maximum divides first and lets
 * showType choose the text; the form with a ready fraction writes a percentage whatever showType
 * is.
 */
#include "ui/widgets/UIGaugeBar.h"

#include "engine/data/Format.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UIGaugeBar> registered;
}  // namespace

void UIGaugeBar::Widgets(Binder& bind) {
    bind("imgPercent", imgPercent).Maybe("textPercent", textPercent);
    bind.Maybe("textProgressCnt", textProgressCnt)("showType", showType);
}

void UIGaugeBar::SetPercent(float amount, float max) {
    // A max below 1 counts as 1, which avoids a division by zero: 640 of 1000 gives 0.64, 3 of 0
    // gives 3. Nothing here clamps m_amount to 1.
    m_amount = amount / std::max(1.0f, max);
    SetFillAmount(imgPercent, m_amount);
    SetPercentText(amount, max);
    SetText(textProgressCnt, Format("{0} / {1}", amount, max));
}

void UIGaugeBar::SetPercent(float fraction) {
    m_amount = fraction;
    SetFillAmount(imgPercent, fraction);
    SetPercentText(fraction);
}

void UIGaugeBar::SetPercentText(float amount, float max) {
    if (showType == eSHOW_TYPE::percent)
        SetPercentText(amount / std::max(1.0f, max));
    else if (showType == eSHOW_TYPE::number)
        SetText(textPercent, Format("{0:N0}/{1:N0}", amount, max));
}

void UIGaugeBar::SetPercentText(float fraction) {
    SetText(textPercent, Format("{0:N0}%", fraction * 100));
}

void UIGaugeBar::OpenSample() {
    Open();
    SetPercent(640, 1000);
}
