#pragma once
#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "protocol/MessageList.h"
#include "protocol/common_generated.h"

struct ServerSNnValue;
struct StageRecord;

// Steps that many senders share. A part that the answer leaves out changes nothing.

void UpdateItems(MessageList<nsProtocol_HTTP::Item_Update> updates);
void UpdateItem(const nsProtocol_HTTP::Item_Update* update);
void UpdateWealth(const nsProtocol_HTTP::Gold_Update* update);
void UpdateStamina(const nsProtocol_HTTP::Stamina_Update* update);
void UpdateQuests(MessageList<nsProtocol_HTTP::Quest_Update> updates);
void UpdateSpendEvents(MessageList<nsProtocol_HTTP::AchieveCommon> totals);

/// Counts the play and advances the progress after a victory, and tells analytics either way.
void RecordStageEnd(int32_t stageId, bool isVictory);

/// Passes on a part that the answer must have, and logs if it is absent.
template <class Table>
const Table* Required(const Table* part) {
    if (!part) Log::Error(std::string("answer lacks : ").append(Table::GetFullyQualifiedName()));
    return part;
}

/// Passes on a record that a step needs, and logs if its table does not have it.
template <class Record>
const Record* Known(const Record* record, int32_t index) {
    if (!record) Log::Error("answer needs a missing record : " + std::to_string(index));
    return record;
}

/// An equip answer pairs each wearer with the item and socket at the same position.
template <class Equip>
void ForEachWearer(MessageList<int64_t> wearers, MessageList<nsProtocol_HTTP::SNnValue> items, Equip equip) {
    for (size_t i = 0; i < std::min(wearers.size(), items.size()); ++i) equip(wearers[i], *items[i]);
    if (wearers.size() <= items.size()) return;
    const std::string count = std::to_string(items.size());
    Log::Error("_packet.ItemEquipLength <= i : " + count + " : " + count);
}

flatbuffers::Offset<flatbuffers::Vector<flatbuffers::Offset<nsProtocol_HTTP::SNnValue>>> CreatePairs(
    flatbuffers::FlatBufferBuilder& body, const std::vector<ServerSNnValue>& pairs);
