/*
 * Ties a list entry to its owner: Init stores an index and the owning drop, and a later click
 * selects that index there, then calls ShowDropItem(false).
 */
#include "ui/widgets/UIDropItem.h"

#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "state/device/SaveData_Option.h"
#include "ui/displays/UIShowText.h"
#include "ui/widgets/UIDrop.h"

namespace {
const Registered<UIDropItem> registered;
}  // namespace

void UIDropItem::Widgets(Binder& bind) {
    bind.Maybe("btnClick", btnClick).Maybe("icon", icon).Maybe("showText", showText).Maybe("text", text);
    // A template without a btnClick falls back on the button of this object itself.
    if (!btnClick) btnClick = Get<Button>();
}

void UIDropItem::OnCreate() {
    SetBtn(btnClick, [this] {
        if (!drop) return;
        drop->SetSelect(index, true);
        // The Ref is tested again, since it may have become empty during SetSelect.
        if (drop) drop->ShowDropItem(false);
    });
}

void UIDropItem::Init(int i, UIDrop* owner) {
    index = i;
    drop = owner;
    if (showText) showText->Notify(SaveData_Option::Instance());
}

Text* UIDropItem::getText() const {
    return showText ? showText->textDest : text;
}
