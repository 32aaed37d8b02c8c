#include "screens/battle/UITurnPlayScene.h"

#include "core/Manager.h"
#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "ui/base/UIPopup.h"

static const Registered<UITurnPlayScene> registered;

void UITurnPlayScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("btnPause", btnPause);
}

void UITurnPlayScene::UpdateLogic() {
    UIScene::UpdateLogic();
    if (popup) popup->EscapeUpdate();
}

UITurnPlayScene* UITurnPlayScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UITurnPlayScene>);
}

void UITurnPlayScene::ShowUI(bool) {
    Log::Missing("UITurnPlayScene::ShowUI");
}

void UITurnPlayScene::ShowFieldEfText(eSET_TYPE) {
    Log::Missing("UITurnPlayScene::ShowFieldEfText");
}
