/*
 * Works out the figures that follow from the tables, the clock and an account. Stamina is kept as
 * a value and the time from which it grows. StaminaOf computes the present value from both without
 * writing; SettleStamina stores it and moves the time along.
 */
#include "standin/World.h"

#include "tables/base/EtcTable.h"
#include "tables/base/SystemTimeRecord.h"

namespace standin {

int32_t ExpOfLevel(const TableMgr& tables, eEXP_KIND kind, int32_t level) {
    // The curve begins with level 2, so level 2 reads entry 0 and level 3 entry 1.
    const ExpRecord* curve = tables.expTable->GetRecord(kind);
    if (!curve || curve->expList.empty() || level < 2) return 0;
    return curve->expList[std::min<size_t>(level - 2, curve->expList.size() - 1)];
}

int32_t PlayGroup(eSTAGE_TYPE type) {
    using enum eSTAGE_TYPE;
    if (type >= mon && type <= week) return 0;
    if (type >= raid && type <= event5) return 1 + static_cast<int32_t>(type) - static_cast<int32_t>(raid);
    constexpr std::pair<eSTAGE_TYPE, int32_t> others[] = {
        {event_normal, 7}, {guild_raid, 8}, {tower, 9}, {nest, 11}, {pvp, 1000}, {event_Pvp, 1001}};
    for (const auto& [other, group] : others)
        if (other == type) return group;
    return -1;
}

int32_t World::Etc(int32_t index) const {
    return tables.etcTable->GetInt(index);
}

int32_t World::LevelOf(const Account& account) const {
    return tables.expTable->GetLevel(eEXP_KIND::user, account.exp);
}

bool World::IsOpen(const SystemTimeRecord& period) const {
    return period.IsEnableSystemTime(WallClock(now).ticks);
}

int32_t World::StaminaOf(const Account& account) const {
    const int32_t full = Etc(kEtcStaminaMax), seconds = Etc(kEtcStaminaSeconds);
    if (account.stamina >= full || seconds <= 0) return account.stamina;
    // With 300 seconds a point, 700 seconds grow 2 points. A start time in the future grows none.
    const int64_t grown = std::max<int64_t>(0, now - account.staminaTime) / seconds;
    return static_cast<int32_t>(std::min<int64_t>(full, account.stamina + grown));
}

void World::SettleStamina(Account& account) const {
    const int32_t stamina = StaminaOf(account);
    // Moves on by whole points, so the 100 seconds left over from 700 count towards the next one.
    account.staminaTime += int64_t{stamina - account.stamina} * Etc(kEtcStaminaSeconds);
    account.stamina = stamina;
    if (stamina >= Etc(kEtcStaminaMax) || account.staminaTime > now) account.staminaTime = now;
}

}  // namespace standin
