/*
 * Locks a group of buttons for two independent reasons, a cool-down and an unmet condition, and
 * frees them when neither holds. `SetCoolTimeAmount` starts the cool-down; after that the owner
 * has to keep calling `UpdateLocker` with the time left, as nothing here counts.
 */
#include "screens/battle/widgets/UILocker.h"

#include "engine/anim/Tweens.h"
#include "ui/Screen.h"

namespace {
const Registered<UILocker> registered;
}  // namespace

// Drops fractions and switches form at a minute: 59 gives "59" and 75 gives "1:15". A negative
// time gives no text.
static std::string SecondsText(int32_t seconds) {
    if (seconds < 0) return "";
    return seconds < 60 ? Format("{0}", seconds) : Format("{0}:{1:00}", seconds / 60, seconds % 60);
}

void UILocker::Widgets(Binder& bind) {
    bind("btnLocked", compLockTargetComponent)("flashDuration", m_FlashDuration)("flashColor", m_FlashColor);
    bind.Maybe("imgCooltime", m_CoolTimeImage).Maybe("textCooltime", m_CoolTimeText);
    bind.Maybe("flash", m_CoolTimeFlashTweener).Maybe("imgDisable", m_DisableImage);
}

void UILocker::OpenSample() {
    Open();
    SetCoolTimeAmount(75, 120);
    UpdateLocker(75, 120, true);
}

void UILocker::SetCoolTimeAmount(float value, float max) {
    if (!m_CoolTimeImage) return Log::Error("CoolTime UI Image is NULL.");
    ShowCoolTime(value, max);
    bCoolTimeLock = true;
    // The cool-down has its own picture, so the one for an unmet condition is held back until it
    // ends.
    m_bShowDisableImage = false;
}

void UILocker::UpdateLocker(float coolTime, float maxCoolTime, bool enableCondition) {
    bConditionLock = !enableCondition;
    SetImgActive(m_DisableImage, m_bShowDisableImage && !enableCondition);
    ChangeCoolTimeAmount(coolTime, maxCoolTime);
    const bool isFree = !Is_Locked();
    // The buttons are touched only when the combined lock changes, not on every update.
    if (std::exchange(m_bCurLockTargetEnable, isFree) == isFree) return;
    for (Button* button : compLockTargetComponent) SetBtnEnable(button, isFree);
}

void UILocker::ChangeCoolTimeAmount(float value, float max) {
    // Without a cool-down started by `SetCoolTimeAmount`, the time passed in is ignored.
    if (max <= 0 || !bCoolTimeLock || !m_CoolTimeImage) return;
    if (value > 0) return ShowCoolTime(value, max);
    bCoolTimeLock = false;
    SetFillAmount(m_CoolTimeImage, 0);
    if (m_CoolTimeFlashTweener) {
        m_CoolTimeFlashTweener->Start(m_FlashColor, {0, 0, 0, 0}, m_FlashDuration);
        if (m_FlashDuration <= 0) m_CoolTimeFlashTweener->SkipToEnd();
    }
    SetText(m_CoolTimeText, "");
    m_bShowDisableImage = true;
}

void UILocker::ShowCoolTime(float value, float max) {
    SetFillAmount(m_CoolTimeImage, max > 0 ? value / max : 0);
    SetText(m_CoolTimeText, SecondsText(static_cast<int32_t>(value)));
}
