#include "startup/UIIntroScene.h"

#include "engine/core/Log.h"
#include "engine/res/Template.h"

static const Registered<UIIntroScene> registered;

void UIIntroScene::OnCreate() {
    UIScene::OnCreate();
    Log::Missing("UIIntroScene");
}
