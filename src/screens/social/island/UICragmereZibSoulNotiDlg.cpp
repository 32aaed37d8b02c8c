/*
 * Shows the waiting souls beside the free storage and runs the stored action when the button is
 * pressed.
 */
#include "screens/social/island/UICragmereZibSoulNotiDlg.h"

#include "screens/social/island/Island.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextRoomFor = 41048;

const Registered<UICragmereZibSoulNotiDlg> registered;
}  // namespace

void UICragmereZibSoulNotiDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textDesc", m_textDesc)("textRoom", m_textRoom)("btnOk", m_btnOk);
}

void UICragmereZibSoulNotiDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(m_btnOk, [this] { OnClick(); });
}

void UICragmereZibSoulNotiDlg::Open(int64_t zibCnt, std::function<void()> action) {
    Open();
    m_callBack = std::move(action);
    // Storage filled beyond its limit counts as no room: -200 is shown as 0.
    const int64_t room = std::max<int64_t>(0, Island::GetFreeStorage());
    SetText(m_textDesc, Format(GetText(Island::kTextCollected), zibCnt, room));
    SetText(m_textRoom, Format(GetText(kTextRoomFor), room));
}

void UICragmereZibSoulNotiDlg::OnClick() {
    // The action is taken out before it is called, so it can run only once per Open. An empty one
    // just closes the dialog.
    if (auto action = std::exchange(m_callBack, {})) action();
    Close();
}
