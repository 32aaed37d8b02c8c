/*
 * Links the account to a login provider chosen from those shown for the platform. Each button
 * passes its own mapping kind to Link, and LoginControl answers through OnResult. Success leads to
 * a message whose action opens the intro scene.
 */
#include "screens/lobby/options/UILoginChangeDlg.h"

#include "engine/app/App.h"
#include "startup/login/LoginControl.h"
#include "state/device/SaveData_Local.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextLinked = 1254;

const Registered<UILoginChangeDlg> registered;
}  // namespace

void UILoginChangeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnGoogle", btnGoogle)("btnApple", btnApple)("btnFacebook", btnFacebook);
}

void UILoginChangeDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnGoogle, [this] { OnClick_Google(); });
    SetBtn(btnApple, [this] { OnClick_Apple(); });
    SetBtn(btnFacebook, [this] { OnClick_Facebook(); });
}

void UILoginChangeDlg::Open() {
    UIDialog::Open();
    // On a platform that is neither of these two, both buttons are hidden. The Facebook button is
    // not switched at all.
    SetImgActive(btnGoogle, App::Platform() == "Android");
    SetImgActive(btnApple, App::Platform() == "iOS");
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UILoginChangeDlg::OnClick_Google() {
    Link(eLOGIN_KIND::mapping_google);
}

void UILoginChangeDlg::OnClick_Apple() {
    Link(eLOGIN_KIND::mapping_apple);
}

void UILoginChangeDlg::OnClick_Facebook() {
    Link(eLOGIN_KIND::mapping_facebook);
}

void UILoginChangeDlg::Link(eLOGIN_KIND kind) {
    LoginControl::Instance()->Login(kind, Guard([this](eRESULT result) { OnResult(result); }), false);
}

void UILoginChangeDlg::OnResult(eRESULT result) {
    // Any other result changes nothing here, so the dialog stays open for another attempt.
    if (result != eRESULT::succ) return;
    // The action captures nothing from this dialog, so it can still run after the Close below.
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextLinked), [] { Manager::Instance()->OpenIntroScene(); });
    Close();
}
