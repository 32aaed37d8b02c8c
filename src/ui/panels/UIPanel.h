#pragma once
#include "engine/core/Component.h"

/// What floats over the world: hp bars, damage numbers, speech.
class UIPanel : public Component {
public:
    void OnCreate() override;
    void UpdateLogic() {}
};
