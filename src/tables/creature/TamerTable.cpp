/*
 * Reads the tamers and gives their names, buffs and picture paths. Names and buffs are stored as
 * indices and looked up on each call. The free GetTamerIcon functions build on the member one: the
 * id is resolved to a record first, then the record is checked for null.
 */
#include "tables/creature/TamerTable.h"

#include "core/GameText.h"
#include "engine/data/Format.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/BuffTable.h"

template class TTableBase<TamerRecord>;

void TamerRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("icon", icon)("nameIdx", nameIdx)("buffNameIdx", buffNameIdx, "buffname");
    a("buffList", buffList, "buff{01..02}");
}

std::string TamerRecord::getName() const {
    return GetText(nameIdx);
}

std::string TamerRecord::getBuffName() const {
    return GetText(buffNameIdx);
}

const BuffRecord* TamerRecord::GetBuffRecord(size_t i) const {
    // The index is unsigned, so a negative argument turns into a huge one and gives null as well.
    return i < buffList.size() ? TableMgr::Instance()->buffTable->GetRecord(buffList[i]) : nullptr;
}

std::vector<const BuffRecord*> TamerRecord::GetBuffList() const {
    return TableMgr::Instance()->buffTable->GetRecords(buffList);
}

std::string TamerRecord::GetTamerIcon(eICON_TYPE type) const {
    switch (type) {
        case eICON_TYPE::icon:
            return icon + "_icon";
        case eICON_TYPE::main:
            return icon + "_main";
        case eICON_TYPE::pvp:
            return icon + "_pvp";
        case eICON_TYPE::slot:
            // A slot uses the bare path without a suffix, like a type that has no case here.
            break;
    }
    return icon;
}

std::string TamerRecord::GetTamerIcon(eICON_TYPE type, uint8_t iconIdx) const {
    // The picture number counts for the icon type alone and then replaces the tamer's own path.
    // The 0 before it is fixed text, not padding.
    return type == eICON_TYPE::icon ? Format("Icon/Tamer/image_tamer0{0}_icon", iconIdx) : icon;
}

std::string GetTamerIcon(const TamerRecord* tamer, eICON_TYPE type) {
    // No tamer gives an empty path, so callers can pass the result of a failed lookup.
    return tamer ? tamer->GetTamerIcon(type) : "";
}

std::string GetTamerIcon(int32_t tamerId, eICON_TYPE type) {
    return GetTamerIcon(TableMgr::Instance()->tamerTable->GetRecord(tamerId), type);
}
