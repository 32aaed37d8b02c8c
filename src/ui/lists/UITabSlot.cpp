/*
 * Fills a slot with an icon, a caption and a number from its owner, which is stored apart from the
 * slot's IndexSlot.
 */
#include "ui/lists/UITabSlot.h"

#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UITabSlot> registered;
}  // namespace

void UITabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textDest", textDest);
}

void UITabSlot::Open(int idx, const std::string& iconPath, const std::string& dest) {
    UISlot::Open();
    index = idx;
    SetIcon(icon, iconPath);
    SetText(textDest, dest);
}
