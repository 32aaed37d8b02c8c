/*
 * Shows one territory in detail and starts the battle for it. Its data is the detailMap of
 * SaveData_Cragmere, which must have been fetched before, since ResetData does nothing without it.
 * The past battles go into rows of their own. The formation shows the holder's defenders, or the
 * stage's first wave if nobody holds the territory. Starting hands the territory's stage to
 * Manager and to the ready dialog.
 */
#include "screens/social/island/UICragmereStageDlg.h"

#include "net/channel/Server.h"
#include "net/requests/IslandRequests.h"
#include "screens/social/island/Island.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/stage/StageTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/cells/UIEntitySlot.h"

namespace {
constexpr int32_t kTextTerritoryTitle = 5000016;
constexpr int32_t kTextNoHolder = 5000022;
constexpr int32_t kTextVictory = 5000024;
constexpr int32_t kTextDate = 5000025;
constexpr int32_t kTextShieldTime = 5000046;
constexpr int32_t kTextDefeat = 5000051;
constexpr int32_t kSampleTerritory = 9;

const Registered<UICragmereHistorySlot> registeredRow;
const Registered<UIWaveInfoFileSlot> registeredFormation;
const Registered<UICragmereStageDlg> registered;

// Goes from the territory's number over its table record to the stage. Returns null if the table
// has no such territory, so callers must check.
const StageRecord* GetStage(const CragmereMapDetail& map) {
    const CragmereMapInfoRecord* record = TableMgr::Instance()->cragmereMapInfoTable->GetRecord(map.m_MapId);
    return record ? record->getStageRecord() : nullptr;
}
}  // namespace

void UICragmereHistorySlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textDate", m_textDate)("textName", m_textName)("textWin", m_textWin)("imgWin", m_imgWin);
}

void UICragmereHistorySlot::Open(const CragmereHistory& entry) {
    Open();
    const DateTime time = entry.getTime();
    // Compares the name as stored, not the one that OtherPlayers::Name returns for display.
    const bool isOwn = OtherPlayers::IsMe(entry.m_charName);
    SetIcon(icon, GetTamerIcon(entry.m_tamerID));
    SetText(m_textDate,
            Format(GetText(kTextDate), time.Month(), time.Day(), time.Hour(), time.Minute(), time.Second()));
    SetText(m_textName, OtherPlayers::Name(entry.m_charName));
    // The icon tells whose entry it is, not who won: red for the player's own, blue for others.
    // The result is only in the text.
    SetIcon(m_imgWin, isOwn ? "Icon/Etc/icon_tamer_red_1" : "Icon/Etc/icon_tamer_blue_2");
    SetText(m_textWin, GetText(entry.m_isWin ? kTextVictory : kTextDefeat));
}

void UICragmereHistorySlot::OpenSample() {
    Send(PacketData_Battle_Map_Detail{kSampleTerritory}, [this](eRESULT) {
        const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
        // A territory without past battles leaves the sample row unopened.
        if (map && !map->_historyList.empty()) Open(map->_historyList.back());
    });
}

void UIWaveInfoFileSlot::OpenDefenders(const CragmereMapDetail& map) {
    Open();
    // Empties the slots first, because the loop fills only the positions that have a defender.
    CloseEntitySlot();
    for (const CragmereUserData& defender : map._fileUserDatas) {
        // Positions count from 1: position 1 goes to slot 0, and with five slots 5 is the last
        // valid one. A position of 0 or 6 would index outside the list, so it is logged and
        // skipped.
        if (defender.m_Pos < 1 || defender.m_Pos > std::ssize(entitySlotList))
            Log::Error(Format("Defender {0} has the position {1}", defender.m_ZibbetIdx, defender.m_Pos));
        else if (const auto* record = TableMgr::Instance()->entityTable->GetRecord(defender.m_ZibbetIdx))
            entitySlotList[defender.m_Pos - 1]->Open(record);
    }
}

void UICragmereStageDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textTitle", m_stageName)("driveIcon", m_driveIcon)("textDrive", m_driveName);
    bind("textRate", m_driveValue)("textWaiting", m_driveNowValue);
    bind("userIcon", m_icon)("textUser", m_charName)("textLevel", m_charPoint);
    bind("unplug", m_unPlug)("shield", m_objShield)("textShield", m_ShieldTime);
    bind("waveSlot", m_waveSlot)("btnStart", m_btnStart)("historyList", m_historyAttach);
}

void UICragmereStageDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Cragmere>();
    SetBtn(m_btnStart, [this] { OnClickStart(); });
    m_HistoryList = {m_historyAttach, "UI/Slot/UICragmereHistorySlot"};
}

void UICragmereStageDlg::Open() {
    UILobbyDlg::Open();
    ResetData();
}

