/*
 * Runs waves of monsters for a group. The group's ready state selects a wave and its play state
 * starts it; from then on, each update of the group is passed to that wave. The wave waits for a
 * random time, makes a batch, and draws a new wait until its count passes the limit.
 */
#include "tables/spawn/SpawnWaveGroup.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

namespace {
const Registered<SpawnWave> registeredWave;
const Registered<SpawnWaveGroup> registeredGroup;
}  // namespace

void SpawnWave::Widgets(Binder& bind) {
    bind("minTime", minTime)("maxTime", maxTime)("maxTotalCount", maxTotalCount)("maxCount", maxCount);
    bind("delayTime", delayTime);
}

Vec3 SpawnWave::GetRanomPos() const {
    return waveGroup ? waveGroup->GetRanomPos() : Vec3();
}

void SpawnWave::Play() {
    m_isStop = false;
    m_npcCount = 0;
    m_time = 0;
    m_maxTime = Random::Range(minTime, maxTime);
}

void SpawnWave::UpdateLogic() {
    // The limit is tested before a batch and must be exceeded: with 30, a count of exactly 30
    // still allows one more batch.
    if (m_isStop || m_npcCount > maxTotalCount) return;
    if (m_time < m_maxTime) {
        m_time += Time::Delta();
        return;
    }
    // The upper bound is exclusive, so a `maxCount` of 4 gives 1 to 3 monsters. The max() keeps
    // the range from being empty: 0 or 1 still gives one monster.
    for (int count = Random::Range(1, std::max(2, maxCount)); count > 0; --count) CreateMonster();
    m_time = 0;
    m_maxTime = Random::Range(minTime, maxTime);
}

void SpawnWave::CreateMonster() {
    // Counted even if no monster can be made, so a wave with an empty list or an unknown creature
    // still reaches its limit.
    ++m_npcCount;
    if (npcs.empty()) return;
    const SpawnNpcData& npc = npcs[Random::Range(0, static_cast<int>(npcs.size()))];
    if (const EntityRecord* record = TableMgr::Instance()->entityTable->GetRecord(npc.npcIdx))
        m_lastMonster = std::make_shared<EntityData>(eTEAM::monster, record, npc.level);
}

void SpawnWaveGroup::Widgets(Binder& bind) {
    SpawnBase::Widgets(bind);
    bind("wave", waveList);
}

// Sets the indexes before SetState(), which uses them to find the next wave. Without waves the
// state stays none, as SetState() needs at least one.
void SpawnWaveGroup::OnStart() {
    for (size_t i = 0; i < waveList.size(); ++i) {
        waveList[i]->waveIdx = static_cast<int>(i);
        waveList[i]->waveGroup = this;
    }
    if (!waveList.empty()) SetState(eSTATE::ready);
}

void SpawnWaveGroup::SetState(eSTATE state) {
    if (state == m_state) return;
    m_state = state;
    if (state == eSTATE::play) return m_wave->Play();
    m_delay = 0;
    // The first call selects wave 0. After the last wave the index is held: three waves give 0, 1,
    // 2, 2.
    size_t next = m_wave ? m_wave->waveIdx + 1 : 0;
    m_wave = waveList[std::min(waveList.size() - 1, next)];
}

// A state change takes up the whole call, so a wave gets its first update on the call after the
// one that started it.
void SpawnWaveGroup::UpdateLogic() {
    if (waveList.empty()) return;
    if (m_state == eSTATE::ready) {
        if (m_delay < 0)
            m_delay += Time::Delta();
        else
            SetState(eSTATE::play);
    } else if (m_state == eSTATE::play) {
        if (m_wave->IsStop())
            SetState(eSTATE::ready);
        else
            m_wave->UpdateLogic();
    }
}
