#pragma once
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

struct BuffRecord;

/// What a set of equipment, or creatures of one family, give together.
struct SetRecord : RecordBase {
    int32_t nameIdx = 0;
    std::string icon;
    eSET_TYPE setType{};
    int32_t condition = 0;             ///< creatures of the family that a team needs
    std::vector<int32_t> buffIdxList;  ///< of equipment the first for two items, both for three
    std::vector<std::string> setIconList;

    void Fields(Archive& a) override;

    std::string getName() const;
    const BuffRecord* GetBuffRecord(int32_t i) const;
    std::vector<const BuffRecord*> GetBuffList() const;
};

/// The sets of one type.
struct SetRecordGroup {
    eSET_TYPE setType{};
    std::vector<const SetRecord*> recordList;
};

class SetTable : public TTableBase<SetRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<SetRecordGroup>& getGroupList() const { return m_groupList; }
    const SetRecordGroup* GetGroup(eSET_TYPE setType) const;         ///< null for a type without sets
    std::vector<const SetRecordGroup*> GetGroupList_zibbet() const;  ///< the families
    std::vector<const SetRecord*> GetRecordList(eSET_TYPE setType) const;
    const SetRecord* GetSetRecord(eSET_TYPE setType) const;  ///< the first, or null

private:
    std::vector<SetRecordGroup> m_groupList;
};
