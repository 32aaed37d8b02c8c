/*
 * Plays the sounds and effects of actions and names the fields of their records. ActionFx hands
 * each line to ActionFx_sound or ActionFx_effect, and an effect then works out its place: a
 * creature's dummy point, a spot around it, the camera's centre or a given position. All of these
 * end in EffectMgr, with the effect's own size multiplied by the caller's scale.
 */
#include "tables/creature/ActionTable.h"

#include "battle/creature/Entity.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/gfx/Camera.h"
#include "tables/base/JsonTableBody.h"

// Instantiating TJsonTable does not instantiate the members inherited from its base, so both are
// named.
template class TTableBase<ActionRecord>;
template class TJsonTable<ActionRecord>;

namespace {
/// A user's creature faces the other way.
bool IsInverse(const Entity* creature) {
    // Without a creature nothing is mirrored.
    return creature && creature->getData()->getTeam() == eTEAM::user;
}
}  // namespace

// ActionFx_sound

void ActionFx_sound::Fields(Archive& a) {
    a("time", time)("path", path)("isNoise", isNoise);
}

void ActionFx_sound::Play() const {
    if (isNoise)
        SoundMgr::Instance()->PlayNoise(path);
    else
        SoundMgr::Instance()->Play(path);
}

// ActionFx_effect

void ActionFx_effect::Fields(Archive& a) {
    a("time", time)("path", path)("isAni", isAni)("isSkin", isSkin)("isAttach", isAttach)("isSelf", isSelf);
    a("dummy", dummy)("size", size);
}

void ActionFx_effect::Play(Entity* owner, Entity* target, float scale) const {
    // The effect plays at the subject, but it is mirrored by the owner's team even when it plays
    // at the target.
    Entity* subject = isSelf ? owner : target;
    if (!subject) return;
    // At any point other than around, the effect is attached to the subject, whatever isAttach
    // says.
    if (dummy != eDUMMY::around) {
        PlayAttached(subject, IsInverse(owner), scale);
        return;
    }
    Entity* other = isSelf ? target : owner;
    EntityModel& model = *subject->getModel();
    // With no second creature, or when a creature acts on itself, there is no other side to place
    // the effect towards.
    const bool isAlone = !other || other == subject;
    Play(isAlone ? model.GetAroundPos() : model.GetAroundPos(other), {}, scale, IsInverse(owner));
}

Effect* ActionFx_effect::Play(Entity* creature, float scale) const {
    if (!creature) return nullptr;
    const bool isInverse = IsInverse(creature);
    // Attachment is tested first, so an attached effect never reaches the worldCenter case.
    if (isAttach) return PlayAttached(creature, isInverse, scale);
    if (dummy == eDUMMY::worldCenter) {
        // The camera is asked for only while a battle scene exists; otherwise the effect plays at
        // the origin.
        const Camera* camera = Def2D_SceneLogic::instance() ? Camera::Main() : nullptr;
        const Vec3 center = camera ? camera->Object()->Position() : Vec3();
        // The caller's scale is left out here, so only the effect's own size counts.
        return Play(Define::GetSortZPos(center, -10), {}, 1, isInverse);
    }
    EntityModel& model = *creature->getModel();
    return Play(model.GetDummyPos(dummy), model.GetDummyRot(dummy), scale, isInverse);
}

Effect* ActionFx_effect::Play(Vec3 pos, Quat rot, float scale, bool isInverse) const {
    EffectMgr& effects = *EffectMgr::Instance();
    // A size of 1.5 with a scale of 2 plays at 3.
    if (!isAni) return effects.Play(path, pos, rot, size * scale, false);
    return effects.Play(path, pos, rot, Define::GetSpineAniName(isInverse, "skill"), size * scale, false);
}

Effect* ActionFx_effect::PlayAttached(Entity* creature, bool isInverse, float scale) const {
    SceneObject* point = creature->getModel()->GetDummy(dummy);
    EffectMgr& effects = *EffectMgr::Instance();
    if (!isAni) return effects.Play(path, point, size * scale, false);
    return effects.Play(path, point, Define::GetSpineAniName(isInverse, "skill"), size * scale, false);
}

// ActionFx

void ActionFx::Fields(Archive& a) {
    a("sound", sound)("effect", effect);
}

void ActionFx::Play(Entity* owner, Entity* target, float scale) const {
    for (const ActionFx_sound& line : sound) line.Play();
    for (const ActionFx_effect& line : effect) line.Play(owner, target, scale);
}

void ActionFx::Play(Vec3 pos, float scale) const {
    for (const ActionFx_sound& line : sound) line.Play();
    // No creature is involved, so dummy, isSelf and isAttach have no say and nothing is mirrored.
    for (const ActionFx_effect& line : effect) line.Play(pos, {}, scale, false);
}

// The course of an action

void ActionAtk_weapon::Fields(Archive& a) {
    a("path", path)("isAni", isAni)("isSkin", isSkin)("size", size)("backward", backward)("fx", fx);
}

void ActionAtk_HitType::Fields(Archive& a) {
    a("hitType", hitType)("splashRange", splashRange);
}

void ActionAtk::Fields(Archive& a) {
    a("time", time)("atkType", atkType)("dummy", dummy)("battleMode", battleMode)("lifeTime", lifeTime);
    a("speed", speed)("backward", backward)("isLoop", isLoop)("weapon", weapon);
    a("hitEffectPath", hitEffectPath)("weaponList", weaponList)("hitData", hitData);
}

void ActionMove::Fields(Archive& a) {
    a("time", time)("dis", dis)("speed", speed);
}

void ActionRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("aniName", aniName)("atkList", atkList)("moveList", moveList)("fx", fx);
}
