/*
 * Keeps attendance boards and the stamp boards of bought products in one list, filled from three
 * kinds of server messages. Each message is converted to the same record, so that updates and
 * queries can find a board by type and group whatever its source. Stamp boards are told apart by
 * their month or week type alone. The SetData overloads share the list and add to it, so ClearData
 * has to come first when everything is loaded anew.
 */
#include "state/account/SaveData_Attendance.h"

#include <algorithm>

#include "core/TimeUtil.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "net/channel/Server.h"
#include "protocol/reward_generated.h"
#include "protocol/shop_generated.h"
#include "tables/TableMgr.h"
#include "tables/event/AttendanceTable.h"
#include "tables/shop/ShopListTable.h"

using namespace nsProtocol_HTTP;

AttendanceSaveData::AttendanceSaveData(eATTENDANCE_TYPE type, int32_t day, bool isReceive, int32_t group)
    : groupIdx(group), attendType(type), count(day), isReceive(isReceive) {}

// These boards belong to no product, so their group is 0. Any nonzero ByRecvReward counts as
// taken.
AttendanceSaveData::AttendanceSaveData(const AttendInfoCommon& board)
    : AttendanceSaveData(static_cast<eATTENDANCE_TYPE>(board.ByAttendType()), board.ByRecvCnt(),
                         board.ByRecvReward() != 0, 0) {}

AttendanceSaveData::AttendanceSaveData(const AttendEventInfoCommon& board)
    : AttendanceSaveData(static_cast<eATTENDANCE_TYPE>(board.ByAttendType()), board.ByRecvCnt(),
                         board.ByRecvReward() != 0, 0) {}

// The shop ID becomes the group, which keeps two products of the same ration type on separate
// boards.
AttendanceSaveData::AttendanceSaveData(const ProductStampCommon& board)
    : AttendanceSaveData(SaveData_Attendance::GetAttenType(static_cast<eRATION_TYPE>(board.Rationtype())),
                         board.DayCount(), board.ByRecvReward() != 0, board.IShopID()) {}

// Compares the current day with the number of table days that apply. With 28 such days, day 28
// still has a reward to offer, and day 29 is past the end.
bool AttendanceSaveData::IsAllReceive() const {
    const AttendRecordGroup* board =
        TableMgr::Instance()->attendanceTable->GetAttendRecordGroup(attendType, groupIdx);
    // A board without table rows has nothing to give, so it counts as finished and cannot hold up
    // IsDone.
    if (!board) return true;
    const int32_t month = SaveData_Attendance::GetMonth();
    const auto length =
        std::count_if(board->recordList.begin(), board->recordList.end(), [&](const auto* day) {
            // Months matter just for the normal board: a day with month 0 or less applies in every
            // month, the others in their own. Boards of another type count all their days.
            return attendType != eATTENDANCE_TYPE::normal || day->month <= 0 || day->month == month;
        });
    return length < count;
}

// Anything but month and week becomes none, which SetUpdate_BuyProduct takes as a product without
// a board.
eATTENDANCE_TYPE SaveData_Attendance::GetAttenType(eRATION_TYPE type) {
    if (type == eRATION_TYPE::ration_month) return eATTENDANCE_TYPE::ration_month;
    return type == eRATION_TYPE::ration_week ? eATTENDANCE_TYPE::ration_week : eATTENDANCE_TYPE::none;
}

eRATION_TYPE SaveData_Attendance::GetRationType(eATTENDANCE_TYPE type) {
    if (type == eATTENDANCE_TYPE::ration_month) return eRATION_TYPE::ration_month;
    return type == eATTENDANCE_TYPE::ration_week ? eRATION_TYPE::ration_week : eRATION_TYPE::none;
}

bool SaveData_Attendance::CheckProduct_Month(eATTENDANCE_TYPE type) {
    return type == eATTENDANCE_TYPE::ration_month;
}

bool SaveData_Attendance::CheckProduct_Week(eATTENDANCE_TYPE type) {
    return type == eATTENDANCE_TYPE::ration_week;
}

void SaveData_Attendance::SetData(MessageList<AttendInfoCommon> boards) {
    Append(dataList, boards);
    SetNotify(true);
}

void SaveData_Attendance::SetData(MessageList<AttendEventInfoCommon> boards) {
    Append(dataList, boards);
    SetNotify(true);
}

void SaveData_Attendance::SetData(MessageList<ProductStampCommon> boards) {
    Append(dataList, boards);
    SetNotify(true);
}

// Records the given day as current and its reward as taken. A board that is not held is not
// created.
void SaveData_Attendance::SetUpdate(eATTENDANCE_TYPE type, int32_t day, int32_t group) {
    Log::Info("Attend type : " + EnumName(type) + " [cnt : " + std::to_string(day));
    if (const std::shared_ptr<AttendanceSaveData> board = GetAttendData(type, group)) {
        board->count = day;
        board->isReceive = true;
    }
    SetNotify(true);
}

void SaveData_Attendance::SetUpdate_BuyProduct(eRATION_TYPE type, int32_t day, int32_t group) {
    const eATTENDANCE_TYPE board = GetAttenType(type);
    if (board == eATTENDANCE_TYPE::none) return;
    // A board that is already open keeps its day and its state. A new one starts with its reward
    // still to take.
    if (!IsOpenAtten(board, group))
        dataList.push_back(std::make_shared<AttendanceSaveData>(board, day, false, group));
    SetNotify(true);
}

int32_t SaveData_Attendance::GetMonth() {
    // Moving the clock back by the hour at which the day begins makes the month change together
    // with the game day. With 6, 05:00 on 1 March becomes 23:00 on the last day of February and
    // gives 2.
    return Server::Instance()->getNowTime().AddSeconds(-3600.0 * TimeUtil::kDayBeginsAt).Month();
}

std::shared_ptr<AttendanceSaveData> SaveData_Attendance::GetAttendData(eATTENDANCE_TYPE type,
                                                                       int32_t group) const {
    // The first match in list order wins. A negative group acts like 0 and skips the comparison.
    for (const std::shared_ptr<AttendanceSaveData>& board : dataList)
        if (board->attendType == type && (group <= 0 || board->groupIdx == group)) return board;
    return nullptr;
}

bool SaveData_Attendance::IsAllReceive(eATTENDANCE_TYPE type, int32_t group) const {
    const std::shared_ptr<AttendanceSaveData> board = GetAttendData(type, group);
    // A board that is not held has nothing left to take.
    return !board || board->IsAllReceive();
}

// Checks either the stamp boards or the other ones, as isStamp says. With no board of the chosen
// sort the result is true.
bool SaveData_Attendance::IsDone(bool isStamp) const {
    return std::all_of(dataList.begin(), dataList.end(), [&](const auto& board) {
        const bool isStampBoard =
            CheckProduct_Month(board->attendType) || CheckProduct_Week(board->attendType);
        // A board of the other sort passes at once. One of the chosen sort passes if today's
        // reward is taken or its days are over.
        return isStampBoard != isStamp || board->isReceive || board->IsAllReceive();
    });
}
