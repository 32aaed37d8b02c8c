/*
 * Writes the wallet's amount of one currency into a text; showKind, bound from the template, picks
 * which. A press leads on to a charge dialog.
 */
#include "ui/displays/UIShowWealth.h"

#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowWealth> registered;
}  // namespace

void UIShowWealth::Widgets(Binder& bind) {
    bind("isSound", isSound)("showKind", showKind)("textDest", textDest).Maybe("btnShopOpen", btnShopOpen);
}

void UIShowWealth::OnCreate() {
    Watch<SaveData_Wealth>();
    SetBtn(
        btnShopOpen, [this] { OnClick_Shop(); }, isSound);
}

void UIShowWealth::ResetData() {
    SetText(textDest, Util::GetGoldText_T1(SaveData_Wealth::Instance()->GetWealth(showKind)));
}

void UIShowWealth::OnClick_Shop() {
    if (showKind != eASSET_KIND::gold && showKind != eASSET_KIND::heart) return;
    // An existing lobby scene takes precedence; otherwise the current scene's popup opens the
    // dialog, and with neither the press does nothing.
    if (UILobbyScene::Instance())
        UILobbyScene::Instance()->OpenChargeDlg(showKind);
    else if (UIPopup* popup = UIPopup::Instance())
        popup->OpenChargeDlg(showKind);
}
