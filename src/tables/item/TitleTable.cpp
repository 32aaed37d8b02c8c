/*
 * Reads the titles of equipment, turns their text ids into text and tests whether a title works
 * for a given creature.
 */
#include "tables/item/TitleTable.h"

#include "base/Stat.h"
#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<TitleRecord>;

void TitleRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx, "titlename")("destIdx", destIdx, "desidx")("destIdx2", destIdx2, "dseidx2")("tear",
                                                                                                      tear);
    a("minStat", minStat)("maxStat", maxStat)("rate", rate)("icon", icon)("calType", calType);
    a("statType", statType, "e_stat")("attriType", attriType, "e_type");
}

std::string TitleRecord::getName() const {
    return GetText(nameIdx);
}

std::string TitleRecord::getDest() const {
    return GetText(destIdx);
}

std::string TitleRecord::getSimpleDest() const {
    return GetText(destIdx2);
}

bool TitleRecord::IsEnableAttri(eATTRI attri, eSET_TYPE setType) const {
    using enum eTITLE_ATTRI;
    int type = static_cast<int>(attriType);
    // Both sides are offsets, so eATTRI has to run from 0 in the order sol to un: ter has offset 2
    // and fits the attri of value 2.
    if (attriType >= sol && attriType <= un) return type - static_cast<int>(sol) == static_cast<int>(attri);
    // Each side counts from its own ka, so only the order of the families has to agree between the
    // enums.
    if (attriType >= ka && attriType <= gu)
        return type - static_cast<int>(ka) == static_cast<int>(setType) - static_cast<int>(eSET_TYPE::ka);
    return attriType == all;
}
