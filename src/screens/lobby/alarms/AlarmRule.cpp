/*
 * Defines when each red dot is lit and which sets of player state it depends on. A rule pairs
 * functions that find those sets with a test that reads the current state. Attach and Detach walk
 * the sets to connect an observer, which can then run the test again after a change. The rules
 * hold no state of their own, so many dots can share one.
 */
#include "screens/lobby/alarms/AlarmRule.h"

#include <algorithm>

#include "net/channel/Server.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/NoticeTable.h"
#include "tables/shop/ShopTabTable.h"

namespace {
// Rules store this function and not the pointer, so a set is looked up at the time of use and not
// during static initialisation.
template <class Set>
Subject* Find() {
    return Set::Instance();
}

int64_t Now() {
    return Server::Instance()->getNowTime().ticks;
}

bool HasCreatureToGrow() {
    return SaveData_Entity::Instance()->CheckNewEntity() || TableMgr::Instance()->entityTable->CheckUpgrade();
}

// Either source is enough, which is why kZero lists both the inventory and the shop.
bool HasBoxToOpen() {
    return SaveData_Inven::Instance()->IsAlarmLuckBox() || SaveData_Shop::Instance()->IsAlarmTimeBox();
}
}  // namespace

// Depends on the clock and on tables. With no set listed, Attach connects nothing and no state
// change announces this rule.
const AlarmRule AlarmRule::kShop{{},
                                 [] { return TableMgr::Instance()->shopTabTable->CheckNewShopTab(Now()); }};
const AlarmRule AlarmRule::kNotice{{},
                                   [] { return TableMgr::Instance()->noticeTable->CheckNewNotice(Now()); }};
const AlarmRule AlarmRule::kPost{{Find<SaveData_Post>},
                                 [] { return !SaveData_Post::Instance()->GetPostList().empty(); }};
const AlarmRule AlarmRule::kZibbet{{Find<SaveData_Entity>}, HasCreatureToGrow};
const AlarmRule AlarmRule::kInven{{Find<SaveData_Inven>},
                                  [] { return SaveData_Inven::Instance()->CheckNewItem(); }};
const AlarmRule AlarmRule::kQuest{{Find<SaveData_Quest>},
                                  [] { return SaveData_Quest::Instance()->CheckClearQuest(); }};
const AlarmRule AlarmRule::kZero{{Find<SaveData_Inven>, Find<SaveData_Shop>}, HasBoxToOpen};
const AlarmRule AlarmRule::kGuild{{Find<SaveData_Notification>},
                                  [] { return SaveData_Notification::Instance()->IsGuildAlram(); }};
const AlarmRule AlarmRule::kCostEvent{{Find<SaveData_Event>},
                                      [] { return SaveData_Event::Instance()->CostEvent.IsHaveReward(); }};
// Lit while at least one stamp is still to be received.
const AlarmRule AlarmRule::kStamp{{Find<SaveData_Attendance>},
                                  [] { return !SaveData_Attendance::Instance()->IsAllReceive_Stamp(); }};
const AlarmRule AlarmRule::kNone{{}, [] { return false; }};

// Sets that don't exist at this moment are skipped and aren't attached later by themselves.
void AlarmRule::Attach(Observer* observer) const {
    for (auto find : sets)
        if (Subject* set = find()) set->Attach(observer);
}

void AlarmRule::Detach(Observer* observer) const {
    for (auto find : sets)
        if (Subject* set = find()) set->Detach(observer);
}

// Compares identity, not content. A rule without sets gives false for every subject.
bool AlarmRule::Observes(const Subject* subject) const {
    return std::any_of(sets.begin(), sets.end(), [&](auto find) { return find() == subject; });
}
