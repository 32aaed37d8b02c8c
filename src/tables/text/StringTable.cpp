/*
 * Picks a text by its index and the language in the options. A language other than taiwan or
 * hongkong gets the korea text, as does a call before the options exist. An empty translation is
 * returned as it is, without a fallback.
 */
#include "tables/text/StringTable.h"

#include "state/device/SaveData_Option.h"
#include "tables/base/TableBody.h"

template class TTableBase<StringRecord>;

void StringRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("korea", korea)("taiwan", taiwan)("hongkong", hongkong);
}

const std::string& StringRecord::GetText(eLANGUAGE language) const {
    if (language == eLANGUAGE::hongkong) return hongkong;
    return language == eLANGUAGE::taiwan ? taiwan : korea;
}

std::string StringTable::GetText(int32_t index) const {
    const StringRecord* record = GetRecord(index);
    if (!record) return "idx : " + std::to_string(index);
    const SaveData_Option* option = SaveData_Option::Instance();  // null before the state exists
    return record->GetText(option ? option->getLanguage() : eLANGUAGE::korea);
}
