/*
 * Sets the player's team beside that of one opponent and leads from there to the fight. Open()
 * stores the opponent and the ladder type, draws the player's side from the saved team and then
 * the other side. OnClick_Enter() hands the same two stored values to the ready dialog, so Open()
 * has to run before it.
 */
#include "screens/social/ladder/UIPvpHistoryDetailDlg.h"

#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/social/ladder/UIPvpDlg.h"
#include "screens/stage/ready/UIPvpReadyDlg_Renew.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "tables/creature/TamerTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPvpHistoryDetailDlg> registered;
}  // namespace

void UIPvpHistoryDetailDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("imgMy", imgMy)("textName", textName)("attach_myDeck", attach_myDeck);
    bind("imgTarget", imgTarget)("textName_target", textName_target)("attach_targetDeck", attach_targetDeck);
    bind("btnEnter", btnEnter);
}

void UIPvpHistoryDetailDlg::OnCreate() {
    UIDialog::OnCreate();
    m_entitySlotList_my = {nullptr, attach_myDeck, Ladders::kCreatureCell};
    m_entitySlotList_target = {nullptr, attach_targetDeck, Ladders::kCreatureCell};
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
}

void UIPvpHistoryDetailDlg::Open(int64_t, std::shared_ptr<PvpCharInfo> charInfo, ePVP_TYPE pvpType) {
    UIDialog::Open();
    m_pvpCharInfo = std::move(charInfo);
    m_pvpType = pvpType;
    // The player's side does not depend on the opponent, so it is drawn even when charInfo is
    // null.
    ShowOwnSide();
    if (!m_pvpCharInfo) return;
    Ladders::ShowOpponent(m_entitySlotList_target, *m_pvpCharInfo);
    SetText(textName_target, OtherPlayers::Name(m_pvpCharInfo->charName));
    SetIcon(imgTarget, GetTamerIcon(m_pvpCharInfo->tamerId, eICON_TYPE::slot));
}

void UIPvpHistoryDetailDlg::OpenSample() {
    // The result is not looked at; the list decides, since others[0] needs at least one entry.
    Send(PacketData_PvpMatching{false, true, ePVP_TYPE::pvp}, [this](eRESULT) {
        const auto& others = SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).charInfoList;
        if (!others.empty()) Open(others[0]->slot, others[0], ePVP_TYPE::pvp);
    });
}

void UIPvpHistoryDetailDlg::ShowOwnSide() {
    const std::vector<ServerSNnValue>& team = SaveData_Pvp::Instance()->posList;
    m_entitySlotList_my.FillCount(Ladders::kTeamCells, [&](UIEntitySlot& cell, int i) {
        // With three creatures in the team, i = 3 is past the end, so the lookup is skipped and
        // the cell opens empty. A slot without a creature ends the same way.
        const auto creature =
            i < std::ssize(team) ? SaveData_Entity::Instance()->GetEntityData(team[i].slot) : nullptr;
        creature ? cell.Open(creature) : cell.OpenEmpty();
    });
    SetText(textName, SaveData_User::Instance()->nickName);
    SetIcon(imgMy, GetTamerIcon(SaveData_Tamer::Instance()->select, eICON_TYPE::slot));
}

void UIPvpHistoryDetailDlg::OnClick_Enter() {
    if (!m_pvpCharInfo) return Log::Error("null == PvpCharInfo");
    UILobbyScene* lobby = UILobbyScene::Instance();
    // Closing the ready dialog goes one step back, so the arena has to be that step.
    if (auto* arena = lobby->getDlgPool()->FindOpen<UIPvpDlg>()) arena->Leave();
    // m_pvpType and m_pvpCharInfo are still read below, so closing must leave this object and both
    // fields intact.
    Close();
    lobby->OpenDlg<UIPvpReadyDlg_Renew>(Ladders::GetStage(m_pvpType), m_pvpCharInfo, /*isHistory=*/true);
}
