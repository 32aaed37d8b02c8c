/*
 * Runs the adventure as two pages, the chapter map and the chapter picker that lies over it.
 * OnCreate gives both pages a pointer to this dialog, through which they reach each other, so it
 * must run before either is used. Both ways of opening start on the map with the picker closed.
 */
#include "screens/stage/adventure/UIAdventureDlg.h"

#include "screens/stage/adventure/UIAdventureStageDlg.h"
#include "screens/stage/adventure/UIAdventureWorldDlg.h"
#include "screens/stage/adventure/UIChapterMap.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIDrop.h"

namespace {
const Registered<UIAdventureDlg> registered;
}  // namespace

void UIAdventureDlg::Widgets(Binder& bind) {
    UIStagePickDlg::Widgets(bind);
    bind("worldDlg", worldDlg)("stageDlg", stageDlg);
}

void UIAdventureDlg::OnCreate() {
    UIStagePickDlg::OnCreate();
    worldDlg->adventurDlg = this;
    stageDlg->adventurDlg = this;
}

void UIAdventureDlg::Open() {
    UIStagePickDlg::Open();
    stageDlg->Open();
    worldDlg->Close();
}

void UIAdventureDlg::Open(const StageRecord* record) {
    UIStagePickDlg::Open();
    stageDlg->Open(record);
    worldDlg->Close();
}

void UIAdventureDlg::ResetData() {
    // Both pages can be open at once, so each is checked on its own.
    if (worldDlg->isOpen()) worldDlg->ResetData();
    if (stageDlg->isOpen()) stageDlg->ResetData();
}

void UIAdventureDlg::OnClick_Close() {
    if (worldDlg->isOpen())
        worldDlg->Close();
    else
        UIStagePickDlg::OnClick_Close();  // the map fades out with the screen
}
