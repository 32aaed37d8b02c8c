/*
 * Collects the buff pieces that reach beyond their owner into lists, then adds them to one
 * creature at a time. AddMember and the SetTeam methods only append, so a rebuild starts with
 * Clear and takes in the whole team before the first ApplyMembers. ApplyMembers wipes the
 * creature's modifiers, so it has to run before ApplyTamerAndDeck and the stage buffs, which add
 * on top. The stage functions are static and use none of the lists.
 */
#include "battle/turn/team/TeamBuffs.h"

#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "core/Manager.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/TimeStageBuffTable.h"

namespace {
// What `targetInfo` is compared with depends on the target: the species index, `attri` or
// `setType`. For `self` and `all` it is ignored, and a target without a case here, such as `team`,
// is refused.
bool IsMeantFor(const BuffPieceRecord& piece, const EntityRecord& creature, bool withSelf) {
    switch (piece.target) {
        case eBUFF_TARGET::self:
            return withSelf;
        case eBUFF_TARGET::all:
            return true;
        case eBUFF_TARGET::zibbet:
            return piece.targetInfo == creature.zibbetidx;
        case eBUFF_TARGET::attri:
            return piece.targetInfo == static_cast<int32_t>(creature.attri);
        case eBUFF_TARGET::setType:
            return piece.targetInfo == static_cast<int32_t>(creature.setType);
        default:
            return false;
    }
}
}  // namespace

void TeamBuffs::AddMember(EntityData& member) {
    SetTeamEquipSetBuff(member.GetEquipSetBuffRecord());
    for (eBUFF_TARGET target : {eBUFF_TARGET::team, eBUFF_TARGET::zibbet})
        for (const EntityBuffStat& buff : member.GetEquipBuffRecord(target)) m_equipBuffList.push_back(buff);
    SetTeamPassiveBuffRecord(member.GetSkillList(eSKILL_TYPE::passive));
}

// Of a record with one `self` and two `team` pieces, only the two `team` pieces land in the list,
// each stored with the given level. A null record adds nothing.
void TeamBuffs::AddTeamEntityBuffStat(const BuffRecord* record, int32_t level, List& list) {
    if (!record) return;
    for (const BuffPieceRecord& piece : record->dataList)
        if (piece.target == eBUFF_TARGET::team || piece.target == eBUFF_TARGET::zibbet)
            list.emplace_back(piece, level);
}

void TeamBuffs::SetTeamEquipSetBuff(const Records& records) {
    for (const BuffRecord* record : records) AddTeamEntityBuffStat(record, 1, m_equipSetBuffList);
}

void TeamBuffs::SetTeamTamerSetBuff(const Records& records) {
    for (const BuffRecord* record : records) AddTeamEntityBuffStat(record, 1, m_tamerBuffList);
}

void TeamBuffs::SetTeamDeckBuff(const Records& records) {
    for (const BuffRecord* record : records) AddTeamEntityBuffStat(record, 1, m_deckBuffList);
}

void TeamBuffs::SetTeamPassiveBuffRecord(const std::vector<std::shared_ptr<SkillData>>& skills) {
    for (const std::shared_ptr<SkillData>& skill : skills) {
        // Disabled skills give the team nothing. The pieces of enabled ones carry the skill's own
        // level, unlike those of sets, tamer and deck, which are stored at level 1.
        if (!skill->isEnable) continue;
        for (int32_t id : skill->getSkillRecord()->buffPotencyList) {
            const BuffRecord* record = TableMgr::Instance()->buffTable->GetRecord(id);
            // An unknown id is logged and then dropped, because AddTeamEntityBuffStat returns on
            // null.
            if (!record) Log::Error("error");
            AddTeamEntityBuffStat(record, skill->getLevel(), m_passiveBuffList);
        }
    }
}

void TeamBuffs::ApplyMembers(EntityData& creature) const {
    // Without this, each rebuild would stack the same modifiers on top of those from the last one.
    creature.ClearBuffList();
    creature.ApplyEquipSetBuff(creature.GetEquipSetBuffRecord());
    creature.ApplyBuffStat(creature.GetEquipBuffRecord());
    creature.ApplyPassive(creature.GetSkillList(eSKILL_TYPE::passive));
    creature.ApplyTeamEntityBuffStat(m_equipSetBuffList);
    creature.ApplyTeamEntityBuffStat(m_equipBuffList);
    creature.ApplyTeamEntityBuffStat(m_passiveBuffList);
}

void TeamBuffs::ApplyTamerAndDeck(EntityData& creature) const {
    creature.ApplyTeamEntityBuffStat(m_tamerBuffList);
    creature.ApplyTeamEntityBuffStat(m_deckBuffList);
}

void TeamBuffs::SetStageBuff(EntityData& creature, const BuffRecord* record, bool withSelf) {
    if (!record) return;
    for (const BuffPieceRecord& piece : record->dataList) {
        if (!IsMeantFor(piece, *creature.getEntityRecord(), withSelf)) continue;
        switch (piece.stat) {
            case eSTAT::atk:
            case eSTAT::def:
            case eSTAT::maxHp:
            case eSTAT::criRate:
            case eSTAT::cri_dmg:
            case eSTAT::atkSpd:
            case eSTAT::dodgeRate:
            case eSTAT::mpr:
                creature.ApplyBuffStat(EntityBuffStat(piece, 1));
                break;
            case eSTAT::no_coolTime:
            case eSTAT::no_useMp:
                break;  // rules of the stage, which the battle asks for when it needs them
            // A stat without a case is reported and its piece left out, so a new kind of stage
            // stat needs a case above to take effect.
            default:
                Log::Error("NO CODE : " + EnumName(piece.stat));
        }
    }
}

void TeamBuffs::SetStageBuffs(EntityData& creature, bool withSelf) {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    if (!stage) return;
    SetStageBuff(creature, stage->getBuffRecord(), withSelf);
    const TableMgr& tables = *TableMgr::Instance();
    // The timed buffs come on top of the stage's own. Ids of 0 are passed over without a lookup.
    if (const TimeBuffTableRecord* timed = tables.timeStageBuffTable->GetEnableBuff(stage->stageType))
        for (int32_t id : timed->buffIdxs)
            if (id != 0) SetStageBuff(creature, tables.buffTable->GetRecord(id), withSelf);
}
