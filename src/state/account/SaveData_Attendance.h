#pragma once
#include <cstdint>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

enum class eATTENDANCE_TYPE;
enum class eRATION_TYPE;
namespace nsProtocol_HTTP {
struct AttendEventInfoCommon;
struct AttendInfoCommon;
struct ProductStampCommon;
}  // namespace nsProtocol_HTTP

/// A board with a reward for each day.
struct AttendanceSaveData {
    AttendanceSaveData(eATTENDANCE_TYPE type, int32_t day, bool isReceive, int32_t group);
    explicit AttendanceSaveData(const nsProtocol_HTTP::AttendInfoCommon& board);
    explicit AttendanceSaveData(const nsProtocol_HTTP::AttendEventInfoCommon& board);
    explicit AttendanceSaveData(const nsProtocol_HTTP::ProductStampCommon& board);

    bool IsAllReceive() const;  ///< returns whether its last day has passed

    int32_t groupIdx = 0;  ///< of a stamp board: the product that opened it
    eATTENDANCE_TYPE attendType;
    int32_t count;   ///< its current day, from 1
    bool isReceive;  ///< today's reward is taken
};

/// The attendance boards, and the stamp boards that bought products open.
class SaveData_Attendance : public TSaveData<SaveData_Attendance> {
public:
    static eATTENDANCE_TYPE GetAttenType(eRATION_TYPE type);
    static eRATION_TYPE GetRationType(eATTENDANCE_TYPE type);
    static bool CheckProduct_Month(eATTENDANCE_TYPE type);
    static bool CheckProduct_Week(eATTENDANCE_TYPE type);

    void ClearData() { dataList.clear(); }
    void SetData(MessageList<nsProtocol_HTTP::AttendInfoCommon> boards);
    void SetData(MessageList<nsProtocol_HTTP::AttendEventInfoCommon> boards);
    void SetData(MessageList<nsProtocol_HTTP::ProductStampCommon> boards);
    void SetUpdate(eATTENDANCE_TYPE type, int32_t day, int32_t group);
    void SetUpdate_BuyProduct(eRATION_TYPE type, int32_t day, int32_t group);

    /// Returns the month whose days the boards show. It changes with their day, at 06:00.
    static int32_t GetMonth();

    /// Returns the board of that type and group. Group 0 matches any group.
    std::shared_ptr<AttendanceSaveData> GetAttendData(eATTENDANCE_TYPE type, int32_t group) const;
    bool IsOpenAtten(eATTENDANCE_TYPE type, int32_t group) const {
        return GetAttendData(type, group) != nullptr;
    }
    bool IsAllReceive(eATTENDANCE_TYPE type, int32_t group) const;

    // Returns whether nothing is left to take today.
    bool IsAllReceive() const { return IsAllReceive_Normal() && IsAllReceive_Stamp(); }
    bool IsAllReceive_Normal() const { return IsDone(false); }
    bool IsAllReceive_Stamp() const { return IsDone(true); }

    SaveList<AttendanceSaveData> dataList;

private:
    bool IsDone(bool isStamp) const;
};
