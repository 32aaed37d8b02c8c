#pragma once
#include "ui/base/UIBase.h"

class Tween;

/// Covers what can't be used yet, with the seconds that are left, and flashes when it is ready.
class UICoolTime : public UIBase {
public:
    bool isCooltimeActive() const;
    void SetCoolTimeActive(bool on);
    void SetCoolTimeTextActive(bool on);
    /// Shows a remaining time that the owner tracks.
    void SetCoolTimeValue(float remaining, float max);
    /// Starts a countdown that the widget runs by itself.
    void StartCoolTime(float elapsed, float max);
    float getCoolTimeValue() const;  ///< how much is covered, 0 to 1
    void PlayFlashEffect();

    void Widgets(Binder& bind) override;
    void UpdateLogic() override;
    void OpenSample() override;

    Ref<Image> imgCooltime;
    Ref<Text> textCooltime;
    Ref<Tween> flashTweener;
    std::string format = "{0:0.0}";  ///< how the time that is left is written

private:
    void SetCoolTimeValue();
    void Show(float amount, float seconds);

    float m_maxTime = 0, m_time = 0;
};
