/*
 * Drives the tutorial from the account's step counter and the tutorial tables. CheckTuto finds the
 * step after tutoIdx and plays its cut scene in a dialog kept in m_tutoDlg, to which Event_Tuto
 * then passes battle events. The help pages are separate: each has its own seen mark on the
 * account.
 */
#include "core/Manager.h"
#include "core/rules/ErrorDefine.h"
#include "engine/core/EnumName.h"
#include "screens/shop/notice/UIHelpDlg.h"
#include "state/account/SaveData_User.h"
#include "tables/TableMgr.h"
#include "tables/text/CutSceneTable.h"
#include "tables/text/LocalTutoTable.h"
#include "tables/text/TutoTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
constexpr int32_t kStepFirstBattle = 1;

/// Steps 5 and 8 take place in a battle. A player who is back in the lobby repeats the step that leads there.
int32_t StepInLobby(int32_t step) {
    return step == 5 || step == 8 ? step - 1 : step;
}
}  // namespace

bool Manager::OpenTutoBattle() const {
    return SaveData_User::Instance()->tutoIdx == kStepFirstBattle;
}

bool Manager::CheckTuto(eTUTO_OPEN_TYPE type) {
    const TableMgr* tables = getTableMgr();
    int32_t next = SaveData_User::Instance()->tutoIdx + 1;
    if (!tables->tutoTable->IsHasRecord(next)) return false;
    // The step is already loaded in the dialog, so asking again must not restart it.
    if (m_tutoDlg && m_tutoDlg->getRecord() && m_tutoDlg->getRecord()->index == next) return false;

    // With tutoIdx 4 the next step is 5; the lobby looks up record 4 instead, other screens record
    // 5.
    const TutoRecord* record =
        tables->tutoTable->GetRecord(type == eTUTO_OPEN_TYPE::LobbyScene ? StepInLobby(next) : next);
    if (!record || record->openType != type || !record->CheckCondition()) return false;
    // The index comes from the record, not from next, so a repeated step shows its own scene.
    const CutSceneRecord* cutScene = tables->cutsceneTable->GetRecord(record->index);
    UIPopup* popup = UIPopup::Instance();
    if (!cutScene || !popup) return false;

    // A closed dialog has gone back to its pool, which updates only what it has handed out.
    if (!IsPlayTutorial()) m_tutoDlg = popup->GetDlg<UICutSceneDlg>(UICutSceneDlg::kPath);
    if (!m_tutoDlg) return false;
    m_tutoDlg->Open(cutScene);
    return true;
}

bool Manager::CheckLocalTuto(eTUTO_OPEN_TYPE type) {
    const LocalTutoRecord* record = getTableMgr()->localTutoTable->GetRecord_OpenType(type);
    // A screen without a record is reported as a client error; one already seen passes silently.
    if (!record)
        ErrorDefine::OpenClientError(ErrorDefine::C_LocalTuto, EnumName(type));
    else if (!SaveData_User::Instance()->IsClear_SubTuto(record->index))
        UIHelpDlg::OpenDlg(record);
    return false;
}

void Manager::Event_Tuto(eTUTO_BATTLE_STATE state) {
    if (m_tutoDlg) m_tutoDlg->Event_Tuto(state);
}

bool Manager::IsPlayTutorial() const {
    return UIDialog::IsOpen(m_tutoDlg);
}
