#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

enum class eSHOP_TAB { none, cash, normal, event1, event2 };
/// What a page shows: plain rows, or something of its own.
enum class eSHOP_TAB_SUB { none, luckyBox, zeroShop, timeBox, guildShop, defence, stamp };

/// A page of the shop.
struct ShopTabRecord : RecordBase {
    int32_t nameIdx = 0;
    int32_t gameTipIdx = 0;
    eSHOP_TAB shopTab{};
    eSHOP_TAB_SUB shopSubTab{};
    std::string icon;
    int32_t costIdx = 0;  ///< the item whose amount the top bar shows, if above 0
    int32_t sortIdx = 0;  ///< its place; 0 hides it
    SystemTimeRecord systemTime;

    void Fields(Archive& a) override;

    std::string getName() const;
};

class ShopTabTable : public TTableBase<ShopTabRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the first of that kind, or null.
    const ShopTabRecord* GetRecord_Type(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const;
    /// Returns the pages that are open now.
    std::vector<const ShopTabRecord*> GetRecordList(eSHOP_TAB tab) const;
    /// Returns whether a page opens at exactly that time.
    bool CheckNewShopTab(int64_t startTick) const;
};
