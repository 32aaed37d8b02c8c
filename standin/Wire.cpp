/*
 * Turns an account's state into the protocol's FlatBuffers tables, for handlers to put into their
 * answers. The Write overloads each convert a value or a map, and the update functions compare
 * call.before with call.me to send what a request has changed. An offset of 0 stands for nothing
 * to send. All offsets belong to call.out, so they are valid only in an answer built there, and
 * the changes to call.me must be complete before these functions run.
 */
#include "standin/Wire.h"

#include <span>

#include "tables/event/AttendanceTable.h"
#include "tables/shop/ShopListTable.h"

namespace standin {
using namespace wire;

Offset<ItemCommon> Write(Call& call, const Item& item) {
    return CreateItemCommon(call.out, item.serial, item.id, item.count, item.exp, item.titles[0],
                            item.titleStats[0], item.titles[1], item.titleStats[1]);
}

Offset<ZibbetCommon> Write(Call& call, const Creature& creature) {
    const auto& worn = creature.equipment;
    const auto& skills = creature.skills;
    return CreateZibbetCommon(call.out, creature.serial, creature.id, creature.exp, creature.grade, worn[0],
                              worn[1], worn[2], worn[3], worn[4], skills[0], skills[1], skills[2], skills[3],
                              skills[4]);
}

Offset<PostBoxCommon> Write(Call& call, const Mail& mail) {
    const bool isRead = false, expires = false;
    return CreatePostBoxCommon(call.out, mail.serial, mail.title, isRead, expires, mail.time, mail.item,
                               mail.count);
}

Offset<QuestCommon> Write(Call& call, int32_t id, const Quest& quest) {
    return CreateQuestCommon(call.out, id, quest.state, quest.count);
}

Offset<CampBuffCommon> Write(Call& call, int32_t row, const CampBuff& buff) {
    return CreateCampBuffCommon(call.out, row, buff.level, buff.values[0], buff.values[1]);
}

List<CampBuffCommon> Write(Call& call, const std::map<int32_t, CampBuff>& buffs) {
    return ListOf(call, buffs, [&](const auto& buff) { return Write(call, buff.first, buff.second); });
}

// Sends the seconds left, not the end time. A box that ended at 100 gives 0 at 130, not -30.
Offset<LuckyBoxCommon> Write(Call& call, const LuckyBox& box) {
    return CreateLuckyBoxCommon(call.out, box.id, box.points, std::max<int64_t>(0, box.endTime - call.now));
}

uint16_t RationOf(const Board& board) {
    const bool isMonthly = board.type == static_cast<int32_t>(eATTENDANCE_TYPE::ration_month);
    return static_cast<uint16_t>(isMonthly ? eRATION_TYPE::ration_month : eRATION_TYPE::ration_week);
}

Offset<Gold_Update> GoldUpdate(Call& call) {
    return CreateGold_Update(call.out, call.me.gold, call.me.diamonds, call.me.coins, call.me.souls);
}

// Returns the seconds since staminaTime once stamina is settled. With none elapsed, that is 1 at
// stamina 0 and 0 at stamina 5.
uint16_t HealTime(Call& call) {
    call.SettleStamina(call.me);
    // The client takes two zeros for "no change".
    return std::max<int64_t>(call.now - call.me.staminaTime, call.me.stamina == 0 ? 1 : 0);
}

Offset<Stamina_Update> StaminaUpdate(Call& call) {
    // Needs its own statement: HealTime settles call.me, and C++ doesn't fix the order of
    // arguments, so the stamina could be read too early.
    const uint16_t healTime = HealTime(call);
    return CreateStamina_Update(call.out, call.me.stamina, healTime);
}

// Finds the kind of change by looking for the serial before and after the request. A serial found
// in neither gives 0.
Offset<Item_Update> ItemUpdate(Call& call, int64_t serial) {
    const auto old = std::ranges::find(call.before.items, serial, &Item::serial);
    const Item* item = call.me.FindItem(serial);
    if (old == call.before.items.end())
        return item ? CreateItem_Update(call.out, enumAddType::eAdd, Write(call, *item)) : 0;
    if (item) return CreateItem_Update(call.out, enumAddType::eUpdate, Write(call, *item));
    // The item is gone from call.me, so its id comes from the old state.
    return CreateItem_Update(call.out, enumAddType::eDelete, CreateItemCommon(call.out, serial, old->id));
}

// Lists old items that changed or vanished, then new ones. This relies on new serials starting at
// the old nextSerial: if that was 8, a changed item 5 and a new item 8 give 5, 8. An item both
// made and used up within the request is not listed.
List<Item_Update> ItemUpdates(Call& call) {
    std::vector<int64_t> changed;
    for (const Item& old : call.before.items) {
        const Item* item = call.me.FindItem(old.serial);
        if (!item || !item->Equals(old)) changed.push_back(old.serial);
    }
    for (const Item& item : call.me.items)
        if (item.serial >= call.before.nextSerial) changed.push_back(item.serial);
    return ListOf(call, changed, [&](int64_t serial) { return ItemUpdate(call, serial); });
}

// Sends quests that are new or differ in state or count. A quest missing from call.me is not
// reported.
List<Quest_Update> QuestUpdates(Call& call) {
    return ListOf(call, call.me.quests, [&](const auto& entry) -> Offset<Quest_Update> {
        const auto& [id, quest] = entry;
        const auto old = call.before.quests.find(id);
        if (old != call.before.quests.end() && old->second.state == quest.state &&
            old->second.count == quest.count)
            return 0;
        return CreateQuest_Update(call.out, Write(call, id, quest));
    });
}

List<AchieveCommon> SpendTotals(Call& call) {
    return ListOf(call, call.me.spent, [&](const auto& total) {
        return CreateAchieveCommon(call.out, 0, total.first, total.second);
    });
}

// Takes the creatures past the old count: with 3 before and 5 now, the last two. New ones must
// therefore be appended, and the list must not have shrunk, or subspan would start beyond its end.
List<ZibbetCommon> NewCreatures(Call& call) {
    return ListOf(call, std::span(call.me.creatures).subspan(call.before.creatures.size()),
                  [&](const Creature& creature) { return Write(call, creature); });
}

Offset<ZibbetCommon> NewCreature(Call& call) {
    return call.me.creatures.size() > call.before.creatures.size() ? Write(call, call.me.creatures.back())
                                                                   : 0;
}

List<IDnValue> GrantedItems(Call& call, bool withCurrencies) {
    return ListOf(call, call.granted, [&](const auto& line) -> Offset<IDnValue> {
        const auto [item, count] = line;
        if (!withCurrencies && (item == kGold || item == kDiamonds || item == kStamina)) return 0;
        return CreateIDnValue(call.out, item, count);
    });
}

// Returns the count of the first matching line; several grants of one item are not added up.
int32_t Granted(const Call& call, int32_t itemId) {
    for (const auto& [item, count] : call.granted)
        if (item == itemId) return count;
    return 0;
}

}  // namespace standin
