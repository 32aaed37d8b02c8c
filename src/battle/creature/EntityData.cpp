/*
 * Works out a battle creature's stats, hp, mp and skills from its table record, level, equipment
 * and modifiers. The Apply methods filter permanent modifiers and end in ApplyBuffStat, which
 * appends to m_buffList; GetBaseStat sums that list anew on each call, and GetStat adds the timed
 * buffs from the BuffStatGroup. Init has to run before passives or skill look-ups, because it sets
 * the owning creature and fills the skill list. The player and PvP variants take skill levels,
 * equipment and slot keys from their saved data.
 */
#include "battle/creature/EntityData.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/rules/Define.h"
#include "core/rules/LayerDefine.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIHpBar.h"
#include "state/item/ItemSaveData.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/PvpCharInfo.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/DefZibbetTable.h"

namespace {
/// Modifiers with these targets reach a creature through its team's lists.
bool IsForTeam(eBUFF_TARGET target) {
    return target == eBUFF_TARGET::team || target == eBUFF_TARGET::zibbet;
}

// One row with a duration above 0 is enough; a skill without potency rows gives false.
bool HasTimedRow(const SkillRecord& skill) {
    return std::ranges::any_of(TableMgr::Instance()->potencyTable->GetRecords(skill.potencyList),
                               [](const PotencyRecord* row) { return row->duration > 0; });
}
}  // namespace

EntityData::EntityData(eTEAM team, const EntityRecord* record, int32_t level)
    : m_team(team), m_record(record), m_level(level) {
    // The look-up happens only here, so data built before the lane scene exists keeps a null
    // m_defRecord.
    if (record && Def2D_SceneLogic::instance())
        m_defRecord = TableMgr::Instance()->defZibbetTable->GetRecord(record->index);
}

void EntityData::Init(Entity* owner, Vec3 pos, Quat rot) {
    m_entity = owner;
    m_spawnPos = pos;
    m_spawnRot = rot;
    // InitSkill is virtual, so it runs here and not in the base constructor, where the player and
    // PvP versions could not be reached yet.
    InitSkill();
    owner->SetLayer(m_team == eTEAM::user ? LayerDefine::getUser() : LayerDefine::getMonster());
}

// Hp, mp, skills, equipment and permanent modifiers stay this creature's own. The buff group is
// shared, not copied, so a timed buff added through either creature shows on both.
void EntityData::SetData(const EntityData* other) {
    if (!other) return;
    m_team = other->m_team;
    m_spawnPos = other->m_spawnPos;
    m_spawnRot = other->m_spawnRot;
    m_level = other->m_level;
    m_grade = other->m_grade;
    posSlotIdx = other->posSlotIdx;
    line = other->line;
    posAtkSped = other->posAtkSped;
    row = other->row;
    weight = other->weight;
    turn = other->turn;
    m_BattleBuffGroup = other->m_BattleBuffGroup;
    // m_BattleBuffGroup now points to another group, so the creature has to watch that one. Before
    // Init there is no creature to tell.
    if (m_entity) m_entity->WatchBuffs();
}

float EntityData::GetDistance(float distance) const {
    return distance * m_record->size;
}

// Stats

