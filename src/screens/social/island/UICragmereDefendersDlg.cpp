/*
 * Shows a list of creatures that defended a territory or will defend it. OpenWith is the common
 * path: it opens the dialog, fills the list and plays the sound. The notice of a conquest takes
 * its creatures from the shared defence team, and closing it by its button ends that team's use.
 */
#include "screens/social/island/UICragmereDefendersDlg.h"

#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "state/device/SaveData_Deck.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UICragmereDefenceFailDlg> registeredLoss;
const Registered<UICragmereResultPosDlg> registeredConquest;
}  // namespace

void UICragmereDefendersDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list);
}

void UICragmereDefendersDlg::OnCreate() {
    UIDialog::OnCreate();
    m_zibbetList = {list, "UI/Slot/UIEntityRenewSlot"};
}

void UICragmereDefendersDlg::OpenSample() {
    OpenWith(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->GetEntitySaveData());
}

void UICragmereDefendersDlg::OpenWith(const SaveList<EntitySaveData>& defenders) {
    Open();
    m_zibbetList.Fill(defenders);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UICragmereResultPosDlg::Open(std::function<void()> closeAction) {
    CloseCallBack = std::move(closeAction);
    OpenWith(UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetEntitySaveData());
}

void UICragmereResultPosDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    // CloseCallBack is emptied before the action runs, so it runs once per opening. It must come
    // before Init, which resets the team it may still want to read.
    if (auto action = std::exchange(CloseCallBack, {})) action();
    UIStageReadyDlg_Cragmere::GetDefenceTeam()->Init();
    SaveData_Deck::Instance()->SetChange(true);
}
