#pragma once
#include "ui/base/UIDialog.h"

/// Asks the player to accept the terms of use and the privacy notice. Refusing quits the game.
class UIAgreeDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OnClick_Close() override;

    Ref<Button> btnAgree;
    Ref<Toggle> togAgree_1, togAgree_2;

private:
    void OnTogChange();
    void OnClick_Agree();
};
