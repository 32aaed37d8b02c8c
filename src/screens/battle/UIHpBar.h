#pragma once
#include "base/Enums.h"
#include "engine/core/Log.h"
#include "ui/base/UIBase.h"

/// The health of both teams.
class UIHpBar : public UIBase {
public:
    void SetHP(eTEAM, float) { Log::Missing("UIHpBar::SetHP"); }
};
