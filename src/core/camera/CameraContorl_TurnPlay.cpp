/*
 * Adds to CameraControl a view sized for two groups. OnCreate runs the base first and then
 * ResizeCamera, which hands the work to a ResolutionApplyer.
 */
#include "core/camera/CameraContorl_TurnPlay.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/ResolutionApplyer.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"

namespace {
const Registered<CameraContorl_TurnPlay> registered;
}  // namespace

CameraContorl_TurnPlay::CameraContorl_TurnPlay() = default;
CameraContorl_TurnPlay::~CameraContorl_TurnPlay() = default;

void CameraContorl_TurnPlay::Widgets(Binder& bind) {
    CameraControl::Widgets(bind);
    bind.Maybe("camera", controlCam).Maybe("player", playerGroup).Maybe("enemy", enemyGroup);
    bind("inter_L", inter_L)("inter_R", inter_R);
}

void CameraContorl_TurnPlay::OnCreate() {
    CameraControl::OnCreate();
    ResizeCamera();
}

void CameraContorl_TurnPlay::ResizeCamera() {
    // These three are bound with Maybe, so a scene that lacks one of them keeps its view
    // unchanged.
    if (!playerGroup || !enemyGroup || !controlCam) return;
    m_sizeApply = std::make_unique<ResolutionApplyer>(controlCam, playerGroup, enemyGroup, inter_L, inter_R);
    m_sizeApply->ResizeCamera();
}
