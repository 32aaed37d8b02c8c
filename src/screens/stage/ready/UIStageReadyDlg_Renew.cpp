/*
 * Fills a ready screen from one stage record and passes the start on to the strategy for the
 * stage. Open stores the record before it runs the Reset methods, since they read it; ResetData
 * can then be run again to refresh cost, drive, buff text and event mark. The cost also follows
 * changes in the wealth data. Picking a tab stores the team in SaveData_Deck, except for PvP
 * decks, and the start button reads the selected team back from there.
 */
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"

#include "screens/battle/widgets/UIAutoBattle.h"
#include "screens/stage/ready/UIWaveInfoDlg.h"
#include "screens/stage/sweep/UIStageClearDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/creature/BuffTable.h"
#include "tables/event/EventContentTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/stage/StageTable.h"
#include "ui/CostColor.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckTabGroup.h"
#include "ui/team/UIShowDeckGroup.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextPerHour = 5000014;

const Registered<UIStageReadyDlg_Renew> registered;

// Goes from the territory detail held in the save data to its map record and on to that record's
// drive. Any of these can be absent; the null result then makes ResetDrive hide the drive panel.
const CragmereDriveRecord* GetTerritoryDrive() {
    const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
    const auto* record = map ? TableMgr::Instance()->cragmereMapInfoTable->GetRecord(map->m_MapId) : nullptr;
    return record ? record->getDriveRecord() : nullptr;
}
}  // namespace

void UIStageReadyDlg_Renew::Widgets(Binder& bind) {
    UIReadyBaseDlg::Widgets(bind);
    bind("ShowDeckGroup", ShowDeckGroup)("BtnClear", BtnClear)("autoBattle", autoBattle);
    bind("IconCost", IconCost)("textCost", TextCost)("objEvent", objEvent);
    bind("TextChapter", TextChapter)("TextBuffDest", TextBuffDest);
    bind("ObjDriveInfo", ObjDriveInfo)("ImgDriveIcon", ImgDriveIcon)("TextDriveName", TextDriveName);
    bind.Maybe("TextDriveInfo", TextDriveInfo).Maybe("TextDriveValue", TextDriveValue);
}

void UIStageReadyDlg_Renew::OnCreate() {
    UIReadyBaseDlg::OnCreate();
    SetBtn(BtnClear, [this] { OnClick_Clear(); });
    // The watch is set up before a stage is stored, so ResetCost has to accept a null stageRecord.
    Watch<SaveData_Wealth>([this] { ResetCost(); });
}

void UIStageReadyDlg_Renew::Open(const StageRecord* record) {
    Open();
    // Hidden ahead of the null check, so that a refused record leaves no drive panel of an earlier
    // stage on screen.
    SetImgActive(ObjDriveInfo, false);
    if (!record) return Log::Error("StageRecord == null");
    // SetEnableBtn reads this member without a null check and ResetData does nothing while it is
    // null, so it is stored before both.
    stageRecord = record;
    SetEnableBtn();
    ResetTabSlot();
    ResetMonsterSlot();
    ResetRewardSlot();
    ResetData();
}

void UIStageReadyDlg_Renew::OpenSample() {
    Open(Sample::Stage(10));
}

std::shared_ptr<Command> UIStageReadyDlg_Renew::ReopenCommand() {
    return ReopenStageReady(stageRecord);
}

void UIStageReadyDlg_Renew::SetEnableBtn() {
    const eSTAGE_TYPE type = stageRecord->stageType;
    SetImgActive(BtnWave, type != eSTAGE_TYPE::cragmere && type != eSTAGE_TYPE::defence);
    SetImgActive(autoBattle, UIAutoBattle::IsOpen(stageRecord));
    // A sweep needs a ticket item assigned to the stage, which means an index above 0, and an
    // earlier clear of the stage.
    SetImgActive(BtnClear, stageRecord->clearTicketIdx > 0 &&
                               SaveData_Stage::Instance()->IsClearStage(stageRecord->index));
}

