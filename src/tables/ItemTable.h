/*
 * Declares the item record, which refers to its buff and skills by id, and the table that holds
 * the items.
 */
#pragma once
#include "tables/StatData.h"
#include "tables/TTableBase.h"
#include "tables/TableEnums.h"

struct BuffRecord;
struct SkillRecord;

/// An item. Its other fields are still to come.
struct ItemRecord : RecordBase {
    void Fields(Archive& a) override;
    // The cap follows from the grade alone: grade 3 allows level 30, and grade 0 gives 0.
    int32_t getMaxLv() const { return grade * 10; }
    const BuffRecord* getBuffRecord() const;
    const SkillRecord* getSkillRecord() const;
    const SkillRecord* getDefSkillRecord() const;

    eITEM_TYPE itemType{};
    int32_t grade = 0;
    int32_t amount = 0;
    int32_t socket = 0;
    int32_t setInfo = 0;
    int32_t buffIdx = 0;
    std::vector<StatData> statList;
    int32_t tamerIdx = 0;
    int32_t maxExp = 0;
    // This and defSkillIdx are ids in the skill table; 0 or less means none.
    int32_t skillIdx = 0;
    int32_t defSkillIdx = 0;
};

class ItemTable : public TTableBase<ItemRecord> {
public:
    using TTableBase::TTableBase;

    const ItemRecord* GetItemRecord_CommonPiece(int32_t grade) const;
};
