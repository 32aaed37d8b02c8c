/*
 * Answers which event bonuses apply to a type of stage. getRecords filters by type and period, and
 * getRecord and GetPlayLimit work on its result, so they see open events only. GetRecord goes past
 * that filter.
 */
#include "tables/event/EventContentTable.h"

#include <algorithm>

#include "tables/base/TableBody.h"
#include "tables/stage/StageTable.h"

template class TTableBase<EventContentRecord>;

void EventContentRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_type", m_type, "e_type")("m_itemType", m_itemType, "e_itemtype")("m_valueType", m_valueType,
                                                                          "e_valueType");
    a("m_itemIdx", m_itemIdx, "itemIdx")("m_value", m_value, "value")("m_systemTime", m_systemTime);
}

std::vector<const EventContentRecord*> EventContentTable::getRecords(eSTAGE_TYPE type) const {
    return Select([&](const EventContentRecord& bonus) {
        return bonus.m_type == type && bonus.m_systemTime.IsEnableSystemTime();
    });
}

const EventContentRecord* EventContentTable::getRecord(eSTAGE_TYPE type, eITEM_TYPE itemType) const {
    // The first open bonus with that item type wins, whatever its value type.
    for (const EventContentRecord* bonus : getRecords(type))
        if (bonus->m_itemType == itemType) return bonus;
    return nullptr;
}

int32_t EventContentTable::GetPlayLimit(const StageRecord& stage) const {
    int32_t limit = stage.GetModValue(eStageMod::count);
    // The values compete and do not add up: 3 from the stage's own rule with open events of 5 and
    // 2 gives 5.
    for (const EventContentRecord* event : getRecords(stage.stageType))
        if (event->m_valueType == eVALUE_TYPE::StageEnterCnt) limit = std::max(limit, event->m_value);
    return limit;
}

const EventContentRecord* EventContentTable::GetRecord(eSTAGE_TYPE type) const {
    return Find([&](const EventContentRecord& bonus) { return bonus.m_type == type; });
}
