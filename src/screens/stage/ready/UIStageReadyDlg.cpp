/*
 * Runs a ready screen that serves ordinary, lane and ladder stages. Open sets the stage, then
 * draws the cost once and the team through ResetData, which can be called again when the team has
 * changed. Tapping a team slot selects it and shows its creature in a side panel. The start button
 * hands the stage to a strategy group, and ladder strategies also receive the opponent kept from
 * Open.
 */
#include "screens/stage/ready/UIStageReadyDlg.h"

#include "screens/battle/widgets/UIAutoBattle.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/stage/ready/UIReadyBaseDlg.h"
#include "screens/stage/team/UIDeckStrenDlg.h"
#include "screens/stage/team/UIFamilyBuffs.h"
#include "state/device/SaveData_Deck.h"
#include "tables/stage/StageTable.h"
#include "ui/CostColor.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowTamer.h"
#include "ui/team/UIDeckSlotGroup.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextTries = 351;
constexpr int kInfoHidden = 0, kInfoShown = 1;

const Registered<UIStageReadyDlg> registered;

// This dialog has two start strategies of its own.

class StageStart_PaidGuildRaid : public StageStart_GuildRaid {
    bool HasPaidEntry() const override { return true; }
};

class StageStart_IslandAsStage : public StageStart_Adventure {
    // The adventure start is reused for this one stage type and refuses the others.
    bool CheckStageType(eSTAGE_TYPE type) const override { return type == eSTAGE_TYPE::cragmere; }
};
}  // namespace

void UIStageReadyDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind.Maybe("btnPreset", btnPreset)("btnOpenDeck", btnOpenDeck)("btnStart", btnStart);
    bind("btnTamer", btnTamer)("btnStren", btnStren)("btnClose_Zibbet", btnClose_Zibbet);
    bind("IconCost", iconCost)("titleCost", titleCost)("textCost", textCost);
    bind("deckSlotGroup", deckSlotGroup)("defenceDeckSlotGroup", defenceDeckSlotGroup);
    bind("familyBuffs", familyBuffs)("showTamer", showTamer)("autoBattle", autoBattle);
    bind("infoSelect", infoSelect)("zibbetInfo", zibbetInfo);
}

void UIStageReadyDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnStart, [this] { OnClickStart(); });
    SetBtn(btnTamer, [this] { OnClick_Tamer(); });
    SetBtn(btnPreset, [this] { OnClickDeck(); });
    SetBtn(btnOpenDeck, [this] { OnClickDeck(); });
    SetBtn(btnStren, [this] { OnClick_Stren(); });
    SetBtn(btnClose_Zibbet, [this] { OnClick_InfoClose(); });
    Watch<SaveData_Deck>();
    auto& starts = m_startGroup.startList;
    // The two go to the front, so a search from the start of the list meets them before the
    // strategies already in it.
    starts.insert(starts.begin(), {std::make_shared<StageStart_PaidGuildRaid>(),
                                   std::make_shared<StageStart_IslandAsStage>()});
}

void UIStageReadyDlg::Open(const StageRecord* record) {
    Open();
    if (!record) return;
    OnClick_InfoClose();
    // This drops the highlight and the pointer left from an earlier opening, before the slots are
    // filled for the new stage.
    SetSelect(nullptr);
    m_stageRecord = record;
    // The cost dereferences m_stageRecord without a check, so it may run only after the assignment
    // above.
    ResetStartCost();
    ResetData();
}

void UIStageReadyDlg::Open(const StageRecord* record, std::shared_ptr<PvpCharInfo> opponent, bool isHistory) {
    Open(record);
    // The opponent can be stored after the drawing because nothing on the screen shows it; only
    // OnClickStart reads it.
    m_pvpCharInfo = std::move(opponent);
    m_isPvpHistory = isHistory;
}

void UIStageReadyDlg::OpenSample() {
    Open(Sample::Stage());
}

std::shared_ptr<Command> UIStageReadyDlg::ReopenCommand() {
    return ReopenStageReady(m_stageRecord);
}

