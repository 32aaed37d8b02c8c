/*
 * Shows a notice in three steps driven by one tween: it plays forward, waits, then plays in
 * reverse. The end of either movement calls `NextState`, and so does the clock in `UpdateLogic`
 * when the wait is over.
 */
#include "screens/battle/widgets/UIAlramDlg.h"

#include "engine/anim/Tween.h"
#include "ui/Screen.h"

namespace {
const Registered<UIAlramDlg> registered;
}  // namespace

void UIAlramDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("text", text)("tweener", tweener);
}

void UIAlramDlg::OnCreate() {
    UIDialog::OnCreate();
    tweener->finished.Add([this] { NextState(); });
}

void UIAlramDlg::Open(const std::string& words, float seconds) {
    UIDialog::Open();
    SetText(text, words);
    m_maxTime = seconds;
    m_curState = eState::start;
    tweener->Restart();
}

void UIAlramDlg::OpenSample() {
    Open(GetText(kTextNotReady), 3);
}

void UIAlramDlg::NextState() {
    // Relies on the order of the values in `eState`. The last one is not passed, so a late signal
    // from the tween cannot push the state out of range.
    if (m_curState != eState::close) m_curState = static_cast<eState>(static_cast<int>(m_curState) + 1);
    if (m_curState == eState::delay) m_curTime = 0;
    if (m_curState == eState::end) tweener->PlayReverse();
    if (m_curState == eState::close) Close();
}

void UIAlramDlg::UpdateLogic() {
    if (m_curState != eState::delay) return;
    m_curTime += Time::Delta();
    if (m_curTime > m_maxTime) NextState();
}
