#pragma once
#include "ui/base/UIComponent.h"

/// A countdown of less than an hour: "01:05", and in its last minute "59".
class UIShowTime : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override { SetRemainTime(65); }
    void SetRemainTime(float time);

    Ref<Text> textTime;
};
