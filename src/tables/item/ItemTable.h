#pragma once
#include "base/AssetKind.h"
#include "tables/base/StatData.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

struct BuffRecord;
struct EntityRecord;
struct SetRecord;
struct SkillRecord;
struct UpgradeRecord;
enum class eSTAT;

/// Where a piece of equipment sits on a model.
enum class eITEM_EQUIP { none, head, weapon, shield, wing };

/// All that the player can own besides creatures. Currencies have an item, too, to be shown as one.
struct ItemRecord : RecordBase {
    std::string icon;
    std::string image;
    eITEM_TYPE itemType{};
    int32_t grade = 0;  ///< below 0 for the pieces of one species, whose id is the item's
    int32_t nameIdx = 0, destIdx = 0;
    int32_t amount = 0;            ///< the experience that it gives, the rewards in a time box, ...
    std::vector<int32_t> getList;  ///< where to get it
    int32_t upgrade = 0;           ///< what the next step costs; 0 or less is none
    int32_t socket = 0;            ///< the slot for it, from 0 on
    int32_t tear = 0;
    int32_t evolution = 0;  ///< the item that it becomes; 0 or less is none
    int32_t decomposition = 0;
    int32_t setInfo = 0;
    int32_t titleItem = 0, titleValue = 0;  ///< what another title costs: so many of that item
    int32_t buffIdx = 0;
    std::vector<StatData> statList;
    std::string path;  ///< its model
    float size = 1;
    int32_t maxCount = 0;
    eASSET_KIND sellType = eASSET_KIND::gold;
    int32_t sellCost = 0;
    int32_t itemSubType = 0;  ///< an eITEM_EQUIP
    int32_t startGrade = 0;   ///< of equipment: the grade that is shown
    int32_t tamerIdx = 0;     ///< who may wear it
    int32_t maxExp = 0;       ///< the experience that fills tamer equipment; 0 or less at the highest grade
    int32_t skillIdx = 0, defSkillIdx = 0;  ///< of tamer equipment: its skill, and that in lane battles
    int32_t titleTear = 0, titleNum = 0;
    float success = 0;                   ///< the chance that raising its grade succeeds, in thousandths
    int32_t buyDia = 0, buyZibcoin = 0;  ///< the rows of the shop that sell it for diamonds, and for points

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDest() const;
    int32_t getMaxLv() const;
    /// Returns 0 if the item does not have that stat.
    float GetStat(eSTAT stat) const;

    bool isZibbetPiece() const { return itemType == eITEM_TYPE::piece && grade < 0; }
    /// Returns the creature that a piece is named after: the player's own, otherwise the species' second
    /// form.
    const EntityRecord* getPieceEntity() const;

    // Returns null when it has none.
    const BuffRecord* getBuffRecord() const;
    const SetRecord* getSetRecord() const;
    const SkillRecord* getSkillRecord() const;
    const SkillRecord* getDefSkillRecord() const;
    const UpgradeRecord* getUpgradeRecord() const;
};

class ItemTable : public TTableBase<ItemRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;
    /// The sheets "Equip" and "TamerEquip" have the equipment of creatures and tamers, any other the rest.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;

    /// Returns the pieces that any creature of a grade takes, or null.
    const ItemRecord* GetItemRecord_CommonPiece(int32_t grade) const;
    std::vector<const ItemRecord*> GetItemRecordList_Tamer(int32_t tamerIdx) const;
    /// Returns the items of a type that gives experience. For other types the list is empty.
    const std::vector<const ItemRecord*>& GetItemRecordList(eITEM_TYPE itemType) const;
    std::vector<const ItemRecord*> GetEquipItemRecordList(int32_t setIdx, int32_t upgrade) const;

private:
    std::vector<const ItemRecord*> m_expItemList, m_equipItem, m_tamerEquipItem, m_pieceList;
};
