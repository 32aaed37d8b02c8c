/*
 * Shows a row of creature icons from a list of ids: the row hands the ids to its slot list, and a
 * slot looks its creature up in the entity table.
 */
#include "screens/stage/popup/UIShowMob.h"

#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/TweenLongText.h"

namespace {
const Registered<UIShowMobSlot> registeredMobSlot;
const Registered<UIShowMob> registeredMobs;
}  // namespace

void UIShowMobSlot::Open(int32_t creatureId) {
    Open();
    // An id without a record leaves the icon as it was, with the slot already open.
    if (const auto* record = TableMgr::Instance()->entityTable->GetRecord(creatureId))
        SetIcon(icon, record->icon);
}

void UIShowMobSlot::OpenSample() {
    Open(Sample::Species()->index);
}

void UIShowMob::Widgets(Binder& bind) {
    bind("attach", attach);
}

void UIShowMob::OnCreate() {
    slotList = {nullptr, attach, "UI/Slot/UIShowMobSlot"};
}

void UIShowMob::Open(const std::vector<int32_t>& creatureIds) {
    if (!creatureIds.empty()) slotList.Fill(creatureIds);
}

void UIShowMob::OpenSample() {
    Open(std::vector<int32_t>(3, Sample::Species()->index));
}
