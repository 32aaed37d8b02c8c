/*
 * Keeps the player's bag, shop purchase counts, markers for unseen items and the lucky box in step
 * with the server's answers. An item update finds its stack by serial in dataList, then refreshes,
 * appends or erases it. Markers in newItemList hold just a serial, so the stack has to be looked
 * up again to learn whether it still exists. Stacks may stay in dataList while empty, which is why
 * several look-ups filter on isEmpty. The bag limit tests build on these counts, and two of them
 * also tell the player why a purchase is refused.
 */
#include "state/item/SaveData_Inven.h"

#include <algorithm>

#include "base/Stat.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "protocol/shop_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/base/UIPopup.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextFreeBagSlots = 1283;
constexpr int32_t kTextLimitReached = 1021070;

void Tell(const std::string& text) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenMsg_Ok(text);
}
}  // namespace

ItemBuyCnt::ItemBuyCnt(const ItemBuyCntCommon& bought) : tableIdx(bought.IShopID()), count(bought.BuyCnt()) {}

// Answers

void SaveData_Inven::SetData(MessageList<ItemCommon> items) {
    Assign(dataList, items);
    SetNotify(true);
}

void SaveData_Inven::SetData_Cnt(MessageList<ItemBuyCntCommon> counts) {
    Assign(buyCntList, counts);
    SetNotify(true);
}

void SaveData_Inven::SetUpdate(MessageList<Item_Update> updates) {
    for (const Item_Update* update : updates) SetUpdate(update);
}

void SaveData_Inven::SetUpdate(const Item_Update* update) {
    if (!update || !update->Item()) return;
    const ItemCommon& news = *update->Item();
    // Null here means that the serial is not in the bag yet. The cases below depend on this.
    const std::shared_ptr<ItemSaveData> item = GetSaveData_ItemSlot(news.ISN());
    switch (update->ItemAddType()) {
        case enumAddType::eAdd:
        case enumAddType::eUpdate:
            // Whether the serial is held decides, not the add type: an eAdd for a held serial
            // refreshes that stack instead of duplicating it, and an eUpdate for an unknown one
            // appends it.
            if (item) {
                item->SetData(news);
            } else {
                dataList.push_back(std::make_shared<ItemSaveData>(news));
                const ItemRecord* record = dataList.back()->getRecord();
                // Only a first arrival of these three types is marked as new. A stack without a
                // table record is still kept, but gets no marker.
                if (record &&
                    (record->itemType == eITEM_TYPE::material || record->itemType == eITEM_TYPE::piece ||
                     record->itemType == eITEM_TYPE::equip))
                    newItemList.push_back({news.ISN()});
            }
            break;
        case enumAddType::eDelete:
            // Compares pointers, so just the stack found above goes. Its marker in newItemList is
            // not removed here.
            std::erase(dataList, item);
            break;
        default:
            Log::Error("no code: " + EnumName(update->ItemAddType()));
    }
    SetNotify(true);
}

void SaveData_Inven::AddItemBuyCnt(int32_t shopIdx, int32_t add) {
    // A missing entry is made with a count of 0, so a first purchase of 2 gives 0 + 2 = 2.
    GetItemBuyCont(shopIdx)->count += add;
}

void SaveData_Inven::SetLuckBoxCommon(const nsProtocol_HTTP::LuckyBoxCommon& box) {
    SetLuckBoxCommon(box.LuckyBoxID(), box.Exp(), box.EndTimeLeft());
}

void SaveData_Inven::SetLuckBoxCommon(int32_t index, int32_t exp, int32_t secondsLeft) {
    const ShopTabRecord* page =
        TableMgr::Instance()->shopTabTable->GetRecord_Type(eSHOP_TAB::event1, eSHOP_TAB_SUB::luckyBox);
    // While the lucky box tab is absent or outside its time, the answer is dropped and the box
    // held before stays.
    if (!page || !page->systemTime.IsEnableSystemTime()) return;
    // The global qualifier is needed because the using directive also brings in the protocol's
    // type of the same name. The constructor notes the current time, so secondsLeft counts from
    // this call.
    luckBoxCommon = ::LuckyBoxCommon(index, exp, static_cast<float>(secondsLeft));
    SetNotify(true);
}

// Look-ups

std::shared_ptr<ItemSaveData> SaveData_Inven::GetSaveData_ItemSlot(int64_t serial) const {
    return Find(dataList, &ItemSaveData::slot, serial);
}

std::shared_ptr<ItemSaveData> SaveData_Inven::GetSaveData_ItemIdx(int32_t tableIdx) const {
    for (const std::shared_ptr<ItemSaveData>& item : dataList)
        if (item->tableIdx == tableIdx && !item->isEmpty()) return item;
    return Find(dataList, &ItemSaveData::tableIdx, tableIdx);
}

int32_t SaveData_Inven::GetHaveCount(int32_t tableIdx) const {
    // The index is tested before it is decremented, so an empty list ends at once without
    // wrapping. Counts are not summed: stacks of 5 and then 3 give 3, whereas GetSaveData_ItemIdx
    // returns the stack of 5.
    for (size_t i = dataList.size(); i-- > 0;)
        if (dataList[i]->tableIdx == tableIdx && !dataList[i]->isEmpty()) return dataList[i]->count;
    return 0;
}

