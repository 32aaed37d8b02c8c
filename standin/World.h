#pragma once
#include "standin/Calendar.h"
#include "standin/Cast.h"
#include "standin/Chance.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/TableEnums.h"
#include "tables/creature/ExpTable.h"

struct SystemTimeRecord;

namespace standin {

// The currencies as items.
constexpr int32_t kGold = 90001, kDiamonds = 90002, kStamina = 90003, kCoins = 90004, kSouls = 90008,
                  kMileage = 90009;
// The titles of mails.
constexpr int32_t kMailGift = 1, kMailCoupon = 2, kMailSeason = 3, kMailGuild = 4, kMailFestival = 5,
                  kMailThanks = 6, kMailOverflow = 7;

/// Returns the total experience at which the level begins; past the curve's end, that of its last level.
int32_t ExpOfLevel(const TableMgr& tables, eEXP_KIND kind, int32_t level);

/// Returns the counter that the plays of a stage type share, or -1 if they are not counted.
int32_t PlayGroup(eSTAGE_TYPE type);
constexpr int32_t kListedPlayGroups = 12;  ///< the arenas' counters lie beyond the list that a login tells

/// All that the rules need besides an account.
struct World {
    int32_t Etc(int32_t index) const;
    int32_t LevelOf(const Account& account) const;
    bool IsOpen(const SystemTimeRecord& period) const;

    /// Returns the stamina with what has grown since the account was last told.
    int32_t StaminaOf(const Account& account) const;
    /// Writes that stamina into the account.
    void SettleStamina(Account& account) const;

    const TableMgr& tables;
    const Cast& cast;
    Chance& chance;
    int64_t now;
};

}  // namespace standin
