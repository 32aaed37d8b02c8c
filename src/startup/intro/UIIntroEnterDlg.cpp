/*
 * Chooses between the first tutorial stage and the lobby, and changes the scene from the callback
 * of a fade.
 */
#include "startup/intro/UIIntroEnterDlg.h"

#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"

namespace {
constexpr int kFirstTutorialStage = 55901;

const Registered<UIIntroEnterDlg> registered;
}  // namespace

void UIIntroEnterDlg::Open() {
    UIDialog::Open();
    Manager* manager = Manager::Instance();
    // The question is asked once, before the fade, and the callback uses the stored answer. It
    // captures the manager and not this dialog.
    auto enter = [manager, isBattleDue = manager->OpenTutoBattle()] {
        isBattleDue ? manager->OpenStage(kFirstTutorialStage) : manager->OpenLobbyScene();
    };
    manager->getUI()->fade->FadeIn(enter, UIFade::kSceneChangeSeconds);
}
