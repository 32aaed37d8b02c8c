#pragma once
#include <map>

#include "base/AssetKind.h"
#include "tables/base/TTableBase.h"

/// A line of a pool. Its own index is 0.
struct GachaPieceRecord : RecordBase {
    int32_t rare = 0;
    int32_t rewardIdx = 0;  ///< a creature or an item
    eASSET_KIND rewardKind{};
    int32_t count = 0;
    int32_t succRate = 0;  ///< its weight in the pool
    bool isShowRate = false;

    GachaPieceRecord() = default;
    GachaPieceRecord(int32_t rare, eASSET_KIND rewardKind, int32_t rewardIdx, int32_t count, int32_t succRate,
                     bool isShowRate)
        : rare(rare),
          rewardIdx(rewardIdx),
          rewardKind(rewardKind),
          count(count),
          succRate(succRate),
          isShowRate(isShowRate) {}

    void Fields(Archive& a) override;
};

/// A pool that draws are made from.
struct GachaRecord : RecordBase {
    std::map<int32_t, int32_t> dataKeyDic;  ///< the first line of each reward, by its position
    std::vector<GachaPieceRecord> dataList;

    void Fields(Archive& a) override;
    void AddData(const GachaPieceRecord& line);

    // Returns the first line with that reward or rarity, or null.
    const GachaPieceRecord* getRecord(int32_t rewardIdx) const;
    const GachaPieceRecord* getRecord_Rare(int32_t rare) const;
};

class GachaTable : public TTableBase<GachaRecord> {
public:
    using TTableBase::TTableBase;

    /// The sheet has one row per line of a pool. Rows with the same index form one pool.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;
};
