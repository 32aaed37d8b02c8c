/*
 * Plays a group of particle and skeleton parts as one effect. OnCreate gathers the parts and
 * attach points, the overloads of Play with a position or parent go through Place before they
 * start the parts, and UpdateLogic follows the parent, sets the speed and closes the effect at its
 * end. The overloads without a position or parent leave the effect where it is.
 */
#include "core/effects/Effect.h"

#include "core/rules/Define.h"
#include "engine/anim/Skeleton.h"
#include "engine/core/Log.h"
#include "engine/res/Template.h"

namespace {
const Registered<Effect> registered;
}  // namespace

void Effect::OnCreate() {
    // Parts and attach points are gathered once, so objects added to the tree later are not
    // included.
    m_particleList = ParticleBase::Collect(Object());
    for (BoneFollower* follower : Object()->GetAllInTree<BoneFollower>(false))
        if (follower->Object()->GetRect()) m_dummyList.push_back(follower->Object());
}

void Effect::Open() {
    // The test has to come before the base call opens the effect. Playing an effect that is still
    // open keeps its number.
    if (!isOpen()) ++m_useNumber;
    MonoBase::Open();
}

void Effect::UpdateLogic() {
    if (m_effectState == eEFFECT_KIND::attach) {
        // Closing here skips the finish action, which runs only once the parts have stopped.
        if (!m_parent || !m_parent->IsActiveInHierarchy()) return Close();
        Object()->SetPosition(m_parent->Position() + m_AddWorldPos);
        Object()->SetRotation(m_parent->Rotation());
    }
    // Repeated in each update so that a change of the game's speed reaches running effects; a
    // value from SetSpeed lasts only until then.
    SetSpeed(Define::m_timeScale);
    if (!IsStop()) return;
    auto action = m_finishAction;  // it may set the next one
    if (action) action();
    Close();
}

void Effect::Place(eEFFECT_KIND state, SceneObject* parent, Vec3 pos, Quat rot, float size) {
    m_effectState = state;
    // A null parent is stored too, so a reused effect lets go of the parent it followed before.
    m_parent = parent;
    Object()->SetLocalScale(size);
    Object()->SetPosition(pos);
    Object()->SetRotation(rot);
}

void Effect::Play(Vec3 pos, Quat rot, float size, bool loop) {
    Place(eEFFECT_KIND::pos, nullptr, pos, rot, size);
    Play(size, loop);
}

void Effect::Play(const std::string& aniName, Vec3 pos, Quat rot, float size, bool loop) {
    Place(eEFFECT_KIND::pos, nullptr, pos, rot, size);
    Play(aniName, loop);
}

void Effect::Play(SceneObject* parent, const std::string& aniName, float size, bool loop) {
    if (!parent) return;
    Place(eEFFECT_KIND::attach, parent, parent->Position(), parent->Rotation(), size);
    Play(aniName, loop);
}

void Effect::Play(SceneObject* parent, float size, bool loop) {
    if (!parent) return;
    Place(eEFFECT_KIND::attach, parent, parent->Position(), parent->Rotation(), size);
    Play(size, loop);
}

void Effect::Play(float size, bool loop) {
    Open();
    // The offset is cleared here, so a caller has to use SetAddWorldPos after this overload, not
    // before it.
    m_AddWorldPos = {};
    for (const auto& part : m_particleList) {
        part->SetSize(size);
        part->Play(loop);
    }
}

void Effect::Play(const std::string& aniName, bool loop) {
    for (const auto& part : m_particleList) part->Play(aniName, loop);
}

void Effect::Play(const std::string& aniName, bool loop, float size) {
    for (const auto& part : m_particleList) {
        part->SetSize(size);
        part->Play(aniName, loop);
    }
}

void Effect::Play(bool loop) {
    for (const auto& part : m_particleList) part->Play(loop);
}

SceneObject* Effect::GetDummy(const std::string& name) {
    if (name.empty()) return nullptr;
    for (SceneObject* dummy : m_dummyList)
        if (dummy && dummy->Name() == name) return dummy;
    Log::Warning("con't find : " + name + " name : " + Object()->Name());
    return nullptr;
}

void Effect::SkipToEnd() {
    for (const auto& part : m_particleList) part->SkipToEnd();
}

void Effect::SetSkin(const std::string& skin) {
    for (const auto& part : m_particleList) part->SetSkin(skin);
}

void Effect::SetSpeed(float speed) {
    for (const auto& part : m_particleList) part->SetSpeed(speed);
}

float Effect::GetMaxTime() const {
    float time = 0;
    // The parts run side by side, so the longest one counts: 1.2 and 0.8 seconds give 1.2.
    for (const auto& part : m_particleList) time = std::max(time, part->GetMaxTime());
    return time;
}

bool Effect::IsStop() const {
    for (const auto& part : m_particleList)
        if (!part->IsStop()) return false;
    // An effect without parts counts as stopped and closes in its first update.
    return true;
}
