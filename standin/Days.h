#pragma once
#include "standin/World.h"

// What time does to an account. Nothing ticks: each request first catches up.
namespace standin {

/// Gives an account its character, as the player finds it on the first day.
void CreateCharacter(const World& world, Account& account, const std::string& name, int32_t tamer);

/// Begins the days, weeks and seasons that have come since the player was last seen. Returns the map that
/// the player has lost to one of the cast, or 0.
int32_t CatchUp(const World& world, Account& account);

/// Returns how long the time box takes from its start.
int32_t SecondsToOpen(const World& world, const TimeBox& box);
/// Returns what the last island season brings: the souls that the player had stored, and an event's bonus.
int32_t LastSeasonsSouls(const World& world, const Island& island);
/// Returns the maps that close when that day of an island season begins.
std::vector<uint8_t> MapsClosingOn(const World& world, int64_t islandDay);
bool IsMapOpen(const World& world, int32_t map);
void NoteAttack(const World& world, Territory& territory, int64_t attacker, bool isWon);
/// Gives the map to a new holder and notes the battle.
Territory& Conquer(const World& world, Account& account, int32_t map, int64_t holder);

}  // namespace standin
