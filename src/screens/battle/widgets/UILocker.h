#pragma once
#include "ui/base/UIComponent.h"

class TweenColor;

/// Locks buttons while a cool-down runs or a condition is not met.
class UILocker : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;

    /// Starts a cool-down, in seconds.
    void SetCoolTimeAmount(float value, float max);
    /// The owner counts the cool-down, and tells what is left of it.
    void UpdateLocker(float coolTime, float maxCoolTime, bool enableCondition);
    bool Is_Locked() const { return bCoolTimeLock || bConditionLock; }

private:
    void ChangeCoolTimeAmount(float value, float max);
    void ShowCoolTime(float value, float max);

    std::vector<Ref<Button>> compLockTargetComponent;
    bool m_bCurLockTargetEnable = true;
    Ref<Image> m_CoolTimeImage;
    Ref<Text> m_CoolTimeText;
    float m_FlashDuration = 0.5f;
    Ref<TweenColor> m_CoolTimeFlashTweener;
    Color m_FlashColor{1, 1, 1, 1};
    bool bCoolTimeLock = false, bConditionLock = false;
    Ref<SceneObject> m_DisableImage;
    bool m_bShowDisableImage = true;
};
