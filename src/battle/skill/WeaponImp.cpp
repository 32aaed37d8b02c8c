/*
 * Moves a shot by frame time, either straight on until it hits or from point to point along an
 * arc.
 */
#include "battle/skill/WeaponImp.h"

#include "battle/creature/EntityMove.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"

void WeaponImp_straight::UpdateLogic(SceneObject& shot) {
    // The direction has length 1, so a speed of 10 in a frame of 0.02 seconds moves the shot by
    // 0.2.
    if (!m_isHit) shot.SetPosition(shot.Position() + m_direction * (m_speed * Time::Delta()));
}

WeaponImp_spline::WeaponImp_spline(Vec3 start, Vec3 end, float speed) : m_speed(speed) {
    const float distance = (end - start).Length();
    // The middle point is raised by half the distance: from (0, 0, 0) to (8, 0, 0) it is (4, 4,
    // 0).
    m_path = GetArcPath(start, {(start.x + end.x) / 2, start.y + distance / 2, (start.z + end.z) / 2}, end);
    Log::Info(Format("{0}", distance));
}

void WeaponImp_spline::UpdateLogic(SceneObject& shot) {
    constexpr float kTurnSpeed = 10;
    if (IsStop()) return;
    const float step = m_speed * Time::Delta();
    const Vec3 way = m_path[m_iPathIndex] - shot.Position();
    // On the point itself there is no direction to turn to.
    if (way != Vec3())
        shot.SetRotation(
            Quat::Slerp(shot.Rotation(), Quat::LookAlong(way), Clamp01(Time::Delta() * kTurnSpeed)));
    // A step of 0.5 with 0.3 left lands on the point and drops the other 0.2, so at most one point
    // is passed in a frame.
    shot.SetPosition(step < way.Length() ? shot.Position() + way.Normalized() * step
                                         : m_path[m_iPathIndex++]);
}
