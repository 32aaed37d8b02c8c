/*
 * Reads the event shops, keeps a list of them in display order and tells whether a dated one is
 * open. OnLoad has to run before GetSortList is of use, while IsEnableShop looks through the
 * records themselves.
 */
#include "tables/shop/EventShopTabTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "net/channel/Server.h"
#include "tables/base/TableBody.h"

template class TTableBase<EventShopTabRecord>;

void EventShopTabRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx, "name")("groupIdx", groupIdx, "group_id")("slotCnt", slotCnt, "slot_count");
    a("tabType", tabType, "condition")("eventType", eventType, "type")("conValue1", conValue1);
    a("conValue2", conValue2)("resetCostIdx", resetCostIdx, "reset_cost_kind");
    a("resetCostValue", resetCostValue, "reset_cost_value")("sortIdx", sortIdx, "sort");
    a("costIdx", costIdx, "Costitem")("isEnable_Reset", isEnable_Reset, "reset_onoff");
    a("systemTime", systemTime);
}

void EventShopTabRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // The same two columns hold dates or plain numbers depending on tabType, so tabType has to be
    // filled before this test.
    if (tabType == eEventTabType::date) {
        systemTime.LoadExcel(row, "con_value1", "con_value2");
    } else {
        conValue1 = row.Get<int32_t>("con_value1");
        conValue2 = row.Get<int32_t>("con_value2");
    }
}

std::string EventShopTabRecord::getName() const {
    return nameIdx > 0 ? GetText(nameIdx) : "";
}

bool EventShopTabRecord::IsDateEnable() const {
    const int64_t now = Server::Instance()->getNowTime().ticks;
    return tabType == eEventTabType::date && sortIdx > 0 && systemTime.startTime <= now &&
           now < systemTime.endTime;
}

void EventShopTabTable::OnLoad() {
    m_sortList = getRecordList();
    // Sorts a separate list of pointers. Shops with equal sortIdx keep their order from
    // getRecordList.
    std::stable_sort(m_sortList.begin(), m_sortList.end(),
                     [](const auto* a, const auto* b) { return a->sortIdx < b->sortIdx; });
}

bool EventShopTabTable::IsEnableShop() const {
    // Stage and level shops don't count here, since IsDateEnable turns them down.
    return Find([](const EventShopTabRecord& shop) { return shop.IsDateEnable(); });
}
