#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

/// A page of the lobby's banners.
struct BannerRecord : RecordBase {
    int32_t slot = 0;
    std::string icon;
    eQUICK_MENU quickMenu{};
    int32_t menuValue = 0;
    std::string urlAddress;  ///< opened where there is no quick menu; http and https only
    eCOUNTRY_TYPE countryType{};
    SystemTimeRecord systemTime;

    void Fields(Archive& a) override;
};

class BannerTable : public TTableBase<BannerRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the banners that this player sees now.
    std::vector<const BannerRecord*> GetRecordList() const;
};
