#pragma once
#include <map>

#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

struct GachaRecord;

/// The screen's tab on which a draw is offered.
enum class eGACHA_TYPE { zibbet, equip, event_gacha, piece, essence, tamer_equip, pickup };
/// What a draw is paid with. The request says it in one byte.
enum class eCOST_TYPE : uint8_t { cupon, cash, packagecoin };

/// A draw on offer.
struct GachaShopRecord : RecordBase {
    int32_t alarmIdx = 0;         ///< the text of its notice; 0 is none
    std::string icon, icon_text;  ///< its banner's picture and lettering
    int32_t pickCount = 0;        ///< draws until the pick-up is certain; 0 or less: it never is
    int32_t pickType = 0;         ///< the rarity that stands for it on its tab
    int32_t titleIdx = 0, nameIdx = 0, destIdx = 0, detailIdx = 0;
    int32_t type = 0, typeIdx = 0;
    int32_t gachaType = 0;  ///< the pool
    eGACHA_TYPE gacha{};
    int32_t tutorialPick = 0;   ///< 3 and 4 may be drawn again, for diamonds or for the coupon
    float discount_time = 0;    ///< seconds until the discount comes again
    int32_t discount_cost = 0;  ///< 0 or less: there is none
    std::vector<eCOST_TYPE> costTypeList;
    std::vector<int32_t> costValueList;  ///< for each way to pay, the price or the id of the coupon
    SystemTimeRecord systemTime;
    int32_t group = 0;  ///< those of one group share a banner; 0 stands alone
    std::string tabIcon;
    int32_t pickIdx = 0;  ///< the creature on the banner

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string getTitle() const;
    std::string getName() const;
    std::string getDest() const;
    std::string getDetail() const;
    std::string GetAlarmText() const;
    bool getIsDiscount() const { return discount_cost > 0; }
    const GachaRecord* getGachaRecord() const;

    bool HasCostType(eCOST_TYPE kind) const;
    int32_t GetCost(eCOST_TYPE kind) const;     ///< 0 when it isn't paid so
    int32_t GetCostIdx(eCOST_TYPE kind) const;  ///< its place, from 1 on; 1 when it isn't paid so
    eCOST_TYPE GetCostType() const;             ///< the first that is no coupon
};

/// Draws that share a banner or a tab. An index past the last draw gives empty values.
struct GachaShopGroup {
    int32_t GroupIdx = 0;
    std::vector<const GachaShopRecord*> dataList;

    explicit GachaShopGroup(int32_t groupIdx = 0) : GroupIdx(groupIdx) {}
    void SetData(const GachaShopRecord* record) { dataList.push_back(record); }

    const GachaShopRecord* GetRecord(size_t i) const { return i < dataList.size() ? dataList[i] : nullptr; }
    std::string GetTitle(size_t i) const { return GetText(i, &GachaShopRecord::getTitle); }
    std::string GetDest(size_t i) const { return GetText(i, &GachaShopRecord::getDest); }
    std::string GetDetail(size_t i) const { return GetText(i, &GachaShopRecord::getDetail); }
    std::string GetAlarmText(size_t i) const { return GetText(i, &GachaShopRecord::GetAlarmText); }
    std::string GetIcon(size_t i) const { return GetRecord(i) ? dataList[i]->icon : ""; }
    int32_t GetCost(size_t i, eCOST_TYPE kind) const { return GetRecord(i) ? dataList[i]->GetCost(kind) : 0; }
    /// Returns whether its first draw is offered now: from its start until before its end, or always without
    /// both.
    bool IsEnable() const;

private:
    std::string GetText(size_t i, std::string (GachaShopRecord::*text)() const) const {
        return GetRecord(i) ? (dataList[i]->*text)() : "";
    }
};

class GachaShopTable : public TTableBase<GachaShopRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::map<eGACHA_TYPE, GachaShopGroup>& getGroupList() const { return m_groupList; }
    /// Returns all draws of a tab, or null.
    const GachaShopGroup* GetGachaShopGroup(eGACHA_TYPE type) const;
    /// Returns the banners of a tab.
    const std::vector<GachaShopGroup>& GetGachaShopGroupRenew(eGACHA_TYPE type) const;

private:
    std::map<eGACHA_TYPE, GachaShopGroup> m_groupList;
    std::map<eGACHA_TYPE, std::vector<GachaShopGroup>> m_renewgroupList;
};
