#pragma once
#include "core/Enums.h"
#include "tables/TTableBase.h"

struct CampBuffStatRecord : Record {
    enum class eCAL_TYPE { ADD, DEL };

    eSTAT statType{};
    eCAL_TYPE calType{};
    float statValue = 0;

    void Fields(Archive& a) override { a("statType", statType)("calType", calType)("statValue", statValue); }
};

/// A buff of a whole team, which the player strengthens. Its other fields are still to come.
struct CampBuffRecord : RecordBase {
    void Fields(Archive& a) override;

    std::vector<CampBuffStatRecord> recordList;
};

class CampBuffTable : public TTableBase<CampBuffRecord> {
public:
    using TTableBase::TTableBase;
};
