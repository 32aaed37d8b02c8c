#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

/// An arena for a season, with a prize.
struct EventPvpRecord : RecordBase {
    std::string icon;
    int32_t rewardType = 0;  ///< 0: a thing that is sent to the winner; 1: the reward group
    int32_t rewardIdx = 0;
    std::string rewardIcon;
    int32_t rewardTitle = 0, rewardDest = 0;
    std::string urlAddress;              ///< tells of the prize; http and https only
    SystemTimeRecord start_SystemTime;   ///< when one can fight
    SystemTimeRecord enable_SystemTime;  ///< when the lobby shows it

    void Fields(Archive& a) override;

    std::string getRewardTitle() const;
    std::string getRewardDest() const;
};

class EventPvpTable : public TTableBase<EventPvpRecord> {
public:
    using TTableBase::TTableBase;

    // Returns the first one that is open now, or null.
    const EventPvpRecord* GetEnableEventPvp() const;
    const EventPvpRecord* GetStartEventPvp() const;
};
