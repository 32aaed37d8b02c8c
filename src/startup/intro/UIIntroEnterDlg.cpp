#include "startup/intro/UIIntroEnterDlg.h"

#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"

namespace {
constexpr int kFirstTutorialStage = 55901;
constexpr float kFadeTime = 0.8f;

const Registered<UIIntroEnterDlg> registered;
}  // namespace

void UIIntroEnterDlg::Open() {
    UIDialog::Open();
    Manager* manager = Manager::Instance();
    auto enter = [manager, isBattleDue = manager->OpenTutoBattle()] {
        isBattleDue ? manager->OpenStage(kFirstTutorialStage) : manager->OpenLobbyScene();
    };
    manager->getUI()->fade->FadeIn(enter, kFadeTime);
}
