/*
 * Plays a grade-up animation in two steps. Open starts the enter state, UpdateLogic counts
 * waitTime down to the loop state, and SetState then shows the slots and the OK button.
 */
#include "screens/collection/growth/UIZibbetGradeUpDlg.h"

#include "core/effects/Effect.h"
#include "state/creature/EntitySaveData.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIZibbetGradeUpDlg> registered;
}  // namespace

void UIZibbetGradeUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("aniName_enter", aniName_enter)("aniName_loop", aniName_loop)("waitTime", waitTime);
    bind("btnOK", btnOK)("curEntitySlot", curEntitySlot)("evolEntitySlot", evolEntitySlot);
    bind("gradeUpEffect", gradeUpEffect)("slotObj", slotObj);
    bind.Handler("OnClick_Close", [this] { OnClick_Close(); });
}

void UIZibbetGradeUpDlg::Open(const std::shared_ptr<EntitySaveData>& zibbet) {
    Open();
    // Without a creature the state is left alone, as the loop state would dereference
    // m_entityData.
    if (!zibbet) return;
    m_entityData = zibbet;
    SetImgActive(slotObj, false);
    curEntitySlot->Close();
    evolEntitySlot->Close();
    SetState(eSTATE::enter);
    SoundMgr::Instance()->Play("Sound/fx/level_up_zibbet");
}

void UIZibbetGradeUpDlg::OpenSample() {
    if (!Sample::Creature()) return;
    Open(Sample::Creature());
    SetState(eSTATE::loop);
}

void UIZibbetGradeUpDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    if (m_curState != eSTATE::enter) return;
    m_curTick += Time::Delta();
    if (m_curTick >= waitTime) SetState(eSTATE::loop);
}

void UIZibbetGradeUpDlg::SetState(eSTATE state) {
    m_curState = state;
    // Each state starts its time from zero, so reopening the dialog plays the full first animation
    // again.
    m_curTick = 0;
    const bool isLoop = state == eSTATE::loop;
    gradeUpEffect->Play(isLoop ? aniName_loop : aniName_enter, isLoop);
    SetImgActive(btnOK, isLoop);
    if (!isLoop) return;
    SetImgActive(slotObj, true);
    curEntitySlot->Open(m_entityData);
    evolEntitySlot->Open(m_entityData);
    // Both slots open the same, already raised data, so the current slot's grade is set back by
    // hand: a grade of 4 gives index 2.
    if (curEntitySlot->grade) curEntitySlot->grade->SetIndex(m_entityData->grade - 2);
}
