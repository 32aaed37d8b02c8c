/*
 * Reads the shop's products and groups them by page. OnLoad builds the groups, and the lookups by
 * page read only those, so they find nothing before it has run.
 */
#include "tables/shop/ShopListTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<ShopListRecord>;

void ShopListRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("shopTapIdx", shopTapIdx, "shoptap_list")("sale", sale, "sale_on")("icon", icon);
    a("costKind", costKind, "e_cost_kind")("rationType", rationType, "e_ration_type");
    a("costValue", costValue, "cost_value")("cost", cost)("emphasisValue", emphasisValue)("reward", reward);
    a("maxDay", maxDay, "e_max_date")("maxbuy", maxbuy, "buy_max")("mileage", mileage);
    a("showIdx", showIdx, "sortIdx")("titleIdx", titleIdx, "titleIdx|titleldx")("systemTime", systemTime);
}

void ShopListRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // The reward is put together from three columns of its own, in the order kind, value, amount.
    reward = {row.Get<eASSET_KIND>("e_reward_kind"), row.Get<int32_t>("reward_value"),
              row.Get<int32_t>("reward_cost")};
}

std::string ShopListRecord::getTitle() const {
    return titleIdx > 0 ? GetText(titleIdx) : "";
}

void ShopListTable::OnLoad() {
    // Without this, a second load would append to the old lists.
    m_shopListGroup.clear();
    for (const ShopListRecord* record : getRecordList()) {
        // Creates the group at a page's first product, so a page without products has no entry.
        // Products stay in record order; showIdx isn't applied here.
        ShopListGroup& group = m_shopListGroup[record->shopTapIdx];
        group.tabIdx = record->shopTapIdx;
        group.dataList.push_back(record);
    }
}

const ShopListGroup* ShopListTable::GetShopListGroup(int32_t tabIdx) const {
    auto group = m_shopListGroup.find(tabIdx);
    return group == m_shopListGroup.end() ? nullptr : &group->second;
}

const std::vector<const ShopListRecord*>& ShopListTable::GetRecordList(int32_t tabIdx) const {
    // Static, so that the reference returned for an unknown page stays valid after the call.
    static const std::vector<const ShopListRecord*> none;
    const ShopListGroup* group = GetShopListGroup(tabIdx);
    return group ? group->dataList : none;
}
