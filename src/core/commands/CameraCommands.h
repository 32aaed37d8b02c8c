#pragma once
#include <functional>

#include "base/Command.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class CameraControl_Turn_2D;

class Command_CamShake : public Command {
public:
    Command_CamShake(float time, Vec3 power) : m_time(time), m_power(power) {}
    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_time <= 0; }

private:
    float m_time;
    Vec3 m_power;
};

/// Moves the camera of a lane battle: it waits for a running move and then for the delay, moves, and is
/// finished after the wait.
class Command_CamTargetMove_Def : public Command {
public:
    Command_CamTargetMove_Def(Vec3 target, float size, float duration, float waitTime, float delayTime,
                              std::function<void()> action = {});
    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_isFinished; }

private:
    Vec3 m_target;
    float m_size, m_duration, m_waitTime, m_delayTime;
    std::function<void()> m_action;
    Ref<CameraControl_Turn_2D> m_camera;
    float m_delay = 0, m_wait = 0;
    bool m_isFinished = false;
};