float EntityData::GetBaseStat(eSTAT stat, float value) const {
    // Rates scale the record's value and the flat equipment stats, but not the adds. With a base
    // of 100, adds of 20 and rates of 0.5, the result is 20 + (100 + 50) = 170.
    float adds = GetBuffStat(stat, eSTAT_USE_TYPE::add) + value;
    float rates = GetBuffStat(stat, eSTAT_USE_TYPE::rate) +
                  SaveData_Inven::GetEquipStat(m_equipItemList, stat, eSTAT_USE_TYPE::rate, m_record);
    const float base = StatData::GetStatData(stat, m_level, m_record->statList) +
                       SaveData_Inven::GetEquipStat(m_equipItemList, stat, eSTAT_USE_TYPE::add, m_record);
    // The items' buff records count only outside the lane battle; their flat and rate stats above
    // count in both.
    if (!m_equipItemList.empty() && !Def2D_SceneLogic::instance()) {
        for (const std::shared_ptr<ItemSaveData>& item : m_equipItemList) {
            const ItemRecord* record = item ? item->getRecord() : nullptr;
            const BuffRecord* buff = record && record->buffIdx > 0 ? record->getBuffRecord() : nullptr;
            if (!buff) continue;
            const int32_t level = item->GetLevel();
            adds += Define::CalEquipItemEffect(stat, m_record, buff, level, eSTAT_USE_TYPE::add);
            rates += Define::CalEquipItemEffect(stat, m_record, buff, level, eSTAT_USE_TYPE::rate);
        }
    }
    return adds + (base + base * rates);
}

// Timed buffs come on top of the finished base stat, so the permanent rates do not scale them.
float EntityData::GetStat(eSTAT stat, float value) const {
    return m_BattleBuffGroup->GetStat(stat) + GetBaseStat(stat, value);
}

// GetMaxHp is at least 1, which keeps the clamp range valid. The maximum is read at this moment:
// if it drops later, m_hp stays as it is until the next call.
void EntityData::SetHp(float hp) {
    m_hp = std::clamp(hp, 0.0f, GetMaxHp());
}

void EntityData::AddHp(float amount) {
    SetHp(m_hp + amount);
    UITurnPlayScene* screen = UITurnPlayScene::Instance();
    if (screen && screen->m_HpBar) screen->m_HpBar->SetHP(m_team, amount);
}

void EntityData::SetMp(float mp) {
    m_mp = std::clamp(mp, 0.0f, GetMaxMp());
}

// Skills

void EntityData::FillSkills(const std::function<int32_t(int32_t)>& level,
                            const std::function<bool(int32_t)>& isEnable) {
    // Starting from an empty list lets InitSkill run again without doubling skills. Disabled
    // skills are listed too, so callers have to check isEnable.
    m_skillList.clear();
    for (const SkillLv& entry : m_record->skillList) {
        if (!entry.getRecord()) continue;
        m_skillList.push_back(std::make_shared<SkillData>(entry.slot, entry.idx, level(entry.slot), 0));
        m_skillList.back()->isEnable = isEnable(entry.slot);
    }
}

void EntityData::InitSkill() {
    FillSkills([](int32_t) { return 1; }, [](int32_t) { return true; });
}

std::vector<SkillRef> EntityData::GetSkillList(eSKILL_TYPE type) const {
    std::vector<SkillRef> skills;
    for (const SkillRef& skill : m_skillList)
        if (skill->IsType(type)) skills.push_back(skill);
    return skills;
}

SkillRef EntityData::GetSkill(eSKILL_TYPE type, int index) const {
    const std::vector<SkillRef> skills = GetSkillList(type);
    if (skills.empty()) return nullptr;
    // The index has to be in range for normal skills too, although an enabled one then replaces
    // the skill it names.
    if (index < 0 || index >= static_cast<int>(skills.size())) {
        Log::Error("index over");
        return nullptr;
    }
    // With normal skills in slots 1 and 3 enabled and slot 5 disabled, each valid index gives slot
    // 3. If none is enabled, the index decides.
    SkillRef best;
    if (type == eSKILL_TYPE::normal)
        for (const SkillRef& skill : skills)
            if (skill->isEnable && skill->slot > (best ? best->slot : 0)) best = skill;
    return best ? best : skills[index];
}

SkillRef EntityData::GetSkill(int32_t slot) const {
    return Find(m_skillList, &SkillData::slot, slot);
}

SkillRef EntityData::GetSkillIdx(int32_t tableIdx) const {
    return Find(m_skillList, &SkillData::tableIdx, tableIdx);
}

