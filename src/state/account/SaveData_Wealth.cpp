/*
 * Keeps the wallet as plain members and reaches them through two tables that map an asset kind or
 * an item type to a member pointer. Server messages overwrite the amounts, and UpdateLogic adds
 * the stamina that grows in between. For that, heartTime holds the progress towards the next point
 * and m_countedTime the moment up to which it was counted. SetHeartTime sets both together, since
 * otherwise time would be counted twice.
 */
#include "state/account/SaveData_Wealth.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/AssetKind.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "protocol/common_generated.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/item/ItemTable.h"

namespace {
using Currency = int64_t SaveData_Wealth::*;
// Both tables share this size. A new currency needs a larger one and a row in each table.
template <class Kind>
using Currencies = std::pair<Kind, Currency>[6];

constexpr Currencies<eASSET_KIND> kKinds = {
    {eASSET_KIND::cash, &SaveData_Wealth::cash},       {eASSET_KIND::gold, &SaveData_Wealth::gold},
    {eASSET_KIND::heart, &SaveData_Wealth::heart},     {eASSET_KIND::point, &SaveData_Wealth::point},
    {eASSET_KIND::mileage, &SaveData_Wealth::mileage}, {eASSET_KIND::zibsoul, &SaveData_Wealth::zibsoul}};
constexpr Currencies<eITEM_TYPE> kTypes = {
    {eITEM_TYPE::cash, &SaveData_Wealth::cash},       {eITEM_TYPE::gold, &SaveData_Wealth::gold},
    {eITEM_TYPE::heart, &SaveData_Wealth::heart},     {eITEM_TYPE::point, &SaveData_Wealth::point},
    {eITEM_TYPE::mileage, &SaveData_Wealth::mileage}, {eITEM_TYPE::zibsoul, &SaveData_Wealth::zibsoul}};

// A null result means that the value names no currency, and the callers use it as that test.
template <class Kind>
Currency Find(const Currencies<Kind>& currencies, Kind wanted) {
    for (const auto& [kind, currency] : currencies)
        if (kind == wanted) return currency;
    return nullptr;
}
Currency Find(eASSET_KIND kind) {
    return Find(kKinds, kind);
}
Currency Find(eITEM_TYPE type) {
    return Find(kTypes, type);
}
}  // namespace

// Mileage and stamina are not part of this message and keep their amounts.
void SaveData_Wealth::SetGoldUpdate(const nsProtocol_HTTP::Gold_Update* update) {
    if (!update) return;
    gold = update->Gold();
    cash = update->CashDia();
    // The points share this member with packagecoin, which GetWealth reads from here too.
    point = update->CashPackage();
    zibsoul = update->Zibsoul();
    SetNotify(true);
}

void SaveData_Wealth::SetStaminaUpdate(const nsProtocol_HTTP::Stamina_Update* update) {
    // A message with both values at 0 is ignored and cannot empty the stamina. Stamina 0 with a
    // heal time of 5 is applied.
    if (!update || (update->Stamina() == 0 && update->StaminaHealTime() == 0)) return;
    heart = update->Stamina();
    SetHeartTime(update->StaminaHealTime());
    SetNotify(true);
}

template <class Kind>
void SaveData_Wealth::Set(Kind kind, int64_t amount) {
    // An amount below zero is stored as 0: adding -50 to 30 leaves 0.
    if (const Currency currency = Find(kind))
        this->*currency = std::max<int64_t>(amount, 0);
    else
        Log::Error("no code : " + EnumName(kind));
    SetNotify(true);
}

template <class Kind>
int64_t SaveData_Wealth::Get(Kind kind) const {
    if (const Currency currency = Find(kind)) return this->*currency;
    Log::Error("no code : " + EnumName(kind));
    return 0;
}

void SaveData_Wealth::SetWealth(eASSET_KIND kind, int64_t amount) {
    Set(kind, amount);
}

void SaveData_Wealth::SetWealth(eITEM_TYPE type, int64_t amount) {
    Set(type, amount);
}

int64_t SaveData_Wealth::GetWealth(eASSET_KIND kind) const {
    return Get(kind);
}

int64_t SaveData_Wealth::GetWealth(eITEM_TYPE type) const {
    // There is no row for packagecoin in kTypes, so its amount is taken from point directly.
    return type == eITEM_TYPE::packagecoin ? point : Get(type);
}

int64_t SaveData_Wealth::GetWealth(int32_t itemId) const {
    const ItemRecord* record = TableMgr::Instance()->itemTable->GetRecord(itemId);
    if (!record) return 0;
    // The item type stamina has no row in kTypes either; its amount is kept in heart.
    if (record->itemType == eITEM_TYPE::stamina) return heart;
    // Points as an item are counted in the inventory.
    if (record->itemType == eITEM_TYPE::packagecoin) return point;
    // The type point does have a row, so it must be kept away from the table to reach the
    // inventory below.
    if (record->itemType != eITEM_TYPE::point)
        if (const Currency currency = Find(record->itemType)) return this->*currency;
    const std::shared_ptr<ItemSaveData> item = SaveData_Inven::Instance()->GetSaveData_ItemIdx(itemId);
    return item ? item->count : 0;
}

bool SaveData_Wealth::IsUseAssetKind(eASSET_KIND kind) {
    return Find(kind) != nullptr;
}

// Restarting the count here keeps the time before this call from being added to the new value.
void SaveData_Wealth::SetHeartTime(float seconds) {
    heartTime = seconds;
    m_countedTime = Time::Now();
}

/// The device may have slept for hours since the last frame.
void SaveData_Wealth::UpdateLogic() {
    SaveData::UpdateLogic();
    // The mark moves before the early returns below, so time that passes at full stamina is
    // dropped and not paid out once some is spent.
    const auto passed = static_cast<float>(Time::Now() - std::exchange(m_countedTime, Time::Now()));
    const float interval = Define::GetFuillHeartTime();
    const auto full = static_cast<int64_t>(Define::GetMaxHeart());
    // An interval of 0 or less turns growth off and would break the division below. Stamina above
    // the maximum is left as it is.
    if (interval <= 0 || heart >= full) return;
    heartTime += passed;
    if (heartTime < interval) return;
    // Several points can fall due at once: with an interval of 300 and 750 seconds gathered, 10
    // becomes 12 if the maximum allows it.
    heart = std::min(full, heart + static_cast<int64_t>(heartTime / interval));
    // The rest counts towards the next point, here 150 seconds. At the maximum it is discarded.
    heartTime = heart < full ? std::fmod(heartTime, interval) : 0;
    SetNotify(true);
}
