#pragma once
#include <map>

#include "tables/base/RewardData.h"
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

/// The time in which purchases are counted.
enum class e_MAXDAY { none, day, week };
/// The attendance board that a product opens.
enum class eRATION_TYPE { none, ration_month, ration_week, event1, event2 };

/// Something on sale.
struct ShopListRecord : RecordBase {
    int32_t shopTapIdx = 0;  ///< its page
    int32_t sale = 0;        ///< percent off the cost
    std::string icon;        ///< the picture of a reward group; other rewards have their own
    eASSET_KIND costKind{};
    eRATION_TYPE rationType{};
    int32_t costValue = 0;  ///< the item that it is paid with
    int32_t cost = 0;
    int32_t emphasisValue = 0;  ///< how its frame stands out
    RewardData reward;
    e_MAXDAY maxDay{};
    int32_t maxbuy = 0;  ///< purchases in that time; 0 or less: no limit
    int32_t mileage = 0;
    int32_t showIdx = 0;   ///< its place on the page
    int32_t titleIdx = 0;  ///< in place of the reward's name
    SystemTimeRecord systemTime;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string getTitle() const;
    bool isEnableTime() const { return systemTime.IsEnableSystemTime(); }
};

/// What a page sells.
struct ShopListGroup {
    int32_t tabIdx = 0;
    std::vector<const ShopListRecord*> dataList;
};

class ShopListTable : public TTableBase<ShopListRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    /// Returns null for a page that sells nothing.
    const ShopListGroup* GetShopListGroup(int32_t tabIdx) const;
    const std::vector<const ShopListRecord*>& GetRecordList(int32_t tabIdx) const;

private:
    std::map<int32_t, ShopListGroup> m_shopListGroup;
};
