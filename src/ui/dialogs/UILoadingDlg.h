#pragma once
#include "base/Command.h"
#include "ui/base/UIDialog.h"

class UIImgSelect;

/// Covers the screen while the player has to wait, and shows that after two seconds. Who opens it closes it.
class UILoadingDlg : public UIDialog {
public:
    using UIDialog::Open;
    /// One that isn't shown keeps the player from touching anything all the same.
    virtual void Open(bool isShow);
    void ResetBackColor();
    void OnFinished();

    void Widgets(Binder& bind) override;
    void UpdateLogic() override;
    void OpenSample() override;

    Ref<UIImgSelect> select;  ///< the pictures of the spinner
    Ref<Image> backImg;
    float resetAlpha = 0.5f;  ///< of the backdrop, whenever it is opened

private:
    static constexpr float kDelay = 2, kFrameTime = 0.1f;  // seconds

    float m_imgtime = 0;
    int m_imgIndex = 0;
    Command_TimeCheck m_time{kDelay};
};
