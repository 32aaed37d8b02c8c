#pragma once
#include "tables/base/RewardData.h"
#include "tables/shop/ShopTabTable.h"

struct CostData : Record {
    eASSET_KIND costKind{};
    int32_t costValue = 0;  ///< the item that it is paid with
    int32_t costCount = 0;

    CostData() = default;
    CostData(eASSET_KIND kind, int32_t value, int32_t count)
        : costKind(kind), costValue(value), costCount(count) {}

    void Fields(Archive& a) override;
};

/// An older form of what is on sale. The game doesn't load it.
struct ShopRecord : RecordBase {
    bool isSell = false;
    int32_t titleIdx = 0;
    std::string icon;
    eSHOP_TAB shopTab{};
    int32_t subShopTab = 0;
    std::vector<CostData> costList;
    std::vector<RewardData> rewardList;

    void Fields(Archive& a) override;

    std::string getTitle() const;
    // Returns the first line, or null.
    const RewardData* GetReward() const;
    const CostData* GetCostData() const;
};

class ShopTable : public TTableBase<ShopRecord> {
public:
    explicit ShopTable(const ClassFileSave& fileSave) : TTableBase(fileSave, "Table/ShopTable") {}

    std::vector<const ShopRecord*> GetShopRecord(eSHOP_TAB tab) const;
};
