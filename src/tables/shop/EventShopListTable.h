#pragma once
#include "base/AssetKind.h"
#include "tables/base/TTableBase.h"

/// Something that an event shop sells.
struct EventShopListTableRecord : RecordBase {
    int32_t itemIdx = 0;
    int32_t itemValue = 0;  ///< how many
    eASSET_KIND costKind{};
    int32_t costIdx = 0;  ///< the item that it is paid with
    int32_t costValue = 0;
    int32_t recommend1 = 0, recommend2 = 0;  ///< its badges: 1 for the best, 2 for a sale

    void Fields(Archive& a) override;

    bool IsBest() const { return recommend1 == 1 || recommend2 == 1; }
    bool IsSale() const { return recommend1 == 2 || recommend2 == 2; }
};

class EventShopListTable : public TTableBase<EventShopListTableRecord> {
public:
    using TTableBase::TTableBase;
};
