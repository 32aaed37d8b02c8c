/*
 * Works out what a request costs and gives, and writes it into the account copy `me`. A failed
 * condition throws out of the handler, so steps already taken on the copy need no undoing.
 * GrantGroup rolls reward lines, a line becomes items, creatures or further groups, and the items
 * end in the item overload of Grant. CurrencyOf and CanCarry steer both paying and granting: the
 * first picks wallet or bag, the second tells whether the answer can show the change. Pay and
 * Grant also feed quest progress through Count.
 */
#include "standin/Call.h"

#include <set>

#include "engine/data/Unicode.h"
#include "tables/base/RewardData.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/item/TitleTable.h"

namespace standin {
namespace {
constexpr int32_t kLargestStack = 9999, kPositions = 9;

// Never lowers the value, even if it is already above the limit. With a limit of 9999, 9990 plus
// 20 gives 9999, while 12000 stays 12000. The sum is taken in 64 bits, so it can't wrap before it
// is cut.
void AddUpTo(int32_t& value, int64_t add, int64_t most = INT32_MAX) {
    value = static_cast<int32_t>(std::max<int64_t>(value, std::min(value + add, most)));
}

bool IsEquipment(const ItemRecord& row) {
    return row.itemType == eITEM_TYPE::equip || row.itemType == eITEM_TYPE::tamerEquip;
}
}  // namespace

bool IsText(const std::string& text, size_t shortest, size_t longest) {
    const size_t length = Unicode::Length(text);
    // Malformed text doesn't come back unchanged from UTF-16, so the last test rejects it. A NUL
    // is refused because it would end the text early wherever it is read as a C string.
    return length >= shortest && length <= longest && text.find('\0') == text.npos &&
           Unicode::FromUtf16(Unicode::ToUtf16(text)) == text;
}

int32_t ItemIdOf(eASSET_KIND kind, int32_t value) {
    using Kind = eASSET_KIND;
    constexpr std::pair<Kind, int32_t> currencies[] = {{Kind::gold, kGold},     {Kind::cash, kDiamonds},
                                                       {Kind::heart, kStamina}, {Kind::point, kCoins},
                                                       {Kind::zibsoul, kSouls}, {Kind::mileage, kMileage}};
    for (const auto& [currency, item] : currencies)
        if (currency == kind) return item;
    return value;
}

int32_t Account::*Call::CurrencyOf(const ItemRecord& row) const {
    switch (row.itemType) {
        case eITEM_TYPE::gold:
            return &Account::gold;
        case eITEM_TYPE::cash:
            return &Account::diamonds;
        case eITEM_TYPE::packagecoin:
            return &Account::coins;
        case eITEM_TYPE::zibsoul:
            return &Account::souls;
        case eITEM_TYPE::mileage:
            return &Account::mileage;
        case eITEM_TYPE::heart:
        case eITEM_TYPE::stamina:
            return &Account::stamina;
        default:
            return nullptr;
    }
}

void Call::NeedOpen(const SystemTimeRecord& period) const {
    Need(IsOpen(period), WallClock(now).ticks < period.startTime ? Code::eTimeNotStart : Code::eTimeEnd);
}

void Call::NeedTeam(const std::vector<Place>& team) {
    Need(std::ssize(team) <= Etc(kEtcTeamSize), Code::eMaxLimit);
    std::set<int64_t> serials, positions;
    for (const Place& place : team)
        Need(me.FindCreature(place.serial) && serials.insert(place.serial).second && place.position >= 1 &&
                 place.position <= kPositions && positions.insert(place.position).second,
             Code::eNotFind);
}

// Paying

void Call::Pay(int32_t itemId, int64_t count) {
    if (count <= 0) return;
    const ItemRecord& row = Row(tables.itemTable, itemId);
    Need(CanCarry(row), Code::eNotFindTable);
    if (const auto currency = CurrencyOf(row)) {
        const bool isStamina = currency == &Account::stamina;
        // Stamina is settled first so that the check and the subtraction both use the settled
        // amount.
        if (isStamina) SettleStamina(me);
        Need(me.*currency >= count, isStamina ? Code::eOutOfStamina : Code::eOutOfGold);
        me.*currency -= static_cast<int32_t>(count);
        if (isStamina) Count(eQUEST_CLEAR::use_item, eQUEST_VALUE::stamina, count);
        if (currency == &Account::gold) Count(eQUEST_CLEAR::use_item, eQUEST_VALUE::gold, count);
    } else {
        const Item* stack = me.ItemOf(itemId);
        Need(stack && stack->count >= count,
             row.itemType == eITEM_TYPE::piece ? Code::eOutOfPiece : Code::eOutOfItem);
        // Take still refuses a worn entry, so holding enough isn't sufficient. It may also erase
        // the entry, after which `stack` must not be used.
        Take(stack->serial, static_cast<int32_t>(count));
    }
    // Events are counted last, when nothing in this method can refuse the payment any more. One
    // payment counts for each open event that names the item.
    if (!(m_carries & spending)) return;
    for (const CostEventRecord* event : tables.costEventTable->getRecordList())
        if (event->CostItemIndex == itemId && IsOpen(event->OnOff_SystemTime))
            AddUpTo(me.spent[event->index], count);
}

void Call::Take(int64_t itemSerial, int32_t count) {
    Item& item = Held(me.FindItem(itemSerial));
    Need(count > 0 && count <= item.count && !me.IsWorn(itemSerial), Code::eOutOfItem);
    item.count -= count;
    // An emptied entry frees its place at once, so a payment can make room for a grant that
    // follows. `item` must not be used past this line.
    std::erase_if(me.items, [](const Item& entry) { return entry.count <= 0; });
}

// Granting

bool Call::CanCarry(const ItemRecord& row) const {
    const auto currency = CurrencyOf(row);
    if (currency == &Account::stamina) return m_carries & stamina;
    if (currency == &Account::mileage) return m_carries & mileage;
    return m_carries & (currency ? wallet : items);
}

bool Call::Fits(int32_t itemId, int64_t count) const {
    const ItemRecord& row = Row(tables.itemTable, itemId);
    if (!CanCarry(row)) return false;
    if (CurrencyOf(row)) return true;
    // Equipment takes one entry per piece, other items one entry at most. With two entries free,
    // two swords fit and three don't, but 500 potions do; with none free, potions need an existing
    // stack.
    const int64_t room = Etc(kEtcBagSize) - std::ssize(me.items);
    return IsEquipment(row) ? count <= room : me.Count(itemId) > 0 || room > 0;
}

bool Call::FitsStack(int32_t itemId, int64_t count) const {
    const ItemRecord& row = Row(tables.itemTable, itemId);
    // With 9990 held, 9 more are fine and 10 are not. Room in the bag is not looked at here, so
    // Fits has to be asked as well.
    return CurrencyOf(row) || IsEquipment(row) || me.Count(itemId) + count <= kLargestStack;
}

void Call::NeedRoomInBag() const {
    Need(std::ssize(me.items) < Etc(kEtcBagSize), Code::eOutOfInven);
}

void Call::Grant(int32_t itemId, int64_t wanted) {
    if (wanted <= 0) return;
    const auto count = static_cast<int32_t>(std::min<int64_t>(wanted, INT32_MAX));
    const ItemRecord& row = Row(tables.itemTable, itemId);
    // Time boxes leave here before the bag and flag checks, and are reported through wonBoxes
    // instead of `granted`.
    if (row.itemType == eITEM_TYPE::timeBox) return GrantTimeBox(itemId);
    // Noted before the destination is chosen, so mailed items are listed too, and with the full
    // amount even where a limit cuts it.
    NoteGranted(itemId, count);
    const auto currency = CurrencyOf(row);
    if (!Fits(itemId, count)) {
        // needsRoom refuses only for a full bag. What the answer can't carry is still mailed,
        // under mailTitle.
        Need(!needsRoom || !CanCarry(row), Code::eOutOfInven);
        me.AddMail(CanCarry(row) ? kMailOverflow : mailTitle, itemId, count, now);
    } else if (currency == &Account::stamina) {
        SettleStamina(me);
        AddUpTo(me.stamina, count, UINT16_MAX);
    } else if (currency) {
        AddUpTo(me.*currency, count);
        if (currency == &Account::gold) Count(eQUEST_CLEAR::get_item, eQUEST_VALUE::gold, count);
    } else {
        PutInBag(row, count);
        Count(eQUEST_CLEAR::get_item, eQUEST_VALUE::item, count);
    }
}

void Call::PutInBag(const ItemRecord& row, int32_t count) {
    if (IsEquipment(row)) {
        for (int32_t i = 0; i < count; ++i) RollTitles(me.AddItem(row.index), row);
    } else {
        int32_t held = me.Count(row.index);
        AddUpTo(held, count, kLargestStack);
        me.SetCount(row.index, held);
    }
}

void Call::GrantTimeBox(int32_t itemId) {
    if (std::ssize(me.timeBoxes) >= Etc(kEtcTimeBoxSlots)) {
        me.offeredBox = itemId;
        wonBoxes.emplace_back(0, itemId);
        return;
    }
    TimeBox& box = me.timeBoxes.emplace_back();
    box.serial = me.nextSerial++;
    box.item = itemId;
    wonBoxes.emplace_back(box.serial, itemId);
}

void Call::NoteGranted(int32_t itemId, int32_t count) {
    for (auto& [item, sum] : granted)
        if (item == itemId) return AddUpTo(sum, count);
    granted.emplace_back(itemId, count);
}

void Call::Grant(const RewardData& reward, int32_t times) {
    const int64_t count = int64_t{reward.rewardCount} * times;
    if (reward.rewardKind == eASSET_KIND::reward) {
        for (int64_t i = 0; i < count; ++i) GrantGroup(reward.rewardValue);
    } else if (reward.rewardKind == eASSET_KIND::zibbet || reward.rewardKind == eASSET_KIND::entity) {
        // Granted one at a time because each grant affects the next: three of a new species can
        // give one creature and then its pieces twice.
        for (int64_t i = 0; i < count; ++i) GrantCreature(Row(tables.entityTable, reward.rewardValue));
    } else {
        Grant(ItemIdOf(reward.rewardKind, reward.rewardValue), count);
    }
}

std::vector<const RewardData*> Call::Roll(int32_t rewardGroup) {
    std::vector<const RewardData*> lines;
    if (rewardGroup <= 0) return lines;
    for (int32_t id : Row(tables.rewardGroupTable, rewardGroup).rewardList) {
        if (id <= 0) continue;
        const RewardRecord& reward = Row(tables.rewardTable, id);
        const std::vector<RewardData>& list = reward.rewardList;
        // Type 0 draws one line by weight, other types give every line. With weights 70 and 30, a
        // roll from 1 to 70 takes the first line and 71 to 100 the second.
        if (reward.rewardType != 0)
            for (const RewardData& line : list) lines.push_back(&line);
        else if (!list.empty())
            lines.push_back(
                &list[chance.Weighted(list, [](const RewardData& line) { return line.rewardRate; })]);
    }
    return lines;
}

void Call::GrantGroup(int32_t rewardGroup) {
    for (const RewardData* line : Roll(rewardGroup)) Grant(*line);
}

bool Call::OwnsSpecies(int32_t species) const {
    return std::ranges::any_of(me.creatures, [&](const Creature& creature) {
        const bool isKnown = tables.entityTable->IsHasRecord(creature.id);
        return isKnown && tables.entityTable->GetRecord(creature.id)->zibbetidx == species;
    });
}

Creature* Call::GrantCreature(const EntityRecord& form) {
    // With oneCreature, the sizes differ once this call has added a creature, so later ones turn
    // into pieces. The same happens if the answer carries no creatures at all. The species number
    // doubles as the item id of its pieces.
    const bool isCarried = (m_carries & creatures) ||
                           ((m_carries & oneCreature) && me.creatures.size() == before.creatures.size());
    if (isCarried && !OwnsSpecies(form.zibbetidx))
        return &me.AddCreature(form.index, static_cast<int32_t>(form.grade));
    Grant(form.zibbetidx, form.pieceNum);
    return nullptr;
}

void Call::RollTitles(Item& item, const ItemRecord& row) {
    const auto& titles = tables.titleTable->getRecordList();
    // A tamer's first socket holds a skill in place of titles.
    if (titles.empty() || (row.itemType == eITEM_TYPE::tamerEquip && row.socket == 0)) return;
    for (size_t i = 0; i < item.titles.size(); ++i) {
        const TitleRecord& title = *titles[chance.Weighted(titles, [](const auto* t) { return t->rate; })];
        item.titles[i] = title.index;
        item.titleStats[i] = chance.Between(title.minStat, title.maxStat);
    }
}

// Progress

void Call::Count(eQUEST_CLEAR deed, eQUEST_VALUE of, int64_t count) {
    if (!(m_carries & quests)) return;
    for (const QuestRecord* row : tables.questTable->getRecordList()) {
        const eQUEST_VALUE wanted =
            row->clearValue == eQUEST_VALUE::stemina ? eQUEST_VALUE::stamina : row->clearValue;
        if (row->questClear != deed || wanted != of) continue;
        Quest& quest = me.quests[row->index];
        if (quest.state != Quest::running) continue;
        // With an amount of 3, 2 done and 5 added, the count ends at 3 and the quest becomes
        // reached, after which further deeds no longer touch it.
        AddUpTo(quest.count, count, row->clearAmount);
        if (quest.count >= row->clearAmount) quest.state = Quest::reached;
    }
}

void Call::AddExp(int64_t add) {
    AddUpTo(me.exp, add, ExpOfLevel(tables, eEXP_KIND::user, INT32_MAX));
}

void Call::AddExp(Creature& creature, int64_t add) {
    const int32_t level = LevelOf(me);
    // The level is read from `me`, so experience given to the account beforehand can raise this
    // limit. If level 10 begins at 1000 and level 11 at 1200, a level 10 account lets a creature
    // reach 1199. The max covers a next level that begins no higher.
    AddUpTo(creature.exp, add,
            std::max(ExpOfLevel(tables, eEXP_KIND::entity, level),
                     ExpOfLevel(tables, eEXP_KIND::entity, level + 1) - 1));
}

}  // namespace standin
