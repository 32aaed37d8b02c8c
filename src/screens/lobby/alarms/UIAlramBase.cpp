/*
 * Registers the dot classes for use in templates and links a dot's visibility to its rule, from
 * attaching on show to detaching on hide.
 */
#include "screens/lobby/alarms/UIAlramBase.h"

#include "engine/res/Template.h"

namespace {
const Registered<UIAlramBase> registered;
const Registered<UIAlram_CostEvent> registeredCostEvent;
const Registered<UIAlram_Zibbet> registeredZibbet;
const Registered<UIAlram_Guild> registeredGuild;
const Registered<UIAlram_Inven> registeredInven;
const Registered<UIAlram_Post> registeredPost;
const Registered<UIAlram_Quest> registeredQuest;
const Registered<UIAlram_Shop> registeredShop;
const Registered<UIAlram_Stamp> registeredStamp;
const Registered<UIAlram_Zero> registeredZero;
}  // namespace

void UIAlramBase::Widgets(Binder& bind) {
    bind("imgAlarm", Alram);
}

// Draws the dot at once, without waiting for a first Notify.
void UIAlramBase::OnShow() {
    Attach();
    ShowAlram();
}
