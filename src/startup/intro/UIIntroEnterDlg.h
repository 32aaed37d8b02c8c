#pragma once
#include "ui/base/UIDialog.h"

/// Leaves the intro: it covers the screen and opens the first battle or the lobby.
class UIIntroEnterDlg : public UIDialog {
public:
    void Open() override;
    void OpenSample() override { UIDialog::Open(); }
};
