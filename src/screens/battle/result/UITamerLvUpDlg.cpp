/*
 * Runs the level-up show as a small state machine: the opening animation, then the message with
 * its button, then a looping animation. `SetState` does the work of entering a state, while
 * `UpdateLogic` decides when to move on, by the clock for the message and by the end of the
 * animation for the loop.
 */
#include "screens/battle/result/UITamerLvUpDlg.h"

#include "core/effects/Effect.h"
#include "state/account/SaveData_User.h"
#include "ui/Screen.h"

namespace {
const Registered<UITamerLvUpDlg> registered;

constexpr int32_t kTextNewLevel = 299;
}  // namespace

void UITamerLvUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textDest", textDest)("lvUpEffect", lvUpEffect)("btnOk", btnOk)("waitTime", waitTime);
}

void UITamerLvUpDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnOk, [this] { OnClick_Close(); });
}

void UITamerLvUpDlg::Open(int32_t level) {
    Open();
    // The level is only stored here; the message that needs it is written later, in the text
    // state.
    m_lv = level;
    SetState(eSTATE::enter);
}

void UITamerLvUpDlg::OpenSample() {
    Open(SaveData_User::Instance()->GetLevel());
}

void UITamerLvUpDlg::SetState(eSTATE state) {
    m_curState = state;
    switch (state) {
        case eSTATE::enter:
            lvUpEffect->Play(aniName_enter, false);
            SetImgActive(btnOk, false);
            SetImgActive(textDest, false);
            m_curTick = 0;
            break;
        case eSTATE::text:
            SetImgActive(btnOk, true);
            SetText(textDest, Format(GetText(kTextNewLevel), m_lv));
            break;
        case eSTATE::loop:
            lvUpEffect->Play(aniName_loop, true);
            break;
    }
}

void UITamerLvUpDlg::UpdateLogic() {
    if (m_curState == eSTATE::enter) {
        m_curTick += Time::Delta();
        if (m_curTick >= waitTime) return SetState(eSTATE::text);
    }
    // The loop state is left out of this test, so the looping animation is started once and not
    // again on later frames.
    if (m_curState != eSTATE::loop && lvUpEffect->IsStop()) SetState(eSTATE::loop);
}

void UITamerLvUpDlg::OnClick_Close() {
    if (m_curState == eSTATE::enter)
        SetState(eSTATE::loop);
    else
        Close();
}
