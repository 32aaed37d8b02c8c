/*
 * Shows the resulting creature of each possible fusion and passes the clicked one to the fusion
 * button. Open pauses the game and Close resumes it. A slot's index is used to look up its fusion
 * in m_records, so the two must stay in step.
 */
#include "screens/battle/fusion/UIShowEvolDlg.h"

#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/EvoConditionTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowEvolDlg> registered;
}  // namespace

void UIShowEvolDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list)("TargetSpacing_X", TargetSpacing_X);
}

void UIShowEvolDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {list, "UI/Slot/UIEntityShowSlot", [this](UIEntityShowSlot* slot) { OnClick_Slot(slot); }};
}

void UIShowEvolDlg::Open(std::vector<const EvoConditionRecord*> records, std::function<void()> onPicked) {
    UIDialog::Open();
    m_records = std::move(records);
    m_OnCallBack = std::move(onPicked);
    m_hasPaused = true;
    Manager::Instance()->SetPause(true, true);
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIShowEvolDlg::OpenSample() {
    Open(TableMgr::Instance()->evoConditionTable->GetRecords({1, 2}), {});
}

void UIShowEvolDlg::ResetData() {
    m_slotList.FillCount(static_cast<int>(m_records.size()), [this](UIEntityShowSlot& slot, int i) {
        slot.Open(TableMgr::Instance()->entityTable->GetRecord(m_records[i]->zibbetIdx));
        // With a spacing of 2000, the first three slots get 0, 2000 and 4000.
        slot.SetSpacing(i * TargetSpacing_X);
    });
}

void UIShowEvolDlg::Close() {
    UIDialog::Close();
    // Only a pause set by Open is lifted, and only once.
    if (std::exchange(m_hasPaused, false)) Manager::Instance()->SetPause(false, true);
}

void UIShowEvolDlg::OnClick_Slot(UIEntityShowSlot* slot) {
    if (slot->getRecord()) {
        // SetData comes before the callback, because it may disarm the button and the callback
        // then toggles it.
        if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
            hud->evolve->SetData(m_records[slot->IndexSlot]);
        if (m_OnCallBack) m_OnCallBack();
    }
    Close();
}
