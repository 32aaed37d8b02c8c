/*
 * Takes a new name from the player and sends it together with the slot of the ticket that pays for
 * it. A click first runs the name checks, then asks for confirmation, and only then goes on to the
 * request. The answer decides whether the dialog closes.
 */
#include "screens/collection/user/UINickNameChangeDlg.h"

#include "net/requests/AccountRequests.h"
#include "state/item/ItemSaveData.h"
#include "ui/Screen.h"
#include "ui/dialogs/NameCheck.h"

namespace {
const Registered<UINickNameChangeDlg> registered;
}  // namespace

void UINickNameChangeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("inputNickName", inputNickName)("btnUse", btnUse)("m_limitCharCount", m_limitCharCount);
}

void UINickNameChangeDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnUse, [this] { OnClick_Use(); });
    inputNickName->SetLimit(m_limitCharCount);
}

void UINickNameChangeDlg::Open(const std::shared_ptr<ItemSaveData>& ticket, std::function<void()> onResult) {
    Open();
    m_itemSaveData = ticket;
    onResultAction = std::move(onResult);
    inputNickName->SetText("");
}

void UINickNameChangeDlg::OnClick_Use() {
    if (NameCheck::IsAllowed(inputNickName) && !NameCheck::IsTooLong(inputNickName, m_limitCharCount))
        NameCheck::Confirm(inputNickName, Guard([this] { CreateNickName(); }));
}

void UINickNameChangeDlg::CreateNickName() {
    if (!m_itemSaveData) return;
    Send(PacketData_CharNameChange{inputNickName->GetText(), m_itemSaveData->slot},
         &UINickNameChangeDlg::OnReceiveResult);
}

void UINickNameChangeDlg::OnReceiveResult(eRESULT result) {
    // The field is emptied after a failure as well, but the dialog then stays open with its
    // ticket, so the player can type another name.
    inputNickName->SetText("");
    if (result != eRESULT::succ) return;
    if (onResultAction) onResultAction();
    Close();
}
