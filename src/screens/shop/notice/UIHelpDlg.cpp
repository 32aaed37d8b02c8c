/*
 * Shows a guide as a set of swipe pages, one for each picture of its record, and reports the guide
 * when the player closes it. Open stores the record, and ResetData and OnClick_Close work from it.
 */
#include "screens/shop/notice/UIHelpDlg.h"

#include "net/requests/AccountRequests.h"
#include "state/account/SaveData_User.h"
#include "tables/text/LocalTutoTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIHelpSlot.h"
#include "ui/lists/UISwipe.h"

namespace {
constexpr int32_t kSubTutorial = 1;

const Registered<UIHelpDlg> registered;
}  // namespace

void UIHelpDlg::OpenDlg(const LocalTutoRecord* record) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg<UIHelpDlg>(record);
}

void UIHelpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind.Maybe("swipe", swipe);
}

void UIHelpDlg::Open(const LocalTutoRecord* record) {
    if (!record) return;
    // The swipe is bound as optional, so it is checked before the dialog opens and nothing appears
    // without it.
    if (!swipe) return Log::Error("Swipe Component == null");
    UIDialog::Open();
    m_record = record;
    swipe->Open(nullptr);
    ResetData();
}

void UIHelpDlg::OpenSample() {
    const auto& guides = TableMgr::Instance()->localTutoTable->getRecordList();
    if (!guides.empty()) Open(guides.front());
}

void UIHelpDlg::ResetData() {
    if (!m_record) return;
    swipe->CloseSlotList();
    swipe->SetProgressSlot(m_record->imgCnt);
    for (int i = 0; i < m_record->imgCnt; ++i) {
        UIHelpSlot* page = swipe->GetSlot<UIHelpSlot>(i);
        if (!page) continue;
        page->Open(m_record);
        // Each page is filled, but only the first stays open. With 3 pictures, page 0 is selected
        // and pages 1 and 2 are closed.
        i == 0 ? swipe->SetSelectSlot(page) : page->Close();
    }
}

void UIHelpDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    // Sent only while the guide isn't yet marked as cleared, so reading it again sends nothing.
    if (m_record && !SaveData_User::Instance()->IsClear_SubTuto(m_record->index))
        Send(PacketData_Tuto{m_record->index, kSubTutorial});
}
