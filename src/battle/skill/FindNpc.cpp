/*
 * Picks the targets of a skill from a list of candidates. Most finders pass through InReach, which
 * keeps the living of the right team whose bodies are near enough and within the angle, and then
 * take the nearest, the farthest, a random one or all of them. They differ in how they measure the
 * way: in space, on the ground or along the lane's x axis. The finders keep no state, so a result
 * depends on the arguments, the creatures' present state and, for one of them, chance.
 */
#include "battle/skill/FindNpc.h"

#include "battle/creature/Entity.h"
#include "engine/core/Time.h"
#include "tables/creature/SkillTable.h"

namespace {
struct Found {
    Entity* entity;
    float distance;
};

/// How a finder measures the way from the owner to a candidate.
using Measure = Vec3 (*)(Entity& owner, Entity& candidate);

Vec3 InSpace(Entity& owner, Entity& candidate) {
    return candidate.getPos() - owner.getPos();
}

Vec3 OnGround(Entity& owner, Entity& candidate) {
    const Vec3 way = InSpace(owner, candidate);
    return {way.x, 0, way.z};
}

Vec3 AlongLane(Entity& owner, Entity& candidate) {
    // The way goes from the owner's position to the candidate's center dummy, not to its position.
    // Height is dropped, so flying and standing creatures count alike.
    return {candidate.getModel()->GetDummyPos(eDUMMY::center).x - owner.getPos().x, 0};
}

bool IsOfTeam(const Entity* candidate, eTEAM team) {
    return candidate && candidate->getData()->getTeam() == team && Entity::IsLife(candidate);
}

bool IsInAngle(Entity& owner, Vec3 way, float angle) {
    // The angle is counted to each side of the forward axis, so 180 already covers the full circle
    // and needs no test.
    if (angle <= 0 || angle >= 180) return true;
    const float cosine = Vec3::Dot(owner.Object()->Forward(), way.Normalized());
    // Rounding can push the cosine just past 1, where acos gives NaN and a target straight ahead
    // would be refused; hence the clamp. A cosine of 0.5 is 60 degrees: inside an angle of 60,
    // outside one of 45.
    return std::acos(std::clamp(cosine, -1.0f, 1.0f)) * 180 / kPi <= angle;
}

/// The candidates of the right team whose bodies are within `reach` of the owner's position.
std::vector<Found> InReach(const EntityList& candidates, Entity& owner, eSKILL_TARGET target, float reach,
                           float angle, Measure measure) {
    const eTEAM team = FindNpc::GetApplyTeam(owner.getData()->getTeam(), target);
    std::vector<Found> found;
    for (Entity* candidate : candidates) {
        if (!IsOfTeam(candidate, team)) continue;
        const Vec3 way = measure(owner, *candidate);
        const float distance = way.Length(), width = candidate->getModel()->GetWidth();
        if (distance > width + reach) continue;
        // An owner that stands within the candidate's width hits it whatever the angle, as the
        // direction means little at that range.
        if (distance <= width || IsInAngle(owner, way, angle)) found.push_back({candidate, distance});
    }
    return found;
}

/// Like InReach, but measures from the edge of the owner's body and leaves the owner out.
std::vector<Found> OthersInReach(const EntityList& candidates, Entity& owner, eSKILL_TARGET target,
                                 float distance, float angle, Measure measure) {
    // With an owner's width of 1 and a distance of 3 the reach is 4, and a candidate of width 0.5
    // is found up to 4.5 away.
    auto found = InReach(candidates, owner, target, owner.getModel()->GetWidth() + distance, angle, measure);
    std::erase_if(found, [&](const Found& entry) { return entry.entity == &owner; });
    return found;
}

EntityList Nearest(const std::vector<Found>& found) {
    // std::ranges::min must not be given an empty range.
    if (found.empty()) return {};
    return {std::ranges::min(found, {}, &Found::distance).entity};
}

EntityList All(const std::vector<Found>& found) {
    EntityList list;
    for (const Found& entry : found) list.push_back(entry.entity);
    return list;
}
}  // namespace

eTEAM FindNpc::GetApplyTeam(eTEAM ownerTeam, eSKILL_TARGET target) {
    if (target != eSKILL_TARGET::enemy) return ownerTeam;
    return ownerTeam == eTEAM::user ? eTEAM::monster : eTEAM::user;
}

EntityList FindNpc_near::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                 float distance, float angle) const {
    if (!Entity::IsLife(owner)) return {};
    if (target == eSKILL_TARGET::self) return {owner};
    return Nearest(OthersInReach(candidates, *owner, target, distance, angle, InSpace));
}

EntityList FindNpc_Far::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                float distance, float angle) const {
    if (!Entity::IsLife(owner)) return {};
    if (target == eSKILL_TARGET::self) return {owner};
    const std::vector<Found> found = OthersInReach(candidates, *owner, target, distance, angle, OnGround);
    if (found.empty()) return {};
    return {std::ranges::max(found, {}, &Found::distance).entity};
}

EntityList FindNpc_target::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                   float distance, float angle) const {
    // The owner is not left out: when its own team is sought, it finds itself at distance 0. The
    // owner must not be null; FindTarget::GetFind sees to that.
    return All(InReach(candidates, *owner, target, owner->getModel()->GetWidth() + distance, angle, InSpace));
}

EntityList FindNpc_random::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                   float distance, float angle) const {
    const EntityList found = FindNpc_target::GetFind(candidates, owner, target, distance, angle);
    if (found.empty()) return {};
    // The index relies on Range leaving out its upper bound; size() itself would be past the end.
    return {found[Random::Range(0, static_cast<int>(found.size()))]};
}

EntityList FindNpc_All::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target, float,
                                float) const {
    const eTEAM team = GetApplyTeam(owner->getData()->getTeam(), target);
    EntityList found;
    for (const EntityRef& candidate : candidates)
        if (IsOfTeam(candidate, team)) found.push_back(candidate);
    return found;
}

EntityList FindNpc_forward::GetFind(const EntityList&, Entity* owner, eSKILL_TARGET, float, float) const {
    return {owner};
}

EntityList FindNpc_Hit2DNear::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                      float distance, float) const {
    if (!Entity::IsLife(owner)) return {};
    if (target == eSKILL_TARGET::self) return {owner};
    // Unlike the finders that use OthersInReach, this one measures the distance from the owner's
    // position, without adding the owner's width, and keeps the owner among the candidates. The
    // angle of 0 switches the angle test off.
    return Nearest(InReach(candidates, *owner, target, distance, 0, AlongLane));
}

EntityList FindNpc_nearAll::GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                                    float distance, float angle) const {
    if (!Entity::IsLife(owner)) return {};
    if (target == eSKILL_TARGET::self) return {owner};
    std::vector<Found> found = OthersInReach(candidates, *owner, target, distance, angle, AlongLane);
    // A stable sort keeps creatures at equal distance in candidate order, as FindNpc promises.
    std::ranges::stable_sort(found, {}, &Found::distance);
    return All(found);
}