int32_t SaveData_Inven::GetInvenCount() const {
    return static_cast<int32_t>(
        std::count_if(dataList.begin(), dataList.end(), [](const auto& item) { return !item->isEmpty(); }));
}

std::shared_ptr<ItemBuyCnt> SaveData_Inven::GetItemBuyCont(int32_t shopIdx) {
    // Even a pure query adds an entry with count 0 when there is none, so this cannot be const.
    return FindOrAdd(buyCntList, &ItemBuyCnt::tableIdx, shopIdx);
}

bool SaveData_Inven::CheckNewItem() const {
    return std::any_of(newItemList.begin(), newItemList.end(), [this](const NewItem& item) {
        // A marker can outlive its stack, so it counts only while its serial leads to a stack with
        // something in it. The overload with a serial tests the marker alone.
        return !ItemSaveData::IsEmpty(GetSaveData_ItemSlot(item.itemSlot).get());
    });
}

bool SaveData_Inven::CheckNewItem(int64_t serial) const {
    return std::any_of(newItemList.begin(), newItemList.end(),
                       [&](const NewItem& item) { return item.itemSlot == serial; });
}

void SaveData_Inven::RemoveNewItem(int64_t serial) {
    const auto marker = std::find_if(newItemList.begin(), newItemList.end(),
                                     [&](const NewItem& item) { return item.itemSlot == serial; });
    if (marker != newItemList.end()) newItemList.erase(marker);
}

// Equipment

bool SaveData_Inven::IsHaveUpgradeTamerItem(int64_t serial) const {
    return IsHaveUpgradeTamerItem(GetSaveData_ItemSlot(serial).get());
}

bool SaveData_Inven::IsHaveUpgradeTamerItem(const ItemSaveData* item) const {
    const ItemRecord* wanted = item ? item->getRecord() : nullptr;
    if (!wanted) return false;
    return std::any_of(dataList.begin(), dataList.end(), [&](const auto& other) {
        // The item is told apart by its serial, so it cannot serve as its own material.
        const ItemRecord* record = other->slot != item->slot ? other->getRecord() : nullptr;
        // The other piece must match in socket, grade and tamer and have reached its own maxExp:
        // with a maxExp of 100, one at 100 counts and one at 99 does not.
        return record && record->itemType == eITEM_TYPE::tamerEquip && record->socket == wanted->socket &&
               record->grade == wanted->grade && record->tamerIdx == wanted->tamerIdx &&
               other->GetCurExp() >= record->maxExp;
    });
}

float SaveData_Inven::GetEquipStat(const SaveList<ItemSaveData>& items, eSTAT stat, eSTAT_USE_TYPE calType,
                                   const EntityRecord* record) {
    float sum = 0;
    for (const std::shared_ptr<ItemSaveData>& item : items) {
        if (!item) {
            Log::Error("GetEquipStat() [ItemSaveData == null]");
            continue;
        }
        // The item's own stat counts for the add type alone, while title stats are asked for with
        // every type. They need the record for its attribute and set type, so a null record leaves
        // them out.
        if (calType == eSTAT_USE_TYPE::add) sum += item->GetStat(stat);
        if (record) sum += item->GetTitleStat(stat, record->attri, record->setType, calType);
    }
    return sum;
}

// Room

bool SaveData_Inven::IsFullInven(int32_t add) const {
    // With a limit of 100 and 95 stacks held, adding 5 still fits, as 100 > 100 is false. IsFullI
    // reports full for the same numbers.
    return GetInvenCount() + add > Define::invenMaxCnt();
}

bool SaveData_Inven::IsFullI(int32_t add) const {
    return GetInvenCount() + add >= Define::invenMaxCnt();
}

bool SaveData_Inven::CheckBuyInven(int32_t rewardGroupIdx) const {
    const int32_t need = TableMgr::Instance()->rewardGroupTable->GetRewardCount(rewardGroupIdx);
    Log::Info("check Count:" + std::to_string(need));
    // With a limit of 100 and 97 entries, a reward that needs 3 places passes and one that needs 4
    // shows the message.
    if (Define::invenMaxCnt() - static_cast<int32_t>(dataList.size()) >= need) return true;
    Tell(Format(GetText(kTextFreeBagSlots), need));
    return false;
}

bool SaveData_Inven::CheckMaxItem(int32_t tableIdx, int32_t addCount, int32_t maxCount) const {
    const std::shared_ptr<ItemSaveData> item = GetSaveData_ItemIdx(tableIdx);
    // The sum is made in 64 bits so that a large addCount cannot overflow. With a limit of 99 and
    // 95 held, adding 4 passes and adding 5 is refused. Here true means refused, the opposite of
    // CheckBuyInven.
    if (ItemSaveData::IsEmpty(item.get()) || maxCount >= int64_t{addCount} + item->count) return false;
    Tell(GetText(kTextLimitReached));
    return true;
}
