#pragma once
#include <functional>
#include <string>

#include "base/Command.h"
#include "engine/core/Ref.h"

class UIDialog;
class UIPopup;

/// Base of the commands that open a dialog and wait until it is closed. One that could not be opened is
/// finished at once.
class Command_Dialog : public Command {
public:
    void Execute() override;
    bool IsFinished() override;

protected:
    /// Opens the dialog and returns it, or null on failure.
    virtual UIDialog* Open(UIPopup& popup) = 0;

    Ref<UIDialog> m_dialog;
};

class Command_OpenDlg : public Command_Dialog {
public:
    explicit Command_OpenDlg(std::string path) : m_path(std::move(path)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    std::string m_path;
};

/// Opens a message box with OK.
class Command_OpenNotifyDlg : public Command_Dialog {
public:
    explicit Command_OpenNotifyDlg(std::string dest) : m_dest(std::move(dest)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    std::string m_dest;
};

/// Opens a message box with OK and cancel.
class Command_OpenNormalDlg : public Command_Dialog {
public:
    Command_OpenNormalDlg(std::string dest, std::string title, std::function<void()> okAction)
        : m_dest(std::move(dest)), m_title(std::move(title)), m_okAction(std::move(okAction)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    std::string m_dest, m_title;
    std::function<void()> m_okAction;
};

/// Opens a message box with a picture.
class Command_OpenIconNotifyDlg : public Command_Dialog {
public:
    Command_OpenIconNotifyDlg(std::string title, std::string dest, std::string icon)
        : m_title(std::move(title)), m_dest(std::move(dest)), m_icon(std::move(icon)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    std::string m_title, m_dest, m_icon;
};

/// Plays a cut scene of the story table.
class Command_OpenStoryDlg : public Command_Dialog {
public:
    explicit Command_OpenStoryDlg(int32_t storyIdx) : m_storyIdx(storyIdx) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    int32_t m_storyIdx;
};
