#pragma once
#include "ui/base/UIDialog.h"

/// A notice that slides in, stays for a while and slides out.
class UIAlramDlg : public UIDialog {
public:
    enum class eState { start, delay, end, close };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(const std::string& words, float seconds);
    void OpenSample() override;
    void UpdateLogic() override;

private:
    void NextState();

    eState m_curState = eState::close;
    Ref<Text> text;
    float m_maxTime = 0, m_curTime = 0;
    Ref<Tween> tweener;
};
