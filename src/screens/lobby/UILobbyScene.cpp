#include "screens/lobby/UILobbyScene.h"

#include "core/Manager.h"
#include "engine/core/Log.h"
#include "engine/res/Template.h"
#include "ui/base/UIPopup.h"

static const Registered<UILobbyScene> registered;

UILobbyScene* UILobbyScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UILobbyScene>);
}

void UILobbyScene::SetActiveNaviBar(bool) {
    Log::Missing("UILobbyScene::SetActiveNaviBar");
}

void UILobbyScene::CloseAllDlg() {
    Log::Missing("UILobbyScene::CloseAllDlg");
}

void UILobbyScene::UpdateLogic() {
    UIScene::UpdateLogic();
    if (popup) popup->EscapeUpdate();
    m_command.UpdateLogic();
}
