/*
 * Switches between the pages of the book: opening the dialog and clicking a tab both end in
 * OpenPage, which opens one page and closes the others.
 */
#include "screens/collection/book/UIBookDlg.h"

#include "ui/Screen.h"
#include "ui/lists/UIListContentBase.h"

namespace {
const Registered<UIBookDlg> registered;
}  // namespace

void UIBookDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("tabGroup", tabGroup)("listContent", listContent);
}

void UIBookDlg::OnCreate() {
    UIDialog::OnCreate();
    tabGroup->clickTab = [this](UITabBtn* tab) { OpenPage(tab->index); };
}

void UIBookDlg::Open() {
    Open(tabGroup->getSelect());
}

void UIBookDlg::Open(int tabIdx) {
    UIDialog::Open();
    // A negative index is raised to 0 before it reaches the tab group.
    tabGroup->SetSelect(std::max(0, tabIdx), false);
    OpenPage(tabGroup->getSelect());  // also for the tab that was selected already
}

void UIBookDlg::OpenPage(int tabIdx) {
    // With three pages, an index of 3 or -1 falls back to page 0.
    const int pageIdx = tabIdx >= 0 && tabIdx < std::ssize(listContent) ? tabIdx : 0;
    for (int i = 0; i < std::ssize(listContent); ++i)
        i == pageIdx ? listContent[i]->Open() : listContent[i]->Close();
}
