/*
 * Shows the selected world, asks the server to enter it and acts on the answer. If a name is
 * needed, the name dialog opens and later finds this one by kPath to close it. Success goes
 * through FinishEntering, which may have a tutorial step to report before closing. Other results
 * show a message and free the start button.
 */
#include "startup/intro/UIServerSelectDlg.h"

#include "net/requests/AccountRequests.h"
#include "startup/UIIntroScene.h"
#include "state/account/SaveData_User.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSampleWorld = 40521;

const Registered<UIServerSelectDlg> registered;
const Registered<UIServerSelectSlot> registeredSlot;
}  // namespace

void UIServerSelectDlg::OpenRestartBox() {
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextBackToIntro), [] { Manager::Instance()->OpenIntroScene(); });
}

void UIServerSelectDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnStart", btnStart)("textServer", textServer);
}

void UIServerSelectDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnStart, [this] { OnClick_Start(); });
}

void UIServerSelectDlg::Open() {
    UIDialog::Open();
    // An earlier entry that worked leaves this set, and the start button would do nothing at the
    // next opening.
    isClick = false;
    const ServerChannelSaveData* world = SaveData_ServerData::Instance()->GetSelectServerData();
    // Keeps a copy of the world. Without a selected world both the optional and the text are
    // empty.
    _channel = world ? std::optional(*world) : std::nullopt;
    SetText(textServer, _channel ? _channel->serverName : "");
}

void UIServerSelectDlg::OpenSample() {
    // Calls the base class, so the sample does not look for a selected world.
    UIDialog::Open();
    SetText(textServer, GetText(kTextSampleWorld));
}

void UIServerSelectDlg::OnClick_Start() {
    // The button is locked only if Send returns true, and further clicks are then ignored until
    // Result reports a failure.
    if (!isClick) isClick = Send(PacketData{ePACKET_TYPE::enterWorld}, &UIServerSelectDlg::Result);
}

void UIServerSelectDlg::Result(eRESULT result) {
    // Neither of these two branches unlocks the button, because the name dialog or FinishEntering
    // takes over.
    if (result == eRESULT::need_nickname) return AskNickname();
    if (result == eRESULT::succ) return FinishEntering();
    isClick = false;
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextAskRetry), {}, GetText(kTextNotice));
}

void UIServerSelectDlg::AskNickname() {
    // Kept for UINicknameDlg, which asks IsTuto once the character exists, so it is set before
    // that dialog opens.
    isTuto = Manager::Instance()->CheckTuto(eTUTO_OPEN_TYPE::IntroScene);
    if (UIIntroScene* intro = UIIntroScene::Instance()) intro->OpenDlg("UI/Intro/UINickNameDlg");
}

/// A player whose session broke right after the naming has a character but not the welcome's tutorial step.
/// Nothing else would report that step, and the tutorial, with its first creatures, would never go on.
void UIServerSelectDlg::FinishEntering() {
    int32_t next = SaveData_User::Instance()->tutoIdx + 1;
    const TutoTable* steps = TableMgr::Instance()->tutoTable;
    // With tutoIdx 4, step 5 is reported only if the table has it and it opens in the intro;
    // otherwise the dialog just closes. The test for the record must come before GetRecord.
    if (!steps->IsHasRecord(next) || steps->GetRecord(next)->openType != eTUTO_OPEN_TYPE::IntroScene)
        return Close();
    // The dialog stays open until the step is accepted. The start button is still locked, so a
    // failure restarts the intro.
    Send(PacketData_Tuto{next},
         [this](eRESULT result) { result == eRESULT::succ ? Close() : OpenRestartBox(); });
}

void UIServerSelectSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName);
}

void UIServerSelectSlot::Open(const ServerChannelSaveData& world) {
    Open();
    // The slot keeps its own copy and does not depend on the list that it was filled from.
    saveData = world;
    SetText(textName, world.serverName);
}
