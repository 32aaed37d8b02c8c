#pragma once
#include "tables/TTableBase.h"

enum class eEXP_KIND { user = 1, entity = 2, item = 3, guild = 4 };

/// The experience at which each level from the second on begins.
struct ExpRecord : RecordBase {
    void Fields(Archive& a) override;

    std::vector<int32_t> expList;
};

class ExpTable : public TTableBase<ExpRecord> {
public:
    using TTableBase::TTableBase;

    int32_t GetExp(eEXP_KIND kind, int32_t level) const;
    int32_t GetLevel(eEXP_KIND kind, int32_t exp) const;
    int32_t GetMaxExp(eEXP_KIND kind, int32_t level) const;
    int32_t GetCurExp(eEXP_KIND kind, int32_t exp) const;
    int32_t GetMaxExp_Equip(eEXP_KIND kind, int32_t level) const;
    int32_t GetMaxLv(eEXP_KIND kind) const;

private:
    /// Empty when the curve is missing.
    const std::vector<int32_t>& Curve(eEXP_KIND kind) const;
};