// Counts from 1 up to the limit and starts again at 1. With a limit of 3 it runs 0, 1, 2, 3, 1,
// and isDefAutoSkill can hold only at 3.
void EntityData::SetDefTurn() {
    defTurn = defTurn < EtcInt(kEtcLaneAttacksPerAutoSkill) ? defTurn + 1 : 1;
}

bool EntityData::isDefAutoSkill() const {
    // A limit of 0 turns the auto skill off; without that test, any defTurn would reach it.
    const int32_t attacks = EtcInt(kEtcLaneAttacksPerAutoSkill);
    return attacks != 0 && m_record->evolutionGrade < Define::limitDefAutoGrade && defTurn >= attacks;
}

// Permanent modifiers

bool EntityData::IsHaveBuffStat(eSTAT stat) const {
    return std::ranges::find(m_buffList, stat, &EntityBuffStat::getStatType) != m_buffList.end();
}

float EntityData::GetBuffStat(eSTAT stat, eSTAT_USE_TYPE useType) const {
    float sum = 0;
    for (const EntityBuffStat& buff : m_buffList)
        if (buff.getStatType() == stat && buff.getStatUseType() == useType) sum += buff.getStatValue();
    return sum;
}

// Sums like GetBuffStat but also matches the target info. With modifiers of 0.1 and 0.2 against
// info 2 and one against info 3, asking for 2 gives 0.3. Stats other than these two give 0.
float EntityData::GetAttriBuffStat(eSTAT stat, eSTAT_USE_TYPE useType, int32_t info) const {
    if (stat != eSTAT::attributedmg && stat != eSTAT::teamsetdmg) return 0;
    float sum = 0;
    for (const EntityBuffStat& buff : m_buffList)
        if (buff.getStatType() == stat && buff.getStatUseType() == useType && buff.getTargetInfo() == info)
            sum += buff.getStatValue();
    return sum;
}

void EntityData::ApplyEquipSetBuff(const std::vector<const BuffRecord*>& records) {
    for (const BuffRecord* record : records) ApplyBuffRecord(record, 1, true);
}

// The permanent pieces are appended on every call, so applying the same skills again without
// ClearBuffList counts them twice.
void EntityData::ApplyPassive(const std::vector<SkillRef>& skills) {
    for (const SkillRef& skill : skills) {
        const SkillRecord* record = skill && skill->isEnable ? skill->getSkillRecord() : nullptr;
        if (!record) continue;
        // AddPassive is asked only for skills with a timed row. It keeps its record in the buff
        // group, which SetData shares with a replacing creature.
        if (HasTimedRow(*record) && m_BattleBuffGroup->AddPassive(record->index))
            EntityMgr::Instance()->use.UseSkill(m_entity, m_entity, skill, nullptr);
        for (const BuffRecord* buff : TableMgr::Instance()->buffTable->GetRecords(record->buffPotencyList))
            ApplyBuffRecord(buff, skill->level, true);
    }
}

// A piece is applied only if IsEnableBuff accepts this creature's record. Without `useSelf`,
// pieces for the team or a species are applied directly as well.
void EntityData::ApplyBuffRecord(const BuffRecord* record, int32_t level, bool useSelf) {
    if (!record) return;
    for (const BuffPieceRecord& piece : record->dataList)
        if (!(useSelf && IsForTeam(piece.target)) && piece.IsEnableBuff(m_record))
            ApplyBuffPieceRecord(&piece, level);
}

void EntityData::ApplyBuffPieceRecord(const BuffPieceRecord* piece, int32_t level) {
    if (piece) ApplyBuffStat(EntityBuffStat(*piece, level));
}

void EntityData::ApplyBuffPieceRecord(eSTAT stat, eSTAT_USE_TYPE useType, float value, eBUFF_TARGET target,
                                      int32_t targetInfo) {
    ApplyBuffStat(EntityBuffStat(stat, useType, value, target, targetInfo));
}

