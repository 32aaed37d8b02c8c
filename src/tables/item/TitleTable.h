#pragma once
#include "base/CreatureEnums.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

enum class eSTAT;
enum class eSTAT_USE_TYPE;

/// The creatures that a title works for: all, those of an attribute, or those of a family.
enum class eTITLE_ATTRI { None, all, sol, lun, ter, un, ka, lor, ti, pe, ru, sil, fo, gu };

/// A title of a piece of equipment: a stat that is rolled between two values.
struct TitleRecord : RecordBase {
    int32_t nameIdx = 0, destIdx = 0, destIdx2 = 0;
    int32_t tear = 0;
    int32_t minStat = 0, maxStat = 0;
    int32_t rate = 0;
    std::string icon;
    eSTAT_USE_TYPE calType{};
    eSTAT statType{};
    eTITLE_ATTRI attriType{};

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDest() const;  ///< to be filled with the rolled value
    std::string getSimpleDest() const;
    bool IsEnableAttri(eATTRI attri, eSET_TYPE setType) const;
};

class TitleTable : public TTableBase<TitleRecord> {
public:
    using TTableBase::TTableBase;
};
