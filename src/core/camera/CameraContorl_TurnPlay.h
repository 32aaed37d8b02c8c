#pragma once
#include <memory>

#include "core/camera/CameraControl.h"

class Camera;
class PlayTurnPosGroup;
class ResolutionApplyer;

/// Fits the view to both sides of a turn battle.
class CameraContorl_TurnPlay : public CameraControl {
public:
    CameraContorl_TurnPlay();
    ~CameraContorl_TurnPlay() override;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void ResizeCamera();

    Ref<Camera> controlCam;
    Ref<PlayTurnPosGroup> playerGroup, enemyGroup;
    float inter_L = 0.2f, inter_R = 0.2f;  ///< margins, as parts of the width of both sides

private:
    std::unique_ptr<ResolutionApplyer> m_sizeApply;
};
