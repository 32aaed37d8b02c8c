#pragma once
#include "tables/TTableBase.h"
#include "tables/TableEnums.h"

struct BuffRecord;

/// What a set of equipment, or creatures of one family, give together.
struct SetRecord : RecordBase {
    void Fields(Archive& a) override;
    const BuffRecord* GetBuffRecord(int32_t i) const;
    std::vector<const BuffRecord*> GetBuffList() const;

    eSET_TYPE setType{};
    int32_t condition = 0;
    std::vector<int32_t> buffIdxList;
};

class SetTable : public TTableBase<SetRecord> {
public:
    using TTableBase::TTableBase;
};
