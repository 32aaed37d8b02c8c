/*
 * Reads the set bonuses and groups them by type. OnLoad builds the groups from the loaded records,
 * and GetGroup and GetGroupList_zibbet serve pointers into that list. GetRecordList and
 * GetSetRecord search the records themselves and do not need the groups. The buffs of a set are
 * looked up in the buff table on each call.
 */
#include "tables/creature/SetTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/BuffTable.h"

template class TTableBase<SetRecord>;

void SetRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx)("icon", icon)("setType", setType, "e_type")("condition", condition);
    a("buffIdxList", buffIdxList, "SetBuff{1..2}")("setIconList", setIconList, "socketicon{1..3}");
}

std::string SetRecord::getName() const {
    return GetText(nameIdx);
}

const BuffRecord* SetRecord::GetBuffRecord(int32_t i) const {
    // Sets may have fewer buffs than the caller asks for, so a position outside the list gives
    // null.
    if (i < 0 || i >= static_cast<int32_t>(buffIdxList.size())) return nullptr;
    return TableMgr::Instance()->buffTable->GetRecord(buffIdxList[i]);
}

std::vector<const BuffRecord*> SetRecord::GetBuffList() const {
    return TableMgr::Instance()->buffTable->GetRecords(buffIdxList);
}

void SetTable::OnLoad() {
    // The groups point at records, so they are rebuilt from nothing on each load. Group pointers
    // handed out earlier do not survive this.
    m_groupList.clear();
    for (const SetRecord* record : getRecordList()) {
        auto group = std::find_if(m_groupList.begin(), m_groupList.end(),
                                  [&](const SetRecordGroup& g) { return g.setType == record->setType; });
        // A new type goes to the end, which keeps the groups in order of first appearance. Growing
        // the vector can move its elements, so the iterator is taken anew from insert.
        if (group == m_groupList.end()) group = m_groupList.insert(group, {record->setType, {}});
        group->recordList.push_back(record);
    }
}

const SetRecordGroup* SetTable::GetGroup(eSET_TYPE setType) const {
    for (const SetRecordGroup& group : m_groupList)
        if (group.setType == setType) return &group;
    return nullptr;
}

std::vector<const SetRecordGroup*> SetTable::GetGroupList_zibbet() const {
    std::vector<const SetRecordGroup*> families;
    // The families are picked by their place in the enum, strictly between equipment and max. A
    // new family has to be declared between those two to be listed.
    for (const SetRecordGroup& group : m_groupList)
        if (group.setType > eSET_TYPE::equipment && group.setType < eSET_TYPE::max)
            families.push_back(&group);
    return families;
}

std::vector<const SetRecord*> SetTable::GetRecordList(eSET_TYPE setType) const {
    return Select([&](const SetRecord& record) { return record.setType == setType; });
}

const SetRecord* SetTable::GetSetRecord(eSET_TYPE setType) const {
    return Find([&](const SetRecord& record) { return record.setType == setType; });
}
