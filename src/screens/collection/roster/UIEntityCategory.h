#pragma once
#include <memory>
#include <string>
#include <vector>

#include "ui/lists/UISlotList.h"

class DeckSaveDataGroup;
class EntitySaveData;
class UIEntitySlot;
struct EntityRecord;

/// One way to order the creature list. Its sub-tabs filter the list or choose the sort key.
class UIEntityCategory {
public:
    enum class eCategory { setType, position, attri, stat, lv };
    enum class eORDER_TYPE { descending, ascending };
    using SlotList = UISlotList<UIEntitySlot>;
    static constexpr int kAll = -1;  ///< the value of sub-tab 0

    static std::unique_ptr<UIEntityCategory> Create(eCategory type, SlotList& cells);
    /// Lights the red dot of an owned creature that is new or can grow. The "new" marker is used up.
    static void ShowAlarm(UIEntitySlot& cell, const EntitySaveData& creature);

    /// `values` are those of the sub-tabs after "all".
    UIEntityCategory(eCategory type, SlotList& cells, std::vector<int> values);
    virtual ~UIEntityCategory() = default;

    virtual std::string GetSubIcon(int index) const;
    virtual std::string GetSubText(int index) const;
    // Both are negative when `a` comes first.
    virtual int SubComparison(const EntitySaveData&, const EntitySaveData&) const { return 0; }
    virtual int Comparison(const EntitySaveData& a, const EntitySaveData& b) const;
    virtual bool IsCategoryData(const EntitySaveData&) const { return false; }

    /// Fills the cells: the owned creatures in order, those that defend the island, then the other species.
    virtual void OpenSlotList(bool onlyHaveEntity, const DeckSaveDataGroup* equipDeck, eORDER_TYPE order);
    /// Selects the cell of that creature's species. Null selects the first cell.
    void SelectSlot(const EntityRecord* selectEntity, bool callOnClick);

    const eCategory type;
    std::vector<int> subTabList;
    int selectIdx = 0;

private:
    SlotList& entitySlotList;
};
