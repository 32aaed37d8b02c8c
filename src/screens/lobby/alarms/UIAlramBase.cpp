#include "screens/lobby/alarms/UIAlramBase.h"

#include "engine/res/Template.h"

static const Registered<UIAlramBase> registered;
static const Registered<UIAlram_CostEvent> registeredCostEvent;
static const Registered<UIAlram_Zibbet> registeredZibbet;
static const Registered<UIAlram_Guild> registeredGuild;
static const Registered<UIAlram_Inven> registeredInven;
static const Registered<UIAlram_Post> registeredPost;
static const Registered<UIAlram_Quest> registeredQuest;
static const Registered<UIAlram_Shop> registeredShop;
static const Registered<UIAlram_Stamp> registeredStamp;
static const Registered<UIAlram_Zero> registeredZero;

void UIAlramBase::Widgets(Binder& bind) {
    bind("imgAlarm", Alram);
}

void UIAlramBase::OnShow() {
    Attach();
    ShowAlram();
}
