/*
 * Extends the damage cell with an experience bar and the mark of the best fighter. The four Open
 * forms differ in which base form draws the creature and in what they do with showExp. Each clears
 * the mark, so SetMpv must come after Open.
 */
#include "ui/cells/UIEntitySlot_Result.h"

#include "state/creature/EntitySaveData.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowExp.h"

namespace {
const Registered<UIEntitySlot_Result> registered;
}  // namespace

void UIEntitySlot_Result::Widgets(Binder& bind) {
    UIEntitySlot_Damage::Widgets(bind);
    bind.Maybe("showExp", showExp).Maybe("mvp", mvp);
}

void UIEntitySlot_Result::Open(const std::shared_ptr<EntitySaveData>& saveData, float damage,
                               float maxDamage) {
    UIEntitySlot_Damage::Open(saveData, damage, maxDamage);
    SetMpv(false);
    if (showExp) showExp->Open(saveData);
}

// The experience gained has no name because it is not read: the bar gets its start from lastLv and
// barStartVal, and its end from the save data.
void UIEntitySlot_Result::Open(const std::shared_ptr<EntitySaveData>& saveData, float, int lastLv,
                               float barStartVal) {
    UIEntitySlot::Open(saveData);
    SetMpv(false);
    if (!saveData || !showExp) return;
    showExp->Open(saveData->GetLevel(), EntitySaveData::GetMaxLevel(), saveData->GetCurExp(),
                  saveData->GetMaxExp(), lastLv, barStartVal);
}

void UIEntitySlot_Result::Open(const PvpZibbetInfo& pvpInfo, float damage, float maxDamage) {
    UIEntitySlot::Open(pvpInfo);
    SetMpv(false);
    ShowDamage(damage, maxDamage);
}

void UIEntitySlot_Result::Open(const std::shared_ptr<EntitySaveData>& saveData) {
    UIEntitySlot::Open(saveData);
    SetMpv(false);
    if (saveData && showExp) showExp->Close();
}

bool UIEntitySlot_Result::getisTweenStop() const {
    // Without a bar there is nothing to wait for, so a caller that waits for the end can go on at
    // once.
    return !showExp || showExp->getIsTweenStop();
}
