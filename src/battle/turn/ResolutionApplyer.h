#pragma once
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class Camera;
class PlayTurnPosGroup;

/// Relates what the camera of a turn battle shows to what both formations cover. It only measures: the camera
/// keeps its size.
class ResolutionApplyer {
public:
    /// The margins are parts of the formations' width.
    ResolutionApplyer(Camera* camera, PlayTurnPosGroup* left, PlayTurnPosGroup* right, float interL,
                      float interR);

    /// Measures the room that the formations need, then the camera's view anew.
    void ResizeCamera();
    /// Returns the part of the world that the camera shows.
    Area GetCameraRect() const;
    /// Returns the rectangle around the places of both groups.
    Area GetArea() const;
    /// How far the view must reach to each side of its middle to hold the formations with their margins.
    float getNeedHalfWidth() const { return m_needHalfWidth; }

private:
    Ref<Camera> m_controlCam;
    Ref<PlayTurnPosGroup> m_groupL, m_groupR;
    float m_inter_L, m_inter_R;
    Area m_cameraRect;
    float m_needHalfWidth = 0;
};
