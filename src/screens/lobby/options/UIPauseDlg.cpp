/*
 * Stops the battle while a tabbed dialog is up. Open refreshes the pages once and shows the first
 * one, and later tab clicks only switch which page is visible. Closing lifts the pause only if
 * this dialog set it.
 */
#include "screens/lobby/options/UIPauseDlg.h"

#include "ui/Screen.h"

namespace {
const Registered<UIPauseDlg> registered;
}  // namespace

void UIPauseDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("optionTab", optionTab)("tabGroup", tabGroup);
}

void UIPauseDlg::OnCreate() {
    UIDialog::OnCreate();
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClick_Tab(tab); };
}

void UIPauseDlg::Open() {
    UIDialog::Open();
    for (UIBase* page : optionTab) page->Open();
    tabGroup->SetSelect(0, false);
    if (UITabBtn* tab = tabGroup->getSelectTab()) OnClick_Tab(tab);
    // This must be read before SetPause, which would make isPause true and leave the battle paused
    // after closing.
    m_hasPaused = !Manager::Instance()->isPause();
    Manager::Instance()->SetPause(true, true);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

/// It only shows the page: opening it again would undo what the player has not saved yet.
void UIPauseDlg::OnClick_Tab(UITabBtn* tab) {
    for (int i = 0; i < static_cast<int>(optionTab.size()); ++i) SetImgActive(optionTab[i], i == tab->index);
}

void UIPauseDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    if (m_hasPaused) Manager::Instance()->SetPause(false, true);
}
