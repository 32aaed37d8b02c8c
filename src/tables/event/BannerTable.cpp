/*
 * Picks the banners to show. GetRecordList keeps no result: it tests period and country afresh on
 * each call, so two calls can give different lists.
 */
#include "tables/event/BannerTable.h"

#include "state/device/SaveData_Option.h"
#include "tables/base/TableBody.h"

template class TTableBase<BannerRecord>;

void BannerRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("slot", slot)("icon", icon, "Image")("quickMenu", quickMenu, "e_QickMenu")("menuValue", menuValue);
    a("urlAddress", urlAddress, "RewardURL")("countryType", countryType, "e_Country")("systemTime",
                                                                                      systemTime);
}

std::vector<const BannerRecord*> BannerTable::GetRecordList() const {
    const SaveData_Option* option = SaveData_Option::Instance();
    return Select([&](const BannerRecord& banner) {
        // Both tests must pass, and the country is asked only for a banner within its period.
        return banner.systemTime.IsEnableSystemTime() && option->IsEnableCountry(banner.countryType);
    });
}
