/*
 * Leads from the question about a download, through its progress, to the caller's callback. Open
 * downloads at once or asks first; consent goes to RenewPatch, which checks again and then calls
 * DownPatch. Each failure leads back to the question, so the callback is only ever called with
 * true.
 */
#include "startup/intro/UIPatchDlg.h"

#include "core/Util.h"
#include "startup/UIIntroScene.h"
#include "startup/intro/UIMiniGameDlg.h"
#include "startup/patch/Patch.h"
#include "ui/Screen.h"
#include "ui/widgets/UIGaugeBar.h"

namespace {
constexpr int32_t kTextAskDownload = 1009;
constexpr int32_t kTextCannotSave = 40506;
constexpr int64_t kKilobyte = 1024;

const Registered<UIPatchDlg> registered;
}  // namespace

void UIPatchDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("bar", bar);
}

void UIPatchDlg::Open(std::function<void(bool)> result) {
    Open();
    m_result = std::move(result);
    // Shows an empty bar, with 1 as the maximum so that the ratio is defined before the real
    // numbers arrive.
    OnProgress(0, 1);
    // With nothing to fetch the question is skipped, but DownPatch still runs, so the caller is
    // told by way of OnCompletePatch as after a real download.
    if (Patch::Instance()->GetPatchMegaByte() <= 0)
        DownPatch();
    else
        OpenDownPopup();
}

void UIPatchDlg::OpenSample() {
    Open();
    OnProgress(3, 5);
}

void UIPatchDlg::OpenDownPopup() {
    std::string size = Util::GetGoldText(Patch::Instance()->GetPatchMegaByte() / kKilobyte);
    UIPopup::Instance()->OpenMsg_OkCancel(Format(GetText(kTextAskDownload), size),
                                          Guard([this] { RenewPatch(); }), GetText(kTextNotice), {}, {},
                                          [] { Manager::Instance()->Quit(); });
}

/// Meanwhile a new patch may have taken the place of the one that the player was asked about.
void UIPatchDlg::RenewPatch() {
    // If the check fails, the player is asked again and no download starts.
    Patch::Instance()->CheckPatch(Guard([this](bool isSucc) { isSucc ? DownPatch() : OpenDownPopup(); }));
}

void UIPatchDlg::DownPatch() {
    // The game opens first, because a download with nothing to do ends, and closes it, at once.
    if (UIIntroScene* intro = UIIntroScene::Instance()) intro->dlg_MiniGame->Open();
    Patch::Instance()->DownPatch(Guard([this](bool isSucc) { OnCompletePatch(isSucc); }),
                                 Guard([this](int32_t cur, int32_t max) { OnProgress(cur, max); }));
}

void UIPatchDlg::OnProgress(int32_t cur, int32_t max) {
    bar->SetPercent(static_cast<float>(cur), static_cast<float>(max));
}

void UIPatchDlg::OnCompletePatch(bool isSucc) {
    if (!isSucc) {
        // An ordinary failure asks again at once. If the files could not be written, the player
        // first has to confirm a message saying so.
        if (!Patch::Instance()->getCannotWrite()) return OpenDownPopup();
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextCannotSave), Guard([this] { OpenDownPopup(); }),
                                        GetText(kTextNotice));
        return;
    }
    // The callback is empty if the dialog was opened without one. This method does not close the
    // dialog itself. The scene is looked up only after the callback, so if that has left the
    // intro, the game is not touched.
    if (m_result) m_result(true);
    if (UIIntroScene* intro = UIIntroScene::Instance()) intro->dlg_MiniGame->Close();
}
