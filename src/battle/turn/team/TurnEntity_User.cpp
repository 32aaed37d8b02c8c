/*
 * Fills the player's side of a battle by turns, either from the deck saved for the stage or from a
 * fixed table of four tutorial creatures. Both ways clear the old team first, then look up a place
 * for each creature and hand the pair to CreatePlayer. For the player's own team, CalcTeamBuff
 * gathers the tamer and deck buffs in m_teamBuffs, and ApplyOwnerBuffs later puts them on a single
 * creature together with the camp buff of its line.
 */
#include "battle/turn/team/TurnEntity_User.h"

#include "battle/creature/EntityData.h"
#include "core/Manager.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "state/account/SaveData_User.h"
#include "state/creature/EntitySaveData.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/creature/ExpTable.h"
#include "tables/stage/StageTable.h"

namespace {
struct TutorialCreature {
    int32_t etcIdx;  ///< the game constant that holds the creature's id
    // True gives the curve's maximum experience, false starts the creature at 0.
    bool hasAllExp;
    int32_t skillLevel;
    int32_t posIdx;
};
constexpr TutorialCreature kTutorialTeam[] = {{kEtcTutorialCreature1, true, 50, 2},
                                              {kEtcTutorialCreature2, true, 1, 5},
                                              {kEtcTutorialCreature3, false, 1, 8},
                                              {kEtcTutorialCreature4, true, 1, 4}};
}  // namespace

void TurnEntity_User::Create() {
    // Clearing comes before the deck check, so a missing deck leaves an empty team, not the
    // previous one.
    ClearEntity();
    std::shared_ptr<DeckSaveDataGroup> deck = SaveData_Deck::Instance()->GetStageDeckGroup();
    if (!deck) return;
    for (const std::shared_ptr<DeckSaveData>& entry : deck->dataList) {
        std::shared_ptr<EntitySaveData> creature = entry->GetEntityData();
        // Slots count from 1; an entry with a lower slot, or without a creature, is skipped
        // silently.
        if (!creature || entry->slot < 1) continue;
        if (PlayTurnPos* place = Place(entry->slot))
            CreatePlayer(*place, creature);
        else
            Log::Error(Format("_posList.Length <= _deckSaveData.slot : {0} len : {1}", entry->slot,
                              std::ssize(m_playTurnPos)));
    }
}

void TurnEntity_User::CalcTeamBuff() {
    TurnEntity::CalcTeamBuff();
    m_teamBuffs.SetTeamTamerSetBuff(SaveData_Tamer::Instance()->GetSelectBuff());
    if (std::shared_ptr<DeckSaveDataGroup> deck = SaveData_Deck::Instance()->GetStageDeckGroup())
        m_teamBuffs.SetTeamDeckBuff(deck->GetBuff());
}

void TurnEntity_User::ApplyOwnerBuffs(EntityData& creature) {
    m_teamBuffs.ApplyTamerAndDeck(creature);
    ApplyCampBuff(creature, *SaveData_User::Instance()->GetCampBuffData(creature.line - 1));
}

void TurnEntity_Tuto::Create() {
    ClearEntity();
    const ExpRecord* curve = TableMgr::Instance()->expTable->GetRecord(eEXP_KIND::entity);
    int64_t serial = 0;
    for (const TutorialCreature& member : kTutorialTeam) {
        // The serials 1 to 4 are made up here to tell the borrowed creatures apart.
        auto creature = std::make_shared<EntitySaveData>(++serial);
        creature->tableIdx = EtcInt(member.etcIdx);
        creature->grade = EntitySaveData::GetMaxGrade;
        creature->exp = member.hasAllExp && curve ? curve->GetMaxExp() : 0;
        creature->skillLevel.fill(member.skillLevel);
        if (PlayTurnPos* place = Place(member.posIdx)) CreatePlayer(*place, creature);
    }
}
