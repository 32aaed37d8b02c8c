/*
 * Guards the ways from the hub into each kind of battle. The same checks colour the buttons on
 * opening and run again at each press, so a gate that shut in between still refuses. Adventure,
 * daily and event stages go through `Enter`, which needs only a gate and a path. Defence and raid
 * have steps of their own, as they also depend on the player's progress or on a stage record.
 */
#include "screens/stage/hub/UIBattleSelectDlg.h"

#include "screens/stage/adventure/UIDefAdventureDlg.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/event/EventTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIButton.h"

namespace {
constexpr int32_t kTextNoRaid = 503;
// The switch of the adventure shares its game constant with the MP speed.
constexpr int32_t kEtcAdventureOn = kEtcMpSpeedPerLevel;

const Registered<UIBattleSelectDlg> registered;

/// Tells the player with that text if the gate is closed.
bool CheckGate(bool isOpen, int32_t refusalText = kTextNotReady) {
    if (!isOpen) UIPopup::Instance()->OpenMsg_Ok(GetText(refusalText));
    return isOpen;
}
}  // namespace

bool UIBattleSelectDlg::IsEnable_Advent() {
    return EtcInt(kEtcAdventureOn) > 0;
}

bool UIBattleSelectDlg::IsEnable_Evolve() {
    return EtcInt(kEtcDailyStagesOn) > 0;
}

bool UIBattleSelectDlg::IsEnable_Mat() {
    // Both must hold: the event table reports an open event, and the game constant switches these
    // stages on.
    return TableMgr::Instance()->eventTable->IsOpenEvent() && EtcInt(kEtcEventStagesOn) > 0;
}

bool UIBattleSelectDlg::IsEnable_Raid() {
    // An index of 0 or less counts as no raid, whatever the switch says.
    return SaveData_Stage::Instance()->raidTableIdx > 0 && EtcInt(kEtcRaidOn) > 0;
}

void UIBattleSelectDlg::Widgets(Binder& bind) {
    UIStagePickDlg::Widgets(bind);
    bind("btnAdvent", btnAdvent)("btnEvolve", btnEvolve)("btnMat", btnMat);
    bind("btnDefence", btnDefence)("btnRaid", btnRaid);
}

void UIBattleSelectDlg::OnCreate() {
    UIStagePickDlg::OnCreate();
    SetBtn(btnAdvent, [this] { OnClick_Advent(); });
    SetBtn(btnEvolve, [this] { OnClick_Evolve(); });
    SetBtn(btnMat, [this] { OnClick_Mat(); });
    SetBtn(btnDefence, [this] { OnClick_Defence(); });
    SetBtn(btnRaid, [this] { OnClick_Raid(); });
}

void UIBattleSelectDlg::Open() {
    UIStagePickDlg::Open();
    btnRaid->SetColorEnable(IsEnable_Raid(), true);
    btnMat->SetColorEnable(IsEnable_Mat(), true);
    btnAdvent->SetColorEnable(IsEnable_Advent(), true);
    btnEvolve->SetColorEnable(IsEnable_Evolve(), true);
}

void UIBattleSelectDlg::Enter(bool isEnabled, const char* path) {
    if (CheckGate(isEnabled)) LeaveFor(path);
}

void UIBattleSelectDlg::OnClick_Defence() {
    // The switch comes first, then the level, then the current stage, and each failure ends the
    // press with the hub still open.
    if (!CheckGate(EtcInt(kEtcLaneOn) > 0)) return;
    if (!UILobbyScene::Instance()->IsCheckLevel(EtcInt(kEtcLaneOpenExp))) return;
    if (SaveData_Stage::Instance()->GetCurStage(eSTAGE_TYPE::defence))
        LeaveFor(UIDefAdventureDlg::kPath);
    else
        Log::Error("Defence Current Stage == null");
}

void UIBattleSelectDlg::OnClick_Raid() {
    if (!CheckGate(IsEnable_Raid(), kTextNoRaid)) return;
    const int32_t index = SaveData_Stage::Instance()->raidTableIdx;
    // The raid has no list to pick from, so the hub leaves straight for its ready dialog. A null
    // record leaves the hub open.
    if (const StageRecord* raid = TableMgr::Instance()->stageTable->GetRecord(index)) LeaveForStage(raid);
}
