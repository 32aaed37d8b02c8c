/*
 * Lists the nest's stages with a count of plays for the selected one. The count follows the
 * selection through `OnSelect`, so the press inside `FillRows` already shows it for the first row.
 */
#include "screens/stage/lists/UINestStageDlg.h"

#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextNoPlaysLeft = 1221;

const Registered<UINestStageDlg> registered;
}  // namespace

void UINestStageDlg::Open() {
    UIStageListDlg::Open();
    ResetData();
}

void UINestStageDlg::ResetData() {
    FillRows(TableMgr::Instance()->stageTable->GetRecordList(eSTAGE_TYPE::nest, 1),
             [](const StageRecord&) { return false; });
}

bool UINestStageDlg::IsEnter() const {
    const StageRecord* stage = GetSelectStage();
    return stage && PlaysLeft::WithEvent(*stage).count > 0;
}

void UINestStageDlg::StartStage(const StageRecord& stage) {
    // `CheckMod` comes first, so a stage that it refuses never gets to the text about plays.
    if (!Manager::Instance()->CheckMod(&stage)) return;
    if (IsEnter())
        LeaveForStage(&stage);
    else
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNoPlaysLeft));
}
