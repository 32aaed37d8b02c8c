/*
 * Adds a damage bar and a damage number to the creature cell. Open lets the base cell draw the
 * creature and then hands both figures to ShowDamage, which a subclass can also call after it
 * opened the cell in another way.
 */
#include "ui/cells/UIEntitySlot_Damage.h"

#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEntitySlot_Damage> registered;
}  // namespace

void UIEntitySlot_Damage::Widgets(Binder& bind) {
    UIEntitySlot::Widgets(bind);
    bind.Maybe("imgDamage", imgDamage).Maybe("textDamage", textDamage);
}

void UIEntitySlot_Damage::Open(const std::shared_ptr<EntitySaveData>& saveData, float damage,
                               float maxDamage) {
    UIEntitySlot::Open(saveData);
    ShowDamage(damage, maxDamage);
}

void UIEntitySlot_Damage::OpenSample() {
    const auto creature = Sample::Creature();
    const float power = creature ? Define::GetEntityTotalAtk(*creature) : 0;
    // The sample's maximum is half as much again as its damage, as 100 of 150.
    Open(creature, power, 1.5f * power);
}

void UIEntitySlot_Damage::ShowDamage(float damage, float maxDamage) {
    SetFillAmount(imgDamage, damage, maxDamage);
    SetText(textDamage, Util::GetGoldText_T1(damage));
}
