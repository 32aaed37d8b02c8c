#include "battle/turn/ResolutionApplyer.h"

#include "engine/core/Log.h"

ResolutionApplyer::ResolutionApplyer(Camera*, PlayTurnPosGroup*, PlayTurnPosGroup*, float, float) {}

void ResolutionApplyer::ResizeCamera() {
    Log::Missing("ResolutionApplyer::ResizeCamera");
}
