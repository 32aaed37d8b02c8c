#pragma once
#include "core/Enums.h"
#include "tables/StatData.h"
#include "tables/TTableBase.h"
#include "tables/TableEnums.h"

struct SkillRecord;

enum class eENTITY_KIND { none, normal, elite, boss, ka, lor, ti, pe, ru, sil, fo, gu };
enum class eENTITY_GRADE { none, N, R, SR, SSR, e };

/// A skill of a creature.
struct SkillLv : Record {
    int32_t idx = 0;
    int32_t slot = 0;

    void Fields(Archive& a) override { a("idx", idx)("slot", slot); }
    const SkillRecord* getRecord() const;
};

/// A creature in one of its forms, or a monster. Its other fields are still to come.
struct EntityRecord : RecordBase {
    void Fields(Archive& a) override;
    std::string getName() const;
    const SkillLv* GetSkillLv(int32_t slot) const;

    std::string path;
    int32_t nameIdx = 0;
    int32_t zibbetidx = 0;
    int32_t evolutionGrade = 0;
    eENTITY_KIND entityKind{};
    eENTITY_GRADE grade{};
    eATTRI attri{};
    eSET_TYPE setType{};
    std::vector<int32_t> evolutionItemIdx;
    std::vector<int32_t> evolutionItemCount;
    std::vector<SkillLv> skillList;
    std::vector<StatData> statList;
    int32_t buffCampidx = 0;
};

class EntityTable : public TTableBase<EntityRecord> {
public:
    using TTableBase::TTableBase;
};
