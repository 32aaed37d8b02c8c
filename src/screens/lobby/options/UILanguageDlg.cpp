/*
 * Offers either the korea button alone or the taiwan and hongkong pair, depending on the language
 * that Patch reports. A click stores the choice and closes the dialog.
 */
#include "screens/lobby/options/UILanguageDlg.h"

#include "startup/patch/Patch.h"
#include "state/device/SaveData_Option.h"
#include "ui/Screen.h"

namespace {
const Registered<UILanguageDlg> registered;
}  // namespace

void UILanguageDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnKorea", btnKorea)("btnTaiwan", btnTaiwan)("btnHongkong", btnHongkong);
}

void UILanguageDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnKorea, [this] { OnClick_korea(); });
    SetBtn(btnTaiwan, [this] { OnClick_Taiwan(); });
    SetBtn(btnHongkong, [this] { OnClick_Hongkong(); });
}

void UILanguageDlg::OnStart() {
    bool isKorea = Patch::Instance()->getLanguage() == eLANGUAGE::korea;
    SetImgActive(btnKorea, isKorea);
    SetImgActive(btnTaiwan, !isKorea);
    SetImgActive(btnHongkong, !isKorea);
}

void UILanguageDlg::Choose(eLANGUAGE language) {
    // Only the saved option changes here. Patch is not told, so this dialog does not switch the
    // running language itself.
    SaveData_Option::Instance()->SetLanguage(language);
    Close();
}
