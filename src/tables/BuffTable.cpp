#include "tables/BuffTable.h"

#include "tables/TableBody.h"

template class TTableBase<BuffRecord>;

const BuffPieceRecord* BuffRecord::GetBuffFieceRecord(eSTAT stat) const {
    for (const BuffPieceRecord& piece : dataList)
        if (piece.stat == stat) return &piece;
    return nullptr;
}
