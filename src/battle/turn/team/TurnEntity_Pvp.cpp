/*
 * Builds a team from another player's saved line-up and adds that player's tamer, deck and camp
 * modifiers. `m_pvpCharInfo` steers all of it: while it is null, no opponent is created and no
 * owner buffs are added. The tower variant uses this to switch between the stage's monsters and
 * opponents.
 */
#include "battle/turn/team/TurnEntity_Pvp.h"

#include "battle/creature/EntityData.h"
#include "core/Manager.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"

/// An opponent's camp buffs go by groups of four places, not by lines as the player's own do.
constexpr int32_t kPlacesPerCamp = 4;

void TurnEntity_Pvp::Create() {
    ClearEntity();
    if (!m_pvpCharInfo) return;
    for (const PvpZibbetInfo& info : m_pvpCharInfo->zibbetInfoList) {
        if (PlayTurnPos* place = Place(info.pos))
            CreatePlayer(*place, info);
        else
            Log::Error(Format("_posList.Length <= PvpZibbetInfo.pos : {0} len : {1}", info.pos,
                              std::ssize(m_playTurnPos)));
    }
}

void TurnEntity_Pvp::CalcTeamBuff() {
    TurnEntity::CalcTeamBuff();
    if (!m_pvpCharInfo) return;
    if (const TamerRecord* tamer = m_pvpCharInfo->getTamerRecord())
        m_teamBuffs.SetTeamTamerSetBuff(tamer->GetBuffList());
    // The setter appends, so the deck's buffs join the tamer's in one list and ApplyTamerAndDeck
    // hands out both.
    m_teamBuffs.SetTeamTamerSetBuff(m_pvpCharInfo->GetDeckBuff());
}

void TurnEntity_Pvp::ApplyOwnerBuffs(EntityData& creature) {
    if (!m_pvpCharInfo) return;
    m_teamBuffs.ApplyTamerAndDeck(creature);
    // Integer division picks the group: slot 3 gives 0, slot 5 gives 1.
    ApplyCampBuff(creature, *m_pvpCharInfo->GetCampBuffData(creature.posSlotIdx / kPlacesPerCamp));
}

TurnEntity_Cragmere::TurnEntity_Cragmere(PlayTurnPosList places)
    : TurnEntity_Pvp(std::move(places), SaveData_Cragmere::Instance()->_userData) {}

void TurnEntity_Tower::Create(int32_t wave) {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    if (stage && wave <= std::ssize(stage->waveIdxList)) {
        // Drops the last opponent, so that its tamer and camp don't strengthen the monsters.
        m_pvpCharInfo = nullptr;
        return CreateStageWave(wave);
    }
    const SaveList<PvpCharInfo>& opponents = SaveData_Pvp::Instance()->charInfoList;
    if (m_userDeckIdx >= opponents.size()) return;
    // The index moves on with each call, not with the wave number, so creating the same wave again
    // brings the next opponent.
    m_pvpCharInfo = opponents[m_userDeckIdx++];
    Create();
}