void UIStageReadyDlg::ResetStartCost() {
    const EntryCost cost(*m_stageRecord);
    const bool isHearts = cost.kind == EntryCost::eKIND::heart;
    // The enum value is the picture's index: hearts 0, pvp 1, eventPvp 2, tower 3. Reordering
    // eKIND would show wrong icons.
    iconCost->SetIndex(static_cast<int>(cost.kind));
    SetText(titleCost, isHearts ? AssetDefine::GetName(eASSET_KIND::heart, 0) : GetText(kTextTries));
    SetText(textCost, Format("-{0}", cost.amount));
    SetTextColor(textCost, GetCostColor(cost.IsShort()));
}

void UIStageReadyDlg::ResetData() {
    if (!m_stageRecord) return;
    const bool isLane = m_stageRecord->stageType == eSTAGE_TYPE::defence;
    SetImgActive(btnStren, !isLane);
    SetImgActive(autoBattle, UIAutoBattle::IsOpen(m_stageRecord));

    const auto team = SaveData_Deck::Instance()->GetSelectDeckGroup(*m_stageRecord);
    team->SetInitApplyBuff();
    // A lane shows the tamer's defence text and uses its own slot group. The group not in use is
    // closed first, so the two are never open together.
    isLane ? showTamer->SetDefenceSkillDest() : showTamer->ResetData();
    (isLane ? deckSlotGroup : defenceDeckSlotGroup)->Close();
    (isLane ? defenceDeckSlotGroup : deckSlotGroup)->Open(team, [this](UIDeckSlot* slot) {
        OnClickDeckSlot(slot);
    });
    // An empty team is stopped here, by the disabled button; OnClickStart makes no such check
    // itself.
    SetBtnEnable(btnStart, team->GetEntityCount() > 0);
    familyBuffs->Open(*team);
}

void UIStageReadyDlg::SetSelect(UIDeckSlot* slot) {
    // The old slot is cleared before the new one is set, so tapping the selected slot again leaves
    // it selected. Null only clears.
    if (m_selectSlot) m_selectSlot->SetSelect(false);
    m_selectSlot = slot;
    if (slot) slot->SetSelect(true);
}

void UIStageReadyDlg::OnClickStart() {
    m_startGroup.SetStageRecord(m_stageRecord);
    StageStart* start = m_startGroup.GetStageStart();
    if (!start) return;
    if (auto* ladder = dynamic_cast<StageStart_Pvp*>(start)) {
        ladder->SetPvpInfo(m_pvpCharInfo, m_isPvpHistory);
        // A successful result clears the revenge flag, so a later start from this dialog is not
        // passed on as a revenge. On failure it stays for another try.
        ladder->resultAction = Guard([this](eRESULT result) {
            if (result == eRESULT::succ) m_isPvpHistory = false;
        });
    }
    start->OnClick_Start();
}

void UIStageReadyDlg::OnClickDeck() {
    if (!m_stageRecord) return;
    const eSTAGE_TYPE type = m_stageRecord->stageType;
    auto* dialog = UILobbyScene::Instance()->GetDlg<UIDeckDlg>(UIDeckDlg::GetPath(type));
    // The dialog is looked up before leaving, so this screen stays if there is none.
    if (!dialog) return;
    Leave();
    dialog->Open(type);
}

void UIStageReadyDlg::OnClickDeckSlot(UIDeckSlot* slot) {
    // The panel is hidden first, so it stays hidden for a slot without a creature, which is still
    // selected.
    OnClick_InfoClose();
    if (!slot) return;
    SetSelect(slot);
    const auto creature = slot->saveData->GetEntityData();
    if (!creature) return;
    infoSelect->SetIndex(kInfoShown);
    zibbetInfo->Open(creature, 0);
}

void UIStageReadyDlg::OnClick_Stren() {
    if (m_stageRecord) LeaveFor<UIDeckStrenDlg>(m_stageRecord->stageType);
}

void UIStageReadyDlg::OnClick_Tamer() {
    LeaveFor(DlgPath::kUserInfo);
}

void UIStageReadyDlg::OnClick_InfoClose() {
    // This hides the panel only; the slot's highlight stays until SetSelect changes it.
    infoSelect->SetIndex(kInfoHidden);
}
