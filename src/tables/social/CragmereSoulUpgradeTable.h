#pragma once
#include <map>

#include "tables/base/TTableBase.h"

enum class F_UpgradeType { storage, slot, shield };

/// A step of what a player can buy on the island.
struct CragmereSoulUpgradeRecord : RecordBase {
    F_UpgradeType eType{};
    int32_t m_costIdx = 0;  ///< the item that is paid
    int32_t upgradeValue = 0;
    int32_t zibsoulValue = 0;  ///< what the step gives; of a storage, what it then holds
    std::string icon;
    int32_t m_nameIdx = 0, m_descIdx = 0;  ///< to be filled with `zibsoulValue`

    void Fields(Archive& a) override;
};

class CragmereSoulUpgradeTable : public TTableBase<CragmereSoulUpgradeRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<const CragmereSoulUpgradeRecord*>& GetRecordList(F_UpgradeType type) const;
    /// Returns the step at that position, or the nearest one. Returns null if there are no steps.
    const CragmereSoulUpgradeRecord* GetRecord(F_UpgradeType type, int32_t idx) const;

private:
    std::map<F_UpgradeType, std::vector<const CragmereSoulUpgradeRecord*>> _groupDataList;
};