void UIStageReadyDlg_Renew::ResetData() {
    // ResetDrive and the buff lookup use the record unchecked, so nothing below may run without
    // one.
    if (!stageRecord) return;
    UIReadyBaseDlg::ResetData();
    ResetCost();
    ResetDrive();
    const BuffRecord* buff = stageRecord->getBuffRecord();
    SetText(TextBuffDest, buff ? buff->GetDest(1) : "");
    const auto* event = TableMgr::Instance()->eventContentTable->GetRecord(stageRecord->stageType);
    // The mark needs both a table row for this stage type and a passing time check on that row.
    SetImgActive(objEvent, event && event->m_systemTime.IsEnableSystemTime());
}

void UIStageReadyDlg_Renew::ResetCost() {
    if (!stageRecord) return;
    EntryCost cost(*stageRecord);
    // Island stages charge one global amount instead of the record's.
    // StageStart_Cragmere::CheckEntry tests the same constant, so a change here must be made there
    // too. The amount is replaced before the text and the colour are worked out.
    if (stageRecord->stageType == eSTAGE_TYPE::cragmere) cost.amount = EtcInt(kEtcIslandStamina);
    IconCost->SetIndex(static_cast<int>(cost.kind));
    SetText(TextCost, Format("{0}", cost.amount));
    SetTextColor(TextCost, GetCostColor(cost.IsShort()));
}

void UIStageReadyDlg_Renew::ResetDrive() {
    const eSTAGE_TYPE type = stageRecord->stageType;
    const bool isIsland = type == eSTAGE_TYPE::cragmere;
    const bool isRaid = type == eSTAGE_TYPE::raid || type == eSTAGE_TYPE::guild_raid;  // one boss, no list
    // Chapter 3, stage 7 reads "3-7". Island and raid stages get an empty text, which also wipes
    // the label of a stage shown earlier.
    SetText(TextChapter,
            isIsland || isRaid ? "" : Format("{0}-{1}", stageRecord->chapter, stageRecord->stage));
    // Types other than the island get null without a lookup, so the panel is switched off again
    // when the dialog is reused for them.
    const CragmereDriveRecord* drive = isIsland ? GetTerritoryDrive() : nullptr;
    SetImgActive(ObjDriveInfo, drive != nullptr);
    if (!drive) return;
    SetIcon(ImgDriveIcon, drive->m_Icon);
    SetText(TextDriveName, drive->getName());
    for (Text* text : {TextDriveInfo.Get(), TextDriveValue.Get()})
        SetText(text, Format(GetText(kTextPerHour), drive->m_Value));
}

void UIStageReadyDlg_Renew::OnClick_Tab(UIDeckTabSlot* tab) {
    const auto team = deckTabGroup->SelectTeam(tab);
    // Without a team from the tab, the shown deck and the stored selection stay as they were.
    if (!team) return;
    const eSTAGE_TYPE type = stageRecord->stageType;
    ShowDeckGroup->Open(team, type);
    // A PvP team is shown but not stored as the selection here.
    if (!SaveData_Deck::IsPvpDeck(type)) SaveData_Deck::Instance()->SetSelectGroup(type, team.get());
}

void UIStageReadyDlg_Renew::OnClick_Start() {
    if (!stageRecord || !Manager::Instance()->CheckMod(stageRecord)) return;
    if (!CheckTeam(*SaveData_Deck::Instance()->GetSelectDeckGroup(*stageRecord))) return;
    // The result is not needed: the strategy runs its own entry checks, sends the request and
    // starts the fade. Without a strategy the click ends here.
    if (StageStart* start = GetStageStart()) start->OnClick_Start();
}

void UIStageReadyDlg_Renew::OnClick_Wave() {
    UIPopup::Instance()->OpenDlg<UIWaveInfoDlg>(stageRecord);
}

void UIStageReadyDlg_Renew::OnClick_Clear() {
    UIStageClearDlg::OpenFor(stageRecord);
}
