#pragma once
#include "engine/core/SceneObject.h"

/// A finger drags once it has gone half a centimetre, however fine the screen's pixels are.
class UIDragControl : public Component {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override { SetDragThreshold(); }
    void SetDragThreshold();

    float inchToCm = 2.54f, dragThresholdCM = 0.5f;
};
