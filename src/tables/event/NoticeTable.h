#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

enum class eNOTICE_TYPE { notice_event, notice };

struct NoticeRecord : RecordBase {
    int32_t sort = 0;  ///< its place in the notice window
    eNOTICE_TYPE type{};
    int32_t nameIdx = 0, destIdx = 0;
    std::string icon;
    eQUICK_MENU quickMenu{};
    int32_t menuValue = 0;
    std::string urlAddress;  ///< opened where there is no quick menu; http and https only
    eCOUNTRY_TYPE countryType{};
    SystemTimeRecord systemTime;

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDest() const;
};

class NoticeTable : public TTableBase<NoticeRecord> {
public:
    using TTableBase::TTableBase;

    std::vector<const NoticeRecord*> GetRecordList(eNOTICE_TYPE type) const;
    /// Returns whether a notice that shows now began at exactly that time.
    bool CheckNewNotice(int64_t startTick) const;
};