// Together with ApplyTeamEntityBuffStat this splits one list without overlap. Given a self, a team
// and a species modifier, this method takes the first and the other one takes the team's, plus the
// species' if the index matches.
void EntityData::ApplyBuffStat(const std::vector<EntityBuffStat>& buffs) {
    for (const EntityBuffStat& buff : buffs)
        if (!IsForTeam(buff.getTarget())) ApplyBuffStat(buff);
}

void EntityData::ApplyTeamEntityBuffStat(const std::vector<EntityBuffStat>& buffs) {
    for (const EntityBuffStat& buff : buffs) {
        const bool isOwnSpecies =
            buff.getTarget() == eBUFF_TARGET::zibbet && buff.getTargetInfo() == m_record->zibbetidx;
        if (isOwnSpecies || buff.getTarget() == eBUFF_TARGET::team) ApplyBuffStat(buff);
    }
}

// EntityData_User

EntityData_User::EntityData_User(std::shared_ptr<EntitySaveData> saveData)
    : EntityData_User(saveData, saveData->getRecord()) {}

// The base is constructed before the members, so the level is read before saveData is moved away.
EntityData_User::EntityData_User(std::shared_ptr<EntitySaveData> saveData, const EntityRecord* record)
    : EntityData(eTEAM::user, record, saveData->GetLevel()), m_saveData(std::move(saveData)) {
    // The parameter is empty after the move, so the list has to come from the member.
    m_equipItemList = m_saveData->GetItemSaveDataList();
}

void EntityData_User::InitSkill() {
    // Levels and enabled flags are read from the save now; later changes there reach the list only
    // when InitSkill runs again.
    FillSkills([this](int32_t slot) { return m_saveData->GetSkillLv(slot); },
               [this](int32_t slot) { return m_saveData->IsEnableSkill(slot); });
}

int64_t EntityData_User::GetSlotIdx() const {
    return m_saveData->slotIdx;
}

std::vector<const BuffRecord*> EntityData_User::GetEquipSetBuffRecord() const {
    return m_saveData->GetSetBuffList();
}

std::vector<EntityBuffStat> EntityData_User::GetEquipBuffRecord(eBUFF_TARGET target) const {
    return m_saveData->GetEquipBuffList(target);
}

// EntityData_Pvp

EntityData_Pvp::EntityData_Pvp(const PvpZibbetInfo& saveData)
    : EntityData(eTEAM::monster, saveData.getRecord(), saveData.GetLevel()),
      m_saveData(std::make_shared<PvpZibbetInfo>(saveData)) {
    // m_saveData holds its own copy, so the caller's object need not outlive this one.
    m_equipItemList = saveData.GetItemSaveDataList();
}

void EntityData_Pvp::InitSkill() {
    FillSkills([this](int32_t slot) { return m_saveData->GetSkillLv(slot); },
               [this](int32_t slot) { return m_saveData->IsEnableSkill(slot); });
    SkillRef normal;
    // GetSkillList returns a separate vector, so erasing from m_skillList does not disturb the
    // loop.
    for (const SkillRef& skill : GetSkillList(eSKILL_TYPE::normal)) {
        if (skill->isEnable) normal = skill;
        std::erase(m_skillList, skill);
    }
    // The survivor moves to the end of the list. With normal skills listed as 1 enabled, 3 enabled
    // and 5 disabled, only 3 remains; if none is enabled, the creature has no normal skill.
    if (normal) m_skillList.push_back(normal);
}

int64_t EntityData_Pvp::GetSlotIdx() const {
    return m_saveData->pos;
}

std::vector<const BuffRecord*> EntityData_Pvp::GetEquipSetBuffRecord() const {
    return m_saveData->GetSetBuffList();
}

std::vector<EntityBuffStat> EntityData_Pvp::GetEquipBuffRecord(eBUFF_TARGET target) const {
    return m_saveData->GetEquipBuffList(target);
}
