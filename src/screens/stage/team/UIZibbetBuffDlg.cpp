/*
 * Shows the family bonuses of the team whose tab is chosen. Opening stores the stage record and
 * fills the tabs; the tab callback then gives the same team to the board group and to the bonus
 * list, so the two match.
 */
#include "screens/stage/team/UIZibbetBuffDlg.h"

#include "screens/stage/team/UIDeckStrenDlg_Renew.h"
#include "screens/stage/team/UIFamilyBuffs.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckTabGroup.h"
#include "ui/team/UIShowDeckGroup.h"

namespace {
const Registered<UIZibbetBuffDlg> registered;
}  // namespace

void UIZibbetBuffDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("DeckTabGroup", DeckTabGroup)("ShowDeckGroup", ShowDeckGroup)("familyBuffs", familyBuffs);
    bind("BtnStren", BtnStren);
}

void UIZibbetBuffDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(BtnStren, [this] { OnClick_Stren(); });
}

void UIZibbetBuffDlg::Open(const StageRecord* record, const std::shared_ptr<DeckSaveDataGroup>& team) {
    Open();
    if (!record) return;
    // Stored before the tabs open, because OnClick_Tab takes the stage type from it.
    stageRecord = record;
    DeckTabGroup->Open(
        record, [this](UIDeckTabSlot* tab) { OnClick_Tab(tab); }, team);
}

void UIZibbetBuffDlg::OpenSample() {
    Open(Sample::Stage());
}

std::shared_ptr<Command> UIZibbetBuffDlg::ReopenCommand() {
    // Passes on the team now shown, so that reopening begins with it.
    return Reopen<UIZibbetBuffDlg>(stageRecord, ShowDeckGroup->getDeckGroup());
}

void UIZibbetBuffDlg::OnClick_Tab(UIDeckTabSlot* tab) {
    const auto team = DeckTabGroup->SelectTeam(tab);
    // Without a team both the board and the bonuses stay as they were.
    if (!team) return;
    ShowDeckGroup->Open(team, stageRecord->stageType);
    familyBuffs->Open(*team);
}

void UIZibbetBuffDlg::OnClick_Stren() {
    LeaveFor<UIDeckStrenDlg_Renew>();
}
