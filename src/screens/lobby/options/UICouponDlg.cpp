/*
 * Takes a typed code, asks for confirmation and sends it as a request. An empty field brings up a
 * message instead, and nothing is sent.
 */
#include "screens/lobby/options/UICouponDlg.h"

#include "net/requests/AccountRequests.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextEnterCode = 1062;
constexpr int32_t kTextAskRedeem = 1063;

const Registered<UICouponDlg> registered;
}  // namespace

void UICouponDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("inputText", inputText)("btnOK", btnOK);
}

void UICouponDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnOK, [this] { OnClick_OK(); });
}

void UICouponDlg::OnClick_OK() {
    if (inputText->GetText().empty())
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextEnterCode));
    else
        UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskRedeem), Guard([this] { SendCouponPacket(); }));
}

void UICouponDlg::SendCouponPacket() {
    // The request must take the code before the field is cleared. Clearing also means that another
    // press of OK finds nothing to send again.
    PacketData_Coupon request(inputText->GetText());
    inputText->SetText("");
    Send(std::move(request));
}
