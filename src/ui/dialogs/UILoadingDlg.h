#pragma once
#include "base/Command.h"
#include "ui/base/UIDialog.h"

class UIImgSelect;

/// Blocks input while the player waits, and shows a spinner after two seconds. Whoever opens it must close
/// it.
class UILoadingDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Popup/UILoadingDlg";

    using UIDialog::Open;
    /// Without `isShow` the dialog stays invisible but still blocks input.
    virtual void Open(bool isShow);
    void ResetBackColor();
    void OnFinished();

    void Widgets(Binder& bind) override;
    void UpdateLogic() override;
    void OpenSample() override;

    Ref<UIImgSelect> select;  ///< the pictures of the spinner
    Ref<Image> backImg;
    float resetAlpha = 0.5f;  ///< the backdrop's alpha whenever it is opened

private:
    static constexpr float kDelay = 2, kFrameTime = 0.1f;  // seconds

    float m_imgtime = 0;
    int m_imgIndex = 0;
    Command_TimeCheck m_time{kDelay};
};
