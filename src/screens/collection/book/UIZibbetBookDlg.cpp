/*
 * Hosts SpeciesRows in a dialog: the rows get their parent object once, on creation, and are
 * filled at each opening.
 */
#include "screens/collection/book/UIZibbetBookDlg.h"

#include "ui/Screen.h"

namespace {
const Registered<UIZibbetBookDlg> registered;
}  // namespace

void UIZibbetBookDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach);
}

void UIZibbetBookDlg::OnCreate() {
    UIDialog::OnCreate();
    m_rows.Init(attach);
}

void UIZibbetBookDlg::Open() {
    UIDialog::Open();
    ResetData();
}
