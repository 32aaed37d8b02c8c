/*
 * Shows one place for a territory and carries out its buttons: collect souls, buy a shield, go
 * there, or buy the place itself. Open stores the shared map data, and ResetData then writes what
 * changes only with that data, while UpdateLogic rewrites the shield's time and the growing soul
 * count. Collecting runs from OnClickRecive through SendPacket, with a question in between if the
 * storage is too small. Buying a place runs from OnClickLock through OnBuySlot.
 */
#include "screens/social/island/UIFileDriveSlot.h"

#include "net/requests/IslandRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereShieldBuyDlg.h"
#include "screens/social/island/UICragmereZibSoulNotiDlg.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextShieldUsed = 5000033;
constexpr int32_t kTextAskBuySlot = 5000038;
constexpr int32_t kTextShieldEnded = 5000065;

const Registered<UIFileDriveSlot> registered;

/// The souls that the territory has produced since they were last collected.
int64_t GetWaiting(const CragmereMapInfo& map) {
    // The tick count is widened before it is multiplied, so a large product is not cut to 32 bits:
    // 100,000 ticks of 50,000 souls make 5,000,000,000. A territory without a drive record yields
    // 0.
    const CragmereDriveRecord* drive = Island::GetDrive(map.m_MapID);
    return drive ? int64_t{map.getTickCnt()} * drive->m_Value : 0;
}
}  // namespace

void UIFileDriveSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("territory", m_objContent)("free", m_objEmpty)("btnLock", m_btnLock)("unplug", m_objUnplug);
    bind("btnGoTo", m_btnGoFileDrive)("textName", m_driveName)("textRate", m_MakeCnt);
    bind("btnCollect", m_btnRecive)("textWaiting", m_nowCnt);
    bind("btnShield", m_btnDefence)("shield", m_objSheild)("shieldUsed", m_objShieldUse);
    bind("textShield", m_shieldCnt);
}

void UIFileDriveSlot::OnCreate() {
    UISlot::OnCreate();
    SetBtn(m_btnGoFileDrive, [this] {
        if (OnClickGoto) OnClickGoto(m_mapInfo->m_MapID);
    });
    SetBtn(m_btnRecive, [this] { OnClickRecive(); });
    SetBtn(m_btnDefence, [this] { OnClickDefence(); });
    SetBtn(m_btnLock, [this] { OnClickLock(); });
}

void UIFileDriveSlot::Open(const std::shared_ptr<CragmereMapInfo>& info) {
    Open();
    m_mapInfo = info;
    // This comes after the assignment because SetActiveLock reads `m_mapInfo` to choose between
    // the territory and the free place.
    SetActiveLock(false);
    ResetData();
}

void UIFileDriveSlot::OpenSample() {
    Open(std::make_shared<CragmereMapInfo>(1));
}

// Exactly one of the three views is active. A locked place shows the lock whatever the map is; an
// unlocked one shows the territory if there is a map, otherwise the free place.
void UIFileDriveSlot::SetActiveLock(bool isLocked) {
    SetImgActive(m_btnLock, isLocked);
    SetImgActive(m_objContent, !isLocked && m_mapInfo);
    SetImgActive(m_objEmpty, !isLocked && !m_mapInfo);
}

void UIFileDriveSlot::ResetData() {
    if (!m_mapInfo) return;
    const bool isShieldUsed = m_mapInfo->m_shieldTime > 0;  // a holder gets one shield for a territory
    SetImgActive(m_objShieldUse, isShieldUsed);
    SetImgActive(m_btnDefence, !isShieldUsed);
    SetImgActive(m_objUnplug, SaveData_Cragmere::Instance()->CheckUnplugMap(m_mapInfo->m_MapID));
    if (const CragmereDriveRecord* drive = Island::GetDrive(m_mapInfo->m_MapID)) {
        SetText(m_driveName, drive->getName());
        SetText(m_MakeCnt, Island::GetRateText(drive->m_Value));
        SetIcon(icon, drive->m_Icon);
    }
    UpdateLogic();
}

void UIFileDriveSlot::UpdateLogic() {
    if (!m_mapInfo) return;
    const bool isShielded = m_mapInfo->UseSheild();
    SetImgActive(m_objSheild, isShielded);
    SetText(m_shieldCnt, isShielded ? m_mapInfo->getLastShieldTime() : GetText(kTextShieldEnded));
    SetText(m_nowCnt, Util::GetGoldText_T1(GetWaiting(*m_mapInfo)));
}

void UIFileDriveSlot::OnClickRecive() {
    const int64_t waiting = GetWaiting(*m_mapInfo);
    // An exact fit needs no question: 500 souls with room for 500 are sent for at once, while 501
    // open the dialog. The action holds its own pointer to the map, which keeps that data alive
    // even if this cell is opened for another territory.
    if (waiting <= Island::GetFreeStorage()) return SendPacket(*m_mapInfo);
    // The cell may show another territory by the time the player has decided.
    UILobbyScene::Instance()->OpenDlg<UICragmereZibSoulNotiDlg>(
        waiting, Guard([this, map = m_mapInfo] { SendPacket(*map); }));
}

void UIFileDriveSlot::SendPacket(const CragmereMapInfo& map) {
    if (map.getTickCnt() == 0) return;
    Log::Info(Format("{0}::{1}", map.m_MapID, map.m_UpdateTime));
    // The amount is worked out when the request is sent, because the tick count may have changed
    // by the time the answer arrives. Only the number is captured, so the callback does not depend
    // on the lifetime of `map`.
    Send(PacketData_CragmereRecive{map.m_MapID}, [amount = GetWaiting(map)](eRESULT result) {
        if (result != eRESULT::succ) return;
        UIPopup::Instance()->OpenMsg_Ok(Format(GetText(Island::kTextCollected), amount));
        SaveData_Cragmere::Instance()->ResetBattleMapInfo();
    });
}

void UIFileDriveSlot::OnClickDefence() {
    // The shop opens for a territory that has had no shield and for one whose shield still runs.
    // With a positive `m_shieldTime` but no running shield, the one shield is used up and the
    // player is told so.
    if (m_mapInfo->UseSheild() || m_mapInfo->m_shieldTime <= 0)
        UILobbyScene::Instance()->OpenDlg<UICragmereShieldBuyDlg>(m_mapInfo->m_MapID);
    else
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextShieldUsed));
}

void UIFileDriveSlot::OnClickLock() {
    const CragmereSoulUpgradeRecord* step = SaveData_Cragmere::Instance()->getBuySlotRecord();
    const ItemRecord* cost = step ? TableMgr::Instance()->itemTable->GetRecord(step->m_costIdx) : nullptr;
    // Nothing is asked if there is no further place to buy or its cost item is not in the table.
    // Whether the player can pay is checked only after the question, in OnBuySlot.
    if (!cost) return;
    UIPopup::Instance()->OpenMsg_OkCancel(
        Format(GetText(kTextAskBuySlot), cost->getName(), step->upgradeValue),
        Guard([this, step] { OnBuySlot(*step); }));
}

void UIFileDriveSlot::OnBuySlot(const CragmereSoulUpgradeRecord& step) {
    if (Island::CheckCost(step))
        Send(PacketData_CragmereUpgrade{static_cast<int32_t>(step.eType), step.index});
}
