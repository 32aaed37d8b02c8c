#pragma once
#include "ui/base/UIComponent.h"

class TweenFill;

/// A bar with a second one behind it, which shows for a moment what was lost or gained.
class UIPointBar : public UIComponent {
public:
    enum class BarTextType { minMax, percent };

    void Widgets(Binder& bind) override;
    void OpenSample() override;

    /// Both bars jump to the value.
    void SetBarAmount(float value, float max);
    /// Call it in every frame. It takes a new value only when the bars have come to rest.
    void ChangeBarAmount(float value, float max);
    float getCurPoint() const { return m_CurPoint; }

    BarTextType barType = BarTextType::minMax;

private:
    void SetPoint(float value, float max);

    Ref<Text> m_ValueText;
    float barDuration = 1, barDelay = 0.2f;
    bool m_bShowAnimation_Decerease = true, m_bShowAnimation_Incerease = true;
    float m_CurPoint = 0;
    Ref<TweenFill> mainBarTweener, supportBarTweener;
    float updateInterVal = 0;
};
