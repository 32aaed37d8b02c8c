/*
 * Builds one side's team on its places, gathers the modifiers its members share and answers who
 * can be struck, reached or helped. New members pass through Add, which creates the entity, seats
 * it and enters it in the list. CalcTeamBuff must run before ResetEntityBuff, since the latter
 * reads the team lists that the former fills. The dead remain in the member list for a while, so
 * most work goes through Living, which returns a filtered copy.
 */
#include "battle/turn/team/TurnEntity.h"

#include <algorithm>

#include "battle/creature/BuffStatGroup.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "battle/creature/EntityModel.h"
#include "battle/creature/UIEntityPanel.h"
#include "battle/turn/Turn2D_EntityStates.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/Manager.h"
#include "engine/data/Format.h"
#include "state/creature/CampBuffData.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"
#include "ui/panels/UIPanelHp.h"

namespace {
/// Returns the current stage's wave of that number, counted from 1, or null.
const WaveRecord* StageWave(int32_t wave) {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    // Wave numbers start at 1 and the list at 0: with three waves, 1 to 3 map to entries 0 to 2,
    // while 0 and 4 give null.
    if (!stage || wave < 1 || wave > std::ssize(stage->waveIdxList)) return nullptr;
    return TableMgr::Instance()->waveTable->GetRecord(stage->waveIdxList[wave - 1]);
}

void SetWaveBuff(EntityData& creature) {
    // The scene logic can be absent; the creature then simply gets no wave buff.
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    const WaveRecord* wave = logic ? StageWave(logic->getWave()) : nullptr;
    if (wave && wave->buffIdx > 0)
        TeamBuffs::SetStageBuff(creature, TableMgr::Instance()->buffTable->GetRecord(wave->buffIdx));
}

/// Adds what the creature's neighbours in the deck give it.
void SetFormationBuff(EntityData& creature) {
    auto deck = SaveData_Deck::Instance()->GetStageDeckGroup();
    if (!deck) return;
    for (const BuffRecord* buff : deck->GetZibbetCampBuff(creature.posSlotIdx))
        TeamBuffs::SetStageBuff(creature, buff);
}

/// The attacker's own row counts most, then a taunt, a row beside it, the front line and the upper row.
int32_t TargetWeight(EntityData& target, int32_t attackerRow) {
    const int32_t rowsApart = std::abs(target.row - attackerRow);
    return (rowsApart == 0 ? 10000 : 100) + (target.getBattleBuff()->IsHasStat(eSTAT::targeting) ? 4000 : 0) +
           (rowsApart == 1 ? 1000 : 0) + (4 - target.line) * 100 + (3 - target.row) * 10;
}

// `line` reaches only direct neighbours: from row 0 it includes row 1 of the same line but not row
// 2. `row` has no such limit. Kinds other than these and `all` reach nobody.
bool IsReached(const EntityData& from, const EntityData& other, eSKILL_FIND_TARGET find) {
    switch (find) {
        case eSKILL_FIND_TARGET::line:
            return other.line == from.line && std::abs(other.row - from.row) <= 1;
        case eSKILL_FIND_TARGET::row:
            return other.row == from.row;
        default:
            return find == eSKILL_FIND_TARGET::all;
    }
}
}  // namespace

// Modifiers

void TurnEntity::CalcTeamBuff() {
    // The lists only grow, so a second calculation without clearing would count each gift twice.
    // Dead members give nothing.
    m_teamBuffs.Clear();
    for (Entity* entity : Living()) m_teamBuffs.AddMember(*entity->getData());
}

void TurnEntity::ResetEntityBuff() {
    for (Entity* entity : Living()) ResetEntityBuff(entity);
}

void TurnEntity::ResetEntityData() {
    for (Entity* entity : Living()) entity->getData()->ResetData();
}

void TurnEntity::ResetEntityBuff(Entity* entity) {
    if (!Entity::IsLife(entity)) return;
    EntityData& creature = *entity->getData();
    // This comes first because it clears the creature's modifiers; the stage, formation or wave,
    // and owner buffs below would be lost if added earlier.
    m_teamBuffs.ApplyMembers(creature);
    TeamBuffs::SetStageBuffs(creature);
    creature.getTeam() == eTEAM::user ? SetFormationBuff(creature) : SetWaveBuff(creature);
    ApplyOwnerBuffs(creature);
}

void TurnEntity::ApplyCampBuff(EntityData& creature, const CampBuffData& buff) {
    for (int32_t line : {0, 1})
        creature.ApplyBuffPieceRecord(buff.GetStatType(line), eSTAT_USE_TYPE::add, buff.GetStatValue(line),
                                      eBUFF_TARGET::self, 0);
}

// New members

PlayTurnPos* TurnEntity::Place(int32_t posIdx) const {
    return posIdx >= 1 && posIdx <= std::ssize(m_playTurnPos) ? m_playTurnPos[posIdx - 1].Get() : nullptr;
}

Entity* TurnEntity::Add(PlayTurnPos& place, std::shared_ptr<EntityData> data, bool isSpawnPos) {
    // The team is read before `data` is moved into Create, after which the pointer is empty.
    const eTEAM team = data->getTeam();
    Turn2D_EntityCreate_Battle factory;
    Entity* entity = EntityMgr::Instance()->Create(std::move(data), {}, FacingOf(team), factory);
    // On failure neither the place nor the member list has been touched.
    if (!entity) return nullptr;
    entity->getPanel()->ShowHpPanel(
        {}, team == eTEAM::user ? "UI/Panel/UIPanelHp_player" : "UI/Panel/UIPanelHp_enemy");
    place.SetEntity(entity, isSpawnPos);
    m_entityList.push_back(entity);
    return entity;
}

