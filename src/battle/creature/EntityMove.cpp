/*
 * Moves a creature by orders: each one sets a target or a path and clears the stop flag, and every
 * UpdateLogic call then walks one step until the last point is reached. Jumps and backward moves
 * end in the same orders, so a new order replaces the one under way.
 */
#include "battle/creature/EntityMove.h"

#include "battle/creature/Entity.h"
#include "core/Util.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"

std::vector<Vec3> GetArcPath(Vec3 start, Vec3 control, Vec3 end) {
    constexpr int kPoints = 10;
    std::vector<Vec3> path;
    for (int k = 1; k <= kPoints; ++k)
        path.push_back(Util::GetBezier3(start, control, end, static_cast<float>(k) / kPoints));
    return path;
}

bool EntityMove::Move(Vec3 target) {
    m_path.clear();
    m_target = target;
    m_pathIndex = 0;
    m_isStop = false;
    return true;
}

bool EntityMove::Move(std::vector<Vec3> path) {
    if (path.empty()) return false;
    // Has to come before m_path is filled, because it clears m_path.
    Move(path[0]);
    m_path = std::move(path);
    return true;
}

bool EntityMove::Jump(Vec3 target, float highRate) {
    const Vec3 start = m_entity->getPos();
    const Vec3 control = (start + target) * 0.5f + Vec3(0, (target - start).Length() * 0.5f * highRate);
    return Move(GetArcPath(start, control, target));
}

bool EntityMove::Backword(Vec3 dir, float) {
    return Move(m_entity->getPos() + dir);
}

void EntityMove_2D::UpdatePos(Vec3 delta) {
    m_entity->SetPos(m_entity->getPos() + delta);
}

void EntityMove_2D::UpdateLogic() {
    if (m_isStop) return;
    const float step = m_moveSpeed * Time::Delta() * Define::m_timeScale;
    const Vec3 way = (m_target - m_entity->getPos()).Xy();
    if (step < way.Length()) return UpdatePos(way * (step / way.Length()));
    if (++m_pathIndex < m_path.size())
        m_target = m_path[m_pathIndex];
    else
        m_isStop = true;
    // `way` still leads to the point just reached, whatever m_target is now; the rest of the step
    // is dropped.
    UpdatePos(way);
}
