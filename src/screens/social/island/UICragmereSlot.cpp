/*
 * Draws one territory of the map from two sources: its table record gives the number and the
 * drive's icon, and SaveData_Cragmere tells whether it is closed and who holds it. Open stores the
 * record, and ResetData reads the state again for it. Between those calls OnUpdate works on the
 * holder kept in m_info.
 */
#include "screens/social/island/UICragmereSlot.h"

#include "engine/anim/Tween.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "ui/Screen.h"

namespace {
// Territories with this m_DriveIdx show the effect while they are not closed.
constexpr int32_t kShiningDrive = 4;

const Registered<UICragmereSlot> registered;
}  // namespace

void UICragmereSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("userInfo", m_userInfo)("userIcon", m_UserIcon)("textLv", m_textLv)("textNumber", m_textNumber);
    bind("alarm", m_Alram)("unplug", m_Unplug)("shield", m_Shield)("effect", m_effect);
    bind("bounce", m_tweenScale)("isShowNumber", isShowNumber);
}

void UICragmereSlot::Open(const CragmereMapInfoRecord* record) {
    Open();
    // A null record leaves the stored one as it was. ResetData does nothing until a first record
    // has been given.
    if (!record) return;
    m_fileRecord = record;
    SetText(m_textNumber, isShowNumber ? Format("{0}", record->index) : "");
    // Cleared here and not in ResetData, so a mere refresh keeps an alarm that ShowAlram has set.
    SetImgActive(m_Alram, false);
    ResetData();
}

void UICragmereSlot::OpenSample() {
    Open(TableMgr::Instance()->cragmereMapInfoTable->getRecordList().back());
}

void UICragmereSlot::ResetData() {
    if (!m_fileRecord) return;
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    const bool isClosed = island.CheckUnplugMap(m_fileRecord->index);
    if (const CragmereDriveRecord* drive = m_fileRecord->getDriveRecord()) SetIcon(icon, drive->m_Icon);
    SetImgActive(m_effect, m_fileRecord->m_DriveIdx == kShiningDrive && !isClosed);
    SetImgActive(m_Unplug, isClosed);
    SetColor(icon, isClosed ? kTintOff : kTintOn);
    SetColor(m_UserIcon, isClosed ? kTintOff : kTintOn);

    // Null means that nobody holds the territory. The holder's part is then hidden, and its icon
    // and level are not touched.
    m_info = island.getFileMapInfo(m_fileRecord->index);
    SetImgActive(m_userInfo, m_info != nullptr);
    // Comes before the return below, so that the shield also disappears from a cell that has lost
    // its holder.
    OnUpdate();
    if (!m_info) return;
    SetIcon(m_UserIcon, GetTamerIcon(m_info->m_TamerID));
    SetText(m_textLv, Format(GetText(kTextLevel), m_info->m_userLevel));
}

void UICragmereSlot::OnUpdate() {
    // Runs in the update phase for cells without a holder too, hence the null check.
    SetImgActive(m_Shield, m_info && m_info->UseSheild());
}

void UICragmereSlot::PlayTween() {
    m_tweenScale->Restart();
}
