#pragma once
#include "screens/lobby/UILobbyDlg.h"

/// Base of the screens on which the player picks a stage.
class UIStagePickDlg : public UILobbyDlg {
public:
    /// Leaves for the stage's ready dialog. Going back from there runs `back`, or else `ReopenCommand`.
    void LeaveForStage(const StageRecord* stage, std::shared_ptr<Command> back = nullptr) {
        UILobbyScene* lobby = UILobbyScene::Instance();
        if (!lobby->OpenStageReadyDlg(stage)) return;
        lobby->getCommand().Add(back ? back : ReopenCommand());
        Close();
    }
};
