// The team MP of a side, in both kinds of battle.
#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/stage/DefMpUpgradeTable.h"

constexpr float kMaxMpAtFirstLevel = 100;

float PlayTurnPosGroup::getMaxMp() const {
    // Level 1 has the bare base value, and each further level adds one step: with a step of 20,
    // level 3 has 140.
    return kMaxMpAtFirstLevel + getLvAddMaxMp() * std::max(0, m_lv - 1);
}

void PlayTurnPosGroup::SetMp(float mp) {
    m_mp = std::max(0.0f, std::min(mp, getMaxMp()));
}

void PlayTurnPosGroup::AddDefMp(Entity* attacker) {
    if (!attacker) return;
    const float ofLevel = getLvAddMp() * std::max(0, m_lv - 1);
    // With 2 per level and 10 from the attacker, an attack at level 3 earns 14. SetMp cuts off
    // what exceeds the maximum.
    SetMp(m_mp + ofLevel + attacker->getData()->GetStat(eSTAT::mpr, EtcFloat(kEtcAttackMp)));
}

float PlayTurnPosGroup::getLvAddMp() {
    return EtcFloat(kEtcAttackMpPerLevel);
}

float PlayTurnPosGroup::getLvAddMaxMp() {
    return EtcFloat(kEtcTeamMpMaxPerLevel);
}

int32_t PlayTurnPosGroup::getMaxLv() {
    return EtcInt(kEtcTeamMpMaxLevel);
}

void PlayTurnPosGroup::SetLv(int32_t level) {
    // The lower bound is applied last, so the level is at least 1 even if the table's maximum is
    // smaller.
    m_lv = std::max(1, std::min(level, getMaxLv()));
}

float PlayTurnPosGroup::getNeedLvMp() const {
    // The cost grows with the present level: at a table value of 40, leaving level 3 takes 120.
    return static_cast<float>(EtcInt(kEtcTeamMpLevelCost) * m_lv);
}

void PlayTurnPosGroup::SetDefMp(float mp) {
    const DefMpUpgradeRecord* record = TableMgr::Instance()->defMpUpgradeTable->GetRecord(m_lv);
    // Without a table line the present MP is the upper limit, so it can still be spent.
    m_mp = std::max(0.0f, std::min(mp, record ? static_cast<float>(record->m_maxMp) : m_mp));
}

bool PlayTurnPosGroup::AddDefLv(int32_t levels) {
    if (!TableMgr::Instance()->defMpUpgradeTable->GetRecord(m_lv + levels)) return false;
    m_lv += levels;
    return true;
}
