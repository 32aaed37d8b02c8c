#pragma once
#include "tables/base/TTableBase.h"

struct CragmereDriveRecord;
struct StageRecord;

/// A territory of the island.
struct CragmereMapInfoRecord : RecordBase {
    int32_t m_DescIdx = 0;
    int32_t m_StageIdx = 0;  ///< the battle for it
    int32_t m_DriveIdx = 0;  ///< what it produces

    void Fields(Archive& a) override;

    std::string getDesc() const;
    const CragmereDriveRecord* getDriveRecord() const;
    const StageRecord* getStageRecord() const;
};

class CragmereMapInfoTable : public TTableBase<CragmereMapInfoRecord> {
public:
    using TTableBase::TTableBase;
};
