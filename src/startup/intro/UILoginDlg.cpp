/*
 * Turns each of four buttons into a login kind and hands it to LoginControl, together with the
 * callback that was given to Open.
 */
#include "startup/intro/UILoginDlg.h"

#include "startup/login/LoginControl.h"
#include "state/device/SaveData_Local.h"
#include "ui/Screen.h"

namespace {
const Registered<UILoginDlg> registered;
}  // namespace

void UILoginDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnGoogleLogin", btnGoogleLogin)("btnAppleLogin", btnAppleLogin);
    bind("btnFacebookLogin", btnFacebookLogin)("btnGuestLogin", btnGuestLogin);
}

void UILoginDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnGoogleLogin, [this] { OnClick_Login(eLOGIN_KIND::google); });
    SetBtn(btnAppleLogin, [this] { OnClick_Login(eLOGIN_KIND::apple); });
    SetBtn(btnFacebookLogin, [this] { OnClick_Login(eLOGIN_KIND::facebook); });
    SetBtn(btnGuestLogin, [this] { OnClick_Login(eLOGIN_KIND::guest); });
}

void UILoginDlg::Open(std::function<void(eRESULT)> resultAction) {
    Open();
    m_resultAction = std::move(resultAction);
    // Set at each opening: Apple is hidden, Facebook and Google are shown, and the guest button is
    // left as it is.
    SetImgActive(btnAppleLogin, false);
    SetImgActive(btnFacebookLogin, true);
    SetImgActive(btnGoogleLogin, true);
}

void UILoginDlg::OnClick_Login(eLOGIN_KIND kind) {
    LoginControl* login = LoginControl::Instance();
    // A click during a running login is dropped here, because Login stores the new callback before
    // it looks at the running machine. The callback is passed as a copy, so a later click can use
    // it again.
    if (!login->IsBusy()) login->Login(kind, m_resultAction);
}
