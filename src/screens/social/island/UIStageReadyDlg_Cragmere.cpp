/*
 * Prepares an island battle with two teams, which are two deck groups of the same stage type. Open
 * makes the attack team the selected group before the base dialog opens, and the tabs only change
 * which team is displayed. OnClick_Start checks the teams and then hands over to the stage's own
 * start object.
 */
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"

#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckTabGroup.h"
#include "ui/team/UIShowDeckGroup.h"

namespace {
constexpr int32_t kTextNoDefenceTeam = 5000066;
// These values are the group index passed to SaveData_Deck and are also compared with a team's
// `index`, so their order must match the stored groups.
enum { kAttackTeam, kDefenceTeam };

const Registered<UIStageReadyDlg_Cragmere> registered;
}  // namespace

std::shared_ptr<DeckSaveDataGroup> UIStageReadyDlg_Cragmere::GetAttackTeam() {
    return SaveData_Deck::Instance()->GetDeckGroup(eSTAGE_TYPE::cragmere, kAttackTeam);
}

std::shared_ptr<DeckSaveDataGroup> UIStageReadyDlg_Cragmere::GetDefenceTeam() {
    return SaveData_Deck::Instance()->GetDeckGroup(eSTAGE_TYPE::cragmere, kDefenceTeam);
}

void UIStageReadyDlg_Cragmere::Widgets(Binder& bind) {
    UIStageReadyDlg_Renew::Widgets(bind);
    bind("DeckHelp", DeckHelp);
}

void UIStageReadyDlg_Cragmere::Open(const StageRecord* record) {
    SaveData_Deck::Instance()->SetSelectGroup(eSTAGE_TYPE::cragmere, GetAttackTeam().get());
    UIStageReadyDlg_Renew::Open(record);
}

void UIStageReadyDlg_Cragmere::OpenSample() {
    auto map = std::make_shared<CragmereMapDetail>();
    map->m_MapId = 1;
    SaveData_Cragmere::Instance()->detailMap = map;
    Open(TableMgr::Instance()->stageTable->Find(
        [](const StageRecord& stage) { return stage.stageType == eSTAGE_TYPE::cragmere; }));
}

/// At midnight a land of the player's may close, and then a defence team is needed after all.
void UIStageReadyDlg_Cragmere::UpdateLogic() {
    UIStageReadyDlg_Renew::UpdateLogic();
    SaveData_Cragmere::Instance()->CheckDay();
}

void UIStageReadyDlg_Cragmere::OnClick_Tab(UIDeckTabSlot* tab) {
    const auto team = deckTabGroup->SelectTeam(tab);
    if (!team) return;
    ShowDeckGroup->Open(team, stageRecord->stageType);
    ResetCost();
    // The hint appears only on the defence tab, and only while the player holds the maximum of
    // territories.
    SetImgActive(DeckHelp, team->index == kDefenceTeam && SaveData_Cragmere::Instance()->isMaxSlot());
}

void UIStageReadyDlg_Cragmere::OnClick_Start() {
    // The checks stop at the first failure, so the player gets at most one complaint per press.
    // The attack team is needed in every case.
    if (!stageRecord || !Manager::Instance()->CheckMod(stageRecord) || !CheckTeam(*GetAttackTeam())) return;
    // With every place taken a win brings only the rewards, and nobody stays behind.
    const bool needsDefence = !SaveData_Cragmere::Instance()->isMaxSlot();
    if (needsDefence && !CheckTeam(*GetDefenceTeam(), kTextNoDefenceTeam)) return;
    if (StageStart* start = GetStageStart()) start->OnClick_Start();
}
