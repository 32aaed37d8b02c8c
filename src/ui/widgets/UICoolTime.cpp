/*
 * Shows a cooldown in one of two ways: the owner passes in the remaining time, or StartCoolTime
 * lets UpdateLogic count by itself. Whether the cover is active doubles as the running flag of the
 * countdown.
 */
#include "ui/widgets/UICoolTime.h"

#include "engine/anim/Tween.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UICoolTime> registered;
}  // namespace

void UICoolTime::Widgets(Binder& bind) {
    bind("imgCooltime", imgCooltime).Maybe("textCooltime", textCooltime).Maybe("flashTweener", flashTweener);
    bind("format", format);
}

bool UICoolTime::isCooltimeActive() const {
    return imgCooltime && imgCooltime->Object()->IsActive();
}

void UICoolTime::SetCoolTimeActive(bool on) {
    if (!imgCooltime) return;
    // Hiding takes the text along, but showing leaves it as it was, so a cover can be shown
    // without a number.
    if (!on) SetCoolTimeTextActive(false);
    SetImgActive(imgCooltime, on);
}

void UICoolTime::SetCoolTimeTextActive(bool on) {
    SetImgActive(textCooltime, on);
}

void UICoolTime::SetCoolTimeValue(float remaining, float max) {
    // The cover shrinks here: 2 of 8 seconds left fill a quarter. At zero it is hidden without a
    // flash.
    if (remaining > 0)
        Show(remaining / max, remaining);
    else
        SetCoolTimeActive(false);
}

void UICoolTime::StartCoolTime(float elapsed, float max) {
    m_maxTime = max;
    m_time = elapsed;
    // Show never switches the text on, so it is done here; a cooldown that is already over hides
    // it again.
    SetCoolTimeTextActive(true);
    SetCoolTimeValue();
}

void UICoolTime::SetCoolTimeValue() {
    // The cover grows here: 3 of 8 seconds elapsed fill 0.375 and leave 5.0 in the text. A maximum
    // of zero counts as finished, which also avoids the division.
    if (m_maxTime >= m_time && m_maxTime > 0) return Show(m_time / m_maxTime, m_maxTime - m_time);
    PlayFlashEffect();
    SetCoolTimeActive(false);
}

void UICoolTime::Show(float amount, float seconds) {
    if (!imgCooltime) return;
    SetCoolTimeActive(true);
    imgCooltime->SetFillAmount(amount);
    SetText(textCooltime, Format(format, seconds));
}

float UICoolTime::getCoolTimeValue() const {
    return imgCooltime ? imgCooltime->FillAmount() : 0;
}

void UICoolTime::PlayFlashEffect() {
    if (flashTweener) flashTweener->Restart();
}

void UICoolTime::UpdateLogic() {
    // Finishing hides the cover, so this stops the count and keeps the flash from restarting in
    // later frames.
    if (!isCooltimeActive()) return;
    m_time += Time::Delta();
    SetCoolTimeValue();
}

void UICoolTime::OpenSample() {
    Open();
    StartCoolTime(3, 8);
}
