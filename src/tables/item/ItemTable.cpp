/*
 * Loads the items and finds them by type, grade, set or tamer. LoadExcel picks an extra step for
 * the sheets of equipment, and OnLoad sorts the finished records into lists by type, which the
 * searches go through. An item refers to its buff, set, skills and upgrade by id; these are looked
 * up through TableMgr each time they are asked for.
 */
#include "tables/item/ItemTable.h"

#include "base/Stat.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/data/Format.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/UpgradeTable.h"

constexpr int32_t kTextPieceOf = 86;

template class TTableBase<ItemRecord>;

// A third argument names the sheet's column where it differs. "Get{1..3}" gathers the columns Get1
// to Get3, and "destIdx|desidx" takes whichever of the two the sheet has.
void ItemRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("icon", icon)("image", image)("itemType", itemType, "e_itemtype")("grade", grade)("nameIdx", nameIdx);
    a("destIdx", destIdx, "destIdx|desidx")("amount", amount, "value")("getList", getList, "Get{1..3}")(
        "upgrade", upgrade);
    a("socket", socket)("tear", tear)("evolution", evolution)("decomposition", decomposition);
    a("setInfo", setInfo)("titleItem", titleItem)("titleValue", titleValue)("buffIdx", buffIdx, "ItemBuff");
    a("statList", statList)("path", path)("size", size)("maxCount", maxCount)("sellType", sellType);
    a("sellCost", sellCost, "SellGold")("itemSubType", itemSubType)("startGrade", startGrade);
    a("tamerIdx", tamerIdx)("maxExp", maxExp)("skillIdx", skillIdx)("defSkillIdx", defSkillIdx, "defSkill");
    a("titleTear", titleTear)("titleNum", titleNum)("success", success)("buyDia", buyDia, "buy_dia");
    a("buyZibcoin", buyZibcoin, "buy_zibcoin");
}

// Depends on the player's save data as well as on the tables, so the same piece can change its
// name during play. The item's own index serves as the key in both searches.
const EntityRecord* ItemRecord::getPieceEntity() const {
    if (const auto owned = SaveData_Entity::Instance()->GetEntityData_Piece(index)) return owned->getRecord();
    return TableMgr::Instance()->entityTable->GetRecord_evolution(index, Define::minEvolutionGrade);
}

// Pieces of one species are named after a creature. If none is found, they fall back on their own
// text, like other items.
std::string ItemRecord::getName() const {
    const EntityRecord* creature = isZibbetPiece() ? getPieceEntity() : nullptr;
    return creature ? Format(GetText(kTextPieceOf), creature->getName()) : GetText(nameIdx);
}

// Only the text of experience items is a pattern, which takes the amount. Other texts are returned
// as they are.
std::string ItemRecord::getDest() const {
    if (destIdx == 0) return "Idx : 0";
    return itemType == eITEM_TYPE::expitem ? Format(GetText(destIdx), amount) : GetText(destIdx);
}

int32_t ItemRecord::getMaxLv() const {
    return grade * Define::maxItemLvPerGrade;
}

float ItemRecord::GetStat(eSTAT stat) const {
    return StatData::GetStatData(stat, 1, statList);
}

// An id of 0 or less means none and is not looked up. The getters below keep the same rule.
const BuffRecord* ItemRecord::getBuffRecord() const {
    return buffIdx > 0 ? TableMgr::Instance()->buffTable->GetRecord(buffIdx) : nullptr;
}

const SetRecord* ItemRecord::getSetRecord() const {
    return setInfo > 0 ? TableMgr::Instance()->setTable->GetRecord(setInfo) : nullptr;
}

const SkillRecord* ItemRecord::getSkillRecord() const {
    return skillIdx > 0 ? TableMgr::Instance()->skillTable->GetRecord(skillIdx) : nullptr;
}

const SkillRecord* ItemRecord::getDefSkillRecord() const {
    return defSkillIdx > 0 ? TableMgr::Instance()->skillTable->GetRecord(defSkillIdx) : nullptr;
}

