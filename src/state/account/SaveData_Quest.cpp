/*
 * Tracks the progress of quests and finds those whose reward waits. State and amount come from the
 * server, while the goal and the kind are read from the quest table by ID. The reward queries all
 * rest on the state reward, and milestones are ordinary entries of the kind quest_complete in the
 * same list.
 */
#include "state/account/SaveData_Quest.h"

#include <algorithm>

#include "protocol/common_generated.h"
#include "tables/TableMgr.h"
#include "tables/event/QuestTable.h"

using namespace nsProtocol_HTTP;

void QuestSaveData::SetData(const QuestCommon& quest) {
    tableIdx = quest.QuestID();
    // The server's number is taken as the enum value: 0 is progress, 1 reward, 2 complete.
    // Reordering eSTATE would change its meaning.
    state = static_cast<eSTATE>(quest.ClearType());
    amount = quest.CurCnt();
}

const QuestRecord* QuestSaveData::getRecord() const {
    return TableMgr::Instance()->questTable->GetRecord(tableIdx);
}

int32_t QuestSaveData::GetMaxAmount() const {
    const QuestRecord* record = getRecord();
    // Without a table record the goal is 1.
    return record ? record->clearAmount : 1;
}

int32_t QuestSaveData::GetCurAmount() const {
    // With a goal of 10, an amount of 13 gives 10, while the stored amount stays 13.
    return std::min(amount, GetMaxAmount());
}

// Replaces points and quests together and, unlike SetUpdate and SetExp, does not call SetNotify.
void SaveData_Quest::SetData(int32_t points, MessageList<QuestCommon> quests) {
    questExp = points;
    Assign(dataList, quests);
}

void SaveData_Quest::SetUpdate(MessageList<Quest_Update> updates) {
    // An update that carries no quest is skipped. A quest that is not held yet is added by
    // GetQuestData and then filled.
    for (const Quest_Update* update : updates)
        if (const QuestCommon* quest = update->Quest()) GetQuestData(quest->QuestID())->SetData(*quest);
    SetNotify(true);
}

void SaveData_Quest::SetExp(int32_t points) {
    questExp = points;
    SetNotify(true);
}

std::shared_ptr<QuestSaveData> SaveData_Quest::GetQuestData(int32_t id) {
    return FindOrAdd(dataList, &QuestSaveData::tableIdx, id);
}

// Goes by the state alone and needs no table record, whereas GetRewardQuestList leaves out quests
// without one.
bool SaveData_Quest::CheckClearQuest() const {
    return Find(dataList, &QuestSaveData::state, QuestSaveData::eSTATE::reward) != nullptr;
}

SaveList<QuestSaveData> SaveData_Quest::GetRewardQuestList(eQUEST kind) const {
    SaveList<QuestSaveData> list;
    for (const std::shared_ptr<QuestSaveData>& quest : dataList) {
        if (quest->state != QuestSaveData::eSTATE::reward) continue;
        const QuestRecord* record = quest->getRecord();
        if (record && (kind == eQUEST::none || kind == record->quest)) list.push_back(quest);
    }
    return list;
}

SaveList<QuestSaveData> SaveData_Quest::GetRewardAchiList() const {
    return GetRewardQuestList(eQUEST::quest_complete);
}

std::shared_ptr<QuestSaveData> SaveData_Quest::GetFirstRewardAchi() const {
    const SaveList<QuestSaveData> list = GetRewardAchiList();
    // The goal decides the order: of claimable milestones at 50, 20 and 80 points, the one at 20
    // is returned. An empty list gives null.
    const auto first = std::min_element(list.begin(), list.end(), [](const auto& a, const auto& b) {
        return a->GetMaxAmount() < b->GetMaxAmount();
    });
    return first == list.end() ? nullptr : *first;
}
