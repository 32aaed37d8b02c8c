#pragma once
#include "ui/displays/UIShowWealth.h"

/// The stamina against its limit. Below the limit it counts down to the next point.
class UIShowWealth_Heart : public UIShowWealth {
public:
    void Widgets(Binder& bind) override;
    void ResetData() override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;

    Ref<Image> imgRemainTime;
    Ref<Text> textRemainTime;
};
