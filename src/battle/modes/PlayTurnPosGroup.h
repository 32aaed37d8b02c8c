#pragma once
#include "ui/framework/UIBase.h"

/// The places of one side of a battle.
class PlayTurnPosGroup : public UIBase {};
