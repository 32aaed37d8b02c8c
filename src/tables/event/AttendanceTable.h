#pragma once
#include "base/AssetKind.h"
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

/// The ration boards are opened by buying a product.
enum class eATTENDANCE_TYPE {
    none = -1,
    normal,
    newbie,
    back,
    event1,
    event2,
    event3,
    ration_month,
    ration_week
};

/// One day of an attendance board.
struct AttendanceRecord : RecordBase {
    int32_t month = 0;  ///< 0: shown in every month
    int32_t day = 0;
    eASSET_KIND itemKind{};
    int32_t itemValue = 0;
    int32_t itemCount = 0;
    int32_t groupIdx = 0;  ///< the board within its type; of a ration board, the product
    eATTENDANCE_TYPE attendanceType{};

    // These describe the whole board; the first day's values are used.
    int32_t nameIdx = 0;
    SystemTimeRecord systemTime;
    std::string backImg;

    void Fields(Archive& a) override;
};

/// A board.
struct AttendRecordGroup {
    eATTENDANCE_TYPE attendType{};
    int32_t groupIdx = 0;
    std::vector<const AttendanceRecord*> recordList;

    /// Returns null on an empty board.
    const AttendanceRecord* GetFirstRecord() const { return recordList.empty() ? nullptr : recordList[0]; }
    bool IsEnable() const;
    std::string getBackImg() const;
    std::string getTabName() const;
};

class AttendanceTable : public TTableBase<AttendanceRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<AttendRecordGroup>& getAttendRecordGroupList() const { return m_attendRecordGroupList; }
    const AttendRecordGroup* GetAttendRecordGroup(eATTENDANCE_TYPE type, int32_t groupIdx) const;
    /// Returns the first board of that index, of whatever type.
    const AttendRecordGroup* GetAttendRecordGroup(int32_t groupIdx) const;

private:
    std::vector<AttendRecordGroup> m_attendRecordGroupList;
};
