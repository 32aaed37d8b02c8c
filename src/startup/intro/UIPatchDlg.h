#pragma once
#include "ui/base/UIDialog.h"

class UIGaugeBar;

/// Asks before a download and shows its progress. It asks again after a failure; refusing quits the game.
class UIPatchDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Intro/UIPatchDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    void Open(std::function<void(bool)> result);
    void OpenSample() override;

    Ref<UIGaugeBar> bar;

private:
    void OpenDownPopup();
    void RenewPatch();
    void DownPatch();
    void OnProgress(int32_t cur, int32_t max);
    void OnCompletePatch(bool isSucc);

    std::function<void(bool)> m_result;
};
