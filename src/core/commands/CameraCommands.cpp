/*
 * Makes camera shakes and camera moves into queue steps that count their time in Update. The move
 * command looks up its camera in Execute, which therefore has to run before Update.
 */
#include "core/commands/CameraCommands.h"

#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/core/Time.h"

void Command_CamShake::Execute() {
    if (CameraControl* camera = Manager::Instance()->getCamera()) camera->Shake(m_power);
}

void Command_CamShake::Update() {
    m_time -= Time::Delta();
}

Command_CamTargetMove_Def::Command_CamTargetMove_Def(Vec3 target, float size, float duration, float waitTime,
                                                     float delayTime, std::function<void()> action)
    : m_target(target),
      m_size(size),
      m_duration(duration),
      m_waitTime(waitTime),
      m_delayTime(delayTime),
      m_action(std::move(action)) {}

void Command_CamTargetMove_Def::Execute() {
    m_camera = Manager::Instance()->GetCamControl<CameraControl_Turn_2D>();
}

void Command_CamTargetMove_Def::Update() {
    if (m_isFinished) return;
    // This also pauses the wait while the command's own move runs. With a waitTime of 0 the
    // command finishes in the frame of its request, before the camera arrives.
    if (m_camera && m_camera->getCamMoveState() == CameraControl_Turn_2D::eMOVE_STATE::move) return;
    if (m_delay < m_delayTime) {
        m_delay += Time::Delta();
        return;
    }
    // Reached again during the wait; SetTargetMove ignores a request equal to its stored target.
    if (m_camera) m_camera->SetTargetMove(m_size, m_target, m_duration);
    m_wait += Time::Delta();
    if (m_wait < m_waitTime) return;
    m_isFinished = true;
    if (m_action) m_action();
}
