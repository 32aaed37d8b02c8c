/*
 * Lists the notices of the chosen tab and shows the picture and text of the selected one. Opening
 * the board or changing the tab runs ResetTabSlot, which refills the list and selects its first
 * notice. That selection sets m_notice, which the banner click then uses to find where to lead.
 */
#include "screens/shop/notice/UINoticeDlg.h"

#include "state/device/SaveData_Option.h"
#include "tables/event/NoticeTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UINoticeTabSlot> registeredSlot;
const Registered<UINoticeDlg> registered;

std::vector<const NoticeRecord*> NoticesOnShow(eNOTICE_TYPE type) {
    std::vector<const NoticeRecord*> notices = TableMgr::Instance()->noticeTable->GetRecordList(type);
    // Drops notices outside their time or meant for another country, so the callers may find the
    // list empty even if the table has entries.
    std::erase_if(notices, [](const NoticeRecord* notice) {
        return !notice->systemTime.IsEnableSystemTime() ||
               !SaveData_Option::IsEnableCountry(notice->countryType);
    });
    // The index breaks ties and keeps the order fixed. As pairs of sort and index, (1, 5) comes
    // before (1, 20), and both before (2, 3).
    std::ranges::sort(notices, {},
                      [](const NoticeRecord* notice) { return std::pair(notice->sort, notice->index); });
    return notices;
}
}  // namespace

// UINoticeTabSlot

void UINoticeTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle);
}

void UINoticeTabSlot::Open(const NoticeRecord* record) {
    UISlot::Open();
    // Returns with the former title and record still in place.
    if (!record) return;
    m_record = record;
    SetText(textTitle, record->getName());
}

void UINoticeTabSlot::OpenSample() {
    if (const auto notices = NoticesOnShow(eNOTICE_TYPE::notice_event); !notices.empty())
        Open(notices.front());
}

// UINoticeDlg

void UINoticeDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabGroup", tabGroup)("list", list)("textScroll", textScroll);
    bind("imgMain", imgMain)("textDest", textDest)("btnBanner", btnBanner);
}

void UINoticeDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UINoticeTabSlot", [this](UINoticeTabSlot* slot) { OnClick_TabSlot(slot); }};
    tabGroup->clickTab = [this](UITabBtn*) { ResetTabSlot(); };
    SetBtn(btnBanner, [this] { OnClick_Banner(); });
}

void UINoticeDlg::Open() {
    UILobbyDlg::Open();
    tabGroup->SetSelect(0, false);
    ResetTabSlot();
}

void UINoticeDlg::ResetTabSlot() {
    // The tab index is used directly as the notice type, so the order of the tabs must match the
    // values of the enum.
    const auto notices = NoticesOnShow(static_cast<eNOTICE_TYPE>(tabGroup->getSelect()));
    m_slotList.Fill(notices);
    // With no notices nothing is selected, and m_notice keeps its value from the tab before.
    if (UINoticeTabSlot* first = notices.empty() ? nullptr : m_slotList.GetSlot(0)) OnClick_TabSlot(first);
    // Hidden only while no notice has been selected yet.
    SetImgActive(btnBanner, m_notice != nullptr);
}

void UINoticeDlg::OnClick_TabSlot(UINoticeTabSlot* slot) {
    m_slotList.SetSelect(slot);
    m_notice = slot->getRecord();
    // The record is read unchecked, so the slot must have been opened with one.
    SetIcon_Language(imgMain, m_notice->icon);
    SetText(textDest, m_notice->getDest());
    textScroll->SetVerticalPosition(1);
}

/// The board closes with the home page: the way back leads to the home page, which would cover it.
void UINoticeDlg::OnClick_Banner() {
    if (!m_notice) return;
    UILobbyScene* lobby = UILobbyScene::Instance();
    const auto leave = [this, lobby] {
        // The home page is looked up when the callback runs, not at the click, so one that has
        // closed in the meantime is left alone.
        if (UIDialog* home = lobby->GetOpenedDlg(DlgPath::kHome); UIDialog::IsOpen(home)) home->Close();
        Close();
    };
    lobby->ClickBanner(m_notice->quickMenu, m_notice->urlAddress, m_notice->menuValue, Guard(leave));
}
