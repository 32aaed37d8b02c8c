/*
 * Lets the player go on only while both toggles are on, then records the consent in the device's
 * save data and closes.
 */
#include "startup/intro/UIAgreeDlg.h"

#include "state/device/SaveData_Local.h"
#include "ui/Screen.h"

namespace {
const Registered<UIAgreeDlg> registered;
}  // namespace

void UIAgreeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnAgree", btnAgree)("togAgree_1", togAgree_1)("togAgree_2", togAgree_2);
}

void UIAgreeDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnAgree, [this] { OnClick_Agree(); });
    SetToggle(togAgree_1, [this](bool) { OnTogChange(); });
    SetToggle(togAgree_2, [this](bool) { OnTogChange(); });
}

void UIAgreeDlg::Open() {
    UIDialog::Open();
    // The button starts disabled at each opening; after that OnTogChange decides, whenever a
    // toggle changes.
    SetBtnEnable(btnAgree, false);
}

void UIAgreeDlg::OnTogChange() {
    // Turning either toggle off again disables the button.
    SetBtnEnable(btnAgree, togAgree_1->IsOn() && togAgree_2->IsOn());
}

void UIAgreeDlg::OnClick_Agree() {
    SaveData_Local* local = SaveData_Local::Instance();
    local->isAgree_1 = true;
    local->SetChange(true);
    Close();
}

void UIAgreeDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    Manager::Instance()->Quit();
}
