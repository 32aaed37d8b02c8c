#pragma once
#include "base/SaveList.h"
#include "battle/turn/BattleDmgInfo.h"

class EntitySaveData;
struct StageRecord;

/// How the battle of the current scene went. Every result screen draws from it.
struct BattleReport {
    /// Outside a battle it reports a defeat without any damage.
    static BattleReport Current();

    /// Returns the creatures of the team that is selected for the stage, in team order.
    SaveList<EntitySaveData> GetTeam() const;
    /// Returns the same creatures, those who dealt the most damage first.
    SaveList<EntitySaveData> GetTeamByDamage() const;
    /// The highest damage record of both sides, the player's if they are equal; null without any.
    const BattleDmgInfo* GetMvpInfo_Pvp() const;
    /// The experience that a victory gives to the player and to each creature.
    int32_t GetExp() const;

    const StageRecord* stage = nullptr;
    bool isClear = false;
    bool isTurnBattle = false;
    BattleDmgInfoGroup player, enemy;
};

/// Fades out to the lobby, which opens the screens of `openStage` if one is given.
void FadeToLobby(const StageRecord* openStage = nullptr);
