#include "startup/UIIntroScene.h"

#include "engine/core/Log.h"
#include "engine/res/Template.h"
#include "ui/base/UIPopup.h"

static const Registered<UIIntroScene> registered;

void UIIntroScene::OnCreate() {
    UIScene::OnCreate();
    Log::Missing("UIIntroScene");
}

void UIIntroScene::UpdateLogic() {
    UIScene::UpdateLogic();
    if (popup) popup->EscapeUpdate();
}
