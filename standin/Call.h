#pragma once
#include <flatbuffers/flatbuffers.h>

#include "protocol/ids_generated.h"
#include "standin/World.h"

enum class eASSET_KIND;
enum class eQUEST_CLEAR;
enum class eQUEST_VALUE;
struct EntityRecord;
struct ItemRecord;
struct RewardData;

namespace standin {

using Code = nsProtocol_HTTP::enumResult;

/// Ends a handler. The account stays as it was, and the code is the answer.
struct Refusal {
    Code code;
};

inline void Need(bool isMet, Code otherwise) {
    if (!isMet) throw Refusal{otherwise};
}

/// Refuses the request if it names something that the account lacks.
template <class T>
T& Held(T* thing) {
    Need(thing != nullptr, Code::eNotFind);
    return *thing;
}

/// Refuses the request if it names a row that the table lacks.
template <class Table>
const auto& Row(const Table* table, int32_t index) {
    Need(table->IsHasRecord(index), Code::eNotFindTable);
    return *table->GetRecord(index);
}

/// What the client reads of an answer. The rules change nothing else: a reward that the answer can't carry
/// goes to the mailbox, and quests and spend events that it can't carry are not counted.
enum Carries : unsigned {
    items = 1 << 0,
    wallet = 1 << 1,
    stamina = 1 << 2,
    quests = 1 << 3,
    spending = 1 << 4,
    creatures = 1 << 5,
    oneCreature = 1 << 6,
    mileage = 1 << 7,
};

/// Returns whether it is well-formed text of so many UTF-16 units.
bool IsText(const std::string& text, size_t shortest, size_t longest);

/// Returns the item that stands for a reward or a price. Currencies go by their kind alone.
int32_t ItemIdOf(eASSET_KIND kind, int32_t value);

/// One request while it is handled. It works on a copy of the account.
class Call : public World {
public:
    Call(const World& world, const Account& account, unsigned carries)
        : World(world), before(account), me(account), m_carries(carries) {}

    /// Takes a currency or items, or refuses.
    void Pay(int32_t itemId, int64_t count);
    /// Takes so many of that entry, or refuses.
    void Take(int64_t itemSerial, int32_t count);

    void Grant(int32_t itemId, int64_t count);
    void Grant(const RewardData& reward, int32_t times = 1);
    void GrantGroup(int32_t rewardGroup);
    /// Returns the new creature; or null if the player owns its species, and gets its pieces.
    Creature* GrantCreature(const EntityRecord& form);
    /// Draws what a reward group gives this time.
    std::vector<const RewardData*> Roll(int32_t rewardGroup);
    void RollTitles(Item& item, const ItemRecord& row);

    /// Returns whether a grant would stay out of the mailbox. It fills a stack up to its limit, and what is
    /// beyond that is lost.
    bool Fits(int32_t itemId, int64_t count) const;
    /// Returns whether nothing of the grant would be lost so.
    bool FitsStack(int32_t itemId, int64_t count) const;
    void NeedRoomInBag() const;
    void NeedOpen(const SystemTimeRecord& period) const;
    /// Refuses a team with strangers, with a creature or a position twice, or with too many creatures.
    void NeedTeam(const std::vector<Place>& team);
    bool OwnsSpecies(int32_t species) const;

    void Count(eQUEST_CLEAR deed, eQUEST_VALUE of, int64_t count = 1);
    void AddExp(int64_t add);
    /// A creature's experience ends within the account's level.
    void AddExp(Creature& creature, int64_t add);

    const Account& before;
    Account me;
    flatbuffers::FlatBufferBuilder out;
    /// The mailbox reaches the client only at the login. So a claim is refused if its reward has no room; a
    /// battle never is.
    bool needsRoom = false;
    int32_t mailTitle = kMailGift;  ///< the title of the mail that brings what the answer can't carry
    std::vector<std::pair<int32_t, int32_t>> granted;   ///< item and count, for the lists that answers show
    std::vector<std::pair<int64_t, int32_t>> wonBoxes;  ///< serial and item; serial 0 found no room

private:
    /// Returns null for an item that lives in the bag.
    int32_t Account::*CurrencyOf(const ItemRecord& row) const;
    bool CanCarry(const ItemRecord& row) const;
    void GrantTimeBox(int32_t itemId);
    void PutInBag(const ItemRecord& row, int32_t count);
    void NoteGranted(int32_t itemId, int32_t count);

    const unsigned m_carries;
};

}  // namespace standin
