/*
 * Opens a scene's dialogs and message boxes from a pool keyed by template path, and decides what
 * the back key does. The message box helpers fill in a default path and take a box from the pool,
 * which its Open then fills. Closing on the player's behalf goes through OnClick_Close, so that
 * what a subclass adds for cancelling runs too. OnCreate makes the pool, so it has to run before
 * any dialog is asked for or updated.
 */
#include "ui/base/UIPopup.h"

#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/store/UIExchangeDlg.h"
#include "startup/UIIntroScene.h"
#include "state/item/SaveData_Inven.h"
#include "ui/dialogs/UILoadingDlg.h"
#include "ui/dialogs/UINotifyTopDlg.h"

namespace {
constexpr int32_t kTextAskQuit = 1244;

const Registered<UIPopup> registered;

/// Closes the dialog as the player would, unless it is closing already.
void Dismiss(UIDialog& dialog) {
    // A dialog stays open while its closing tweens run, so without the second test another press
    // would run its cancel handling again.
    if (dialog.isOpen() && !dialog.IsClosing()) dialog.OnClick_Close();
}

const std::string& Either(const std::string& path, const std::string& own) {
    return path.empty() ? own : path;
}
}  // namespace

UIPopup* UIPopup::Instance() {
    const UIScene* scene = Manager::Ask(&Manager::getUI);
    return scene ? scene->popup : nullptr;
}

void UIPopup::OnCreate() {
    m_dlgPool = std::make_unique<PoolObjectGroup_UI>(Object());
    m_dlgPool->SetMaxCount(10);
}

void UIPopup::UpdateLogic() {
    m_command.Update();
    m_dlgPool->UpdateLogic();
    // The touch effect is a pooled dialog like the others, which is why EscapeUpdate has to leave
    // it out.
    if (Input::PointerPressed()) OpenDlg(fxTouch);
}

// Dialogs

UIDialog* UIPopup::OpenDlg(const std::string& path) {
    // An empty path gives null without asking the pool. The pool hands the dialog out closed, so
    // it is opened here.
    UIDialog* dialog = path.empty() ? nullptr : m_dlgPool->Get(path);
    if (dialog) dialog->Open();
    return dialog;
}

// Gives each dialog up to two presses. One that closes or starts closing at the first is passed
// over by Dismiss at the second.
void UIPopup::AllClose() {
    auto dialogs = m_dlgPool->getActiveList();  // closing one may open others, which stay
    for (const PoolObject<UIDialog>& entry : dialogs)
        for (int press = 0; press < 2; ++press)  // a draw's results only finish appearing at the first
            if (entry.model) Dismiss(*entry.model);
}

// Gives a back press to one receiver: the intro's quit question, the battle's pause, the last open
// dialog, the lobby, or else the quit question. It needs a live Manager, and does nothing while
// the manager reports a tutorial in progress.
void UIPopup::EscapeUpdate() {
    Manager* manager = Manager::Instance();
    if (!Input::BackPressed() || manager->getIsProgressTuto()) return;
    UIDialog* last = nullptr;
    for (const PoolObject<UIDialog>& entry : m_dlgPool->getActiveList()) {
        // The active list can still hold a dialog that closed since the last update, so each is
        // tested again. The touch effect must not count, or it could take the press meant for a
        // real dialog.
        if (!UIDialog::IsOpen(entry.model) || entry.IsFrom(fxTouch)) continue;
        if (dynamic_cast<UINotifyTopDlg*>(entry.model.Get())) continue;  // it goes away by itself
        last = entry.model;
        // One open loading dialog swallows the press, wherever it stands in the list.
        if (dynamic_cast<UILoadingDlg*>(last)) return;  // the player has to wait
    }

    if (manager->GetUI<UIIntroScene>()) {
        // In the intro the key toggles the quit question: one press opens it, the next dismisses
        // it. Other open dialogs there do not get the press.
        UIDialog::IsOpen(m_exitDlg) ? Dismiss(*m_exitDlg) : OpenExitDlg();
    } else if (auto* battle = manager->GetUI<UITurnPlayScene>()) {
        auto* logic = Turn2D_SceneLogic::instance();
        // Once the battle shows its result, the key does nothing.
        if (logic && logic->getFsm()->curState == ePLAY_STATE::result) return;
        // GetOpenedDlg may return a pause dialog that has closed since the last update, hence
        // IsOpen. If it is open, the loop above has met it, so `last` is not null. Without a pause
        // the press goes to the pause button, even if another dialog is open.
        if (UIDialog::IsOpen(GetOpenedDlg("UI/Dlg/UIPauseDlg")))
            Dismiss(*last);  // the pause, or a question in front of it
        else if (battle->btnPause)
            battle->btnPause->Invoke();
    } else if (last) {
        // In the other scenes the last open dialog takes the press. With none open, the lobby may
        // handle it, and the quit question comes only if it does not.
        Dismiss(*last);
    } else if (auto* lobby = manager->GetUI<UILobbyScene>(); !lobby || !lobby->OnBackKey()) {
        OpenExitDlg();
    }
}

// The cancel action clears m_exitDlg. Otherwise a back press in the intro could take a reused box
// with another question for this one and dismiss it.
void UIPopup::OpenExitDlg() {
    // Once it is closed, the same box may ask something else.
    m_exitDlg = OpenMsg_OkCancel(
        GetText(kTextAskQuit), [] { Manager::Instance()->Quit(); }, "", {}, {},
        [this] { m_exitDlg = nullptr; });
}

// Message boxes

