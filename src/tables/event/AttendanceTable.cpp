/*
 * Gathers single days into attendance boards. OnLoad walks the records once and files each under
 * its type and group index, and the lookups then search only these boards. A board holds pointers
 * to the table's records, not copies, and answers for its period, picture and tab name through its
 * first day.
 */
#include "tables/event/AttendanceTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<AttendanceRecord>;

void AttendanceRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("month", month)("day", day)("itemKind", itemKind, "e_kind")("itemValue", itemValue, "Item");
    a("itemCount", itemCount, "Item_Value")("nameIdx", nameIdx)("groupIdx", groupIdx);
    a("attendanceType", attendanceType, "e_Attendance_Type")("systemTime", systemTime)("backImg", backImg,
                                                                                       "BackImage");
}

bool AttendRecordGroup::IsEnable() const {
    const AttendanceRecord* first = GetFirstRecord();
    // A board without days counts as closed.
    return first && first->systemTime.IsEnableSystemTime();
}

std::string AttendRecordGroup::getBackImg() const {
    const AttendanceRecord* first = GetFirstRecord();
    return first ? first->backImg : "";
}

std::string AttendRecordGroup::getTabName() const {
    const AttendanceRecord* first = GetFirstRecord();
    // An index of 0 or below stands for no name, and no text is looked up for it.
    return first && first->nameIdx > 0 ? GetText(first->nameIdx) : "";
}

void AttendanceTable::OnLoad() {
    // Without this, a second load would keep pointers from the first and file the days again.
    m_attendRecordGroupList.clear();
    for (const AttendanceRecord* day : getRecordList()) {
        auto board = std::find_if(m_attendRecordGroupList.begin(), m_attendRecordGroupList.end(),
                                  [&](const AttendRecordGroup& group) {
                                      return group.attendType == day->attendanceType &&
                                             group.groupIdx == day->groupIdx;
                                  });
        if (board == m_attendRecordGroupList.end())
            board = m_attendRecordGroupList.insert(board, {day->attendanceType, day->groupIdx, {}});
        // Days keep the order of the table, so the earliest row of a board supplies its common
        // values.
        board->recordList.push_back(day);
    }
}

const AttendRecordGroup* AttendanceTable::GetAttendRecordGroup(eATTENDANCE_TYPE type,
                                                               int32_t groupIdx) const {
    for (const AttendRecordGroup& group : m_attendRecordGroupList)
        if (group.attendType == type && group.groupIdx == groupIdx) return &group;
    return nullptr;
}

// If index 1 exists for both normal and newbie, the board whose first day comes earlier in the
// table is returned.
const AttendRecordGroup* AttendanceTable::GetAttendRecordGroup(int32_t groupIdx) const {
    for (const AttendRecordGroup& group : m_attendRecordGroupList)
        if (group.groupIdx == groupIdx) return &group;
    return nullptr;
}
