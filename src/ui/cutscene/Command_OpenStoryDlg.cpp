/*
 * Looks up a story by its index and plays it in the cut scene dialog, returning null if the story
 * or the dialog cannot be had.
 */
#include "ui/cutscene/Command_OpenStoryDlg.h"

#include "tables/TableMgr.h"
#include "tables/text/CutSceneTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

UIDialog* Command_OpenStoryDlg::Open(UIPopup& popup) {
    const CutSceneRecord* story = TableMgr::Instance()->storyTable->GetRecord(m_storyIdx);
    auto* dialog = story ? popup.GetDlg<UICutSceneDlg>(UICutSceneDlg::kPath) : nullptr;
    if (dialog) dialog->Open(story);
    return dialog;
}
