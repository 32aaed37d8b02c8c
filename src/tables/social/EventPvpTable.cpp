/*
 * Reads the arena records and finds one by the current time. Each record has two separate time
 * spans, one for being shown and one for fighting, and each finder tests only its own. The two can
 * therefore return different records, or one of them null.
 */
#include "tables/social/EventPvpTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<EventPvpRecord>;

void EventPvpRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("icon", icon)("rewardType", rewardType)("rewardIdx", rewardIdx, "Reward")("rewardIcon", rewardIcon,
                                                                                "RewardImage");
    a("rewardTitle", rewardTitle, "RwardTitle")("rewardDest", rewardDest, "RwardDes");
    a("urlAddress", urlAddress, "RewardURL")("start_SystemTime", start_SystemTime, "StartTime EndTime");
    a("enable_SystemTime", enable_SystemTime, "OnTime OffTime");
}

// An index of zero or less means that there is no text, and gives an empty string without a
// lookup.
std::string EventPvpRecord::getRewardTitle() const {
    return rewardTitle > 0 ? GetText(rewardTitle) : "";
}

std::string EventPvpRecord::getRewardDest() const {
    return rewardDest > 0 ? GetText(rewardDest) : "";
}

const EventPvpRecord* EventPvpTable::GetEnableEventPvp() const {
    return Find([](const EventPvpRecord& arena) { return arena.enable_SystemTime.IsEnableSystemTime(); });
}

const EventPvpRecord* EventPvpTable::GetStartEventPvp() const {
    return Find([](const EventPvpRecord& arena) { return arena.start_SystemTime.IsEnableSystemTime(); });
}
