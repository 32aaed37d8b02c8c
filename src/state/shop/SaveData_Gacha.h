#pragma once
#include <string>

#include "base/DateTime.h"
#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

struct GachaShopRecord;
namespace nsProtocol_HTTP {
struct GachaHistoryData;
struct GachaIDCommon;
struct IDnValue;
}  // namespace nsProtocol_HTTP

/// When a draw was last made at its discount. It is offered again after a while.
class GachaDiscountData {
public:
    explicit GachaDiscountData(int32_t gachaID) : gachaID(gachaID) {}
    explicit GachaDiscountData(const nsProtocol_HTTP::GachaIDCommon& discount);
    void SetData(int32_t id, int64_t tick);

    const GachaShopRecord* getRecord() const;
    bool IsDiscount() const;
    std::string GetRemainTime_Str() const;

    int32_t gachaID = 0;
    int64_t updateTick = 0;  ///< Unix seconds
    DateTime dateTime;       ///< updateTick on the server's clock
};

/// Something that a draw gave.
struct GachaHistoryData {
    enum class eREWARD_TYPE { item, zibbet, zibbet_piece };

    explicit GachaHistoryData(const nsProtocol_HTTP::GachaHistoryData& result);

    int64_t gachaTime;
    int32_t rewardIdx;
    int32_t rewardCnt;
    int32_t rewardRare;
    eREWARD_TYPE rewardType;
};

/// How many draws count towards the guaranteed one.
struct PickupCnt {
    int32_t idx = 0;
    int32_t cnt = 0;
};

/// What the server remembers about the player's draws.
class SaveData_Gacha : public TSaveData<SaveData_Gacha> {
public:
    void SetData_Discount(MessageList<nsProtocol_HTTP::GachaIDCommon> discounts);
    void Update_DiscountData(int32_t drawId, int64_t tick);
    void SetUpdate(MessageList<nsProtocol_HTTP::GachaHistoryData> results);
    void AddUpdate_PickCnt(MessageList<nsProtocol_HTTP::IDnValue> counts);
    void SetPickupCnt(int32_t drawId, int32_t count);
    void AddPickupCnt(int32_t drawId, int32_t add) { SetPickupCnt(drawId, GetPickupCnt(drawId) + add); }

    std::shared_ptr<GachaDiscountData> GetDiscountData(int32_t drawId) const;
    int32_t GetPickupCnt(int32_t drawId) const;

    SaveList<GachaDiscountData> gachaDiscountDataList;
    std::vector<GachaHistoryData> historyDataList;
    bool isHistory = false;     ///< the history is up to date
    int32_t historyDrawId = 0;  ///< the offer that the history belongs to
    std::vector<PickupCnt> pickupCntList;
    bool isRecevePickupInfo = false;
};
