/*
 * Shows a single string in a list row; Open writes it straight into the text widget and keeps no
 * copy in the slot.
 */
#include "ui/cells/UITextSlot.h"

#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UITextSlot> registered;
}  // namespace

void UITextSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("TextContent", TextContent);
}

void UITextSlot::Open(const std::string& text) {
    UISlot::Open();
    SetText(TextContent, text);
}

void UITextSlot::OpenSample() {
    Open(AssetDefine::GetName(&Sample::Rewards().front()));
}
