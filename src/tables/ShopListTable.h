#pragma once
#include "tables/TTableBase.h"

/// The attendance board that a product opens.
enum class eRATION_TYPE { none, ration_month, ration_week, event1, event2 };

/// A row of the shop. Its other fields are still to come.
struct ShopListRecord : RecordBase {
    void Fields(Archive& a) override;

    eRATION_TYPE rationType{};
};

class ShopListTable : public TTableBase<ShopListRecord> {
public:
    using TTableBase::TTableBase;
};
