/*
 * Reads the draws on offer and answers what they cost and when they are open. OnLoad sorts the
 * records into two views: one group per tab with all its draws, and a list of banners per tab.
 * Both hold pointers to the table's records, so they are rebuilt on each load.
 */
#include "tables/shop/GachaShopTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "engine/core/Log.h"
#include "net/channel/Server.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/shop/GachaTable.h"

template class TTableBase<GachaShopRecord>;

// GachaShopRecord

void GachaShopRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("alarmIdx", alarmIdx)("icon", icon, "image")("icon_text", icon_text, "image_Text");
    a("pickCount", pickCount)("pickType", pickType)("titleIdx", titleIdx)("nameIdx", nameIdx);
    a("destIdx", destIdx, "Desidx")("detailIdx", detailIdx)("type", type)("typeIdx", typeIdx);
    a("gachaType", gachaType)("gacha", gacha, "e_type")("tutorialPick", tutorialPick);
    a("discount_time", discount_time)("discount_cost", discount_cost, "discount_value");
    a("costTypeList", costTypeList)("costValueList", costValueList)("systemTime", systemTime);
    a("group", group)("tabIcon", tabIcon, "button_image")("pickIdx", pickIdx);
}

void GachaShopRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // Both lists grow together, so entry i of one belongs to entry i of the other. GetCost depends
    // on that.
    for (std::string n : {"1", "2"}) {
        costTypeList.push_back(row.Get<eCOST_TYPE>("e_costtype" + n));
        costValueList.push_back(row.Get<int32_t>("value" + n));
    }
}

std::string GachaShopRecord::getTitle() const {
    return GetText(titleIdx);
}

std::string GachaShopRecord::getName() const {
    return GetText(nameIdx);
}

std::string GachaShopRecord::getDest() const {
    return GetText(destIdx);
}

std::string GachaShopRecord::getDetail() const {
    return GetText(detailIdx);
}

std::string GachaShopRecord::GetAlarmText() const {
    return alarmIdx == 0 ? "" : GetText(alarmIdx);
}

const GachaRecord* GachaShopRecord::getGachaRecord() const {
    return TableMgr::Instance()->gachaTable->GetRecord(gachaType);
}

bool GachaShopRecord::HasCostType(eCOST_TYPE kind) const {
    return std::find(costTypeList.begin(), costTypeList.end(), kind) != costTypeList.end();
}

int32_t GachaShopRecord::GetCost(eCOST_TYPE kind) const {
    // GetCostIdx also gives 1 for a kind that isn't listed, so HasCostType has to be asked before
    // the value is used. With the kinds cupon, cash and the values 501, 300, cash has place 2, so
    // i is 1 and the cost is 300.
    const size_t i = GetCostIdx(kind) - 1;
    return HasCostType(kind) && i < costValueList.size() ? costValueList[i] : 0;
}

int32_t GachaShopRecord::GetCostIdx(eCOST_TYPE kind) const {
    auto place = std::find(costTypeList.begin(), costTypeList.end(), kind);
    return place == costTypeList.end() ? 1 : static_cast<int32_t>(place - costTypeList.begin()) + 1;
}

eCOST_TYPE GachaShopRecord::GetCostType() const {
    // A coupon is passed over because its value is an id, not a price. If nothing else is listed,
    // the result is cash, for which GetCost may well give 0.
    for (eCOST_TYPE kind : costTypeList)
        if (kind != eCOST_TYPE::cupon) return kind;
    Log::Error("Not Have Cost Type");
    return eCOST_TYPE::cash;
}

// GachaShopGroup

bool GachaShopGroup::IsEnable() const {
    if (dataList.empty()) return false;
    // The first draw's time decides for the whole group; the times of the others aren't looked at.
    const SystemTimeRecord& window = dataList[0]->systemTime;
    const int64_t now = Server::Instance()->getNowTime().ticks;
    return (window.startTime == 0 && window.endTime == 0) ||
           (window.startTime <= now && now < window.endTime);
}

// GachaShopTable

void GachaShopTable::OnLoad() {
    m_groupList.clear();
    m_renewgroupList.clear();
    for (const GachaShopRecord* record : getRecordList()) {
        // Only the first draw of a tab sets GroupIdx; later ones are just appended.
        m_groupList.try_emplace(record->gacha, record->group).first->second.SetData(record);

        std::vector<GachaShopGroup>& banners = m_renewgroupList[record->gacha];
        auto banner = std::find_if(banners.begin(), banners.end(), [&](const GachaShopGroup& group) {
            // Group 0 never matches, so each such draw gets a banner of its own. Draws with the
            // groups 0, 7, 0, 7 make three banners: the first, the second with the fourth, and the
            // third.
            return record->group != 0 && group.GroupIdx == record->group;
        });
        // Adding to the vector may move its elements, so the iterator is replaced by the one that
        // emplace returns.
        if (banner == banners.end()) banner = banners.emplace(banner, record->group);
        banner->SetData(record);
    }
}

const GachaShopGroup* GachaShopTable::GetGachaShopGroup(eGACHA_TYPE type) const {
    auto group = m_groupList.find(type);
    // The pointer holds until OnLoad clears the map.
    if (group != m_groupList.end()) return &group->second;
    Log::Warning("no find : " + EnumName(type));
    return nullptr;
}

const std::vector<GachaShopGroup>& GachaShopTable::GetGachaShopGroupRenew(eGACHA_TYPE type) const {
    if (!m_renewgroupList.contains(type)) Log::Error("no find : " + EnumName(type));
    return GroupOf(m_renewgroupList, type);
}
