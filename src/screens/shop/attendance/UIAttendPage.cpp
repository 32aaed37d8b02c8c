/*
 * Draws a board of daily rewards, either as a calendar that scrolls or as a fixed row of days.
 * Opening a page stores the group and the owner's two actions, then ResetData asks IsProduct
 * whether to take the pass path or the plain one. Both paths end in the subclass's ResetSlotList,
 * which passes its days through the shared OpenDay. The page changes no save data itself: a button
 * hands the group to the owner's action, and the page shows the outcome at the next ResetData.
 */
#include "screens/shop/attendance/UIAttendPage.h"

#include "screens/collection/bag/UIGetDlg.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/event/AttendanceTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopListTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr Vec2 kSampleSize{840, 592};

const Registered<UIAttendanceSlot> registeredSlot;
const Registered<UIAttendNormalDlg> registeredNormal;
const Registered<UIAttendEventDlg> registeredEvent;

/// A pass clears only the days before today's, also once today's reward is claimed.
bool IsCleared(const AttendanceRecord& day, const AttendanceSaveData& board) {
    const bool isPass = SaveData_Attendance::CheckProduct_Month(board.attendType) ||
                        SaveData_Attendance::CheckProduct_Week(board.attendType);
    // With count 3 and today's reward claimed, a login board clears days 1 to 3, while a pass
    // clears days 1 and 2. Before the claim both clear days 1 and 2.
    return day.day < board.count || (day.day == board.count && board.isReceive && !isPass);
}

// Returns the first group of that type in the table, or null if it has none. The samples can pass
// a null group on, because ResetData ignores it.
const AttendRecordGroup* SampleBoard(eATTENDANCE_TYPE type) {
    const auto& groups = TableMgr::Instance()->attendanceTable->getAttendRecordGroupList();
    const auto group = std::ranges::find(groups, type, &AttendRecordGroup::attendType);
    return group != groups.end() ? &*group : nullptr;
}
}  // namespace

// UIAttendanceSlot

void UIAttendanceSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textAmount", textAmount)("textDay", textDay)("clear", clear);
}

void UIAttendanceSlot::OnCreate() {
    UISlot::OnCreate();
    SetHoldAction([this] { OnPressAction(); });
}

void UIAttendanceSlot::Open(const AttendanceRecord* record) {
    if (!record) return;
    UISlot::Open();
    m_attendanceRecord = record;
    SetIcon(icon, AssetDefine::GetIconPath(record->itemKind, record->itemValue));
    const eASSET_KIND kind = AssetDefine::KindOfValue(record->itemKind);
    SetText(textAmount, ShopOffer::NameAndCount(AssetDefine::GetName(kind, record->itemValue),
                                                std::to_string(record->itemCount)));
    SetText(textDay, Format("{0}", record->day));
    // A slot may have shown another day before, so its mark is removed here. SetClear must
    // therefore come after Open, as in OpenDay.
    SetClear(false);
}

void UIAttendanceSlot::OpenSample() {
    if (const AttendRecordGroup* board = SampleBoard(eATTENDANCE_TYPE::normal)) Open(board->GetFirstRecord());
}

void UIAttendanceSlot::SetClear(bool isClear) {
    m_isClear = isClear;
    SetImgActive(clear, isClear);
}

// Looks the reward up by itemValue in the item table alone, so holding a day whose value has no
// row there does nothing.
void UIAttendanceSlot::OnPressAction() {
    if (!m_attendanceRecord) return;
    if (const ItemRecord* item = TableMgr::Instance()->itemTable->GetRecord(m_attendanceRecord->itemValue))
        UIGetDlg::Show(item);
}

// UIAttendPage

void UIAttendPage::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnReward", btnReward)("imgOff", imgOff)("textBoardName", textBoardName);
    bind("btnBuy", btnBuy)("textCost", textBuyAmount)("imgCost", imgBuyCost);
}

void UIAttendPage::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Wealth>([this] {  // a top-up changes the price's colour, and the days stay where they are
        if (m_group && btnBuy->Object()->IsActive())
            ResetPriceColor(*TableMgr::Instance()->shopListTable->GetRecord(m_group->groupIdx));
    });
    SetBtn(btnReward, [this] { OnClickReward(); });
    SetBtn(btnBuy, [this] { OnClickProductBuy(); });
}

// The members must be set before ResetData, which reads the group at once. Without a buyAction the
// buy button does nothing, which suits boards that have no price.
void UIAttendPage::Open(const AttendRecordGroup* group, Action rewardAction, Action buyAction) {
    UIDialog::Open();
    m_group = group;
    m_rewardAction = std::move(rewardAction);
    m_productBuyAction = std::move(buyAction);
    ResetData();
}

void UIAttendPage::ResetData() {
    if (!m_group) return;
    SetText(textBoardName, m_group->getTabName());
    // The subclass decides by the group's type, so the same dialog serves as a login board or as a
    // pass.
    IsProduct() ? ResetData_Product() : ResetData_Attend();
}

// Also draws a pass that the player owns. The reward button and imgOff are opposites: the button
// shows only if the board exists, still has rewards left and today's is not yet claimed. A null
// board therefore shows imgOff.
void UIAttendPage::ResetData_Attend() {
    const auto board = SaveData_Attendance::Instance()->GetAttendData(m_group->attendType, m_group->groupIdx);
    ResetSlotList(board.get());
    const bool canClaim = board && !board->IsAllReceive() && !board->isReceive;
    SetImgActive(btnBuy, false);
    SetImgActive(btnReward, canClaim);
    SetImgActive(imgOff, !canClaim);
}

