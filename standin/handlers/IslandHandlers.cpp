/*
 * Lets the player fight for maps, hold them as territories and harvest souls from them. A fight
 * takes two requests: Attack checks the map and opens the battle, then EndAttack closes it, takes
 * the stamina and either calls Win or notes the defeat on a held map. Win takes the map if a team
 * was sent and a place is free, and hands out the rewards. The account keeps territories by map
 * with the holder's number, which HolderOf turns into a player. Souls from wins and harvests go
 * through StoreSouls, which applies the storage limit.
 */
#include "protocol/island_generated.h"
#include "standin/Days.h"
#include "standin/Routes.h"
#include "standin/handlers/Battles.h"
#include "tables/base/RewardData.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "tables/stage/StageTable.h"

namespace standin {
namespace {
using namespace wire;

/// Returns the player or one of the cast, with the team that defends the territory.
Player HolderOf(Call& call, int64_t csn, const std::vector<Place>& ownTeam = {}) {
    // One of the cast comes with a team of its own, so ownTeam matters for the player alone.
    if (const Player* other = call.cast.Find(csn)) return *other;
    const Account& me = call.me;
    Player self{
        .csn = me.csn, .name = me.name, .tamer = me.tamer, .level = call.LevelOf(me), .team = ownTeam};
    // Keeps the order of the team, which Detail relies on when it pairs creatures with positions.
    for (const Place& place : ownTeam) self.creatures.push_back(Held(call.me.FindCreature(place.serial)));
    return self;
}

/// Returns null for a map that nobody holds.
Territory* TerritoryOf(Call& call, int32_t map) {
    const auto found = call.me.island.territories.find(map);
    return found == call.me.island.territories.end() ? nullptr : &found->second;
}

Territory& OwnTerritory(Call& call, int32_t map) {
    Territory* territory = TerritoryOf(call, map);
    // The pointer is tested first, so an unheld map is refused without reading a holder.
    Need(territory && IsMapOpen(call, map), Code::eMapNotFind);
    Need(territory->holder == call.me.csn, Code::eMapNotMine);
    return *territory;
}

// A map that nobody holds passes. The comparison with shieldEnd is strict, so a shield still
// protects at the exact time it ends.
void NeedAttackable(Call& call, int32_t map) {
    const Territory* territory = TerritoryOf(call, map);
    if (!territory) return;
    Need(territory->holder != call.me.csn, Code::eMapMine);
    Need(territory->shieldEnd < call.now, Code::eMapNotItemTimeEnd);
}

void StoreSouls(Call& call, int64_t souls) {
    Island& island = call.me.island;
    // Level 1 reads record 0, level 2 record 1 and so on. Level 0, or a record that is not found,
    // falls back to kEtcIslandFirstStorage.
    const auto* step = island.storageLevel > 0 ? call.tables.cragmereSoulUpgradeTable->GetRecord(
                                                     F_UpgradeType::storage, island.storageLevel - 1)
                                               : nullptr;
    // Not less than the present stock, so souls above the limit are not cut. With room for 500, a
    // stock of 480 plus 50 becomes 500, and a stock of 600 stays 600.
    const int32_t capacity =
        std::max(island.souls, step ? step->zibsoulValue : call.Etc(kEtcIslandFirstStorage));
    island.souls = static_cast<int32_t>(std::min<int64_t>(capacity, island.souls + souls));
}

Answer Maps(Call& call, const C2S_Battle_Map_Info&) {
    const auto maps = ListOf(call, call.me.island.territories, [&](const auto& entry) {
        const auto& [map, territory] = entry;
        Player holder = HolderOf(call, territory.holder, territory.team);
        // Fills a shorter team up with default places, because the five reads below do not check
        // bounds. The holder is a copy, so the stored team keeps its length.
        holder.team.resize(5);
        const auto& team = holder.team;
        return CreateBattleMapBasicInfoData(call.out, map, holder.csn, holder.level, holder.tamer,
                                            team[0].serial, team[1].serial, team[2].serial, team[3].serial,
                                            team[4].serial, territory.harvestTime, territory.shieldEnd);
    });
    return CreateS2C_Battle_Map_Info(call.out, maps);
}

Answer Detail(Call& call, const C2S_Battle_Map_Detail& request) {
    const int32_t map = Row(call.tables.cragmereMapInfoTable, request.MapID()).index;
    const Territory* territory = TerritoryOf(call, map);
    if (!territory) return CreateS2C_Battle_Map_Detail(call.out, map);
    const Player holder = HolderOf(call, territory->holder, territory->team);
    // Walks the team alongside the creatures, which needs both in the same order and ListOf to
    // visit them one after the other.
    size_t i = 0;
    const auto team = ListOf(call, holder.creatures, [&](const Creature& creature) {
        return CreateZibbetBasicCommon(call.out, holder.team[i++].position, creature.serial, creature.id);
    });
    const auto history = ListOf(call, territory->history, [&](const Fight& fight) {
        const Player attacker = HolderOf(call, fight.attacker);
        return CreateBattleHistory_CommonDirect(call.out, attacker.level, attacker.tamer, fight.isWon,
                                                attacker.name.c_str(), fight.time);
    });
    return CreateS2C_Battle_Map_Detail(call.out, map, holder.csn, call.out.CreateString(holder.name),
                                       holder.level, team, territory->harvestTime, territory->shieldEnd,
                                       history);
}

Answer Attack(Call& call, const C2S_Battle_Map_Start& request) {
    const CragmereMapInfoRecord& map = Row(call.tables.cragmereMapInfoTable, request.MapID());
    Need(call.LevelOf(call.me) >= call.Etc(kEtcIslandOpenLevel), Code::eOutOfLevel);
    Need(IsMapOpen(call, map.index), Code::eTimeEnd);
    NeedAttackable(call, map.index);
    // Checked here but paid in EndAttack, whether the fight is won or lost.
    Need(call.StaminaOf(call.me) >= call.Etc(kEtcIslandStamina), Code::eOutOfStamina);
    OpenBattle(call, Row(call.tables.stageTable, map.m_StageIdx), false);

    const Territory* territory = TerritoryOf(call, map.index);
    if (!territory) return CreateS2C_Battle_Map_Start(call.out);
    // NeedAttackable has ruled out the player as the holder, so there is no own team to pass.
    const Player holder = HolderOf(call, territory->holder);
    const auto team = ListOf(call, holder.creatures, [&](const Creature& creature) {
        const auto& skills = creature.skills;
        return CreateBattleZibbetInfo(call.out, creature.serial, creature.id, creature.exp, creature.grade,
                                      skills[0], skills[1], skills[2], skills[3], skills[4]);
    });
    return CreateS2C_Battle_Map_Start(call.out, team, Write(call, holder.campBuffs));
}

/// Without a free place the player can still attack, for the rewards alone.
bool HasFreePlace(Call& call) {
    const Island& island = call.me.island;
    // Compared with the free places plus the bought ones: with 2 free and 1 bought, a player who
    // holds 2 territories can take a third but not a fourth.
    const auto held = std::ranges::count_if(
        island.territories, [&](const auto& entry) { return entry.second.holder == call.me.csn; });
    return held < call.Etc(kEtcIslandFreeSlots) + island.boughtSlots;
}

void Win(Call& call, int32_t map, const StageRecord& stage, MessageList<ZibbetBasicCommon> fighters) {
    std::vector<Place> team;
    for (const ZibbetBasicCommon* fighter : fighters) team.emplace_back(fighter->ZSN(), fighter->Pos());
    // A place may have become free since the attack began, when no defence team was asked for.
    if (!team.empty() && IsMapOpen(call, map) && HasFreePlace(call)) {
        // The team comes from the request, so it is checked before it becomes the defence.
        call.NeedTeam(team);
        Conquer(call, call.me, map, call.me.csn).team = team;
    }
    // Counts the win even if no territory was taken.
    ++call.me.island.wins;
    for (const RewardData* line : call.Roll(stage.rewardIdx)) {
        // Souls go into the limited storage, where a surplus is lost; other rewards are granted
        // directly.
        if (ItemIdOf(line->rewardKind, line->rewardValue) == kSouls)
            StoreSouls(call, line->rewardCount);
        else
            call.Grant(*line);
    }
}

Answer EndAttack(Call& call, const C2S_Battle_Map_End& request) {
    const CragmereMapInfoRecord& map = Row(call.tables.cragmereMapInfoTable, request.MapID());
    const StageRecord& stage = CloseBattle(call, eSTAGE_TYPE::cragmere);
    // The request names the map, so it must match the stage of the battle just closed; otherwise a
    // win on one map could be claimed for another.
    Need(stage.index == map.m_StageIdx, Code::eNotFind);
    // Checked again, because the territory may no longer be as Attack found it.
    NeedAttackable(call, map.index);
    PayStamina(call, call.Etc(kEtcIslandStamina));
    if (request.IsClear()) {
        Win(call, map.index, stage, request.ZibbetData());
    } else if (Territory* territory = TerritoryOf(call, map.index)) {
        NoteAttack(call, *territory, call.me.csn, false);
    }
    return CreateS2C_Battle_Map_End(call.out, call.me.island.souls, QuestUpdates(call), StaminaUpdate(call),
                                    SpendTotals(call));
}

Answer Harvest(Call& call, const C2S_Battle_Map_Get& request) {
    Territory& territory = OwnTerritory(call, request.MapID());
    const int32_t drive = Row(call.tables.cragmereMapInfoTable, request.MapID()).m_DriveIdx;
    // At least 1, because it is used as a divisor.
    const int64_t seconds = std::max(1, call.Etc(kEtcIslandHarvestSeconds));
    const int64_t ticks = std::max<int64_t>(0, call.now - territory.harvestTime) / seconds;
    // Moves on by whole ticks, so the rest counts towards the next harvest. With 600 seconds a
    // tick, 1500 seconds give 2 ticks, and 300 seconds remain.
    territory.harvestTime += ticks * seconds;
    // What the storage cannot hold is lost, as harvestTime has already moved on.
    StoreSouls(call, ticks * Row(call.tables.cragmereDriveInfoTable, drive).m_Value);
    return CreateS2C_Battle_Map_Get(call.out, request.MapID(), call.me.island.souls);
}

Answer Shield(Call& call, const C2S_Battle_Item_Use& request) {
    Territory& territory = OwnTerritory(call, request.MapID());
    const CragmereSoulUpgradeRecord& shield = Row(call.tables.cragmereSoulUpgradeTable, request.ItemID());
    Need(shield.eType == F_UpgradeType::shield, Code::eNotFindTable);
    // The order decides the answer: a running shield gives eMapNotItemTimeEnd, one that has run
    // out eMapAlreadyUseOnce. A shieldEnd of 0 means no shield so far and passes both.
    Need(territory.shieldEnd < call.now, Code::eMapNotItemTimeEnd);
    Need(territory.shieldEnd == 0, Code::eMapAlreadyUseOnce);
    call.Pay(shield.m_costIdx, shield.upgradeValue);
    // In a shield's row upgradeValue is the price and zibsoulValue the hours, so 8 protects until
    // now + 8 * kHour.
    territory.shieldEnd = call.now + shield.zibsoulValue * kHour;
    return CreateS2C_Battle_Item_Use(call.out, request.MapID(), territory.shieldEnd, GoldUpdate(call));
}

Answer Upgrade(Call& call, const C2S_Battle_Upgrade& request) {
    const auto type = static_cast<F_UpgradeType>(request.UpgradeType());
    const CragmereSoulUpgradeRecord& step = Row(call.tables.cragmereSoulUpgradeTable, request.Upgradeidx());
    Need(step.eType == type && type != F_UpgradeType::shield, Code::eNotFindTable);
    // A reference, so that the increment below reaches the chosen counter.
    int32_t& level =
        type == F_UpgradeType::storage ? call.me.island.storageLevel : call.me.island.boughtSlots;
    const auto& steps = call.tables.cragmereSoulUpgradeTable->GetRecordList(type);
    // Compares addresses, so the request must name the very next step; skipping or repeating one
    // is refused. At storage level 2 that is steps[2], and the level becomes 3, for which
    // StoreSouls reads record 2.
    Need(level < std::ssize(steps) && steps[level] == &step, Code::eMaxLimit);
    call.Pay(step.m_costIdx, step.upgradeValue);
    ++level;
    return CreateS2C_Battle_Upgrade(call.out, request.UpgradeType(), level, GoldUpdate(call),
                                    QuestUpdates(call), SpendTotals(call));
}

Answer ClaimSeason(Call& call, const C2S_Battle_RewardRound&) {
    Island& island = call.me.island;
    Need(island.lastSouls > 0, Code::eMapNothigGain);
    // Sets the mark and tests its old value in one step, so a second claim is refused. The check
    // above comes first, so a season without souls does not set the mark.
    Need(!std::exchange(island.isRewardTaken, true), Code::eRewardRecv);
    // Does not pass through StoreSouls, so its limit does not apply here.
    call.Grant(kSouls, LastSeasonsSouls(call, island));
    return CreateS2C_Battle_RewardRound(call.out, GoldUpdate(call));
}
}  // namespace

// The flags follow the updates in each answer: Harvest returns the stored souls but no GoldUpdate,
// so it has none.
void AddIslandRoutes(Routes& routes) {
    routes.Add(Id::eC2S_Battle_Map_Info, Maps);
    routes.Add(Id::eC2S_Battle_Map_Detail, Detail);
    routes.Add(Id::eC2S_Battle_Map_Start, Attack);
    routes.Add(Id::eC2S_Battle_Map_End, EndAttack, stamina | quests | spending);
    routes.Add(Id::eC2S_Battle_Map_Get, Harvest);
    routes.Add(Id::eC2S_Battle_Item_Use, Shield, wallet);
    routes.Add(Id::eC2S_Battle_Upgrade, Upgrade, wallet | quests | spending);
    routes.Add(Id::eC2S_Battle_RewardRound, ClaimSeason, wallet);
}

}  // namespace standin
