/*
 * Works on a player's saved state: lookups scan the vectors, the Add methods append to them, and
 * each record's Fields lists its members for the archive. Items, creatures and mail take their
 * serials from the one counter nextSerial, so a new serial is unique across all three. The
 * pointers and references returned here point into the vectors, and may dangle once that vector
 * grows or loses an entry.
 */
#include "standin/Account.h"

#include <algorithm>

namespace standin {
namespace {
// Returns the first match, so the entry nearest the front wins if a key occurs twice. The pointer
// leads to the stored entry itself, and changes through it are changes to the account.
template <class T, class Key>
T* FindBy(std::vector<T>& list, Key T::*field, Key key) {
    const auto found = std::ranges::find(list, key, field);
    return found == list.end() ? nullptr : &*found;
}
}  // namespace

// The serial is left out, so two separate items with the same content are equal.
bool Item::Equals(const Item& other) const {
    return id == other.id && count == other.count && exp == other.exp && titles == other.titles &&
           titleStats == other.titleStats;
}

Guild::Member* Guild::Find(int64_t csn) {
    return FindBy(members, &Member::csn, csn);
}

Item* Account::FindItem(int64_t serial) {
    return FindBy(items, &Item::serial, serial);
}

// Several entries can share an id, as AddItem doesn't merge them. Use FindItem to reach a
// particular one.
Item* Account::ItemOf(int32_t id) {
    return FindBy(items, &Item::id, id);
}

Creature* Account::FindCreature(int64_t serial) {
    return FindBy(creatures, &Creature::serial, serial);
}

Creature* Account::CreatureOf(int32_t id) {
    return FindBy(creatures, &Creature::id, id);
}

// The list holds other guilds too; the player's own is the first that has this csn among its
// members.
Guild* Account::OwnGuild() {
    for (Guild& guild : guilds)
        if (guild.Find(csn)) return &guild;
    return nullptr;
}

// Adds up all entries of the id: stacks of 3 and 4 give 7, where ItemOf would reach just the
// first.
int32_t Account::Count(int32_t itemId) const {
    int32_t count = 0;
    for (const Item& item : items)
        if (item.id == itemId) count += item.count;
    return count;
}

// Needs a real serial, because an unfilled equipment slot holds 0 and would match 0.
bool Account::IsWorn(int64_t itemSerial) const {
    const auto wears = [&](const auto& wearer) {
        return std::ranges::count(wearer.equipment, itemSerial) > 0;
    };
    return std::ranges::any_of(creatures, wears) ||
           std::ranges::any_of(tamers, [&](const auto& owned) { return wears(owned.second); });
}

Item& Account::AddItem(int32_t id, int32_t count) {
    Item& item = items.emplace_back();
    // A new account counts from 1001, which keeps 0 free to mean an empty slot.
    item.serial = nextSerial++;
    item.id = id;
    item.count = count;
    return item;
}

// Suits ids that are held as one stack: a count of 0 or less erases every entry of the id, while a
// positive one rewrites the first entry, or adds one if there is none.
void Account::SetCount(int32_t id, int32_t count) {
    if (count <= 0)
        std::erase_if(items, [&](const Item& item) { return item.id == id; });
    else if (Item* stack = ItemOf(id))
        stack->count = count;
    else
        AddItem(id, count);
}

// Doesn't look for a creature with the same id, so a caller that wants no second one has to ask
// CreatureOf first.
Creature& Account::AddCreature(int32_t id, int32_t grade, int32_t startExp) {
    Creature& creature = creatures.emplace_back();
    creature.serial = nextSerial++;
    creature.id = id;
    creature.grade = grade;
    creature.exp = startExp;
    return creature;
}

Mail& Account::AddMail(int32_t title, int32_t item, int32_t count, int64_t time) {
    Mail& letter = mail.emplace_back();
    letter.serial = nextSerial++;
    letter.title = title;
    letter.item = item;
    letter.count = count;
    letter.time = time;
    return letter;
}

// The saved form

void Item::Fields(Archive& a) {
    // Here and in the Fields methods below, the quoted name is the key in the saved JSON. A member
    // that isn't listed isn't saved, and a renamed key no longer matches files already written.
    a("serial", serial)("id", id)("count", count)("exp", exp)("titles", titles)("titleStats", titleStats);
}

void Creature::Fields(Archive& a) {
    a("serial", serial)("id", id)("exp", exp)("grade", grade)("equipment", equipment)("skills", skills);
}

void Tamer::Fields(Archive& a) {
    a("equipment", equipment);
}

void Mail::Fields(Archive& a) {
    a("serial", serial)("time", time)("title", title)("item", item)("count", count);
}

void Quest::Fields(Archive& a) {
    // The state is kept as a number, so the order of Quest::State is part of the format: 1 means
    // reached.
    a("state", state)("count", count);
}

void Board::Fields(Archive& a) {
    a("type", type)("product", product)("day", day)("isTaken", isTaken);
}

void CampBuff::Fields(Archive& a) {
    a("level", level)("values", values);
}

void TimeBox::Fields(Archive& a) {
    // A saved endTime of 0 brings the box back as not started.
    a("serial", serial)("item", item)("endTime", endTime);
}

void LuckyBox::Fields(Archive& a) {
    a("id", id)("points", points)("endTime", endTime);
}

void EventShop::Fields(Archive& a) {
    a("lineUp", lineUp)("renewTime", renewTime)("bought", bought);
}

void Draw::Line::Fields(Archive& a) {
    a("time", time)("id", id)("count", count)("type", type)("rare", rare);
}

void Draw::Fields(Archive& a) {
    a("total", total)("sincePick", sincePick)("discountTime", discountTime)("history", history);
    // These are positions in a pool, so a saved proposal keeps its meaning only while the pool
    // keeps its order.
    a("proposal", proposal);
}

void Place::Fields(Archive& a) {
    a("serial", serial)("position", position);
}

void Fight::Fields(Archive& a) {
    a("attacker", attacker)("time", time)("isWon", isWon)("isOpen", isOpen)("change", change);
}

void Ladder::Fields(Archive& a) {
    a("points", points)("wins", wins)("losses", losses)("lastPoints", lastPoints)("lastRank", lastRank);
    a("isRewardWaiting", isRewardWaiting)("opponents", opponents)("matchTime", matchTime);
    a("history", history);
}

void Guild::Member::Fields(Archive& a) {
    a("csn", csn)("grade", grade)("contribution", contribution);
}

void Guild::Fields(Archive& a) {
    a("gsn", gsn)("exp", exp)("name", name)("notice", notice)("confirms", confirms);
    a("createTime", createTime)("members", members)("applicants", applicants);
}

void Territory::Fields(Archive& a) {
    a("holder", holder)("harvestTime", harvestTime)("shieldEnd", shieldEnd)("hasSpared", hasSpared);
    a("team", team)("history", history);
}

void Island::Fields(Archive& a) {
    a("season", season)("souls", souls)("wins", wins)("storageLevel", storageLevel);
    a("boughtSlots", boughtSlots)("lastSouls", lastSouls)("lastWins", lastWins);
    a("isRewardTaken", isRewardTaken)("territories", territories);
}

void Battle::Fields(Archive& a) {
    a("stage", stage)("startTime", startTime)("opponent", opponent);
}

// The root of the saved form, which takes in the other records. A new member of Account has to be
// listed here, or it is lost between runs. AccountStore refuses a file whose usn reads as 0.
void Account::Fields(Archive& a) {
    a("usn", usn)("csn", csn)("nextSerial", nextSerial)("day", day)("name", name)("exp", exp);
    a("tutorialStep", tutorialStep)("subTutorials", subTutorials)("usedCoupons", usedCoupons)("gold", gold);
    a("diamonds", diamonds)("coins", coins)("souls", souls)("mileage", mileage)("stamina", stamina);
    a("staminaTime", staminaTime)("items", items)("titleProposal", titleProposal)("creatures", creatures);
    a("tamer", tamer)("tamers", tamers)("campBuffs", campBuffs)("furthest", furthest)("plays", plays);
    a("openedDays", openedDays)("battle", battle)("mail", mail)("quests", quests);
    a("questPoints", questPoints)("boards", boards)("spent", spent)("claimedSpendSteps", claimedSpendSteps);
    a("purchases", purchases)("luckyBox", luckyBox)("timeBoxes", timeBoxes)("offeredBox", offeredBox);
    a("eventShops", eventShops)("draws", draws)("arenaTeam", arenaTeam)("ladders", ladders);
    a("towerTimes", towerTimes)("towerWins", towerWins)("guilds", guilds)("appliedGuild", appliedGuild);
    a("guildLeftDay", guildLeftDay)("raidScore", raidScore)("guildNotices", guildNotices)("island", island);
}

}  // namespace standin
