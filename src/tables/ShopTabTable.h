#pragma once
#include "tables/SystemTimeRecord.h"
#include "tables/TTableBase.h"

enum class eSHOP_TAB { none, cash, normal, event1, event2 };
enum class eSHOP_TAB_SUB { none, luckyBox, zeroShop, timeBox, guildShop, defence, stamp };

/// A page of the shop. Its other fields are still to come.
struct ShopTabRecord : RecordBase {
    void Fields(Archive& a) override;

    eSHOP_TAB shopTab{};
    eSHOP_TAB_SUB shopSubTab{};
    SystemTimeRecord systemTime;
};

class ShopTabTable : public TTableBase<ShopTabRecord> {
public:
    using TTableBase::TTableBase;

    const ShopTabRecord* GetRecord_Type(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const;
};
