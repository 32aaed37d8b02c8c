/*
 * Looks up the table records of a skill on demand, keeps the last ones found, and derives the
 * cool-down and the uses left from them.
 */
#include "battle/skill/SkillData.h"

#include <algorithm>

#include "tables/TableMgr.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/SkillTable.h"

const SkillRecord* SkillData::getSkillRecord() const {
    // `tableIdx` is public and may change, so a kept record with another index is looked up again.
    if (!m_skillRecord || m_skillRecord->index != tableIdx)
        m_skillRecord = TableMgr::Instance()->skillTable->GetRecord(tableIdx);
    return m_skillRecord;
}

const ActionRecord* SkillData::getActionRecord() const {
    const SkillRecord* skill = getSkillRecord();
    if (!skill) return nullptr;
    if (!m_actionRecord || m_actionRecord->index != skill->actionIdx)
        m_actionRecord = TableMgr::Instance()->actionTable->GetRecord(skill->actionIdx);
    return m_actionRecord;
}

bool SkillData::IsType(eSKILL_TYPE type) const {
    const SkillRecord* skill = getSkillRecord();
    return skill && skill->skillType == type;
}

void SkillData::Use() {
    if (const SkillRecord* skill = getSkillRecord()) cooltime = skill->coolTime;
    ++useCount;
}

int32_t SkillData::getLeftUseCount() const {
    const SkillRecord* skill = getSkillRecord();
    // A `count` of 3 after 5 uses gives 0, not -2.
    return skill ? std::max(0, skill->count - useCount) : 0;
}
