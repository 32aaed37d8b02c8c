#pragma once
#include "core/Enums.h"
#include "tables/TTableBase.h"

/// One stat of a buff. Its other fields are still to come.
struct BuffPieceRecord {
    eSTAT stat{};
};

struct BuffRecord : RecordBase {
    std::vector<BuffPieceRecord> dataList;

    bool IsHaveStat(eSTAT stat) const { return GetBuffFieceRecord(stat); }
    /// The first piece with that stat, or null.
    const BuffPieceRecord* GetBuffFieceRecord(eSTAT stat) const;
};

class BuffTable : public TTableBase<BuffRecord> {
public:
    using TTableBase::TTableBase;
};
