#pragma once
#include "engine/core/Ref.h"

class Camera;
class PlayTurnPosGroup;

/// Relates the camera of a battle by turns to the places of both sides.
class ResolutionApplyer {
public:
    ResolutionApplyer(Camera* camera, PlayTurnPosGroup* left, PlayTurnPosGroup* right, float interL,
                      float interR);
    void ResizeCamera();
};
