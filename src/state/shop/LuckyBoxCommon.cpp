/*
 * Counts a received lucky box down on the engine's clock and tells whether it is full and still in
 * time to be opened.
 */
#include "state/shop/LuckyBoxCommon.h"

#include "engine/core/Time.h"
#include "tables/TableMgr.h"
#include "tables/shop/LuckyBoxTable.h"

LuckyBoxCommon::LuckyBoxCommon(int32_t index, int32_t exp, float secondsLeft)
    : index(index), exp(exp), time(secondsLeft), startTime(Time::Now()) {}

const LuckyBoxRecord* LuckyBoxCommon::getRecord() const {
    const LuckyBoxTable* table = TableMgr::Instance()->luckyBoxTable;
    return table->IsHasRecord(index) ? table->GetRecord(index) : nullptr;
}

float LuckyBoxCommon::GetRemainTime() {
    const auto left = static_cast<float>(time - (Time::Now() - startTime));
    const LuckyBoxRecord* record = getRecord();
    // This getter also writes: a full box whose time is up loses its exp, while one that is not
    // yet full keeps it.
    if (left <= 0 && record && exp >= record->staminaUse) exp = 0;
    return left;
}

bool LuckyBoxCommon::IsEnableOpen() {
    const LuckyBoxRecord* record = getRecord();
    return record && exp >= record->staminaUse && GetRemainTime() > 0;
}
