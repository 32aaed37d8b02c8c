/*
 * Plays the crossing's effect, then requests the map and opens it. UpdateLogic waits for the
 * effect to stop and sends the request; OnResult replaces this dialog with the map. The lobby's
 * top menu is hidden from Open until Close.
 */
#include "screens/social/island/UICragmereEnterDlg.h"

#include "core/effects/Effect.h"
#include "net/requests/IslandRequests.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "ui/Screen.h"

namespace {
const Registered<UICragmereEnterDlg> registered;
}  // namespace

void UICragmereEnterDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("effect", m_effect);
}

void UICragmereEnterDlg::Open() {
    UILobbyDlg::Open();
    isfinish = false;
    UILobbyScene::Instance()->SetActiveTopMenu(false);
    m_effect->Play(1.0f, false);
}

void UICragmereEnterDlg::OpenSample() {
    Open();
    // Counts as already requested, so the sample shows the effect without going on to the map.
    isfinish = true;
}

void UICragmereEnterDlg::Close() {
    UILobbyDlg::Close();
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveTopMenu(true);
}

void UICragmereEnterDlg::UpdateLogic() {
    if (isfinish || IsClosing() || !m_effect->IsStop()) return;
    isfinish = true;
    Send(PacketData_BattleMapInfo{}, &UICragmereEnterDlg::OnResult);
}

void UICragmereEnterDlg::OnResult(eRESULT result) {
    // The player may have closed the dialog while the request was under way; the map must not open
    // then.
    if (result != eRESULT::succ || !isOpen() || IsClosing()) return;
    Close();
    UILobbyScene* lobby = UILobbyScene::Instance();
    lobby->OpenDlg<UICragmereMainDlg>(/*isEffect=*/true);
    lobby->PushReopen(DlgPath::kPvpSelect);
}
