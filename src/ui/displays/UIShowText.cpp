/*
 * Fills a text from its number in the text table and does so again when the options report a
 * change. The widget observes SaveData_Option between OnShow and OnHide, so OnShow also calls
 * Notify itself, to catch up with a change made while it was hidden.
 */
#include "ui/displays/UIShowText.h"

#include "core/GameText.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"
#include "state/device/SaveData_Option.h"

namespace {
const Registered<UIShowText> registered;
}  // namespace

void UIShowText::Widgets(Binder& bind) {
    bind("index", index).Maybe("textDest", textDest);
    if (!textDest) textDest = Get<Text>();
}

void UIShowText::OnShow() {
    SaveData_Option* option = SaveData_Option::Instance();
    if (option) option->Attach(this);
    Notify(option);
}

void UIShowText::OnHide() {
    if (SaveData_Option* option = SaveData_Option::Instance()) option->Detach(this);
}

void UIShowText::Notify(Subject* subject) {
    // The test for null matters because OnShow passes the option on unchecked.
    if (subject && subject == SaveData_Option::Instance() && textDest) textDest->SetText(GetText(index));
}
