/*
 * Runs the island's map: a cell for each territory, a side panel with the player's own ones and
 * the stored souls, and buttons that lead to other dialogs. ResetData fills all this from the
 * saved state and the tables when the map opens and when the watched state changes, while
 * NotifyMapInfo refreshes a single cell. MakeSlot creates the cells once, and their order must
 * follow the map ids, because GetCell relies on it. A click on a cell requests its details, and
 * the stage dialog opens only after a successful answer.
 */
#include "screens/social/island/UICragmereMainDlg.h"

#include "engine/anim/Tween.h"
#include "net/channel/Server.h"
#include "net/chat/SocketMgr.h"
#include "net/requests/IslandRequests.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereRewardDlg.h"
#include "screens/social/island/UICragmereSlot.h"
#include "screens/social/island/UICragmereSoulUpgradeDlg.h"
#include "screens/social/island/UICragmereStageDlg.h"
#include "state/device/SaveData_Deck.h"
#include "tables/base/TableEnums.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIDragObj.h"

namespace {
constexpr int32_t kTextNextClosing = 5000013;
constexpr int kOwnCells = 5;

const Registered<UICragmereMainDlg> registered;

SaveData_Cragmere& State() {
    return *SaveData_Cragmere::Instance();
}

/// A creature that was left on a territory cannot fight elsewhere.
void RemoveDefendersFromTeams() {
    SaveData_Deck* decks = SaveData_Deck::Instance();
    // Goes through every preset team for the island, not just the selected one, and empties a
    // place by setting its slot to 0.
    for (const auto& team : decks->GetPresetDeckGroup(eSTAGE_TYPE::cragmere)->dataList)
        for (const auto& place : team->dataList)
            if (!State().CheckUseZibbet(place->entitySlot)) place->entitySlot = 0;
    decks->SetChange(true);
}

void OfferSeasonReward(UILobbyScene& lobby) {
    const BattleReward* reward = State().m_battleReward.get();
    // ResetData calls this on each refresh, so a reward dialog that is already open must not be
    // opened again.
    if (reward && reward->m_reciveReward == 0 && !UIDialog::IsOpen(lobby.GetOpenDlg<UICragmereRewardDlg>()))
        lobby.OpenDlg(UICragmereRewardDlg::kPath);
}

const CragmereSoulUpgradeRecord* GetNextStorage() {
    const BattleMapReposit* storage = State().m_BattleMapReposit.get();
    // Null means that there is nothing to sell, either because the storage data is absent or
    // because it cannot be upgraded. The button's visibility and its click both depend on this
    // answer.
    return storage && storage->isUpgrade() ? storage->getNextUpgradeRecord() : nullptr;
}
}  // namespace

void UICragmereMainDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("view", m_drag)("attach", attach)("posList", posList);
    bind("side", m_rightTween)("btnArrow", m_btnArrow)("arrowSign", m_arrowSign)("driveList", m_driveAttach);
    bind("textPercent", m_textCurCnt)("imgPercent", m_barGuage)("textRate", m_textValue);
    bind("closing", m_closing)("textUnplug", m_textUnplug)("resting", m_resting);
    bind("textDriveCnt", m_textDriveCnt);
    bind("btnUpgrade", m_btnUpgrade)("btnRank", m_btnRank);
}

void UICragmereMainDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Cragmere>([this] {
        if (!IsClosing()) ResetData();  // the lobby shows its bar again
    });
    MakeSlot();
    SetBtn(m_btnArrow, [this] { SetOut(!isOut); });
    SetBtn(m_btnUpgrade, [this] { OnUpgrade(); });
    SetBtn(m_btnRank, [this] { OnClickRank(); });
    m_DriveList = {m_driveAttach, "UI/Slot/UIFileDriveSlot"};
}

