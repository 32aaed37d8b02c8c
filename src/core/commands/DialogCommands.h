#pragma once
#include <string>

#include "core/Command.h"
#include "engine/core/Ref.h"

class UIDialog;

/// Base of the commands that open a dialog and wait until it is closed. One that could not be opened is
/// finished at once.
class Command_Dialog : public Command {
public:
    void Execute() override;
    bool IsFinished() override;

protected:
    /// The opened dialog, or null.
    virtual UIDialog* Open() = 0;

    Ref<UIDialog> m_dialog;
};

class Command_OpenDlg : public Command_Dialog {
public:
    explicit Command_OpenDlg(std::string path) : m_path(std::move(path)) {}

protected:
    UIDialog* Open() override;

    std::string m_path;
};
