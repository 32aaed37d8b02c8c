/*
 * Names the stored fields of buffs and their pieces, and works out what a piece is worth at a
 * given level.
 */
#include "tables/BuffTable.h"

#include <algorithm>

#include "tables/TableBody.h"

template class TTableBase<BuffRecord>;

void BuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("destIdx", destIdx)("dataList", dataList);
}

void BuffPieceRecord::Fields(Archive& a) {
    a("stat", stat)("calType", calType)("target", target)("targetInfo", targetInfo)("startValue", startValue);
    a("targetValue", targetValue);
}

const BuffPieceRecord* BuffRecord::GetBuffFieceRecord(eSTAT stat) const {
    for (const BuffPieceRecord& piece : dataList)
        if (piece.stat == stat) return &piece;
    return nullptr;
}

float BuffPieceRecord::GetValue(int32_t level) const {
    // Level 1 gives startValue alone, and lower levels count as 1. With startValue 50, targetValue
    // 10 and level 3 this is 70, which a rate turns into 0.07.
    const float value = startValue + targetValue * static_cast<float>(std::max(0, level - 1));
    return calType == eSTAT_USE_TYPE::rate ? value * 0.001f : value;
}
