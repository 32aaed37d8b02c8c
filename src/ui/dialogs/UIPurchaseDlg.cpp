/*
 * Fills the dialog with a reward, its price and its labels, and holds one action for each way to
 * answer. A click moves its own action into a local, closes the dialog and then runs that action.
 * Close drops both stored actions, so closing without an answer runs neither.
 */
#include "ui/dialogs/UIPurchaseDlg.h"

#include "core/GameText.h"
#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UIPurchaseDlg> registered;
}  // namespace

void UIPurchaseDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textTitle", textTitle)("textReward", textReward)("textDest", textDest)("textCost", textCost);
    bind("btnOk", btnOk)("imgCost", imgCost);
    textOk = LabelOf(btnOk);
    // Several buttons may close the dialog; the label of the first one that has a label gets the
    // close text.
    for (const Ref<Button>& button : btnClose)
        if (!textClose) textClose = LabelOf(button);
}

void UIPurchaseDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnOk, [this] { OnClick_Ok(); });
}

void UIPurchaseDlg::Open(const std::string& reward, const std::string& cost, const std::string& costIcon,
                         const Label& title, const std::string& dest, const Label& ok, const Label& close,
                         Action okAction, Action cancelAction) {
    UIDialog::Open();
    m_ok = std::move(okAction);
    m_cancel = std::move(cancelAction);
    SetText(textReward, reward);
    SetText(textCost, cost);
    SetIcon(imgCost, costIcon);
    SetText(textDest, dest);
    SetText(textTitle, title ? *title : GetText(kTextNotice));
    SetText(textOk, ok ? *ok : GetText(kTextOk));
    SetText(textClose, close ? *close : GetText(kTextCancel));
}

void UIPurchaseDlg::OnClick_Ok() {
    // The action must leave m_ok before Close, which clears it. As the dialog is closed by the
    // time the action runs, the action may open it again.
    Action action = std::exchange(m_ok, nullptr);
    Close();
    if (action) action();
}

void UIPurchaseDlg::OnClick_Close() {
    Action action = std::exchange(m_cancel, nullptr);
    UIDialog::OnClick_Close();
    if (action) action();
}

void UIPurchaseDlg::Close() {
    m_ok = m_cancel = nullptr;  // one outcome for each opening
    UIDialog::Close();
}

void UIPurchaseDlg::OpenSample() {
    Open(GetText(kTextOpenBag), "1,200", "UI/Kit/Star", {}, GetText(kTextBagFull), {}, {}, nullptr, nullptr);
}
