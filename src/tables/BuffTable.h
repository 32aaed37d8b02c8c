#pragma once
#include "core/Enums.h"
#include "tables/TTableBase.h"

enum class eBUFF_TARGET { none, self, team, zibbet, all, attri, setType };

/// A stat that a buff changes.
struct BuffPieceRecord : Record {
    eSTAT stat{};
    eSTAT_USE_TYPE calType{};
    eBUFF_TARGET target{};
    int32_t targetInfo = 0;
    float startValue = 0;
    float targetValue = 0;

    void Fields(Archive& a) override;
    float GetValue(int32_t level) const;
};

/// A lasting bonus. Its other fields are still to come.
struct BuffRecord : RecordBase {
    void Fields(Archive& a) override;
    bool IsHaveStat(eSTAT stat) const { return GetBuffFieceRecord(stat); }
    /// The first piece with that stat, or null.
    const BuffPieceRecord* GetBuffFieceRecord(eSTAT stat) const;

    int32_t destIdx = 0;
    std::vector<BuffPieceRecord> dataList;
};

class BuffTable : public TTableBase<BuffRecord> {
public:
    using TTableBase::TTableBase;
};
