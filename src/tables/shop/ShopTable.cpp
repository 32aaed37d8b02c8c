/*
 * Holds shop records with what they cost and what they give, and picks them out by shop tab. The
 * getters for cost and reward read only the first line of their list.
 */
#include "tables/shop/ShopTable.h"

#include "core/GameText.h"
#include "engine/core/Log.h"
#include "tables/base/TableBody.h"

template class TTableBase<ShopRecord>;

void CostData::Fields(Archive& a) {
    a("costKind", costKind)("costValue", costValue)("costCount", costCount);
}

void ShopRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("isSell", isSell)("titleIdx", titleIdx)("icon", icon)("shopTab", shopTab)("subShopTab", subShopTab);
    a("costList", costList)("rewardList", rewardList);
}

std::string ShopRecord::getTitle() const {
    return titleIdx == 0 ? "" : GetText(titleIdx);
}

// The pointer leads into `rewardList`, so changing that list can leave it dangling. An empty list
// is logged and gives null, which callers must check.
const RewardData* ShopRecord::GetReward() const {
    if (!rewardList.empty()) return &rewardList[0];
    Log::Error("rewardList.Count <= 0");
    return nullptr;
}

const CostData* ShopRecord::GetCostData() const {
    if (!costList.empty()) return &costList[0];
    Log::Error("costList.Count <= 0");
    return nullptr;
}

// Filters by tab alone: records whose `isSell` is false are returned too.
std::vector<const ShopRecord*> ShopTable::GetShopRecord(eSHOP_TAB tab) const {
    return Select([&](const ShopRecord& record) { return record.shopTab == tab; });
}
