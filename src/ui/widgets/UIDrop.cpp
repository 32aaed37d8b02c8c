/*
 * Folds a list of entries open and shut and copies the chosen entry's picture and text into the
 * head. The press toggles the list, and SetSelect updates the head without folding anything.
 * Entries may be null, so the loops check each one.
 */
#include "ui/widgets/UIDrop.h"

#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UIDrop> registered;
}  // namespace

void UIDrop::Widgets(Binder& bind) {
    bind("btnClick", btnClick).Maybe("headIcon", image).Maybe("headText", text);
    bind("item", dropItemList).Maybe("list", list);
}

void UIDrop::OnCreate() {
    SetBtn(btnClick, [this] { ShowDropItem(!IsOpenDropItem()); });
    // Gives each entry its index in the list, the same number that SetSelect takes.
    for (size_t i = 0; i < dropItemList.size(); ++i)
        if (dropItemList[i]) dropItemList[i]->Init(static_cast<int>(i), this);
    ShowDropItem(false);
}

void UIDrop::OpenSample() {
    Open();
    SetSelect(1, true);
    ShowDropItem(true);
}

void UIDrop::SetSelect(int index, bool changeAction) {
    if (index < 0 || index >= static_cast<int>(dropItemList.size()) || !dropItemList[index]) return;
    m_select = index;
    const UIDropItem& item = *dropItemList[index];
    // An entry without an icon hides the head's picture, so the previous choice's icon doesn't
    // remain.
    SetImgActive(image, item.icon);
    if (image && item.icon) {
        image->SetSprite(item.icon->GetSprite());
        image->SetColor(item.icon->GetColor());
    }
    const Text* chosen = item.getText();
    SetText(text, chosen ? chosen->GetText() : "");
    // Calls a copy, since the handler may replace chagneEvent. It runs last, when getSelect and
    // the head already show the new choice.
    auto action = chagneEvent;
    if (changeAction && action) action(index);
}

void UIDrop::ShowDropItem(bool open) {
    SetImgActive(list, open);
    for (UIDropItem* item : dropItemList)
        if (item) open ? item->Show() : item->Close();
}

bool UIDrop::IsOpenDropItem() const {
    // The first entry speaks for all, because ShowDropItem opens and closes them together.
    return !dropItemList.empty() && dropItemList[0] && dropItemList[0]->isOpen();
}