void UIAttendPage::ResetData_Product() {
    const ShopListRecord* pass = TableMgr::Instance()->shopListTable->GetRecord(m_group->groupIdx);
    if (!pass) return;
    // An owned pass has no price any more and is claimed like a login board.
    if (SaveData_Attendance::Instance()->IsOpenAtten(m_group->attendType, m_group->groupIdx))
        return ResetData_Attend();
    SetText(textBuyAmount, Format("{0}", ShopOffer::Price(*pass)));
    ResetPriceColor(*pass);
    SetIcon(imgBuyCost, AssetDefine::GetIconPath(pass->costKind, pass->costValue));
    // Without a board no day is cleared or selected, so the pass shows just what it would give.
    ResetSlotList(nullptr);
    SetImgActive(btnBuy, true);
    SetImgActive(btnReward, false);
    SetImgActive(imgOff, false);
}

void UIAttendPage::ResetPriceColor(const ShopListRecord& pass) {
    // GetCostColor expects whether the player is short, hence the negation.
    SetTextColor(textBuyAmount, GetCostColor(!ShopOffer::CanAfford(pass)));
}

void UIAttendPage::OpenDay(UIAttendanceSlot& slot, const AttendanceRecord* day,
                           const AttendanceSaveData* board) {
    slot.Open(day);
    slot.SetClear(board && IsCleared(*day, *board));
    // Marks today's day until it is claimed. With count 3 and nothing claimed today, day 3 is
    // selected; after the claim no day is.
    slot.SetSelect(board && day->day == board->count && !board->isReceive);
}

void UIAttendPage::OnClickReward() {
    // The local copy keeps the function alive while it runs, even if it leads to an Open that
    // replaces the member.
    if (const Action action = m_rewardAction) action(m_group);
}

void UIAttendPage::OnClickProductBuy() {
    if (const Action action = m_productBuyAction) action(m_group);
}

// UIAttendNormalDlg

void UIAttendNormalDlg::Widgets(Binder& bind) {
    UIAttendPage::Widgets(bind);
    bind("slotPath", slotPath)("slotScroll", slotScroll);
}

void UIAttendNormalDlg::OnCreate() {
    UIAttendPage::OnCreate();
    // The bound path must be there before the list is made, so this belongs in OnCreate and not in
    // Widgets. An empty path falls back to the common slot.
    m_slotList = {slotScroll, slotPath.empty() ? "UI/Slot/UIAttendanceSlot" : slotPath};
}

void UIAttendNormalDlg::OpenSample() {
    Open(SampleBoard(eATTENDANCE_TYPE::normal), {});
    getRectTr()->SetSize(kSampleSize);
}

bool UIAttendNormalDlg::IsProduct() const {
    return m_group->attendType == eATTENDANCE_TYPE::ration_month;
}

void UIAttendNormalDlg::ResetSlotList(const AttendanceSaveData* board) {
    const int32_t month = SaveData_Attendance::GetMonth();
    // This is a copy, so that erasing days leaves the table's own list whole. A day with month 0
    // belongs to every month: in May, rows with month 0 or 5 stay and one with month 4 goes.
    std::vector<const AttendanceRecord*> days = m_group->recordList;
    std::erase_if(days,
                  [month](const AttendanceRecord* day) { return day->month > 0 && day->month != month; });
    UIAttendanceSlot* next = nullptr;
    m_slotList.Fill(days, [&](UIAttendanceSlot& slot, const AttendanceRecord* day) {
        OpenDay(slot, day, board);
        // Keeps the first day that is not cleared. If all of them are, it stays null and the
        // scroll position is left alone.
        if (!next && !slot.isClear()) next = &slot;
    });
    // The day that was just claimed stays in sight, because it stands right before this one.
    if (next) slotScroll->CenterOn(*next->getRectTr());
}

// UIAttendEventDlg

void UIAttendEventDlg::Widgets(Binder& bind) {
    UIAttendPage::Widgets(bind);
    bind("day", slotList)("imgBack", imgBack)("textRemainTime", textRemainTime);
}

void UIAttendEventDlg::OpenSample() {
    Open(SampleBoard(eATTENDANCE_TYPE::ration_week), {});
    getRectTr()->SetSize(kSampleSize);
}

void UIAttendEventDlg::ResetData() {
    // The base class makes the same check, but the group is already read here before the base is
    // called.
    if (!m_group) return;
    if (const AttendanceRecord* first = m_group->GetFirstRecord())
        SetText(textRemainTime, first->systemTime.GetOpenTime());
    UIAttendPage::ResetData();
    SetIcon_Language(imgBack, m_group->getBackImg());
}

bool UIAttendEventDlg::IsProduct() const {
    return m_group->attendType == eATTENDANCE_TYPE::ration_week;
}

void UIAttendEventDlg::ResetSlotList(const AttendanceSaveData* board) {
    const auto& days = m_group->recordList;
    // The slots are fixed in the layout, so those beyond the last day are closed: with 7 slots and
    // 5 days, the last two.
    for (size_t i = 0; i < slotList.size(); ++i)
        i < days.size() ? OpenDay(*slotList[i], days[i], board) : slotList[i]->Close();
}
