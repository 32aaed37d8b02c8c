#pragma once
#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/item/ItemSaveData.h"
#include "state/shop/LuckyBoxCommon.h"

struct EntityRecord;
enum class eSTAT;
enum class eSTAT_USE_TYPE;
namespace nsProtocol_HTTP {
struct ItemBuyCntCommon;
struct Item_Update;
struct LuckyBoxCommon;
}  // namespace nsProtocol_HTTP

/// How often a row of the shop was bought.
struct ItemBuyCnt {
    explicit ItemBuyCnt(int32_t tableIdx) : tableIdx(tableIdx) {}
    explicit ItemBuyCnt(const nsProtocol_HTTP::ItemBuyCntCommon& bought);

    int32_t tableIdx = 0;
    int32_t count = 0;
};

/// Marks an item that the player has not seen yet.
struct NewItem {
    int64_t itemSlot = 0;
    bool isCheck = false;
};

/// The inventory, and what the player bought.
class SaveData_Inven : public TSaveData<SaveData_Inven> {
public:
    // These apply server answers.
    void SetData(MessageList<nsProtocol_HTTP::ItemCommon> items);
    void SetData_Cnt(MessageList<nsProtocol_HTTP::ItemBuyCntCommon> counts);
    void SetUpdate(MessageList<nsProtocol_HTTP::Item_Update> updates);
    void SetUpdate(const nsProtocol_HTTP::Item_Update* update);
    void AddItemBuyCnt(int32_t shopIdx, int32_t add);
    /// Stores the lucky box. It is ignored unless the shop offers one.
    void SetLuckBoxCommon(const nsProtocol_HTTP::LuckyBoxCommon& box);
    void SetLuckBoxCommon(int32_t index, int32_t exp, int32_t secondsLeft);

    std::shared_ptr<ItemSaveData> GetSaveData_ItemSlot(int64_t serial) const;
    /// Returns the first stack of that item. An empty one is found only if there is no other.
    std::shared_ptr<ItemSaveData> GetSaveData_ItemIdx(int32_t tableIdx) const;
    /// Returns the count of the last stack of that item that is not empty.
    int32_t GetHaveCount(int32_t tableIdx) const;
    int32_t GetInvenCount() const;
    std::shared_ptr<ItemBuyCnt> GetItemBuyCont(int32_t shopIdx);
    int32_t GetItemBuyCntCount(int32_t shopIdx) { return GetItemBuyCont(shopIdx)->count; }

    /// Returns whether the player still has any of the new items.
    bool CheckNewItem() const;
    bool CheckNewItem(int64_t serial) const;
    void RemoveNewItem(int64_t serial);

    /// Returns whether another tamer equipment could be used up to raise this one.
    bool IsHaveUpgradeTamerItem(int64_t serial) const;
    bool IsHaveUpgradeTamerItem(const ItemSaveData* item) const;
    static float GetEquipStat(const SaveList<ItemSaveData>& items, eSTAT stat, eSTAT_USE_TYPE calType,
                              const EntityRecord* record);

    const LuckyBoxRecord* GetCurLuckyBoxRecord() const { return luckBoxCommon.getRecord(); }
    bool IsAlarmLuckBox() { return luckBoxCommon.IsEnableOpen(); }

    // These test whether there is room for more entries. The last two also show a message if there is not.
    bool IsFullInven(int32_t add) const;
    /// The mailbox's stricter test: it counts the bag as full at its last free place.
    bool IsFullI(int32_t add) const;
    bool CheckBuyInven(int32_t rewardGroupIdx) const;
    /// Returns true when the stack would grow past its limit.
    bool CheckMaxItem(int32_t tableIdx, int32_t addCount, int32_t maxCount) const;

    SaveList<ItemSaveData> dataList;
    SaveList<ItemBuyCnt> buyCntList;
    std::vector<NewItem> newItemList;
    LuckyBoxCommon luckBoxCommon;
};