void UICragmereStageDlg::OpenSample() {
    Open();
    Send(PacketData_BattleMapInfo{}, [this](eRESULT) {
        // Asked for only after the map's answer, because ShowHolder looks up the tamer in the
        // map's list. The territory is 9 + 1 = 10, so it differs from the sample row's.
        Send(PacketData_Battle_Map_Detail{kSampleTerritory + 1}, [this](eRESULT) { ResetData(); });
    });
}

void UICragmereStageDlg::ResetData() {
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    CragmereMapDetail* map = island.detailMap.get();
    if (!map) return;
    // A m_CSN of 0 marks a territory that nobody holds.
    const bool isHeld = map->m_CSN != 0;
    // Counts as own if the player's number holds it or it is the main map. Requiring a holder
    // first keeps an unheld territory from ever counting as own.
    const bool isOwn =
        isHeld && (map->m_CSN == Server::Instance()->userCSN || island.isMainMap(map->m_MapId));
    // Closed either for the whole island, when no battle may be entered, or for this territory
    // alone.
    const bool isClosed = !island.IsEnterBattle() || island.CheckUnplugMap(map->m_MapId);
    SetImgActive(m_unPlug, isClosed);
    // An open territory without a holder can be challenged as well.
    SetImgActive(m_btnStart, !isClosed && !isOwn);
    m_HistoryList.Fill(map->_historyList);
    ShowShield();

    const CragmereDriveRecord* drive = Island::GetDrive(map->m_MapId);
    // The rate and the yield come from the drive, so without it only the state, the history and
    // the shield are refreshed.
    if (!drive) return;
    SetText(m_stageName, Format(GetText(kTextTerritoryTitle), map->m_MapId));
    SetIcon(m_driveIcon, drive->m_Icon);
    SetText(m_driveName, drive->getName());
    SetText(m_driveValue, Island::GetRateText(drive->m_Value));
    // The ticks are widened before the multiplication: 100000 ticks at a value of 30000 make
    // 3000000000, more than a signed 32-bit integer holds. Without a holder nothing is waiting, so
    // 0 is shown.
    SetText(m_driveNowValue, Util::GetGoldText_T1(isHeld ? int64_t{map->getTickCnt()} * drive->m_Value : 0));
    if (isHeld)
        ShowHolder(*map);
    else
        ShowUnheld(GetStage(*map));
}

void UICragmereStageDlg::ShowUnheld(const StageRecord* stage) {
    SetIcon(m_icon, "");
    SetText(m_charName, GetText(kTextNoHolder));
    SetText(m_charPoint, "");
    // A missing stage becomes an empty list, so it takes the same path as a stage without waves:
    // the slot is opened with null. Of several waves only the first is shown.
    const auto waves = stage ? stage->GetWaveGroup() : std::vector<const WaveRecord*>();
    m_waveSlot->Open(waves.empty() ? nullptr : waves.front(), 1);
}

// Takes the map by mutable reference because it writes into the stored detail itself, not a copy.
// If the territory is not in the map's list, the tamer stays as it was.
void UICragmereStageDlg::ShowHolder(CragmereMapDetail& map) {
    // The detail's answer lacks the tamer, whom the battle needs too.
    if (const auto listed = SaveData_Cragmere::Instance()->getFileMapInfo(map.m_MapId))
        map.m_TamerID = listed->m_TamerID;
    SetIcon(m_icon, GetTamerIcon(map.m_TamerID));
    SetText(m_charName, OtherPlayers::Name(map.m_Name));
    SetText(m_charPoint, Format("Lv {0}", map.m_Lv));
    m_waveSlot->OpenDefenders(map);
}

void UICragmereStageDlg::UpdateLogic() {
    // Only the shield is redrawn here, so its remaining time keeps running without the history
    // being filled again.
    ShowShield();
    SaveData_Cragmere::Instance()->CheckDay();
}

void UICragmereStageDlg::ShowShield() {
    // Read anew and checked for null, since updates also run while no detail is there. The time is
    // written only while a shield is up.
    const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
    const bool isShielded = map && map->UseSheild();
    SetImgActive(m_objShield, isShielded);
    if (isShielded) SetText(m_ShieldTime, Format(GetText(kTextShieldTime), map->getLastShieldTime()));
}

void UICragmereStageDlg::OnClickStart() {
    const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
    const StageRecord* stage = map ? GetStage(*map) : nullptr;
    // Checked before anything is closed, so a territory without a stage leaves this dialog open.
    if (!stage) return;
    // The map's command is on top of the back stack already, so the ready dialog leads back to the map.
    UILobbyScene* lobby = UILobbyScene::Instance();
    // This closes the present dialog too. The stage is a table record and not part of the dialog,
    // so it can still be used below.
    lobby->CloseAllDlg();
    // Set before the ready dialog opens, so that both work with the same stage.
    Manager::Instance()->SetStageRecord(stage);
    lobby->OpenStageReadyDlg(stage);
}
