/*
 * Answers the client's requests around plain stages: battles, sweeps with a ticket, the opening of
 * a day and the training of camp buffs. A handler checks the request, changes the account through
 * the Call and then builds its answer from the changed account, so the answer comes last. End and
 * Sweep share Finish, and a sweep is a battle that opens and closes within one request.
 */
#include <set>

#include "protocol/stage_generated.h"
#include "standin/Routes.h"
#include "standin/handlers/Battles.h"
#include "tables/creature/CampBuffTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/stage/StageTable.h"

namespace standin {
namespace {
using namespace wire;

/// The ladders, the guild and the island have requests of their own.
const StageRecord& PlainStage(const StageRecord& stage, Code otherwise) {
    using enum eSTAGE_TYPE;
    constexpr eSTAGE_TYPE others[] = {pvp, event_Pvp, guild_raid, tower, cragmere};
    Need(!std::ranges::count(others, stage.stageType), otherwise);
    return stage;
}

void FillLuckyBox(Call& call, int32_t points) {
    LuckyBox& box = call.me.luckyBox;
    // An end time marks a box that is already full, so later wins add nothing to it.
    if (box.endTime != 0 || !call.tables.luckyBoxTable->IsHasRecord(box.id)) return;
    const int32_t full = call.tables.luckyBoxTable->GetRecord(box.id)->staminaUse;
    // Points beyond a full box are lost: with 100 needed, 95 points and a stage of 10 stamina make
    // 100, and the day begins.
    box.points = std::min(full, box.points + points);
    if (box.points == full) box.endTime = call.now + kDay;
}

/// Builds the answer of a battle or a sweep, whose tables are alike. A sweep's result shows nothing but the
/// list of items, so its currencies stand there too.
template <class Create>
Answer Finish(Call& call, const StageRecord& stage, bool isWon, MessageList<int64_t> team, bool isSweep,
              Create create) {
    // A lost battle costs the stamina too.
    PayStamina(call, stage.stamina);
    std::set<int64_t> fighters;
    if (isWon) {
        WinStage(call, stage);
        FillLuckyBox(call, stage.stamina);
        // The amount isn't shared out: 10 per stamina and a stage of 6 give 60 to the account and
        // 60 to each fighter.
        const int32_t exp = call.Etc(kEtcExpPerStamina) * stage.stamina;
        call.AddExp(exp);
        // A serial joins the fighters only if its creature is found, and one that is named twice
        // earns once.
        for (int64_t serial : team)  // the first battle is fought with creatures that nobody owns
            if (Creature* creature = call.me.FindCreature(serial); creature && fighters.insert(serial).second)
                call.AddExp(*creature, exp);
    }
    auto& out = call.out;
    // Built after AddExp, so it lists new totals, not gains. The loop above let in only creatures
    // that exist, so the pointer needs no test.
    const auto exps = ListOf(call, fighters, [&](int64_t serial) {
        return CreateSNnValue(out, serial, call.me.FindCreature(serial)->exp);
    });
    const auto boxes = ListOf(call, call.wonBoxes,
                              [&](const auto& box) { return CreateSNnValue(out, box.first, box.second); });
    // The parts are complete before create begins its table, since a FlatBuffers builder can't
    // write one table inside another.
    return create(out, ItemUpdates(call), GoldUpdate(call), exps, call.me.exp, QuestUpdates(call),
                  StaminaUpdate(call), GrantedItems(call, isSweep), Granted(call, kGold),
                  Granted(call, kDiamonds), Granted(call, kStamina), 0, Write(call, call.me.luckyBox), boxes,
                  SpendTotals(call));
}

Answer Start(Call& call, const C2S_StartStage& request) {
    OpenBattle(call, PlainStage(Row(call.tables.stageTable, request.StageID()), Code::eNotFindTable),
               request.IsUseCashDia());
    return CreateS2C_StartStage(call.out, GoldUpdate(call), QuestUpdates(call), SpendTotals(call));
}

Answer End(Call& call, const C2S_EndStage& request) {
    return Finish(call, PlainStage(CloseBattle(call), Code::eNotFind), request.IsClear(), request.ZSN(),
                  /*isSweep=*/false, CreateS2C_EndStage);
}

Answer Sweep(Call& call, const C2S_UseClearTicket& request) {
    const StageRecord& stage = Row(call.tables.stageTable, request.StageID());
    Need(stage.clearTicketIdx > 0, Code::eNoAdventureStage);
    // Progress counts for each stage type by itself: with 12 as the furthest, index 12 can be
    // swept and 13 can't.
    Need(call.me.furthest[static_cast<int32_t>(stage.stageType)] >= stage.index, Code::eNotClearStage);
    const Item* ticket = call.me.FindItem(request.ISN());
    Need(ticket && ticket->id == stage.clearTicketIdx, Code::eOutofClearTicket);
    call.Take(ticket->serial, 1);
    OpenBattle(call, stage, false);
    return Finish(call, CloseBattle(call), true, request.ZSN(), /*isSweep=*/true, CreateS2C_UseClearTicket);
}

Answer StartClock(Call& call, const C2S_StartStage_Time& request) {
    Battle& battle = call.me.battle;
    // Stage 0 means that no battle is open; without the first test a request for stage 0 would
    // match it.
    Need(battle.stage != 0 && battle.stage == request.StageID(), Code::eNotFind);
    battle.startTime = call.now;
    return CreateS2C_StartStage_Time(call.out, battle.stage, static_cast<int32_t>(call.now));
}

Answer OpenDay(Call& call, const C2S_WeekStageOpen& request) {
    auto& days = call.me.openedDays;
    Need(request.WeekType() < days.size(), Code::eNotFindTable);
    // The exchange marks the day and yields its old value, so a day that is already open is
    // refused before the payment.
    Need(!std::exchange(days[request.WeekType()], 1), Code::eMaxLimit);
    call.Pay(kDiamonds, call.Etc(kEtcOpenDayCash));
    return CreateS2C_WeekStageOpen(call.out, GoldUpdate(call), SpendTotals(call));
}

void Train(Call& call, const CampBuffRecord& row, CampBuff& buff, bool withDiamonds) {
    // Compares the level before the increment: with a maximum of 10, a buff at 9 becomes 10 and
    // one at 10 is refused.
    Need(buff.level++ < call.Etc(kEtcCampBuffMaxLevel), Code::eMaxLimit);
    call.Pay(withDiamonds ? kDiamonds : kGold, call.Etc(withDiamonds ? kEtcCampBuffCash : kEtcCampBuffGold));
    // Each draw adds to the earlier ones, so 12 and a draw of 3 make 15. The shorter list sets the
    // count, which keeps both within their ends.
    for (size_t i = 0; i < std::min(row.recordList.size(), buff.values.size()); ++i) {
        const CampBuffStatRecord& stat = row.recordList[i];
        buff.values[i] +=
            call.chance.Between(static_cast<int32_t>(withDiamonds ? stat.cMinStatValue : stat.gMinStatValue),
                                static_cast<int32_t>(withDiamonds ? stat.cMaxStatValue : stat.gMaxStatValue));
    }
}

Answer Camp(Call& call, const C2S_CampBuff& request) {
    // The request counts from 0 and the table from 1: index 0 takes row 1 and campBuffs[0].
    const CampBuffRecord& row = Row(call.tables.campBuffTable, request.Idx() + 1);
    CampBuff& buff = call.me.campBuffs[request.Idx()];
    if (request.Reset()) {
        call.Pay(kGold, call.Etc(kEtcCampBuffResetGold));
        buff = {};
    } else {
        Train(call, row, buff, request.GoldType() != 0);
    }
    return CreateS2C_CampBuff(call.out, request.Reset(), Write(call, request.Idx(), buff), GoldUpdate(call),
                              QuestUpdates(call), SpendTotals(call));
}
}  // namespace

// The flags match the updates that a handler writes: Start sends gold, quests and spend totals,
// StartClock none of them.
void AddStageRoutes(Routes& routes) {
    routes.Add(Id::eC2S_StartStage, Start, wallet | quests | spending);
    routes.Add(Id::eC2S_EndStage, End, items | wallet | stamina | quests | spending);
    routes.Add(Id::eC2S_UseClearTicket, Sweep, items | wallet | stamina | quests | spending);
    routes.Add(Id::eC2S_StartStage_Time, StartClock);
    routes.Add(Id::eC2S_WeekStageOpen, OpenDay, wallet | spending);
    routes.Add(Id::eC2S_CampBuff, Camp, wallet | quests | spending);
}

}  // namespace standin
