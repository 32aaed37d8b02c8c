/*
 * Drives the skeleton of a creature: both Play overloads end in Start, and SetSpeed and SetPause
 * share its time scale. Without a skeleton, playing does nothing and the queries return false, 0,
 * 1 or an empty list.
 */
#include "battle/creature/EntityAni.h"

#include "battle/creature/Entity.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Skeleton.h"
#include "tables/creature/EntityTable.h"

EntityAni_spine::EntityAni_spine(Entity* entity) : EntityAni(entity), m_spine(entity->Get<Skeleton>()) {
    if (!m_spine) Log::Error("Skeleton == null : " + entity->Object()->Name());
    m_listener.Listen(m_spine, [](const SkeletonEvent& event) {
        // An event with the text "hit" plays "Sound/Fx/hit".
        if (event.name == "sound") SoundMgr::Instance()->Play("Sound/Fx/" + event.text);
    });
}

void EntityAni_spine::Init() {
    if (!m_spine) return;
    m_spine->Clear();  // a reused figure must not rise from the pose in which it fell
    SetActive(true);
    m_entity->getData()->getEntityRecord()->SetAniSkin(m_spine, m_entity->isInverse());
    m_entity->PlayAni("idle", true);
}

void EntityAni_spine::Start(const std::string& name, bool isLoop, float time) {
    // An empty name is skipped silently; a name that the skeleton cannot play is logged.
    if (m_spine && !name.empty() && !m_spine->Play(name, isLoop, time))
        Log::Error("spine error : " + m_spine->Object()->Name() + " ani : " + name);
}

bool EntityAni_spine::IsPlay() const {
    return m_spine && m_spine->Current() && !m_spine->Current()->IsCompleted();
}

float EntityAni_spine::GetAniTime() const {
    return m_spine && m_spine->Current() ? m_spine->Current()->time : 0;
}

void EntityAni_spine::SetPause(bool isPause) {
    // m_speed is left alone, so a speed of 2 becomes 0 and then 2 again. SetSpeed would undo a
    // pause, but Entity::UpdateLogic does not reach it while the entity is paused.
    if (m_spine) m_spine->SetTimeScale(isPause ? 0 : m_speed);
}

std::vector<std::string> EntityAni_spine::GetAniNameList() const {
    std::vector<std::string> names;
    if (m_spine)
        for (const auto& [name, length] : m_spine->Clips()) names.push_back(name);
    return names;
}

float EntityAni_spine::GetMaxTime(const std::string& name) const {
    if (m_spine)
        for (const auto& [clip, length] : m_spine->Clips())
            if (clip == name) return length;
    return 1;
}

void EntityAni_spine::SetSpeed(float speed) {
    EntityAni::SetSpeed(speed);
    if (m_spine) m_spine->SetTimeScale(speed);
}

void EntityAni_spine::SetActive(bool isActive) {
    // Only the alpha changes; the clip and the time scale are left as they are.
    if (m_spine) m_spine->SetAlpha(isActive ? 1 : 0);
}
