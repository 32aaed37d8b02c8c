/*
 * Fills and runs the message boxes, from a plain notice to the withdrawal box with its typed
 * phrase. Both forms of Open store an OK and a cancel action. OnClick_Ok and OnClick_Close each
 * take their action out of its member before running it, and Close clears whatever is left, so an
 * action runs at most once per opening.
 */
#include "ui/dialogs/UIMsgBoxDlg.h"

#include "core/GameText.h"
#include "core/sound/SoundMgr.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace {
constexpr int32_t kTextWithdrawalPhrase = 998;

const Registered<UIMsgBoxDlg> registered;
}  // namespace

void UIMsgBoxDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind.Maybe("btnOk", btnOk).Maybe("textTitle", textTitle).Maybe("textSubTitle", textSubTitle);
    bind.Maybe("textDest", textDest).Maybe("icon", icon).Maybe("textIconDest", textIconDest);
    if (!icon) bind.Maybe("imgCost", icon).Maybe("textCost", textIconDest);  // a price stands on its button
    bind.Maybe("titled", m_titled).Maybe("untitled", m_untitled).Maybe("panel", m_panel);
    bind.Maybe("inputfield", inputfield)("isSound", isSound);
    textOk = LabelOf(btnOk);
    // Of several close buttons, the first that has a label supplies the cancel text.
    for (const Ref<Button>& button : btnClose)
        if (!textCancel) textCancel = LabelOf(button);
}

void UIMsgBoxDlg::OnCreate() {
    UIDialog::OnCreate();
    // Kept once, because FitPanel resizes the panel and has to start from the template's size at
    // each opening.
    if (m_panel) m_panelSize = m_panel->Size();
    SetBtn(btnOk, [this] { OnClick_Ok(); });
    if (inputfield) inputfield->AddChangeListener([this](const std::string&) { CheckWithdrawalString(); });
}

void UIMsgBoxDlg::Open(const std::string& title, const std::string& dest, const std::string& iconPath,
                       const std::string& iconDest, const Label& ok, const Label& cancel, Action okAction,
                       Action cancelAction) {
    UIDialog::Open();
    // Removes the subtitle of an earlier opening, so a caller has to set its own after Open.
    SetSubTitle("");
    SetText(textTitle, title);
    SetImgActive(m_titled, !title.empty());
    SetImgActive(m_untitled, title.empty());
    SetText(textDest, dest);
    SetIcon(icon, iconPath);
    SetText(textIconDest, iconDest);
    SetText(textOk, ok ? *ok : GetText(kTextOk));
    SetText(textCancel, cancel ? *cancel : GetText(kTextCancel));
    // Measures the text and looks at whether the title is shown, so both must be set by now.
    FitPanel();
    m_okAction = std::move(okAction);
    m_cancelAction = std::move(cancelAction);
    PlaySound();
}

void UIMsgBoxDlg::Open(Action okAction, Action cancelAction) {
    UIDialog::Open();
    if (inputfield) inputfield->SetText("");
    // Emptying the field may not trigger the listener, so the button is disabled here as well.
    SetBtnEnable(btnOk, false);
    m_okAction = std::move(okAction);
    m_cancelAction = std::move(cancelAction);
    PlaySound();
}

/// A text that fills the panel makes it as high as it needs; without a title it is lower.
void UIMsgBoxDlg::FitPanel() {
    const Rect* text = textDest ? textDest->Object()->GetRect() : nullptr;
    // A text whose vertical anchors coincide does not stretch with the panel, so resizing would
    // not give it more room.
    if (!m_panel || !text || text->AnchorMin().y == text->AnchorMax().y) return;
    constexpr float kBeside = 24;
    float height = m_panelSize.y;
    if (m_titled && !m_titled->IsActive()) height -= m_titled->GetRect()->Height();
    m_panel->SetSize({m_panelSize.x, height});
    // The text's height is read next and has to reflect the new panel size already.
    Layout::Now(m_panel->Object());
    // In a panel 400 high, a text that needs 260 but has 200 lacks 260 + 24 - 200 = 84, so the
    // panel becomes 484. A text that fits leaves the height alone, and growth stops at
    // kHighestPanel.
    float missing = textDest->PreferredSize(text->Width()).y + kBeside - text->Height();
    if (missing > 0) m_panel->SetSize({m_panelSize.x, std::min(height + missing, kHighestPanel)});
}

void UIMsgBoxDlg::PlaySound() {
    SoundMgr* sound = isSound ? SoundMgr::Instance() : nullptr;
    if (sound) sound->Play("Sound/fx/pop_up");
}

void UIMsgBoxDlg::SetSubTitle(const std::string& text) {
    SetText(textSubTitle, text);
}

void UIMsgBoxDlg::CheckWithdrawalString() {
    // The match is exact, so a different case or an extra space keeps OK disabled.
    SetBtnEnable(btnOk, inputfield && inputfield->GetText() == GetText(kTextWithdrawalPhrase));
}

void UIMsgBoxDlg::OnClick_Ok() {
    // Dropped before the OK action runs, so that closing the box from inside that action cannot
    // also cancel.
    m_cancelAction = nullptr;
    if (Action action = std::exchange(m_okAction, nullptr)) action();
    Close();
}

void UIMsgBoxDlg::OnClick_Close() {
    // Taken out before the dialog closes, because Close clears both members.
    Action action = std::exchange(m_cancelAction, nullptr);
    UIDialog::OnClick_Close();
    if (action) action();
}

void UIMsgBoxDlg::Close() {
    // A direct Close runs neither action and only lets go of them, with all they captured.
    m_okAction = m_cancelAction = nullptr;
    UIDialog::Close();
}

void UIMsgBoxDlg::OpenSample() {
    // An input field marks the withdrawal template, which has its own form of Open.
    if (inputfield) return Open(nullptr, nullptr);
    Open(GetText(kTextNotice), GetText(kTextBagFull), "UI/Kit/Star", "1,200", {}, {}, nullptr, nullptr);
    SetSubTitle(GetText(kTextOpenBag));
}
