#pragma once
#include "standin/Call.h"

struct StageRecord;

// What the battles of all subjects share.
namespace standin {

/// Checks that the stage may be played now, takes the price of an extra play, and opens the battle in place
/// of any other.
void OpenBattle(Call& call, const StageRecord& stage, bool paysExtraPlay);
/// Closes the open battle and returns its stage; refuses if none is open.
const StageRecord& CloseBattle(Call& call);
/// The same for a request that ends the battles of one type only.
const StageRecord& CloseBattle(Call& call, eSTAGE_TYPE type);

void CountPlay(Call& call, const StageRecord& stage);
/// Notes a win: the play, the clear, the defeated monsters and the rewards.
void WinStage(Call& call, const StageRecord& stage);
/// Takes what the player still has of a battle's stamina. A battle that was fought is never refused.
void PayStamina(Call& call, int32_t stamina);

}  // namespace standin