Entity* TurnEntity::CreatePlayer(PlayTurnPos& place, const std::shared_ptr<EntitySaveData>& saveData) {
    return saveData ? CreatePlayer(place, saveData->getRecord(), saveData) : nullptr;
}

Entity* TurnEntity::CreatePlayer(PlayTurnPos& place, const EntityRecord* record,
                                 const std::shared_ptr<EntitySaveData>& saveData) {
    return saveData ? Add(place, std::make_shared<EntityData_User>(saveData, record), false) : nullptr;
}

Entity* TurnEntity::CreatePlayer(PlayTurnPos& place, const PvpZibbetInfo& info) {
    return Add(place, std::make_shared<EntityData_Pvp>(info), false);
}

Entity* TurnEntity::CreateEvo(PlayTurnPos& place, std::shared_ptr<EntityData> data) {
    return Add(place, std::move(data), true);
}

void TurnEntity::CreateStageWave(int32_t wave) {
    // The old team is closed even if the requested wave turns out not to exist, which leaves the
    // side empty.
    ClearEntity();
    const WaveRecord* record = StageWave(wave);
    if (!record) return;
    // A found wave implies a stage, so its record needs no second null check. Levels are looked up
    // from 0, hence `wave - 1`.
    const int32_t level = Manager::Instance()->getStageRecord()->GetWaveLevel(wave - 1);
    for (const WaveData& monster : record->waveDataList) {
        PlayTurnPos* place = Place(monster.getPosIdx());
        if (!place) {
            Log::Error(Format("wave {0} has no place {1}", record->index, monster.areaIdx));
            continue;
        }
        const EntityRecord* kind = monster.getEntityRecord();
        Entity* entity = Add(*place, std::make_shared<EntityData>(eTEAM::monster, kind, level), false);
        if (entity && kind->entityKind == eENTITY_KIND::boss)
            entity->getModel()->PlayFx(EntityModel::eFX_TYPE::boss);
    }
}

// Membership

void TurnEntity::RemoveEntity(Entity* entity) {
    // Only takes the creature off the list; unlike ClearEntity it doesn't close it.
    if (entity) std::erase_if(m_entityList, [&](Entity* member) { return member == entity; });
}

void TurnEntity::ClearEntity() {
    // The list is emptied before the first Close, so a RemoveEntity call made during closing can't
    // disturb this loop.
    for (Entity* entity : std::exchange(m_entityList, {}))
        if (entity) entity->Close();
}

void TurnEntity::CheckDeath() {
    m_entityList = Living();
}

EntityList TurnEntity::Living() const {
    EntityList living;
    std::ranges::copy_if(m_entityList, std::back_inserter(living), Entity::IsLife);
    return living;
}

// Questions

bool TurnEntity::IsAllDeath() const {
    // A team without members also counts as dead.
    return std::ranges::none_of(m_entityList, Entity::IsLife);
}

Entity* TurnEntity::GetAtkTargetEntity(int32_t row) {
    // Only the living get a fresh weight. The dead keep their old one and may sort to the front,
    // which is why the first living entry is searched for afterwards.
    for (Entity* entity : Living()) entity->getData()->weight = TargetWeight(*entity->getData(), row);
    // The sort is stable, so creatures of equal weight keep their present order. Null entries
    // count as 0.
    std::ranges::stable_sort(m_entityList, std::greater{},
                             [](Entity* entity) { return entity ? entity->getData()->weight : 0; });
    auto first = std::ranges::find_if(m_entityList, Entity::IsLife);
    return first == m_entityList.end() ? nullptr : first->Get();
}

EntityList TurnEntity::GetFindEntity(Entity* entity, eSKILL_FIND_TARGET find) const {
    EntityList found = Living();
    std::erase_if(found, [&](Entity* other) {
        // The null check comes first, so a null `entity` yields an empty list instead of being
        // dereferenced.
        return !entity || other == entity || !IsReached(*entity->getData(), *other->getData(), find);
    });
    return found;
}

EntityList TurnEntity::GetFindEntity(eSKILL_FIND_TARGET find) const {
    return find == eSKILL_FIND_TARGET::all || find == eSKILL_FIND_TARGET::team ? Living() : EntityList{};
}

// Null if nobody lives, so callers must check the result.
Entity* TurnEntity::GetTargetFriend() const {
    auto health = [](Entity* entity) { return entity->getData()->getHp() / entity->getData()->GetMaxHp(); };
    Entity* weakest = nullptr;
    for (Entity* entity : Living())
        if (!weakest || health(entity) <= health(weakest)) weakest = entity;
    return weakest;
}

void TurnEntity::SetShowHpBar(bool show) {
    for (Entity* entity : Living()) {
        UIEntityPanel& panel = *entity->getPanel();
        // The new state is stored even when there is no health panel. Fading starts only on a real
        // change, so repeated calls with the same value do nothing.
        const bool hasChanged = std::exchange(panel.m_isShowHp, show) != show;
        if (hasChanged && panel.getHpPanel()) panel.getHpPanel()->SetFading(!show);
    }
}

void TurnEntity::SetEntityPosZ() {
    for (Entity* entity : Living()) entity->SetZ(entity->getData()->getSpawnPos().z);
}
