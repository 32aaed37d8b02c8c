#pragma once
#include "tables/SystemTimeRecord.h"
#include "tables/TTableBase.h"
#include "tables/TableEnums.h"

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

    /// Those that this player sees now.
    std::vector<const BannerRecord*> GetRecordList() const;
};
