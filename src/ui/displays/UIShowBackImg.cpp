/*
 * Picks the image by the attribute of the deck's typical entity, on each show and each ResetData.
 * If the deck has no such entity, the present image stays.
 */
#include "ui/displays/UIShowBackImg.h"

#include "state/device/SaveData_Deck.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowBackImg> registered;
}  // namespace

void UIShowBackImg::Widgets(Binder& bind) {
    bind.Maybe("img", img);
    if (!img) img = Get<Image>();
}

void UIShowBackImg::OnCreate() {
    Watch<SaveData_Deck>();
}

void UIShowBackImg::ResetBackground() {
    if (const EntityRecord* creature = SaveData_Deck::Instance()->GetTypicalEntity())
        SetIcon(img, Define::GetLobbyBackIconPath(static_cast<int32_t>(creature->attri)));
}
