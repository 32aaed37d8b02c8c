#include "dev/standin/SampleBattle.h"

#include <algorithm>

#include "core/Manager.h"
#include "dev/standin/StandInLink.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"

namespace {
constexpr int64_t kFirstSerial = 900'000'000;  // far from those of the account

/// Returns the other player whose level is nearest to the player's.
std::shared_ptr<PvpCharInfo> Opponent(const standin::Cast& cast) {
    // On a tie the first in the cast wins: at level 20, players of level 18 and 22 are both 2
    // away. The cast must have at least one player, because the result is dereferenced at once.
    const int32_t level = SaveData_User::Instance()->GetLevel();
    const standin::Player& player = *std::ranges::min_element(
        cast.players, {}, [&](const standin::Player& other) { return std::abs(other.level - level); });
    auto opponent = std::make_shared<PvpCharInfo>();
    opponent->slot = player.csn;
    opponent->charName = player.name;
    opponent->tamerId = player.tamer;
    opponent->exp = player.exp;
    opponent->pvpPoint = player.points;
    for (size_t i = 0; i < player.creatures.size(); ++i) {
        PvpZibbetInfo& creature = opponent->zibbetInfoList.emplace_back();
        creature.zibbetId = player.creatures[i].id;
        creature.exp = player.creatures[i].exp;
        creature.grade = player.creatures[i].grade;
        creature.skillLvList = player.creatures[i].skills;
        // creatures and team run in parallel, so the team needs a place for each creature.
        creature.pos = player.team[i].position;
    }
    return opponent;
}

void HoldIslandMap(const StageRecord& stage, const PvpCharInfo& holder) {
    SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    island._userData = std::make_shared<CragmereUser>(holder);
    island.detailMap = std::make_shared<CragmereMapDetail>();
    island.detailMap->m_MapId = stage.stage;
    island.detailMap->m_CSN = holder.slot;
    island.detailMap->m_TamerID = holder.tamerId;
    island.detailMap->m_Name = holder.charName;
}
}  // namespace

bool SampleBattle::Open(int32_t stageIdx) {
    const StageRecord* stage = TableMgr::Instance()->stageTable->GetRecord(stageIdx);
    StandInLink* link = StandInLink::Instance();
    if (!stage || !link) return false;
    const standin::World world = link->Get().Now();
    // The account must name this stage and its start before the stage opens, since no request is
    // sent here that would tell it.
    link->Get().account.battle.stage = stageIdx;
    link->Get().account.battle.startTime = world.now;

    if (SaveData_Stage::IsPvpType(stage->stageType)) {
        SaveData_Pvp::Instance()->m_SelectPvPInfo = Opponent(world.cast);
        Manager::Instance()->SetPvpTarget(SaveData_Pvp::Instance()->m_SelectPvPInfo);
    } else if (stage->stageType == eSTAGE_TYPE::tower) {
        // Replaces the whole list, so the tower has this one opponent.
        SaveData_Pvp::Instance()->charInfoList = {Opponent(world.cast)};
    } else if (stage->stageType == eSTAGE_TYPE::cragmere) {
        HoldIslandMap(*stage, *Opponent(world.cast));
    }
    Manager::Instance()->OpenStage(stage);
    return true;
}

void SampleBattle::SetTeam(const std::vector<Member>& team) {
    SaveList<EntitySaveData>& owned = SaveData_Entity::Instance()->dataList;
    // Removes the creatures of an earlier call, so that teams don't pile up. Those of the account
    // have lower serials and stay.
    std::erase_if(owned, [](const auto& creature) { return creature->slotIdx >= kFirstSerial; });
    DeckSaveDataGroup deck;
    for (const Member& member : team) {
        // The serial comes from the place: place 5 gets 900000005. Two members must not share a
        // place, or they would share a serial and a deck entry as well.
        EntitySaveData& creature =
            *owned.emplace_back(std::make_shared<EntitySaveData>(kFirstSerial + member.posIdx));
        creature.tableIdx = member.tableIdx;
        creature.exp = TableMgr::Instance()->expTable->GetExp(eEXP_KIND::entity, member.level);
        // getRecord needs the tableIdx set above to find the creature's starting grade.
        creature.grade = member.grade > 0 ? member.grade : static_cast<int32_t>(creature.getRecord()->grade);
        deck.GetDeckData(member.posIdx)->entitySlot = creature.slotIdx;
    }
    SaveData_Pvp::Instance()->SetPosition(SaveData_Pvp::GetDeckList(deck));
    // Ladders take their team from the positions set above, and these three groups get the same
    // deck.
    for (eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::defence, eSTAGE_TYPE::cragmere}) {
        SaveData_Deck::Instance()->GetSelectLocalGroup(type)->SetData(deck);
    }
}

void SampleBattle::SetTamerSkill(int32_t skillIdx) {
    TamerSaveData& tamer = *SaveData_Tamer::Instance()->GetSelectTamerData();
    // Both places are emptied first, so 0 or a skill that no item has leaves the tamer with
    // nothing.
    tamer.equipItemSlot = {-1, -1};
    for (const ItemRecord* record : TableMgr::Instance()->itemTable->getRecordList()) {
        // The test for 0 keeps items whose own skillIdx is 0 from matching.
        if (skillIdx == 0 || record->skillIdx != skillIdx) continue;
        // The serial follows from the record, so asking for the same skill again finds the same
        // item instead of adding another. The first record with the skill wins.
        auto item = FindOrAdd(SaveData_Inven::Instance()->dataList, &ItemSaveData::slot,
                              kFirstSerial + record->index);
        item->tableIdx = record->index;
        item->count = 1;
        tamer.equipItemSlot[0] = item->slot;
        return;
    }
}