void UICragmereMainDlg::MakeSlot() {
    for (SceneObject* marker : posList) {
        auto* cell = ResUtil::CreateUI<UICragmereSlot>("UI/Slot/UICragmereSlot", attach);
        // Stops instead of skipping the marker: a gap would shift the later cells away from their
        // map ids.
        if (!cell) return;
        infoList.push_back(cell);
        cell->Object()->SetName(Format("land{0}", infoList.size()));
        cell->Object()->SetLocalPosition(marker->LocalPosition());
        cell->clickSlotAction = [this, cell](UISlot*) { OnClickSlot(cell); };
        // Cells start closed and are opened by ResetData once they have a record. Those beyond the
        // end of the table stay closed.
        cell->Close();
    }
}

UICragmereSlot* UICragmereMainDlg::GetCell(int32_t mapId) const {
    // Map ids start at 1: id 1 is infoList[0], and with 20 cells id 20 is the last. Ids outside
    // that range, 0 included, give null.
    return mapId >= 1 && mapId <= std::ssize(infoList) ? infoList[mapId - 1].Get() : nullptr;
}

void UICragmereMainDlg::Open() {
    BeginVisit();
    m_drag->ScaleInit();
    ShowMap();
    State().ResetBattleMapInfo();  // it may have changed while another screen was open
}

// The crossing uses this overload right after it has fetched the map, so the map info is not reset
// again as in Open().
void UICragmereMainDlg::Open(bool isEffect) {
    BeginVisit();
    m_drag->ActionEffect(isEffect);
    ShowMap();
}

void UICragmereMainDlg::ShowMap() {
    // The cells have to be open and filled before one of them is animated and moved into view.
    ResetData();
    if (State().detailMap) OnClickMoveDrive(State().detailMap->m_MapId);
}

void UICragmereMainDlg::OpenSample() {
    if (State().m_battleReward) State().m_battleReward->m_reciveReward = 1;  // its dialog would cover the map
    UILobbyDlg::Open();
    m_drag->ScaleInit();
    State().ResetBattleMapInfo();
}

void UICragmereMainDlg::BeginVisit() {
    UILobbyDlg::Open();
    Manager::Instance()->SetStageRecord(nullptr);
    Manager::Instance()->CheckLocalTuto(eTUTO_OPEN_TYPE::Cragmere);
    SetOut(false);
    // SetOut has just started the panel's tween; skipping to its end puts the panel in place
    // without a visible slide.
    m_rightTween->SkipToEnd();
}

void UICragmereMainDlg::OnHide() {
    // Undoes the hiding of the bar in ResetData. The lobby itself may already be gone at this
    // point.
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveNaviBar(true);
}

void UICragmereMainDlg::ResetData() {
    UILobbyScene& lobby = *UILobbyScene::Instance();
    SetImgActive(m_btnRank, State().getWinData() != nullptr);
    lobby.SetActiveNaviBar(false);
    SocketMgr::Instance()->Connect();
    OfferSeasonReward(lobby);
    m_drag->SetLimit();
    SetImgActive(m_btnUpgrade, GetNextStorage() != nullptr);

    const auto& records = TableMgr::Instance()->cragmereMapInfoTable->getRecordList();
    // Pairs records with cells by position, so the table's order has to agree with the map ids
    // that GetCell uses.
    for (size_t i = 0; i < std::min(records.size(), infoList.size()); ++i) infoList[i]->Open(records[i]);
    SetMyDrive();
    SetText(m_textDriveCnt, Format("{0}/{1}", State().getLanMapInfoCnt(), State().getFileMapInfoCnt()));
    // Part of every refresh, because a change of the island's state can mean that more creatures
    // are tied to a territory.
    RemoveDefendersFromTeams();
}

