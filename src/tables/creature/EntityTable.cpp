/*
 * Imports creatures from sheets, groups the players' ones by species and answers questions about
 * them. LoadExcel picks a reader by sheet name, and both readers share one routine for skills and
 * stats. OnLoad then gathers all records that are not monsters into one EntityGroupData per
 * zibbetidx, which holds its evolution stages. The group queries work on those lists, so they find
 * nothing until OnLoad has run, and their pointers last only until it runs again.
 */
#include "tables/creature/EntityTable.h"

#include "base/Stat.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/UpgradeTable.h"

template class TTableBase<EntityRecord>;

const SkillRecord* SkillLv::getRecord() const {
    // The skill is looked up at each call, since only its index is stored. Callers must expect
    // null, as GetSkill does.
    return TableMgr::Instance()->skillTable->GetRecord(idx);
}

// EntityRecord

void EntityRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("team", team)("path", path)("aniType", aniType, "e_aniType")("icon", icon)("piece_icon", piece_icon);
    a("nameIdx", nameIdx)("destIdx", destIdx, "Desidx")("zibbetidx", zibbetidx);
    a("evolutionGrade", evolutionGrade)("grade", grade, "StartGrade")("attri", attri, "e_Attribute");
    a("setType", setType)("pieceNum", pieceNum)("race", race)("camera", camera)("atkType", atkType);
    a("isUseAction", isUseAction)("effectSize", effectSize)("position", position, "e_position");
    a("evolutionItemIdx", evolutionItemIdx)("evolutionItemCount", evolutionItemCount);
    a("evolutionIdx", evolutionIdx)("size", size)("lookDis", lookDis)("skillList", skillList);
    a("statList", statList)("entityKind", entityKind)("isShow", isShow)("buffCampidx", buffCampidx);
    a("uiSize", uiSize);
}

std::string EntityRecord::getName() const {
    return GetText(nameIdx);
}

std::string EntityRecord::getDest() const {
    return GetText(destIdx);
}

const SkillLv* EntityRecord::GetSkillLv(int32_t slot) const {
    // Slots start at -1, because the importer numbers column "skill0" that way.
    for (const SkillLv& skill : skillList)
        if (skill.slot == slot) return &skill;
    return nullptr;
}

const SkillRecord* EntityRecord::GetSkill(eSKILL_TYPE skillType) const {
    // The first match in column order wins, and skills without a record are passed over.
    for (const SkillLv& skill : skillList)
        if (const SkillRecord* record = skill.getRecord(); record && record->skillType == skillType)
            return record;
    return nullptr;
}

bool EntityRecord::CheckUpgrade() const {
    const UpgradeTable& upgrades = *TableMgr::Instance()->upgradeTable;
    // The species number also serves as the item index under which the inventory counts what is
    // needed to create the creature.
    return SaveData_Inven::Instance()->GetHaveCount(zibbetidx) >=
           upgrades.GetEntityCreateNeedCount(static_cast<int32_t>(grade));
}

std::string EntityRecord::GetAniName(const std::string& name, bool isInverse) const {
    return Define::GetSpineAniName(aniType, name, isInverse);
}

void EntityRecord::SetAniSkin(Skeleton* skeleton, bool isInverse) const {
    Define::SetSpineAniSkin(skeleton, aniType, isInverse);
}

// EntityGroupData

bool EntityGroupData::AddRecord(const EntityRecord* record) {
    // Monsters and other species are refused, and the group stays unchanged.
    if (record->team == eTEAM::monster || record->zibbetidx != zibbetIdx) return false;
    // The lowest evolution grade becomes first; on a tie the record added earlier stays.
    if (!first || record->evolutionGrade < first->evolutionGrade) first = record;
    // A single hidden stage hides the whole group.
    isShow = isShow && record->isShow;
    entityList.push_back(record);
    return true;
}

const EntityRecord* EntityGroupData::GetEvolutionGrade(int32_t evolutionGrade) const {
    for (const EntityRecord* record : entityList)
        if (record->evolutionGrade == evolutionGrade) return record;
    // A missing grade falls back to the record added first, which OnLoad makes the one with the
    // lowest index. That need not be the lowest grade, which is kept in first.
    return entityList.empty() ? nullptr : entityList[0];
}

// EntityTable

void EntityTable::OnLoad() {
    // Both containers are emptied because Load may run again, and the old groups point to replaced
    // records.
    m_entityGroupList.clear();
    m_groupPositions.clear();
    for (const EntityRecord* record : getRecordList()) {
        if (record->team == eTEAM::monster) continue;
        // The list's size is the position a new group is about to take. An existing species keeps
        // its old position: species 7, 7, 9 give 7 at 0 and 9 at 1. Positions, unlike pointers,
        // stay right while the list grows.
        auto [position, isNew] = m_groupPositions.emplace(record->zibbetidx, m_entityGroupList.size());
        if (isNew) m_entityGroupList.emplace_back(record->zibbetidx);
        // Each new group gets its first record at once, which is why other methods read
        // group.first without a null test.
        m_entityGroupList[position->second].AddRecord(record);
    }
}

