/*
 * Reads the territory records, which store plain indexes to a text, a stage and a drive record.
 * The getters resolve these on each call.
 */
#include "tables/social/CragmereMapInfoTable.h"

#include "core/GameText.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/stage/StageTable.h"

template class TTableBase<CragmereMapInfoRecord>;

void CragmereMapInfoRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_DescIdx", m_DescIdx, "descIdx")("m_StageIdx", m_StageIdx, "stageIdx")("m_DriveIdx", m_DriveIdx,
                                                                               "driveIdx");
}

std::string CragmereMapInfoRecord::getDesc() const {
    return GetText(m_DescIdx);
}

// Goes through TableMgr, so the manager and its drive table must exist before this is called. The
// same holds for getStageRecord() and the stage table.
const CragmereDriveRecord* CragmereMapInfoRecord::getDriveRecord() const {
    return TableMgr::Instance()->cragmereDriveInfoTable->GetRecord(m_DriveIdx);
}

const StageRecord* CragmereMapInfoRecord::getStageRecord() const {
    return TableMgr::Instance()->stageTable->GetRecord(m_StageIdx);
}
