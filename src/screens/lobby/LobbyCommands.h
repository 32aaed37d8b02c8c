#pragma once
#include <memory>

#include "core/commands/DialogCommands.h"

class UILobbyScene;
struct RewardData;

/// Opens a screen of the lobby. The back stack holds these; `Reopen` makes them.
class Command_Reopen : public Command_Dialog {
public:
    using Opener = std::function<UIDialog*(UILobbyScene&)>;
    explicit Command_Reopen(Opener open) : m_open(std::move(open)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    Opener m_open;
};

/// Opens the screen of a path without arguments.
class Command_OpenDlg_Lobby_pe : public Command_Reopen {
public:
    explicit Command_OpenDlg_Lobby_pe(std::string path);
};

/// The command that opens the screen of that path.
std::shared_ptr<Command> Reopen(const std::string& path);
/// The command that opens a T with copies of these arguments: `Reopen<UIDeckDlg>(m_stageRecord)`.
template <class T, class... Args>
std::shared_ptr<Command> Reopen(Args... args) {
    return std::make_shared<Command_Reopen>(
        [args...](auto& lobby) -> UIDialog* { return lobby.template OpenDlg<T>(args...); });
}

/// Switches to the home tab.
class Command_UIHomeDlg : public Command {
public:
    void Execute() override;
    bool IsFinished() override { return m_isFinished; }

private:
    bool m_isFinished = false;
};

// The commands below wait in the popup manager's queue.

/// Opens the platform's contact page and does not wait for it.
class Command_OpenWebView : public Command {
public:
    void Execute() override;
    bool IsFinished() override { return true; }
};

/// Opens the shop on its stamp board.
class Command_OpenStampDlg : public Command_Reopen {
public:
    Command_OpenStampDlg();
};

/// Shows a line at the top of the screen for some seconds.
class Command_OpenNotifyTopDlg : public Command_Dialog {
public:
    Command_OpenNotifyTopDlg(std::string text, float seconds) : m_text(std::move(text)), m_seconds(seconds) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    std::string m_text;
    float m_seconds;
};

/// Shows the detail of one reward.
class Command_UIDetailDlg : public Command_Dialog {
public:
    /// Queues the reward's detail. A reward group shows its list at once instead.
    static void OpenDlg(const RewardData* reward);

    explicit Command_UIDetailDlg(const RewardData& reward);

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    std::shared_ptr<const RewardData> m_reward;
};