UIMsgBoxDlg* UIPopup::OpenMsgBox(const std::string& title, const std::string& dest, const std::string& icon,
                                 const std::string& iconDest, const Label& okbtn, const Label& cancelBtn,
                                 Action ok, Action cancel, const std::string& path) {
    // The helpers below replace an empty path with their default, so this catches direct calls and
    // a default that was itself left empty.
    if (path.empty()) {
        Log::Error("no path");
        return nullptr;
    }
    // Null if the template cannot be had or is not a message box. Neither action runs then, so
    // callers that depend on one must check the result.
    auto* box = GetDlg<UIMsgBoxDlg>(path);
    if (box) box->Open(title, dest, icon, iconDest, okbtn, cancelBtn, std::move(ok), std::move(cancel));
    return box;
}

UIMsgBoxDlg* UIPopup::OpenMsg_Ok(const std::string& dest, Action ok, const std::string& title,
                                 const Label& textOk, const Label& textCancel, const std::string& path) {
    // `ok` serves as both the confirm and the cancel action, so it is copied and must not be moved
    // from here.
    return OpenMsgBox(title, dest, "", "", textOk, textCancel, ok, ok, Either(path, msgBoxPath_ok));
}

UIMsgBoxDlg* UIPopup::OpenMsg_OkCancel(const std::string& dest, Action ok, const std::string& title,
                                       const Label& textOk, const Label& textCancel, Action cancel,
                                       const std::string& path) {
    return OpenMsgBox(title, dest, "", "", textOk, textCancel, std::move(ok), std::move(cancel),
                      Either(path, msgBoxPath_okCancel));
}

UIMsgBoxDlg* UIPopup::OpenMsg_notify(const std::string& dest, const std::string& title, Action cancel,
                                     const std::string& path) {
    // There is nothing to confirm, so only the cancel action is passed on.
    return OpenMsgBox(title, dest, "", "", {}, {}, {}, std::move(cancel), Either(path, msgBoxPath_notify));
}

UIMsgBoxDlg* UIPopup::OpenMsg_notifytip(const std::string& dest, const std::string& title, Action cancel,
                                        const std::string& path) {
    // Settles the path first. OpenMsg_notify then sees a non-empty one and does not put its own
    // default in its place.
    return OpenMsg_notify(dest, title, std::move(cancel), Either(path, msgBoxPath_notifytip));
}

UIMsgBoxDlg* UIPopup::OpenImgNotify(const std::string& icon, const std::string& title,
                                    const std::string& path) {
    return OpenMsgBox(title, "", icon, "", {}, {}, {}, {}, Either(path, msgBoxPath_imgNotify));
}

UIMsgBoxDlg* UIPopup::OpenImgDestNotify(const std::string& icon, const std::string& title,
                                        const std::string& dest, const std::string& path) {
    return OpenMsgBox(title, dest, icon, "", {}, {}, {}, {}, Either(path, msgBoxPath_imgDestNotify));
}

UIMsgBoxDlg* UIPopup::OpenMsg_icon(const std::string& dest, const std::string& icon,
                                   const std::string& iconDest, const std::string& title, const Label& textOk,
                                   const Label& textCancel, Action ok, const std::string& path) {
    return OpenMsgBox(title, dest, icon, iconDest, textOk, textCancel, std::move(ok), {},
                      Either(path, msgBoxPath_icon));
}

UIMsgBoxDlg* UIPopup::OpenMsg_purchase(const std::string& dest, const std::string& costIcon,
                                       const std::string& rewardName, const std::string& costValue,
                                       const std::string& title, const Label& textOk, const Label& textCancel,
                                       Action ok, const std::string& path) {
    // The price travels as the icon's text: a `costValue` of "300" goes where OpenMsg_icon passes
    // `iconDest`.
    UIMsgBoxDlg* box = OpenMsgBox(title, dest, costIcon, costValue, textOk, textCancel, std::move(ok), {},
                                  Either(path, msgBoxPath_purchase));
    // OpenMsgBox has no parameter for a subtitle, so the reward's name is set on the box
    // afterwards.
    if (box) box->SetSubTitle(rewardName);
    return box;
}

UIMsgBoxDlg* UIPopup::OpenMsg_Withdrawal(Action ok, const std::string&, Action cancel,
                                         const std::string& path) {
    // Uses the box's shorter Open, which takes only the two actions. The title argument is
    // ignored.
    auto* box = GetDlg<UIMsgBoxDlg>(Either(path, msgBoxPath_withdrawal));
    if (box) box->Open(std::move(ok), std::move(cancel));
    return box;
}

bool UIPopup::OpenFullInvenDlg(int count) {
    if (!SaveData_Inven::Instance()->IsFullInven(count)) return false;
    OpenMsg_BagFull();
    return true;
}

void UIPopup::OpenMsg_BagFull() {
    OpenMsg_OkCancel(
        GetText(kTextBagFull), [] { Manager::Instance()->OpenInven(); }, "", GetText(kTextOpenBag));
}

void UIPopup::OpenMsg_Charge(const std::string& currencyName, Action charge) {
    // Without `charge` the box still opens, with an empty OK action. Declining runs nothing in
    // either case.
    OpenMsg_OkCancel(Format(GetText(kTextAskCharge), currencyName), std::move(charge));
}

// Only gold and heart can be exchanged for here. Another kind is logged and opens nothing.
void UIPopup::OpenChargeDlg(eASSET_KIND kind) {
    if (kind != eASSET_KIND::gold && kind != eASSET_KIND::heart)
        return Log::Error("none code : " + EnumName(kind));
    // Naming the class selects the template that opens `T::kPath`, not the overloads that show a
    // reward of some kind.
    OpenDlg<UIExchangeDlg>(kind);
}
