/*
 * Selects notices by type and detects one that starts at a given time. GetRecordList looks at the
 * type alone, so period and country are left to its callers.
 */
#include "tables/event/NoticeTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<NoticeRecord>;

void NoticeRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("sort", sort)("type", type)("nameIdx", nameIdx)("destIdx", destIdx, "desidx")("icon", icon, "image");
    a("quickMenu", quickMenu, "e_QickMenu")("menuValue", menuValue)("urlAddress", urlAddress, "RewardURL");
    a("countryType", countryType, "e_Country")("systemTime", systemTime);
}

std::string NoticeRecord::getName() const {
    // An index of 0 or below gives an empty name without a lookup.
    return nameIdx > 0 ? GetText(nameIdx) : "";
}

std::string NoticeRecord::getDest() const {
    return destIdx > 0 ? GetText(destIdx) : "";
}

std::vector<const NoticeRecord*> NoticeTable::GetRecordList(eNOTICE_TYPE type) const {
    return Select([&](const NoticeRecord& notice) { return notice.type == type; });
}

// The start must equal startTick exactly, and the notice must be open now; a start one tick
// earlier or later does not count.
bool NoticeTable::CheckNewNotice(int64_t startTick) const {
    return Find([&](const NoticeRecord& notice) {
        const SystemTimeRecord& time = notice.systemTime;
        return time.isHaveEnableTime() && time.IsEnableSystemTime() && time.startTime == startTick;
    });
}
