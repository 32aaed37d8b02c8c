#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

/// What opens an event shop.
enum class eEventTabType { date, stage, level };
enum class eEventType { shop, package };

/// A shop whose rows change.
struct EventShopTabRecord : RecordBase {
    int32_t nameIdx = 0;
    int32_t groupIdx = 0;  ///< the group of its line-ups
    int32_t slotCnt = 0;
    eEventTabType tabType{};
    eEventType eventType{};
    int32_t conValue1 = 0, conValue2 = 0;          ///< the stage or level that opens it
    int32_t resetCostIdx = 0, resetCostValue = 0;  ///< what another line-up costs: so many of that item
    int32_t sortIdx = 0;                           ///< its place; 0 or less closes it
    int32_t costIdx = 0;                           ///< the item whose amount the top bar shows, if above 0
    bool isEnable_Reset = false;
    SystemTimeRecord systemTime;  ///< when a dated shop is open

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string getName() const;
    /// Returns whether a dated shop is open. The start is inclusive, the end exclusive.
    bool IsDateEnable() const;
};

class EventShopTabTable : public TTableBase<EventShopTabRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    bool IsEnableShop() const;
    /// Returns the shops in display order.
    const std::vector<const EventShopTabRecord*>& GetSortList() const { return m_sortList; }

private:
    std::vector<const EventShopTabRecord*> m_sortList;
};
