/*
 * Builds reward lines from sheets, draws and saved items, and resolves what a line refers to. The
 * two sheet loaders produce lists, while the Convert methods translate an index or items that the
 * game already holds. Lookups go through the current TableMgr, whose tables must have been
 * created. A record that isn't found leads to null, nullopt, -1 or the reward itself, depending on
 * the method.
 */
#include "tables/base/RewardData.h"

#include "engine/core/Log.h"
#include "state/item/ItemSaveData.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/import/SheetRow.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/text/TutoTable.h"

void RewardData::Fields(Archive& a) {
    a("rewardKind", rewardKind)("rewardValue", rewardValue)("rewardCount", rewardCount)("rewardRate",
                                                                                        rewardRate);
}

void GachaRewardData::Fields(Archive& a) {
    a("rewardData", rewardData)("zibbetIdx", zibbetIdx)("rare", rare);
}

// A creature fits when both its species and its piece number agree: a reward with value 7 and
// count 30 needs zibbetidx 7 and pieceNum 30. The list's order decides between several that fit.
// Without a match, zibbetIdx keeps its old value.
int32_t GachaRewardData::CheckZibbetList(const std::vector<int32_t>& creatures) {
    for (size_t i = 0; i < creatures.size(); ++i) {
        const EntityRecord* creature = TableMgr::Instance()->entityTable->GetRecord(creatures[i]);
        if (!creature || creature->zibbetidx != rewardData.rewardValue ||
            creature->pieceNum != rewardData.rewardCount)
            continue;
        zibbetIdx = creatures[i];
        return static_cast<int32_t>(i);
    }
    return -1;
}

const ItemRecord* RewardData::getItemRecord() const {
    return TableMgr::Instance()->itemTable->GetRecord(rewardValue);
}

// The result may be this very object, so it must not be used after the reward is gone. An unknown
// group also falls back to this object, whereas a known group's answer is passed on even if it is
// null.
const RewardData* RewardData::GetMainReward() const {
    if (rewardKind != eASSET_KIND::reward) return this;
    const RewardGroupRecord* group = TableMgr::Instance()->rewardGroupTable->GetRecord(rewardValue);
    return group ? group->GetShowReward() : this;
}

std::optional<RewardData> RewardData::ConvertGachaData(int32_t gachaIndex, int32_t index) {
    const TableMgr& tables = *TableMgr::Instance();
    const GachaRecord* pool = tables.gachaTable->GetRecord(gachaIndex);
    if (!pool) return std::nullopt;
    // The pool's own lines take precedence; the index is tried as a creature group when no line
    // has it. Either way the count is 1.
    if (const GachaPieceRecord* line = pool->getRecord(index))
        return RewardData(line->rewardKind, line->rewardIdx, 1);
    if (tables.entityTable->GetEntityGroup(index)) return RewardData(eASSET_KIND::item, index, 1);
    return std::nullopt;
}

const RewardData* RewardData::ConvertTutoData(int32_t tutoIndex, int32_t index) {
    const TutoRecord* tutorial = TableMgr::Instance()->tutoTable->GetRecord(tutoIndex);
    if (!tutorial) {
        Log::Error("no GachaRecord:" + std::to_string(tutoIndex));
        return nullptr;
    }
    // The kind isn't compared, so the first line with that value wins. The pointer leads into the
    // tutorial's record and is good for as long as that record.
    for (const RewardData& reward : tutorial->rewardList)
        if (reward.rewardValue == index) return &reward;
    return nullptr;
}

std::vector<RewardData> RewardData::ConvertData(const std::vector<std::shared_ptr<ItemSaveData>>& items) {
    std::vector<RewardData> rewards;
    // Makes one line for each item in the same order, without merging equal ones. The pointers
    // must not be null.
    for (const std::shared_ptr<ItemSaveData>& item : items)
        rewards.emplace_back(eASSET_KIND::item, item->tableIdx, item->count);
    return rewards;
}

std::vector<RewardData> RewardData::LoadRewardData(SheetRow& row, int lines, const std::string& value,
                                                   const std::string& count) {
    std::vector<RewardData> list;
    for (int i = 1; i <= lines; ++i) {
        std::string n = std::to_string(i);
        RewardData line(row.Get<eASSET_KIND>("e_kind" + n), row.Get<int32_t>(value + n),
                        row.Get<int32_t>(count + n));
        // An incomplete group is skipped and the loop goes on: if groups 1 and 3 of 3 are filled,
        // the list holds those two.
        if (line.rewardKind != eASSET_KIND::none && line.rewardValue > 0 && line.rewardCount > 0)
            list.push_back(line);
    }
    return list;
}

std::vector<RewardData> RewardData::LoadRewardData_Rate(SheetRow& row, int lines) {
    std::vector<RewardData> list;
    for (int i = 1; i <= lines; ++i) {
        const std::string n = std::to_string(i);
        RewardData line(row.Get<eASSET_KIND>("e_kind" + n), row.Get<int32_t>("value" + n),
                        row.Get<int32_t>("Count" + n), row.Get<int32_t>("Rate" + n));
        // A value of 0 is accepted here, as some kinds need none. A rate of 0 doesn't exclude the
        // line either.
        if (line.rewardKind != eASSET_KIND::none && line.rewardCount > 0) list.push_back(line);
    }
    return list;
}
