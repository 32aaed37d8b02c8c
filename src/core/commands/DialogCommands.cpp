/*
 * Opens dialogs through the shared popup and holds the queue until they close. The base class's
 * Execute calls the subclass's Open and keeps the result, and IsFinished asks only about that
 * stored dialog.
 */
#include "core/commands/DialogCommands.h"

#include "tables/TableMgr.h"
#include "tables/text/CutSceneTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

void Command_Dialog::Execute() {
    UIPopup* popup = UIPopup::Instance();
    m_dialog = popup ? Open(*popup) : nullptr;
}

bool Command_Dialog::IsFinished() {
    return !UIDialog::IsOpen(m_dialog);
}

UIDialog* Command_OpenDlg::Open(UIPopup& popup) {
    return popup.OpenDlg(m_path);
}

UIDialog* Command_OpenNotifyDlg::Open(UIPopup& popup) {
    return popup.OpenMsg_Ok(m_dest);
}

UIDialog* Command_OpenNormalDlg::Open(UIPopup& popup) {
    return popup.OpenMsg_OkCancel(m_dest, m_okAction, m_title);
}

UIDialog* Command_OpenIconNotifyDlg::Open(UIPopup& popup) {
    return popup.OpenMsg_icon(m_dest, m_icon, "", m_title);
}

UIDialog* Command_OpenStoryDlg::Open(UIPopup& popup) {
    // Without a record no dialog is fetched, and the null returned here lets the queue go on.
    const CutSceneRecord* story = TableMgr::Instance()->storyTable->GetRecord(m_storyIdx);
    auto* dialog = story ? popup.GetDlg<UICutSceneDlg>(UICutSceneDlg::kPath) : nullptr;
    if (dialog) dialog->Open(story);
    return dialog;
}
