/*
 * Links the lobby's screens to its back stack. Leaving a screen pushes a command that can reopen
 * it, and closing one by its button runs the command on top. The reopen command is found by
 * looking for this object among the active dialogs, so it has to be made before the screen closes.
 */
#include "screens/lobby/UILobbyDlg.h"

#include "engine/res/Template.h"

namespace {
const Registered<UILobbyDlg> registered;
}  // namespace

void UILobbyDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->GoBack();
}

std::shared_ptr<Command> UILobbyDlg::ReopenCommand() {
    for (const PoolObject<UIDialog>& entry : UILobbyScene::Instance()->getDlgPool()->getActiveList())
        if (entry.model == this) return Reopen(entry.resKey);
    return nullptr;  // the popup manager opened it
}

void UILobbyDlg::Leave() {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->getCommand().Add(ReopenCommand());
    Close();
}

UIDialog* UILobbyDlg::LeaveFor(const std::string& path) {
    UILobbyScene* lobby = UILobbyScene::Instance();
    // The next screen is fetched before this one leaves, so a missing template keeps the player
    // where they are.
    UIDialog* next = lobby ? lobby->TakeDlg(path) : nullptr;
    if (!next) return nullptr;
    Leave();
    next->Open();
    return next;
}
