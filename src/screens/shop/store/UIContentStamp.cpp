/*
 * Shows a tab for each pass and the attendance board of the selected one. Open fills the tabs and
 * presses the first; that press chooses one of two board dialogs, keeps it in curDlg and hands it
 * callbacks for claiming a reward and for buying the pass. Both callbacks send a request, and the
 * replies meet in OnResult, which redraws the board, the pass tabs and the shop dialog's own tab.
 */
#include "screens/shop/store/UIContentStamp.h"

#include "net/requests/ShopRequests.h"
#include "screens/shop/attendance/UIAttendPage.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Attendance.h"
#include "tables/event/AttendanceTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextNotForSale = 1238;

const Registered<UIStampTabSlot> registeredTab;
const Registered<UIContentStamp> registered;
}  // namespace

// UIStampTabSlot

void UIStampTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", TextName)("dot", objAlram);
}

// A null record keeps the one from before, and ResetData draws that again. With no earlier record
// nothing is drawn.
void UIStampTabSlot::Open(const ShopListRecord* record) {
    Open();
    if (record) shopListRecord = record;
    ResetData();
}

void UIStampTabSlot::OpenSample() {
    Open(TableMgr::Instance()->shopListTable->Find(
        [](const auto& row) { return row.rationType != eRATION_TYPE::none; }));
}

void UIStampTabSlot::ResetData() {
    if (!shopListRecord) return;
    SetText(TextName, shopListRecord->getTitle());
    // The pass's shop index is also the group index of its attendance board. The dot needs both a
    // board and an unset isReceive, so a pass without a board shows none.
    const eATTENDANCE_TYPE type = SaveData_Attendance::GetAttenType(shopListRecord->rationType);
    const auto board = SaveData_Attendance::Instance()->GetAttendData(type, shopListRecord->index);
    SetImgActive(objAlram, board && !board->isReceive);
}

// UIContentStamp

void UIContentStamp::Widgets(Binder& bind) {
    UIContentShopBase::Widgets(bind);
    bind("Attach_Tab", Attach_Tab)("Attach_Board", Attach_Board)("ImgBanner", ImgBanner);
}

void UIContentStamp::OnCreate() {
    slotList_Tab = {nullptr, Attach_Tab, "UI/Slot/UIStampTabSlot",
                    [this](UIStampTabSlot* slot) { OnClick_Tab(slot); }};
    // Both boards are made once and hidden; OnClick_Tab then opens the one it needs.
    NormalDlg = ResUtil::CreateUI<UIAttendNormalDlg>(UIAttendNormalDlg::kPath, Attach_Board);
    EventDlg = ResUtil::CreateUI<UIAttendEventDlg>(UIAttendEventDlg::kPath, Attach_Board);
    SetImgActive(NormalDlg, false);
    SetImgActive(EventDlg, false);
}

void UIContentStamp::Open(UIItemShopDlg_Renew* dialog) {
    UIContentShopBase::Open(dialog);
    ResetData();
    const auto& passes = TableMgr::Instance()->shopListTable->GetRecordList(dialog->SelectTabRecord()->index);
    // OnClick_Tab ignores the slot that is already selected. Without this line, opening the page
    // again could make the press on the first tab do nothing.
    slotList_Tab.SetSelect(nullptr);
    slotList_Tab.Fill(passes);
    if (!passes.empty()) OnClick_Tab(slotList_Tab.GetSlot(0));
}

bool UIContentStamp::IsOpenType(eSHOP_TAB, eSHOP_TAB_SUB subTab) const {
    return subTab == eSHOP_TAB_SUB::stamp;
}

void UIContentStamp::ResetData() {
    SetCustomCost();
}

void UIContentStamp::OnClick_Tab(UIStampTabSlot* slot) {
    if (!slot || slot == slotList_Tab.getSelect()) return;
    slotList_Tab.SetSelect(slot);
    SetIcon_Language(ImgBanner, slot->getRecord()->icon);

    const AttendRecordGroup* board =
        TableMgr::Instance()->attendanceTable->GetAttendRecordGroup(slot->getRecord()->index);
    if (!board) return;
    const bool isWeekly = board->attendType == eATTENDANCE_TYPE::ration_week;
    if (!isWeekly && board->attendType != eATTENDANCE_TYPE::ration_month) return;
    // A weekly board is shown in EventDlg and a monthly one in NormalDlg. The other dialog is
    // hidden first because both hang under Attach_Board.
    SetImgActive(isWeekly ? NormalDlg : EventDlg, false);
    curDlg = isWeekly ? EventDlg : NormalDlg;
    if (!curDlg) return;
    curDlg->Open(
        board, [this](const AttendRecordGroup* group) { OnRewardOpen(group); },
        [this](const AttendRecordGroup* group) { OnProductBuy(group); });
}

// Returns without a word if the board has no group or its attendance is already open. The pass
// comes from the selected tab, and the question keeps that pointer, so a later change of tab does
// not change what is bought.
void UIContentStamp::OnProductBuy(const AttendRecordGroup* board) {
    if (board->groupIdx <= 0 ||
        SaveData_Attendance::Instance()->IsOpenAtten(board->attendType, board->groupIdx))
        return;
    const ShopListRecord* pass = slotList_Tab.getSelect()->getRecord();
    if (pass->showIdx == 0) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNotForSale));
        return;
    }
    if (!TableMgr::Instance()->itemTable->GetRecord(pass->costValue) || !ShopOffer::CheckPrice(*pass)) return;
    ShopOffer::AskToBuy(Guard([this, pass] {
        Send(PacketData_ItemBuy{pass->index, 1}, &UIContentStamp::OnBuyResult);
    }));
}

// Turns the board's group index back into a shop record; if there is none, no request is sent.
void UIContentStamp::OnRewardOpen(const AttendRecordGroup* board) {
    if (const ShopListRecord* pass = TableMgr::Instance()->shopListTable->GetRecord(board->groupIdx))
        Send(PacketData_ProductStamp{pass->index}, &UIContentStamp::OnResult);
}

void UIContentStamp::OnBuyResult(eRESULT result) {
    if (result == eRESULT::succ) UIPopup::Instance()->OpenMsg_Ok(GetText(kTextReceived));
    OnResult(result);
}

void UIContentStamp::OnResult(eRESULT result) {
    // The reply may arrive after the player has left the page, and then nothing is redrawn.
    if (result != eRESULT::succ || !IsShown()) return;
    if (curDlg) curDlg->ResetData();
    ResetData();
    slotList_Tab.ResetData();
    if (UISlot* tab = baseDlg->SelectTabSlot()) tab->ResetData();
}
