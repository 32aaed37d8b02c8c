/*
 * Binds the text and the button and lets the button close the box; the text is not set here.
 */
#include "ui/dialogs/UIMessageBox.h"

#include "ui/Screen.h"
#include "ui/widgets/TweenLongText.h"

namespace {
const Registered<UIMessageBox> registered;
}  // namespace

void UIMessageBox::Widgets(Binder& bind) {
    bind("textDest", textDest)("btnClose", btnClose);
}

void UIMessageBox::OnCreate() {
    SetBtn(btnClose, [this] { Close(); });
}