void UICragmereMainDlg::SetMyDrive() {
    const SaveList<CragmereMapInfo>& own = State().myisLandMap;
    const int held = static_cast<int>(own.size());
    // Shows at least kOwnCells cells: two territories still give five cells, while seven give
    // seven.
    m_DriveList.FillCount(std::max(held, kOwnCells), [&](UIFileDriveSlot& cell, int i) {
        cell.Open(i < held ? own[i] : nullptr);
        // With two territories and three places, cells 0 and 1 are filled, cell 2 is free, and
        // cells 3 and 4 are locked. A territory that is held never shows a lock, even beyond the
        // number of places.
        cell.SetActiveLock(i >= held && i >= State().getNowSlot());
        cell.OnClickGoto = [this](int32_t mapId) { OnClickMoveDrive(mapId); };
    });

    int32_t rate = 0;
    for (const auto& map : own)
        if (const CragmereDriveRecord* drive = Island::GetDrive(map->m_MapID)) rate += drive->m_Value;
    SetText(m_textValue, Island::GetRateText(rate));

    const int32_t souls = State().getZibSoul();
    const int32_t capacity = State().m_BattleMapReposit ? State().m_BattleMapReposit->getCurInven() : 0;
    SetText(m_textCurCnt, Format("{0} / {1}", Util::GetGoldText_T1(souls), Util::GetGoldText_T1(capacity)));
    SetFillAmount(m_barGuage, souls, capacity);
}

void UICragmereMainDlg::UpdateLogic() {
    m_DriveList.UpdateLogic();
    m_drag->UpdateLogic();
    ShowNextClosing();
    State().CheckDay();
}

void UICragmereMainDlg::ShowNextClosing() {
    SetImgActive(m_closing, State().IsEnterBattle());
    SetImgActive(m_resting, !State().IsEnterBattle());
    const DateTime now = Server::Instance()->getNowTime();
    // Counts down to the next midnight of the server's clock: at 22:30:15 there are 1 hour, 29
    // minutes and 45 seconds left.
    const TimeSpan left = now.AddDays(1).Date() - now;
    // At exactly midnight a whole day is left, and Hours() alone would give 0; adding Days() * 24
    // makes it 24.
    SetText(m_textUnplug, Format(GetText(kTextNextClosing), left.Days() * 24 + left.Hours(), left.Minutes(),
                                 left.Seconds()));
}

void UICragmereMainDlg::NotifyMapInfo(int32_t mapId) {
    const CragmereMapInfoRecord* record = TableMgr::Instance()->cragmereMapInfoTable->GetRecord(mapId);
    UICragmereSlot* cell = GetCell(mapId);
    // An id needs both a table record and a cell; otherwise the change is ignored.
    if (!record || !cell) return;
    cell->Open(record);
    cell->PlayTween();
}

void UICragmereMainDlg::SetOut(bool out) {
    isOut = out;
    m_rightTween->Play(!out);
    m_arrowSign->SetLocalRotation(Quat::AboutZ(out ? 180 : 0));
}

void UICragmereMainDlg::OnClick_Close() {
    UILobbyDlg::OnClick_Close();
    // Puts the dragged map back to its origin, so the position does not carry over to the next
    // visit.
    m_drag->m_Taget->SetAnchoredPosition({});
}

void UICragmereMainDlg::OnClickMoveDrive(int32_t mapId) {
    UICragmereSlot* cell = GetCell(mapId);
    if (!cell) return;
    cell->PlayTween();
    // Uses the cell's position within the map, which MakeSlot copied from its marker.
    m_drag->SetTargetMove(cell->Object()->LocalPosition());
}

void UICragmereMainDlg::OnClickSlot(UICragmereSlot* cell) {
    Send(PacketData_Battle_Map_Detail{cell->getFileRecord()->index}, &UICragmereMainDlg::OnResult_Detail);
}

void UICragmereMainDlg::OnUpgrade() {
    const CragmereSoulUpgradeRecord* next = GetNextStorage();
    if (!next) return;
    UIPopup::Instance()->OpenDlg<UICragmereSoulUpgradeDlg>(next);
}

void UICragmereMainDlg::OnClickRank() {
    if (State().getWinData()) UILobbyScene::Instance()->OpenDlg(DlgPath::kCragmereWin);
}

void UICragmereMainDlg::OnResult_Detail(eRESULT result) {
    // The answer may come after the player has left the map, and must not pull them to the stage
    // dialog then.
    if (result == eRESULT::succ && isOpen() && !IsClosing()) LeaveFor(UICragmereStageDlg::kPath);
}
