#pragma once
#include <map>

#include "base/CreatureEnums.h"
#include "tables/base/StatData.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

class Skeleton;
enum class eSKILL_TYPE;
struct SkillRecord;

/// The first four kinds are monsters; the others are creature families.
enum class eENTITY_KIND { none, normal, elite, boss, ka, lor, ti, pe, ru, sil, fo, gu };
enum class eENTITY_GRADE { none, N, R, SR, SSR, e };
enum class eATK_TYPE { magic, physic };
enum class ePOSITION_TYPE { atk, amor, support, balance };

/// A skill of a creature.
struct SkillLv : Record {
    int32_t idx = 0;
    int32_t slot = 0;

    void Fields(Archive& a) override { a("idx", idx)("slot", slot); }
    const SkillRecord* getRecord() const;
};

/// A creature in one of its forms, or a monster.
struct EntityRecord : RecordBase {
    eTEAM team{};
    std::string path;  ///< the template of its model
    eANIMATION_TYPE aniType{};
    std::string icon;
    std::string piece_icon;
    int32_t nameIdx = 0, destIdx = 0;
    int32_t zibbetidx = 0;  ///< the species, shared by all its forms; also the item id of its pieces
    int32_t evolutionGrade = 0;
    eENTITY_GRADE grade{};  ///< the grade that it starts with
    eATTRI attri{};
    eSET_TYPE setType{};   ///< its family
    int32_t pieceNum = 0;  ///< the pieces that stand for one copy in a draw
    int32_t race = 0, camera = 0;
    eATK_TYPE atkType{};
    bool isUseAction = false;
    float effectSize = 1;  ///< the scale of the effects that play on it
    ePOSITION_TYPE position{};
    std::vector<int32_t> evolutionItemIdx, evolutionItemCount;  ///< what evolving costs: one count an item
    int32_t evolutionIdx = 0;                                   ///< the form that it becomes
    float size = 1;                                             ///< its reach grows with it, too
    float lookDis = 100;
    std::vector<SkillLv> skillList;
    std::vector<StatData> statList;
    eENTITY_KIND entityKind{};
    bool isShow = false;      ///< it is in the collection, and among the creatures that chance picks
    int32_t buffCampidx = 0;  ///< what it gives to its neighbours in a team
    float uiSize = 1;         ///< its scale in the viewer

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDest() const;
    // These return the first matching skill, or null.
    const SkillLv* GetSkillLv(int32_t slot) const;
    const SkillRecord* GetSkill(eSKILL_TYPE skillType) const;
    /// Returns whether the player has enough pieces to create this creature.
    bool CheckUpgrade() const;

    // Returns the name of the animation to play, given the direction that the creature faces.
    std::string GetAniName(const std::string& name, bool isInverse) const;
    void SetAniSkin(Skeleton* skeleton, bool isInverse) const;
};

/// A species: all forms of a creature.
struct EntityGroupData {
    int32_t zibbetIdx = 0;
    std::vector<const EntityRecord*> entityList;
    const EntityRecord* first = nullptr;  ///< the lowest form
    bool isShow = true;                   ///< unless one of the forms is hidden

    explicit EntityGroupData(int32_t zibbetIdx) : zibbetIdx(zibbetIdx) {}
    /// Returns false for a monster or a creature of another species.
    bool AddRecord(const EntityRecord* record);
    /// Returns the form of that grade; the first in the list when there is none.
    const EntityRecord* GetEvolutionGrade(int32_t evolutionGrade) const;
};

class EntityTable : public TTableBase<EntityRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;
    /// The sheet "Monster" has the monsters, any other the players' creatures.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;

    const std::vector<EntityGroupData>& getGroupList() const { return m_entityGroupList; }
    // Returns a species, or null if it has no creatures.
    const EntityGroupData* GetEntityGroup(int32_t zibbetIdx) const;
    const EntityRecord* GetRecord_evolution(int32_t zibbetIdx, int32_t evolutionGrade) const;
    const EntityRecord* GetRecord_MinEvolution(int32_t zibbetIdx) const;
    const EntityRecord* GetRecord_piece(int32_t zibbetIdx) const { return GetRecord_MinEvolution(zibbetIdx); }

    /// Returns the species whose lowest form starts with that grade.
    std::vector<const EntityGroupData*> getGroupGradeList(eENTITY_GRADE grade) const;
    /// Returns the shown creatures of that form, from all species.
    std::vector<const EntityRecord*> GetUserEntityList_EvoGrade(int32_t evolutionGrade) const;
    /// Returns whether the player has enough pieces to create a species that is not owned yet.
    bool CheckUpgrade() const;

private:
    std::vector<EntityGroupData> m_entityGroupList;
    std::map<int32_t, size_t> m_groupPositions;  ///< the position of each species in that list
};
