#pragma once
#include "engine/core/Component.h"

/// Writes the smoothed frame time into the text of its object. It is an aid for developers.
class UIShowFps : public Component {
public:
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;

private:
    float delta_time = 0;
};
