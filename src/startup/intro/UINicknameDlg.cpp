/*
 * Takes a name and a tamer, has the server create the character and ends the world selection. A
 * click passes through NameCheck's test and confirmation to CreateNickName, and the answer arrives
 * in OnResult. Success closes this dialog and the open UIServerSelectDlg, and reports a tutorial
 * step if that dialog had started the tutorial. After a failure this dialog stays open.
 */
#include "startup/intro/UINicknameDlg.h"

#include "net/requests/AccountRequests.h"
#include "net/requests/LoginRequests.h"
#include "startup/UIIntroScene.h"
#include "startup/intro/UIServerSelectDlg.h"
#include "state/account/SaveData_User.h"
#include "tables/creature/TamerTable.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/dialogs/NameCheck.h"

namespace {
constexpr int32_t kTextNameRule = 1017;
constexpr int kMostTamers = 8;

const Registered<UINicknameDlg> registered;
}  // namespace

void UINicknameDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach)("nickname", nickname)("btnCreate", btnCreate)("textSubDest", textSubDest);
    bind("m_limitCharCount", m_limitCharCount);
}

void UINicknameDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnCreate, [this] { OnClick_create(); });
    SetText(textSubDest, GetText(kTextNameRule));
    m_slotList = {nullptr, attach, "UI/Slot/UITamerSlot", [this](UITamerSlot* slot) { OnClick_Slot(slot); }};
    // CreateNickName tests the name against this same limit before it sends.
    nickname->SetLimit(m_limitCharCount);
}

void UINicknameDlg::Open() {
    UIDialog::Open();
    ResetData();
    // Selects the first tamer at once, so that CreateNickName finds a selection even if the player
    // touches no slot.
    if (m_slotList.GetOpenSlotCount() > 0) OnClick_Slot(m_slotList.GetSlot(0));
}

void UINicknameDlg::ResetData() {
    const auto& tamers = TableMgr::Instance()->tamerTable->getRecordList();
    // Takes the first records of the table, eight at most: 12 records fill 8 slots and 5 records
    // fill 5. The minimum also keeps the index inside the table.
    m_slotList.FillCount(std::min(static_cast<int>(tamers.size()), kMostTamers),
                         [&](UITamerSlot& slot, int i) { slot.Open(tamers[i]); });
}

void UINicknameDlg::OnClick_Slot(UITamerSlot* slot) {
    if (slot) m_slotList.SetSelect(slot);
}

void UINicknameDlg::OnClick_create() {
    // A name that is not allowed ends here. Otherwise the request waits for the player's
    // confirmation.
    if (NameCheck::IsAllowed(nickname)) NameCheck::Confirm(nickname, Guard([this] { CreateNickName(); }));
}

void UINicknameDlg::CreateNickName() {
    const UITamerSlot* tamer = m_slotList.getSelect();
    const std::string& name = nickname->GetText();
    // Without a selected slot there is no record index to send.
    if (!tamer) return Log::Info("m_selectSlot == null");
    if (name.empty()) return Log::Info("nickname.text == null");
    if (NameCheck::IsTooLong(nickname, m_limitCharCount)) return;
    Send(PacketData_CharacterCreate{name, tamer->getRecord()->index}, &UINicknameDlg::OnResult);
}

void UINicknameDlg::OnResult(eRESULT result) {
    if (result != eRESULT::succ) {
        // A refused name comes with its message. Without one, the character exists but did not arrive whole.
        if (!UIPopup::Instance()->getDlgPool()->FindOpen<UIMsgBoxDlg>()) UIServerSelectDlg::OpenRestartBox();
        return;
    }
    UIIntroScene* intro = UIIntroScene::Instance();
    // The cast turns both a missing dialog and one of another type into null, so one test below
    // covers both.
    auto* server =
        intro ? dynamic_cast<UIServerSelectDlg*>(intro->GetOpenedDlg(UIServerSelectDlg::kPath)) : nullptr;
    if (server) {
        server->Close();
        // The flag is read after Close, so closing the world dialog must not reset it. The step
        // reported is the one after the stored one: with tutoIdx 0 it is 1.
        if (server->IsTuto())
            Send(PacketData_Tuto{SaveData_User::Instance()->tutoIdx + 1}, &UINicknameDlg::OnResult_Tuto);
    } else {
        Log::Error("UIServerSelectDlg no find");
    }
    // Closes without waiting for the tutorial's answer, so OnResult_Tuto must not rely on this
    // dialog being open.
    Close();
}

void UINicknameDlg::OnResult_Tuto(eRESULT result) {
    // Both dialogs have been closed by now, so there is nothing left to try again from, and the
    // intro starts anew.
    if (result != eRESULT::succ) return UIServerSelectDlg::OpenRestartBox();
    // The cut scene turns its page only after the server has accepted the step.
    if (UICutSceneDlg* cutScene = Manager::Instance()->getCutSceneDlg()) cutScene->NextPage();
}
