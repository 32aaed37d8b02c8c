#pragma once
#include <map>
#include <string>

#include "base/DateTime.h"
#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

struct ItemRecord;
struct RewardGroupRecord;
namespace nsProtocol_HTTP {
struct EventShopCommon;
struct SNnValue;
struct TimeBoxCommon;
}  // namespace nsProtocol_HTTP

/// A box that opens some time after it was started, or at once for diamonds.
struct TimeboxInfo {
    explicit TimeboxInfo(const nsProtocol_HTTP::TimeBoxCommon& box);
    explicit TimeboxInfo(const nsProtocol_HTTP::SNnValue& won);

    const ItemRecord* getItemRecord() const;
    int32_t getOpenNeedTime() const;  ///< the seconds that it takes to open
    float endTimeLeft() const;        ///< the seconds left, once it is started
    int32_t GetOpenNeedCash() const;
    const RewardGroupRecord* GetRewardGroup() const;

    int64_t slot;  ///< the serial
    int32_t itemIdx;
    bool isStartTime = false;
    double endTime = 0;  ///< the engine's time when it can be opened
};

/// A page of the event shop. Its stock is renewed at midnight.
struct EventShopInfo {
    explicit EventShopInfo(const nsProtocol_HTTP::EventShopCommon& shop);

    bool IsCheckResetTime() const;  ///< returns whether the reset is due
    std::string GetLastTime() const;
    bool IsBuyItem(int32_t slot) const;

    int32_t shopTabIdx;
    int32_t groupIdx;
    int64_t resetTime;             ///< when it was last renewed, in Unix seconds
    std::vector<int32_t> buyItem;  ///< for each slot, not 0 if it has been bought
    DateTime resetDateTime;        ///< resetTime on the server's clock

private:
    DateTime NextReset() const;
};

/// Time boxes and event shops.
class SaveData_Shop : public TSaveData<SaveData_Shop> {
public:
    void SetUpdate_timebox(MessageList<nsProtocol_HTTP::TimeBoxCommon> boxes);
    void SetUpdate_timebox(MessageList<nsProtocol_HTTP::SNnValue> won);
    void SetUpdate_timebox(int64_t serial, int32_t secondsLeft);
    void DeleteTimeBox(int64_t serial);
    std::shared_ptr<TimeboxInfo> GetTimeboxInfo(int64_t serial) const;
    bool IsHaveStart_TimeBox() const;
    bool IsHaveOpen_TimeBox() const;  ///< returns whether one can be opened
    bool IsAlarmTimeBox() const;      ///< returns whether one can be opened, or none has been started

    void SetUpdate_EventShop(const nsProtocol_HTTP::EventShopCommon& shop);
    void SetUpdate_EventShop(int32_t tabId, int32_t slot);
    std::shared_ptr<EventShopInfo> GetEventShopData(int32_t tabId) const;
    /// Returns whether the page that the client holds is still valid.
    bool isCheckEventShop(int32_t tabId) const;

    SaveList<TimeboxInfo> timeBoxInfoList;
    bool isReceiveTimeBox = false;
    std::map<int32_t, std::shared_ptr<EventShopInfo>> m_dicEventShopData;  ///< by page
};
