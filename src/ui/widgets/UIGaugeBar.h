#pragma once
#include "ui/base/UIBase.h"

/// A bar with its value as a text.
class UIGaugeBar : public UIBase {
public:
    enum class eSHOW_TYPE { number, percent };

    void SetPercent(float amount, float max);
    /// Shows a fraction, with a percentage as its text.
    void SetPercent(float fraction);
    void SetPercentText(float amount, float max);
    void SetPercentText(float fraction);
    float getPercent() const { return m_amount; }

    void Widgets(Binder& bind) override;
    void OpenSample() override;

    Ref<Image> imgPercent;
    Ref<Text> textPercent, textProgressCnt;
    eSHOW_TYPE showType = eSHOW_TYPE::percent;

private:
    float m_amount = 0;
};
