#pragma once
#include "base/Command.h"
#include "ui/base/UIScene.h"

/// The root of the lobby.
class UILobbyScene : public UIScene {
public:
    /// Null outside the lobby.
    static UILobbyScene* Instance();

    void UpdateLogic() override;
    void SetActiveNaviBar(bool active);
    /// Closes the pages, without what cancelling them would do.
    void CloseAllDlg();
    /// The way back through the pages.
    StackCommand& getCommand() { return m_command; }

private:
    StackCommand m_command;
};
