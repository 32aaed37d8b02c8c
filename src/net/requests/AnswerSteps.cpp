/*
 * Hands the parts that many answers share to the save data singletons that keep them, and books
 * the end of a stage run. Most functions here are a single call to one singleton. RecordStageEnd
 * also consults the stage table and reports to analytics, while CreatePairs works the other way
 * and writes into a request body.
 */
#include "net/requests/AnswerSteps.h"

#include "startup/platform/AnalyticsBase.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_Wealth.h"
#include "state/base/ServerSNnValue.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/stage/StageTable.h"

using namespace nsProtocol_HTTP;

void UpdateItems(MessageList<Item_Update> updates) {
    SaveData_Inven::Instance()->SetUpdate(updates);
}

void UpdateItem(const Item_Update* update) {
    // A sender may pass the result of Required straight in: a missing part is logged there and
    // skipped here.
    if (update) SaveData_Inven::Instance()->SetUpdate(update);
}

void UpdateWealth(const Gold_Update* update) {
    SaveData_Wealth::Instance()->SetGoldUpdate(update);
}

void UpdateStamina(const Stamina_Update* update) {
    SaveData_Wealth::Instance()->SetStaminaUpdate(update);
}

void UpdateQuests(MessageList<Quest_Update> updates) {
    SaveData_Quest::Instance()->SetUpdate(updates);
}

void UpdateSpendEvents(MessageList<AchieveCommon> totals) {
    SaveData_Event::Instance()->CostEvent.SetUpdate(totals);
}

void RecordStageEnd(int32_t stageId, bool isVictory) {
    const StageRecord* stage = Known(TableMgr::Instance()->stageTable->GetRecord(stageId), stageId);
    if (!stage) return;
    if (!isVictory) return AnalyticsBase::Instance()->FailedStage(stage);
    SaveData_Stage& progress = *SaveData_Stage::Instance();
    const StageRecord* furthest = progress.GetClearStage(stage->stageType);
    // With 12 as the furthest stage, a win on 13 moves the mark, while a win on 9 or on 12 again
    // only adds that index to the cleared ones.
    if (!furthest || furthest->index < stageId)
        progress.SetStageClear(stageId);
    else  // a raid may be won after a later one
        progress.GetAddStageData(stage->stageType).AddClearTableIdx(stageId);
    progress.AddPlayCnt(stageId);
    AnalyticsBase::Instance()->ClearStage(stage);
}

flatbuffers::Offset<flatbuffers::Vector<flatbuffers::Offset<SNnValue>>> CreatePairs(
    flatbuffers::FlatBufferBuilder& body, const std::vector<ServerSNnValue>& pairs) {
    std::vector<flatbuffers::Offset<SNnValue>> tables;
    // FlatBuffers can't nest objects under construction, so each pair is finished before the
    // vector starts. Callers must likewise call this before they start their own table.
    for (const ServerSNnValue& pair : pairs) tables.push_back(CreateSNnValue(body, pair.slot, pair.Value));
    return body.CreateVector(tables);
}
