#pragma once
#include "tables/base/TTableBase.h"

/// What a territory of the island produces.
struct CragmereDriveRecord : RecordBase {
    std::string m_Icon;
    int32_t m_NameIdx = 0, m_DescIdx = 0;
    int32_t m_Value = 0;  ///< in each tick

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDesc() const;
};

class CragmereDriveInfoTable : public TTableBase<CragmereDriveRecord> {
public:
    using TTableBase::TTableBase;
};
