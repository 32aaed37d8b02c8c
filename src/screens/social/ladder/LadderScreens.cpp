/*
 * Opens the detail dialog for an attacker through the lobby scene, and does nothing while there is
 * no lobby.
 */
#include "screens/social/ladder/LadderScreens.h"

#include "screens/lobby/UILobbyScene.h"
#include "screens/social/ladder/UIPvpHistoryDetailDlg.h"

void LadderScreens::OpenHistoryDetail(int64_t csn, std::shared_ptr<PvpCharInfo> attacker, ePVP_TYPE type) {
    if (UILobbyScene* lobby = UILobbyScene::Instance())
        lobby->OpenDlg<UIPvpHistoryDetailDlg>(csn, attacker, type);
}
