/*
 * Passes changes of the island's state on to its map and opens the notice of lost territories. The
 * map is looked up again on each call and no pointer to it is kept, so a change that arrives while
 * it is closed is dropped. The notice goes through UIPopup and needs no open map.
 */
#include "screens/social/island/CragmereScreens.h"

#include "screens/social/island/UICragmereDefendersDlg.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "ui/base/UIPopup.h"

namespace {
/// Null unless the lobby shows the island's map.
UICragmereMainDlg* OpenMap() {
    UILobbyScene* lobby = UILobbyScene::Instance();
    UICragmereMainDlg* map = lobby ? lobby->GetOpenDlg<UICragmereMainDlg>() : nullptr;
    return UIDialog::IsOpen(map) ? map : nullptr;
}
}  // namespace

bool CragmereScreens::IsMainOpen() {
    return OpenMap() != nullptr;
}

void CragmereScreens::NotifyMyInfo() {
    if (UICragmereMainDlg* map = OpenMap()) map->NotifyMyInfo();
}

void CragmereScreens::NotifyMapInfo(int32_t mapId) {
    if (UICragmereMainDlg* map = OpenMap()) map->NotifyMapInfo(mapId);
}

void CragmereScreens::OpenDefenceFail(const SaveList<EntitySaveData>& defenders) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg<UICragmereDefenceFailDlg>(defenders);
}
