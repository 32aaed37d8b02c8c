/*
 * Finds the rank that a player holds on a ladder. OnLoad() groups the records by ladder, and the
 * lookups then read those groups. The search takes the first rank that fits, so the order within a
 * group decides the result.
 */
#include "tables/social/PVPRankTable.h"

#include "core/GameText.h"
#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/item/RewardGroupTable.h"

template class TTableBase<PVPRankRecord>;

void PVPRankRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("icon", icon)("nameIdx", nameIdx, "RankNameIdx")("score", score, "ConditionScore");
    a("rank", rank, "ConditionRanking")("rewardIdx", rewardIdx)("rankType", rankType, "e_type");
}

const RewardGroupRecord* PVPRankRecord::getReward() const {
    return TableMgr::Instance()->rewardGroupTable->GetRecord(rewardIdx);
}

std::string PVPRankRecord::getDest() const {
    return GetText(nameIdx);
}

void PVPRankTable::OnLoad() {
    rankGroup = GroupRecords(*this, &PVPRankRecord::rankType);
}

const std::vector<const PVPRankRecord*>& PVPRankTable::GetRankGroup(ePVPRANK_TYPE type) const {
    return GroupOf(rankGroup, type);
}

const PVPRankRecord* PVPRankTable::GetRecord(ePVPRANK_TYPE type, int32_t score, int32_t rank) const {
    for (const PVPRankRecord* tier : GetRankGroup(type)) {
        // A rank without a score needs a position: score 0 and rank 10 suits a player at position
        // 7, but not one without a position.
        bool reached = tier->score > 0 ? score >= tier->score : rank != 0;
        if (reached && (rank == 0 || tier->rank <= 0 || rank <= tier->rank)) return tier;
    }
    // A player without a position falls back to the last rank. An empty ladder gives null here,
    // with no error logged.
    if (rank == 0 || GetRankGroup(type).empty()) return GetLastRecord(type);
    Log::Error("no find PVPRankRecord [ score : " + std::to_string(score) +
               " [rank : " + std::to_string(rank));
    return nullptr;
}

const PVPRankRecord* PVPRankTable::GetLastRecord(ePVPRANK_TYPE type) const {
    const std::vector<const PVPRankRecord*>& ranks = GetRankGroup(type);
    return ranks.empty() ? nullptr : ranks.back();
}

// With score 0 and rank 10 this is true; with score 1000 and rank 10 it is false, as points are
// needed too. Null gives false.
bool PVPRankTable::IsRankerRecord(const PVPRankRecord* record) {
    return record && record->score <= 0 && record->rank > 0;
}
