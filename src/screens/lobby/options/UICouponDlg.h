#pragma once
#include "ui/base/UIDialog.h"

/// Redeems a coupon code. What the coupon gives arrives by mail.
class UICouponDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICouponDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnClick_OK();
    void SendCouponPacket();

    Ref<InputField> inputText;
    Ref<Button> btnOK;
};
