#pragma once
#include <array>

#include "tables/base/TTableBase.h"

/// A line-up of an event shop.
struct EventShopGroupTableRecord : RecordBase {
    int32_t group_id = 0;
    int32_t rate = 0;                 ///< its weight among those of its group
    std::array<int32_t, 10> slots{};  ///< rows; 0 or less is an empty slot

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class EventShopGroupTable : public TTableBase<EventShopGroupTableRecord> {
public:
    using TTableBase::TTableBase;
};
