/*
 * Counts down a delay and then runs through the spinner's pictures in a loop. Open hides the
 * spinner and starts the timer, OnFinished sets the first picture, and UpdateLogic drives both.
 */
#include "ui/dialogs/UILoadingDlg.h"

#include "engine/anim/Tween.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UILoadingDlg> registered;
}  // namespace

void UILoadingDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("select", select)("backImg", backImg)("resetAlpha", resetAlpha);
}

void UILoadingDlg::Open(bool isShow) {
    Open();
    ResetBackColor();
    for (Tween* tween : tweeners)
        if (tween) tween->SetEnabled(isShow);
    // A new timer on each opening starts the full delay again. Without isShow it is not executed,
    // so no spinner is asked for.
    m_time = Command_TimeCheck(kDelay, [this] { OnFinished(); });
    if (isShow) m_time.Execute();
    SetImgActive(select, false);
    m_imgtime = 0;
    m_imgIndex = 0;
}

void UILoadingDlg::ResetBackColor() {
    if (backImg) backImg->SetAlpha(resetAlpha);
}

void UILoadingDlg::OnFinished() {
    if (select) select->SetIndex(m_imgIndex);
}

void UILoadingDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    m_time.Update();
    if (!select || !select->isOpen()) return;
    m_imgtime += Time::Delta();
    if (m_imgtime < kFrameTime) return;
    // The remainder is dropped, so a long frame advances by one picture only.
    m_imgtime = 0;
    // With 8 pictures, index 7 is followed by 0.
    if (++m_imgIndex >= static_cast<int>(select->imgList.size())) m_imgIndex = 0;
    select->SetIndex(m_imgIndex);
}

void UILoadingDlg::OpenSample() {
    Open(true);
    OnFinished();
}
