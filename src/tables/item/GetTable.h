#pragma once
#include "tables/base/TTableBase.h"

/// Where a "where to get it" route leads. The first three lead to stages of those types.
enum class eGETPATH_TYPE { none, easy, normal, hard, material, gangrim, shop, gacha, inventory, pvp };

/// A way to get an item.
struct GetRecord : RecordBase {
    int32_t nameIdx = 0;
    int32_t value_1 = 0, value_2 = 0;  ///< for a stage, its chapter and number
    eGETPATH_TYPE getPathType{};

    void Fields(Archive& a) override;

    std::string getName() const;  ///< to be filled with the two values
};

class GetTable : public TTableBase<GetRecord> {
public:
    using TTableBase::TTableBase;

    std::string GetTitle(int32_t index) const;
};
