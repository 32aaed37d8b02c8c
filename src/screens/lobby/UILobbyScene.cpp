#include "screens/lobby/UILobbyScene.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

UILobbyScene* UILobbyScene::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->GetUI<UILobbyScene>() : nullptr;
}

void UILobbyScene::SetActiveNaviBar(bool) {
    Log::Missing("UILobbyScene::SetActiveNaviBar");
}
