#include "tables/item/GetTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<GetRecord>;

void GetRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx)("value_1", value_1, "Value1")("value_2", value_2, "Value2");
    a("getPathType", getPathType, "e_type");
}

std::string GetRecord::getName() const {
    return GetText(nameIdx);
}

std::string GetTable::GetTitle(int32_t index) const {
    // The leading :: is needed, as within the class GetRecord means the method.
    const ::GetRecord* record = GetRecord(index);
    return record ? record->getName() : "GetTable idx : " + std::to_string(index);
}
