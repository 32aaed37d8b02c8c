#pragma once
#include "ui/base/UIDialog.h"

class UIOptionTab_Setting;

/// The settings as a pop-up, which closes when they are saved.
class UIOptionDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIOptionDlg";

    void Widgets(Binder& bind) override;
    void Open() override;

    Ref<UIOptionTab_Setting> option;
};
