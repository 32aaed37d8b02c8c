/*
 * Reports the end of a battle and picks the screen that follows. Opening starts the base's delay
 * and sends the request that fits the stage type at once, so the answer and the effect run side by
 * side. OnClick_Enter later tells the cases apart by which packet exists.
 */
#include "screens/battle/result/UIResultBattleDlg.h"

#include <memory>

#include "net/requests/IslandRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/StageRequests.h"
#include "screens/battle/result/BattleReport.h"
#include "screens/battle/result/UIPvpResultDlg.h"
#include "screens/battle/result/UIResultCragmereDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIResultBattleDlg> registered;

constexpr int32_t kIslandTeam = 1;
}  // namespace

void UIResultBattleDlg::Open() {
    // Must come first, because it sets the stage record that ResetData reads.
    UIResultDlg::Open();
    ResetData();
}

void UIResultBattleDlg::OpenSample() {
    ShowSample(eSTAGE_TYPE::easy, false);
}

void UIResultBattleDlg::ResetData() {
    // Also copies the outcome into m_isClear, which the requests below send, so it has to precede
    // them.
    StartTimer();
    const eSTAGE_TYPE type = m_stageRecord->stageType;
    // The tutorial sends nothing. Its result is set by hand, since UpdateLogic would otherwise
    // wait for an answer that never comes.
    if (type == eSTAGE_TYPE::tuto)
        m_result = eRESULT::succ;
    else if (SaveData_Stage::IsPvpType(type))
        SendPvpEnd(type);
    else if (type == eSTAGE_TYPE::cragmere)
        SendCragmereEnd();
    else
        SendStageEnd();
}

void UIResultBattleDlg::SendPvpEnd(eSTAGE_TYPE type) {
    const auto& opponent = Manager::Instance()->getPvpCharInfo();
    // Every type but pvp counts as the event arena here, so callers must let in only arena types.
    const ePVP_TYPE ladder = type == eSTAGE_TYPE::pvp ? ePVP_TYPE::pvp : ePVP_TYPE::event_pvp;
    m_pvpPacket = std::make_shared<PacketData_PvpEnd>(opponent ? opponent->slot : 0, m_isClear, ladder);
    SendEnd(m_pvpPacket, &UIResultDlg::OnResult_pvp);
}

void UIResultBattleDlg::SendCragmereEnd() {
    SaveData_Deck* decks = SaveData_Deck::Instance();
    const auto& map = SaveData_Cragmere::Instance()->detailMap;
    m_FilePacket = std::make_shared<PacketData_CragmereEnd>(
        map ? map->m_MapId : 0, m_isClear,
        SaveData_Cragmere::GetDeckList(*decks->GetDeckGroup(eSTAGE_TYPE::cragmere, kIslandTeam)),
        decks->GetSelectDeckGroup(eSTAGE_TYPE::cragmere)->GetEntityCount());
    SendEnd(m_FilePacket);
}

void UIResultBattleDlg::OnClick_Enter() {
    UIPopup* popup = UIPopup::Instance();
    if (m_pvpPacket) {
        popup->OpenDlg<UIPvpResultDlg>(m_pvpPacket);
    } else if (m_FilePacket) {
        popup->OpenDlg<UIResultCragmereDlg>(m_FilePacket);
    } else if (m_isClear && m_result == eRESULT::succ) {
        // A tutorial makes no packet of its own, and the dialog opened here shows no page without
        // one.
        OpenBattleResult(m_packet);
        Close();
    } else {
        // Reached after a defeat or a failed request, when there are no gains to show.
        FadeToLobby();
    }
}
