/*
 * Reads the records of what a territory yields, and resolves their name and description indexes to
 * text through GetText on each call, keeping no copy.
 */
#include "tables/social/CragmereDriveInfoTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<CragmereDriveRecord>;

void CragmereDriveRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_Icon", m_Icon, "Icon")("m_NameIdx", m_NameIdx, "Nameidx")("m_DescIdx", m_DescIdx, "Desidx");
    a("m_Value", m_Value, "value");
}

std::string CragmereDriveRecord::getName() const {
    return GetText(m_NameIdx);
}

std::string CragmereDriveRecord::getDesc() const {
    return GetText(m_DescIdx);
}
