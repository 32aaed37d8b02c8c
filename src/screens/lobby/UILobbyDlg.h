#pragma once
#include "screens/lobby/UILobbyScene.h"

/// Base of the lobby's screens that the player walks through: closing one goes back to the one before.
class UILobbyDlg : public UIDialog {
public:
    /// Closes it and runs the top command of the back stack.
    void OnClick_Close() override;

protected:
    /// The command that brings this screen back. This one opens it without arguments; a screen that needs
    /// some returns `Reopen<UIFooDlg>(m_record)`.
    virtual std::shared_ptr<Command> ReopenCommand();

    /// Pushes `ReopenCommand` and closes.
    void Leave();
    /// Leaves and opens the screen of that path. Stays and returns null if there is none.
    UIDialog* LeaveFor(const std::string& path);
    /// The same with the T of `T::kPath` and its `Open(args...)`.
    template <class T, class... Args>
    T* LeaveFor(Args... args) {
        UILobbyScene* lobby = UILobbyScene::Instance();
        T* next = lobby ? lobby->GetDlg<T>(T::kPath) : nullptr;
        if (!next) return nullptr;
        Leave();
        next->Open(args...);
        return next;
    }
};
