/*
 * Reads the pages of the shop and finds them by kind, by tab or by opening time. Each query runs
 * over the records anew, so results that depend on time are right only for the moment of the call.
 */
#include "tables/shop/ShopTabTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<ShopTabRecord>;

void ShopTabRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx, "name")("gameTipIdx", gameTipIdx, "tipidx")("shopTab", shopTab, "e_type");
    a("shopSubTab", shopSubTab, "e_subType")("icon", icon)("costIdx", costIdx, "Costitem");
    a("sortIdx", sortIdx)("systemTime", systemTime);
}

std::string ShopTabRecord::getName() const {
    return GetText(nameIdx);
}

const ShopTabRecord* ShopTabTable::GetRecord_Type(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const {
    // Neither sortIdx nor the time is tested, so the page may be hidden or closed.
    return Find([&](const ShopTabRecord& page) { return page.shopTab == tab && page.shopSubTab == subTab; });
}

std::vector<const ShopTabRecord*> ShopTabTable::GetRecordList(eSHOP_TAB tab) const {
    return Select([&](const ShopTabRecord& page) {
        // Only 0 hides a page; a negative sortIdx passes. The result isn't sorted by sortIdx here.
        return page.shopTab == tab && page.sortIdx != 0 && page.systemTime.IsEnableSystemTime();
    });
}

bool ShopTabTable::CheckNewShopTab(int64_t startTick) const {
    return Find([&](const ShopTabRecord& page) {
        // The start has to match to the tick: a page that starts at 100 fits neither 99 nor 101.
        return page.systemTime.isHaveEnableTime() && page.systemTime.startTime == startTick &&
               page.systemTime.IsEnableSystemTime();
    });
}
