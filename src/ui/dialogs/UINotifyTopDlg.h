#pragma once
#include "base/Command.h"
#include "ui/base/UIDialog.h"

/// A line at the top of the screen, which goes away by itself.
class UINotifyTopDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Popup/UINotifyTopDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const std::string& words, float seconds);
    void OpenSample() override;
    void UpdateLogic() override { m_timeCheck.Update(); }

private:
    Ref<Text> text;
    Command_TimeCheck m_timeCheck{1, [this] { Close(); }};
};
