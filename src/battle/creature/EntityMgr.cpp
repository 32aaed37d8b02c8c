/*
 * Takes creatures from a pool by their record's template path, initialises them with their data,
 * and updates or pauses the active ones.
 */
#include "battle/creature/EntityMgr.h"

#include "core/Manager.h"
#include "tables/creature/EntityTable.h"

EntityMgr* EntityMgr::Instance() {
    return Manager::Ask(&Manager::getNpcMgr);
}

void EntityMgr::OnCreate() {
    m_entitylist = std::make_unique<NpcPoolObjectGroup>(Object());
}

Entity* EntityMgr::Create(std::shared_ptr<EntityData> data, Vec3 pos, Quat rot, const EntityCreate& factory) {
    if (!data || !data->getEntityRecord()) {
        Log::Error("EntityRecord == null");
        return nullptr;
    }
    Entity* entity = m_entitylist->Get(data->getEntityRecord()->path);
    // The pool can return null, and then the data is dropped unused.
    if (entity) entity->Init(std::move(data), pos, rot, factory);
    return entity;
}

void EntityMgr::UpdateLogic() {
    m_entitylist->UpdateLogic();
    // Runs after the creatures, so the finder sees their updated state.
    findTarget.UpdateLogic(*m_entitylist);
}

void EntityMgr::SetPause(bool isPause, bool isUseTimeScale) {
    for (const PoolObject<Entity>& entry : m_entitylist->getActiveList())
        if (entry.model) entry.model->SetPause(isPause, isUseTimeScale);
}
