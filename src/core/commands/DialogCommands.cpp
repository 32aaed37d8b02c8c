#include "core/commands/DialogCommands.h"

#include "ui/framework/UIPopup.h"

void Command_Dialog::Execute() {
    m_dialog = Open();
}

bool Command_Dialog::IsFinished() {
    return !UIDialog::IsOpen(m_dialog);
}

UIDialog* Command_OpenDlg::Open() {
    UIPopup* popup = UIPopup::Instance();
    return popup ? popup->OpenDlg(m_path) : nullptr;
}
