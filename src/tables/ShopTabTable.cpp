/*
 * Names the stored fields of shop pages and finds a page by its tab and sub-tab, which must both
 * match.
 */
#include "tables/ShopTabTable.h"

#include "tables/TableBody.h"

template class TTableBase<ShopTabRecord>;

void ShopTabRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("shopTab", shopTab)("shopSubTab", shopSubTab)("systemTime", systemTime);
}

const ShopTabRecord* ShopTabTable::GetRecord_Type(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const {
    return Find([&](const ShopTabRecord& page) { return page.shopTab == tab && page.shopSubTab == subTab; });
}
