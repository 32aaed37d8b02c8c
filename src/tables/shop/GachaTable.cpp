/*
 * Builds the pools that draws are made from, either line by line from a sheet or whole from an
 * archive. Both ways keep dataKeyDic in step with dataList, so getRecord can find a reward without
 * a search through the lines.
 */
#include "tables/shop/GachaTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<GachaRecord>;

void GachaPieceRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rare", rare)("rewardIdx", rewardIdx)("rewardKind", rewardKind, "e_kind")("count", count);
    a("succRate", succRate, "rewardRate")("isShowRate", isShowRate);
}

void GachaRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("dataKeyDic", dataKeyDic)("dataList", dataList);
    if (!a.IsReading()) return;
    // The positions are worked out anew from the lines that were read, whatever the archive held
    // for them.
    dataKeyDic.clear();
    for (size_t i = 0; i < dataList.size(); ++i)
        dataKeyDic.emplace(dataList[i].rewardIdx, static_cast<int32_t>(i));
}

void GachaRecord::AddData(const GachaPieceRecord& line) {
    // The size before push_back is the new line's position. A repeated reward keeps its first one:
    // rewards 5, 8, 5 give 5 at 0 and 8 at 1.
    dataKeyDic.emplace(line.rewardIdx, static_cast<int32_t>(dataList.size()));
    dataList.push_back(line);
}

const GachaPieceRecord* GachaRecord::getRecord(int32_t rewardIdx) const {
    auto position = dataKeyDic.find(rewardIdx);
    return position == dataKeyDic.end() ? nullptr : &dataList[position->second];
}

const GachaPieceRecord* GachaRecord::getRecord_Rare(int32_t rare) const {
    for (const GachaPieceRecord& line : dataList)
        if (line.rare == rare) return &line;
    return nullptr;
}

void GachaTable::LoadExcel(const std::string&, Sheet& rows) {
    rows.EachRow([&](SheetRow& row) {
        GachaPieceRecord line;
        line.LoadExcel(row);
        // The row's index names the pool, so it is taken out and the line keeps 0. Rows without a
        // positive index are dropped.
        const int32_t pool = std::exchange(line.index, 0);
        if (pool > 0) AddRecord(pool)->AddData(line);
    });
}
