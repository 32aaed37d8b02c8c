#pragma once
#include "engine/core/SceneObject.h"

/// Sets the drag threshold to half a centimetre, whatever the screen's pixel density.
class UIDragControl : public Component {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override { SetDragThreshold(); }
    void SetDragThreshold();

    float inchToCm = 2.54f, dragThresholdCM = 0.5f;
};
