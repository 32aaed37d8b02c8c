#pragma once
#include "ui/base/UIBase.h"

/// The places of one side of a battle.
class PlayTurnPosGroup : public UIBase {};