const UpgradeRecord* ItemRecord::getUpgradeRecord() const {
    return upgrade > 0 ? TableMgr::Instance()->upgradeTable->GetRecord(upgrade) : nullptr;
}

// The lists hold pointers to the table's records, so this must run again whenever the records are
// replaced. Until it has run, the searches below find nothing.
void ItemTable::OnLoad() {
    auto list = [&](eITEM_TYPE type) {
        return Select([&](const ItemRecord& item) { return item.itemType == type; });
    };
    m_expItemList = list(eITEM_TYPE::expitem);
    m_equipItem = list(eITEM_TYPE::equip);
    m_tamerEquipItem = list(eITEM_TYPE::tamerEquip);
    m_pieceList = list(eITEM_TYPE::piece);
}

// The first match wins. Pieces of one species have a grade below 0, so a grade from 0 on can't
// find them.
const ItemRecord* ItemTable::GetItemRecord_CommonPiece(int32_t grade) const {
    for (const ItemRecord* item : m_pieceList)
        if (item->grade == grade) return item;
    return nullptr;
}

std::vector<const ItemRecord*> ItemTable::GetItemRecordList_Tamer(int32_t tamerIdx) const {
    std::vector<const ItemRecord*> items;
    for (const ItemRecord* item : m_tamerEquipItem)
        if (item->tamerIdx == tamerIdx) items.push_back(item);
    return items;
}

// Returns a reference, so the empty list has to be static to outlive the call. Equipment and
// pieces have lists too, but are not given out here.
const std::vector<const ItemRecord*>& ItemTable::GetItemRecordList(eITEM_TYPE itemType) const {
    static const std::vector<const ItemRecord*> none;
    return itemType == eITEM_TYPE::expitem ? m_expItemList : none;
}

// `upgrade` is compared with the item's id in the upgrade table, so it is not a level.
std::vector<const ItemRecord*> ItemTable::GetEquipItemRecordList(int32_t setIdx, int32_t upgrade) const {
    std::vector<const ItemRecord*> items;
    for (const ItemRecord* item : m_equipItem)
        if (item->setInfo == setIdx && item->upgrade == upgrade) items.push_back(item);
    return items;
}

namespace {
// The common fields are read first, then adjusted. Without a type in the sheet the item is
// equipment.
void LoadExcelRecord_Equip(ItemRecord& record, SheetRow& row) {
    record.LoadExcel(row);
    record.itemType = row.Get("type", eITEM_TYPE::equip);
    // Sheets count the slots from 1, the game from 0: slot 1 becomes 0.
    record.socket -= 1;
    // Adds three entries, from e_stat1, base1 and incstat1 and so on. A stat without cells still
    // adds one, with default values.
    for (std::string n : {"1", "2", "3"})
        record.statList.emplace_back(row.Get<eSTAT>("e_stat" + n), row.Get<float>("base" + n),
                                     row.Get<float>("incstat" + n));
}

void LoadExcelRecord_TamerEquip(ItemRecord& record, SheetRow& row) {
    record.LoadExcel(row);
    record.itemType = row.Get("type", eITEM_TYPE::tamerEquip);
    record.socket -= 1;
    // Replaces the amount that Fields read; without the column or a number in it, it becomes 0.
    record.amount = row.Get<int32_t>("UpgradeEXP");
}
}  // namespace

void ItemTable::LoadExcel(const std::string& sheetName, Sheet& rows) {
    // The table can have several sheets. Without this, a plain sheet that follows "Equip" would
    // still be read as equipment. The choice has to stand before the base class loads the rows.
    m_loadExcelAction = nullptr;
    if (sheetName == "Equip") m_loadExcelAction = LoadExcelRecord_Equip;
    if (sheetName == "TamerEquip") m_loadExcelAction = LoadExcelRecord_TamerEquip;
    TTableBase::LoadExcel(sheetName, rows);
}
