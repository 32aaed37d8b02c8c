/*
 * Shows the creature of one team place. The position leads to its creature and then to the record,
 * and a null at any step gives an empty icon path and a closed model.
 */
#include "ui/team/UIDeckSlot.h"

#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntity.h"

namespace {
const Registered<UIDeckSlot> registered;
}  // namespace

void UIDeckSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("isPlayEffect", isPlayEffect).Maybe("showEntity", showEntity);
}

void UIDeckSlot::Open(const std::shared_ptr<DeckSaveData>& position) {
    UISlot::Open();
    // Stored even when null, because UIDeckSlotGroup::GetDeck reads it to find a creature's cell.
    saveData = position;
    const auto creature = position ? position->GetEntityData() : nullptr;
    const EntityRecord* record = creature ? creature->getRecord() : nullptr;
    SetIcon(icon, record ? record->icon : "");
    // The model is optional; a slot without one is finished after the icon.
    if (!showEntity) return;
    if (!record) return showEntity->Close();  // closing also hides the floor effect
    showEntity->Open(record);
    if (isPlayEffect) showEntity->SetFloorEffect("Fx/Etc/eff_lobby");
}

void UIDeckSlot::OpenSample() {
    const auto creature = Sample::Creature();
    Open(std::make_shared<DeckSaveData>(1, creature ? creature->slotIdx : 0));
}
