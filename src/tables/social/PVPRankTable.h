#pragma once
#include <map>

#include "tables/base/TTableBase.h"

struct RewardGroupRecord;

/// The ladders that have ranks.
enum class ePVPRANK_TYPE { none, normal, tower, guild_raid };

/// A rank of a ladder, reached by points, by position, or by both.
struct PVPRankRecord : RecordBase {
    std::string icon;
    int32_t nameIdx = 0;
    int32_t score = 0;  ///< at least; 0: any
    int32_t rank = 0;   ///< this position or a better one; 0: any
    int32_t rewardIdx = 0;
    ePVPRANK_TYPE rankType{};

    void Fields(Archive& a) override;

    const RewardGroupRecord* getReward() const;
    std::string getDest() const;
};

/// The ranks of each ladder, best first.
class PVPRankTable : public TTableBase<PVPRankRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<const PVPRankRecord*>& GetRankGroup(ePVPRANK_TYPE type) const;
    /// Returns the rank of a player with these points, at this position; 0 is no position.
    const PVPRankRecord* GetRecord(ePVPRANK_TYPE type, int32_t score, int32_t rank) const;
    /// Returns the rank that everybody starts in, or null.
    const PVPRankRecord* GetLastRecord(ePVPRANK_TYPE type) const;
    /// Returns whether the rank is held by position alone.
    static bool IsRankerRecord(const PVPRankRecord* record);

private:
    std::map<ePVPRANK_TYPE, std::vector<const PVPRankRecord*>> rankGroup;
};
