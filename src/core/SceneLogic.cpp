/*
 * Keeps a battle's clear conditions, kill count and play state machine. OnCreate hands the logic
 * to the Manager, and deaths reported through SetDeathNpc reach the conditions that AddStageClear
 * has stored.
 */
#include "core/SceneLogic.h"

#include "battle/creature/Entity.h"
#include "battle/lane/StageClear.h"
#include "core/Manager.h"

SceneLogic::SceneLogic() : m_fsm(std::make_unique<PlayFsm>()) {}
SceneLogic::~SceneLogic() = default;

void SceneLogic::OnCreate() {
    if (Manager* manager = Manager::Instance()) manager->SetLogic(this);
}

void SceneLogic::SetDeathNpc(Entity* npc) {
    // The conditions are told even of a null npc, while killCount rises only for the monster team.
    for (size_t i = 0; i < m_stageClear.size(); ++i) m_stageClear[i]->SetEntityDeath(npc);
    if (npc && npc->getData() && npc->getData()->getTeam() == eTEAM::monster) ++killCount;
}

void SceneLogic::UpdateStageClear() {
    for (size_t i = 0; i < m_stageClear.size() && !m_stageClear[i]->m_isComplete; ++i)
        m_stageClear[i]->UpdateLogic();
}

void SceneLogic::AddStageClear(std::shared_ptr<StageClear> condition) {
    if (condition) m_stageClear.push_back(std::move(condition));
}
