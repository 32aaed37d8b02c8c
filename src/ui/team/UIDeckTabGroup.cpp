/*
 * Builds a tab for each team number of a stage type and passes taps to the owner's action. The
 * owner answers with SelectTeam, which moves the highlight and hands back that team's data. Open
 * stores the stage, the action and the given team before it calls ResetData, because filling the
 * list reads all three.
 */
#include "ui/team/UIDeckTabGroup.h"

#include "state/device/SaveData_Deck.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextAttack = 706;
constexpr int32_t kTextDefence = 708;

const Registered<UIDeckTabGroup> registered;
}  // namespace

void UIDeckTabGroup::Widgets(Binder& bind) {
    bind.Maybe("Attach_Tab", Attach_Tab);
    if (!Attach_Tab) Attach_Tab = Object();
}

void UIDeckTabGroup::OnCreate() {
    slotList_Tab = {nullptr, Attach_Tab, "UI/Slot/UIDeckTabSlot",
                    [this](UIDeckTabSlot* tab) { OnClick_Tab(tab); }};
}

void UIDeckTabGroup::Open(const StageRecord* record, TabAction action,
                          std::shared_ptr<DeckSaveDataGroup> team) {
    Open();
    if (!record) return Log::Warning("StageRecord == null");
    clickAction = std::move(action);
    stageRecord = record;
    m_team = std::move(team);
    ResetData();
}

void UIDeckTabGroup::OpenSample() {
    const auto& stages = TableMgr::Instance()->stageTable->getRecordList();
    Open(stages.empty() ? nullptr : stages.front(), [this](UIDeckTabSlot* tab) { SetSelect(tab); });
}

void UIDeckTabGroup::ResetData() {
    if (!stageRecord) return;
    // SelectTeam returns null for a tab that is already highlighted, so a highlight left from the
    // last fill would swallow the report below.
    SetSelect(nullptr);
    const int selected =
        (m_team ? m_team : SaveData_Deck::Instance()->GetSelectDeckGroup(stageRecord->stageType))->index;
    slotList_Tab.FillCount(Define::GetTeamMaxCnt(stageRecord->stageType), [&](UIDeckTabSlot& tab, int team) {
        tab.Open(team, GetTeamStr(team));
        if (team == selected) OnClick_Tab(&tab);
    });
}

std::shared_ptr<DeckSaveDataGroup> UIDeckTabGroup::SelectTeam(UIDeckTabSlot* tab) {
    if (!tab || tab == getSelectTabSlot()) return nullptr;
    SetSelect(tab);
    // The given team stands in only for the saved team with the same index; the other tabs still
    // read the saved data.
    if (m_team && m_team->index == tab->getTeamNumber()) return m_team;
    return SaveData_Deck::Instance()->GetDeckGroup(stageRecord->stageType, tab->getTeamNumber());
}

std::string UIDeckTabGroup::GetTeamStr(int team) const {
    if (stageRecord->stageType != eSTAGE_TYPE::cragmere) return Format(GetText(kTextTeam), team + 1);
    // Team 0 is named after attack and team 1 after defence; a higher number gets an empty label.
    return team > 1 ? "" : Format(GetText(kTextTeam), GetText(team == 0 ? kTextAttack : kTextDefence));
}

void UIDeckTabGroup::OnClick_Tab(UIDeckTabSlot* tab) {
    // Calls a copy, since the action may open this group again and replace clickAction while it
    // runs.
    if (TabAction action = clickAction; action && tab) action(tab);
}