const EntityGroupData* EntityTable::GetEntityGroup(int32_t zibbetIdx) const {
    auto position = m_groupPositions.find(zibbetIdx);
    return position == m_groupPositions.end() ? nullptr : &m_entityGroupList[position->second];
}

const EntityRecord* EntityTable::GetRecord_evolution(int32_t zibbetIdx, int32_t evolutionGrade) const {
    const EntityGroupData* group = GetEntityGroup(zibbetIdx);
    return group ? group->GetEvolutionGrade(evolutionGrade) : nullptr;
}

const EntityRecord* EntityTable::GetRecord_MinEvolution(int32_t zibbetIdx) const {
    const EntityGroupData* group = GetEntityGroup(zibbetIdx);
    return group ? group->first : nullptr;
}

std::vector<const EntityGroupData*> EntityTable::getGroupGradeList(eENTITY_GRADE grade) const {
    std::vector<const EntityGroupData*> groups;
    // The group's grade is that of its lowest evolution stage.
    for (const EntityGroupData& group : m_entityGroupList)
        if (group.first->grade == grade) groups.push_back(&group);
    return groups;
}

std::vector<const EntityRecord*> EntityTable::GetUserEntityList_EvoGrade(int32_t evolutionGrade) const {
    // This filters single records, so a stage can be listed although another stage hides its
    // group.
    return Select([&](const EntityRecord& record) {
        return record.team != eTEAM::monster && record.isShow && record.evolutionGrade == evolutionGrade;
    });
}

bool EntityTable::CheckUpgrade() const {
    const SaveData_Entity& owned = *SaveData_Entity::Instance();
    // The save data is asked first, so the inventory is checked only for species it has no entry
    // for.
    for (const EntityGroupData& group : m_entityGroupList)
        if (!owned.GetEntityData_Piece(group.zibbetIdx) && group.first->CheckUpgrade()) return true;
    return false;
}

// What sheets hold

namespace {
void LoadExcelRecord(EntityRecord& record, SheetRow& row, int skillColumns) {
    record.LoadExcel(row);
    // This stands after the row is read, so 1 holds whatever the row gave.
    record.lookDis = 1;
    for (int column = 0; column < skillColumns; ++column) {
        SkillLv skill;
        skill.idx = row.Get<int32_t>(column == 0 ? "skill0" : "skill0" + std::to_string(column));
        // Column "skill0" gets slot -1, "skill01" slot 0 and "skill03" slot 2. Empty columns are
        // left out without shifting the slots, so look skills up by slot and not by position.
        skill.slot = column - 1;
        if (skill.idx != 0) record.skillList.push_back(skill);
    }
    // Each line names a stat with its base and growth columns. Without a growth column the growth
    // is 0.
    struct {
        eSTAT stat;
        const char *base, *growth;
    } lines[] = {{eSTAT::atk, "BaseAtk", "IncAtk"},       {eSTAT::def, "BaseDef", "IncDef"},
                 {eSTAT::maxHp, "BaseHP", "IncHP"},       {eSTAT::atkSpd, "BaseSpd", nullptr},
                 {eSTAT::maxMp, "BaseMP", nullptr},       {eSTAT::dodgeRate, "BaseDog", nullptr},
                 {eSTAT::cri_dmg, "BaseCriDmg", nullptr}, {eSTAT::criRate, "BaseCri", nullptr}};
    for (auto [stat, base, growth] : lines)
        record.statList.emplace_back(stat, row.Get<float>(base), growth ? row.Get<float>(growth) : 0);
    StatData::LoadExcel_2(row, record.statList, 2);
}

void LoadExcelRecord_Zibbet(EntityRecord& record, SheetRow& row) {
    // Six columns run from "skill0" to "skill05"; monsters have three, up to "skill02".
    LoadExcelRecord(record, row, 6);
    record.team = eTEAM::user;
    record.isShow = row.Get<int32_t>("isShow") == 1;
    record.setType = row.Get<eSET_TYPE>("e_type");
    for (std::string n : {"1", "2", "3"}) {
        const auto item = row.Get<int32_t>("EvolutionMaterial" + n);
        const auto count = row.Get<int32_t>("MaterialNum" + n);
        // A material needs both an item and a count. Skipping the pair as a whole keeps the two
        // lists parallel: with materials 1 and 3 filled, they stand at positions 0 and 1 of both.
        if (item <= 0 || count <= 0) continue;
        record.evolutionItemIdx.push_back(item);
        record.evolutionItemCount.push_back(count);
    }
}

void LoadExcelRecord_Monster(EntityRecord& record, SheetRow& row) {
    LoadExcelRecord(record, row, 3);
    record.team = eTEAM::monster;
    // A monster without a scale keeps its natural size of 1.
    record.size = row.Get<float>("Scale", 1);
    record.entityKind = row.Get<eENTITY_KIND>("e_type");
}
}  // namespace

void EntityTable::LoadExcel(const std::string& sheetName, Sheet& rows) {
    // The reader must be set before the base class walks the rows. Any name other than "Monster"
    // is read as a sheet of players' creatures. Both kinds share one table, so an index may not
    // stand in two sheets.
    m_loadExcelAction = sheetName == "Monster" ? LoadExcelRecord_Monster : LoadExcelRecord_Zibbet;
    TTableBase::LoadExcel(sheetName, rows);
}
