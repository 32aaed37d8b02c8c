#pragma once
#include "tables/base/TTableBase.h"

enum class eEXP_KIND { user = 1, entity = 2, item = 3, guild = 4 };

/// A curve: the total experience at which each level from the second on begins. Its index is its kind.
struct ExpRecord : RecordBase {
    std::vector<int32_t> expList;

    void Fields(Archive& a) override;

    // Returns -1 for an empty curve.
    int32_t GetMaxExp() const { return expList.empty() ? -1 : expList.back(); }
    int32_t GetMaxLv() const { return expList.empty() ? -1 : GetMaxLv_Idx() + 2; }
    int32_t GetMaxLv_Idx() const { return static_cast<int32_t>(expList.size()) - 1; }
};

class ExpTable : public TTableBase<ExpRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    /// The sheet has one line per level and one column per curve. The first level's experience is skipped.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;

    const ExpRecord* GetRecord(eEXP_KIND kind) const { return GetRecord(static_cast<int32_t>(kind)); }
    /// Returns a total experience within that level. For the last level it returns the end of the curve.
    int32_t GetExp(eEXP_KIND kind, int32_t level) const;
    int32_t GetLevel(eEXP_KIND kind, int32_t exp) const;
    int32_t GetMaxExp(eEXP_KIND kind, int32_t level) const;  ///< what the level spans
    int32_t GetCurExp(eEXP_KIND kind, int32_t exp) const;    ///< the experience within its level
    int32_t GetMaxExp_Equip(eEXP_KIND kind, int32_t level) const;
    int32_t GetMaxLv(eEXP_KIND kind) const;

private:
    /// Returns empty when the curve is missing.
    const std::vector<int32_t>& Curve(eEXP_KIND kind) const;
    void AddExp(eEXP_KIND kind, int32_t exp);
};
