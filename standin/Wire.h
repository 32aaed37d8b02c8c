#pragma once
#include "protocol/reward_generated.h"
#include "standin/Call.h"

// The records that many answers share. Those named ...Update tell what a call has changed.
namespace standin {

namespace wire = nsProtocol_HTTP;
using flatbuffers::Offset;
template <class T>
using List = Offset<flatbuffers::Vector<Offset<T>>>;

/// Builds a list with one record for each entry. `make` may return a null offset to leave an entry out.
template <class Entries, class Make>
auto ListOf(Call& call, const Entries& entries, Make make) {
    std::vector<decltype(make(*std::begin(entries)))> records;
    for (const auto& entry : entries)
        if (const auto record = make(entry); !record.IsNull()) records.push_back(record);
    return call.out.CreateVector(records);
}

Offset<wire::ItemCommon> Write(Call& call, const Item& item);
Offset<wire::ZibbetCommon> Write(Call& call, const Creature& creature);
Offset<wire::PostBoxCommon> Write(Call& call, const Mail& mail);
Offset<wire::QuestCommon> Write(Call& call, int32_t id, const Quest& quest);
Offset<wire::CampBuffCommon> Write(Call& call, int32_t row, const CampBuff& buff);
List<wire::CampBuffCommon> Write(Call& call, const std::map<int32_t, CampBuff>& buffs);
Offset<wire::LuckyBoxCommon> Write(Call& call, const LuckyBox& box);
/// Returns the eRATION_TYPE of a stamp board. Its product may be gone from the shop.
uint16_t RationOf(const Board& board);

Offset<wire::Gold_Update> GoldUpdate(Call& call);
Offset<wire::Stamina_Update> StaminaUpdate(Call& call);
/// Settles the stamina and returns the seconds that its next point has grown.
uint16_t HealTime(Call& call);
Offset<wire::Item_Update> ItemUpdate(Call& call, int64_t serial);
List<wire::Item_Update> ItemUpdates(Call& call);
List<wire::Quest_Update> QuestUpdates(Call& call);
List<wire::AchieveCommon> SpendTotals(Call& call);
List<wire::ZibbetCommon> NewCreatures(Call& call);
/// Returns the creature that the call has added, or a null offset without one. For the answers that carry one
/// at most.
Offset<wire::ZibbetCommon> NewCreature(Call& call);

/// Lists what was granted. Some answers tell gold, diamonds and stamina apart from the list.
List<wire::IDnValue> GrantedItems(Call& call, bool withCurrencies);
int32_t Granted(const Call& call, int32_t itemId);

}  // namespace standin
