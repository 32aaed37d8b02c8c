#pragma once
// The steps of the intro, in the order in which UIIntroScene runs them.
#include "base/Result.h"
#include "core/commands/DialogCommands.h"

class UICutSceneDlg;
class UILoginDlg;
class UIPatchDlg;

/// A step that waits for an answer. The answer may come after the scene, and the step with it, is gone.
class IntroCommand : public Command, public std::enable_shared_from_this<IntroCommand> {
public:
    bool IsFinished() override { return m_isComplete; }

protected:
    /// Returns a callback that calls the method for as long as the step exists.
    template <class Step, class... Values>
    std::function<void(Values...)> Guard(void (Step::*method)(Values...)) {
        return [weak = weak_from_this(), method](Values... values) {
            if (auto step = weak.lock()) (static_cast<Step&>(*step).*method)(values...);
        };
    }

    bool m_isComplete = false;
};

/// Shows or hides the button of the mini-game.
class IntroCommand_MiniGameBtn : public Command {
public:
    explicit IntroCommand_MiniGameBtn(bool display) : m_display(display) {}
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    bool m_display;
};

/// Initialises the platform. After a failure it waits for ever, behind a box that quits the game.
class IntroCommand_platform : public IntroCommand {
public:
    void Execute() override;

private:
    void ReceiveResult(eRESULT result) { m_isComplete = result == eRESULT::succ; }
};

/// Fetches the version manifest, again and again until it has one.
class IntroCommand_vc : public IntroCommand {
public:
    void Execute() override;

private:
    void VersionCheckComplete(bool isSucc);
};

/// Loads the bundles, and the tables anew from them.
class IntroCommand_Patch : public IntroCommand {
public:
    void Execute() override;

private:
    void OnPatchResult(bool isSucc);

    Ref<UIPatchDlg> m_dlg;
};

/// Logs in with the last provider, or else lets the player choose one.
class IntroCommand_Login_Platform : public IntroCommand {
public:
    explicit IntroCommand_Login_Platform(std::string dlgPath) : m_dlgPath(std::move(dlgPath)) {}
    void Execute() override;
    void Update() override;

protected:
    virtual UILoginDlg* TakeDlg() const;
    void OpenDlg();
    void CloseDlg();
    void LoginResult(eRESULT result);

    std::string m_dlgPath;

private:
    void ResultLastLogin(eRESULT result);

    Ref<UILoginDlg> m_dlg;
};

/// The same for a platform that does not know the last provider: it takes the kind that the device remembers.
class IntroCommand_Login : public IntroCommand_Login_Platform {
public:
    using IntroCommand_Login_Platform::IntroCommand_Login_Platform;
    void Execute() override;

protected:
    UILoginDlg* TakeDlg() const override;
};

/// Opens a dialog of the intro's own pool and waits until it is closed.
class IntroCommand_OpenDlg : public Command_OpenDlg {
public:
    using Command_OpenDlg::Command_OpenDlg;

protected:
    UIDialog* Open(UIPopup& popup) override;
};

/// Shows the terms until they have been accepted on this device.
class IntroCommand_Agree : public IntroCommand_OpenDlg {
public:
    using IntroCommand_OpenDlg::IntroCommand_OpenDlg;
    void Execute() override;
};

/// Tells the platform which pushes the player wants, without waiting for its answer.
class IntroCommand_RegistPush : public Command {
public:
    void Execute() override;
    bool IsFinished() override { return true; }
};

/// Waits for the tutorial's cut scene, if one is open, and then enters the game.
class IntroCommand_Tuto : public Command {
public:
    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_isFinish; }

private:
    Ref<UICutSceneDlg> m_dlg;
    bool m_isFinish = false;
};
