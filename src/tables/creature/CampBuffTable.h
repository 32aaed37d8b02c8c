#pragma once
#include "tables/base/TTableBase.h"

enum class eSTAT;

struct CampBuffStatRecord : Record {
    enum class eCAL_TYPE { ADD, DEL };

    eSTAT statType{};
    eCAL_TYPE calType{};
    float statValue = 0;  ///< before the player has strengthened it
    // The range that one training step rolls in: for gold, and for diamonds.
    float gMinStatValue = 0, gMaxStatValue = 0;
    float cMinStatValue = 0, cMaxStatValue = 0;

    void Fields(Archive& a) override;
};

/// A buff of a whole team, which the player strengthens.
struct CampBuffRecord : RecordBase {
    std::vector<CampBuffStatRecord> recordList;  ///< two
    int32_t nameIdx = 0;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string getName() const;
    std::string getDest() const;
};

class CampBuffTable : public TTableBase<CampBuffRecord> {
public:
    using TTableBase::TTableBase;
};
