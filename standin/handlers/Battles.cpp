/*
 * Carries a battle from its start to its rewards by way of call.me.battle, which holds one open
 * stage and its start time. OpenBattle checks the conditions, charges an extra play and opens;
 * CloseBattle clears the stage and returns its row; WinStage counts the play and the monsters,
 * notes the clear and grants the rewards. Stamina is checked at the start but taken by PayStamina.
 * The start time has to outlive CloseBattle, since CountPlay compares it.
 */
#include "standin/handlers/Battles.h"

#include "tables/creature/EntityTable.h"
#include "tables/event/EventContentTable.h"
#include "tables/event/EventTable.h"
#include "tables/event/QuestTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"

namespace standin {
namespace {
using enum eSTAGE_TYPE;

/// Returns -1 if the stage has no such rule.
int32_t RuleOf(const StageRecord& stage, eStageMod rule) {
    // Rules and values are parallel lists, so the shorter one bounds the search.
    for (size_t i = 0; i < std::min(stage.startMode.size(), stage.startValue.size()); ++i)
        if (stage.startMode[i] == rule) return stage.startValue[i];
    return -1;
}

bool IsItsDay(const Call& call, const StageRecord& stage) {
    const int today = WeekdayOf(DayOf(call.now));
    // A day rule decides alone: neither the stage type nor a day that the player has opened is
    // looked at then.
    if (const int32_t day = RuleOf(stage, eStageMod::day); day >= 0) return day == today;
    if (stage.stageType < mon || stage.stageType > week) return true;
    // Counts from mon, which gives 0. The number is both the index into openedDays and the
    // distance from monday.
    const int32_t number = static_cast<int32_t>(stage.stageType) - static_cast<int32_t>(mon);
    if (call.me.openedDays[number]) return true;
    return stage.stageType == week ? today == saturday || today == sunday : today == monday + number;
}

void PayExtraPlay(Call& call, const StageRecord& stage, bool agrees) {
    const int32_t group = PlayGroup(stage.stageType);
    int32_t free = stage.stageType == pvp ? call.Etc(kEtcPvpPlaysPerDay) : RuleOf(stage, eStageMod::count);
    // Without a counter or a count rule, plays are unlimited.
    if (group < 0 || free < 0) return;
    for (const EventContentRecord* bonus : call.tables.eventContentTable->getRecordList())
        if (bonus->m_type == stage.stageType && bonus->m_valueType == eVALUE_TYPE::StageEnterCnt &&
            call.IsOpen(bonus->m_systemTime))
            free = std::max(free, bonus->m_value);
    // A bonus replaces a lower free count and isn't added to it: 3 free plays and a bonus of 5
    // give 5. The first five plays then pass, and the sixth needs consent and diamonds.
    if (call.me.plays[group] < free) return;
    Need(agrees, Code::eMaxLimit);
    call.Pay(kDiamonds,
             call.Etc(stage.stageType == event_Pvp ? kEtcEventPvpExtraPlayCash : kEtcExtraPlayCash));
}

eQUEST_VALUE QuestKindOf(eSTAGE_TYPE type) {
    if (type >= easy && type <= veryhard) return eQUEST_VALUE::adventure;
    if (type >= mon && type <= week) return eQUEST_VALUE::daily;
    if (type == pvp || type == event_Pvp) return eQUEST_VALUE::pvp;
    return type == raid ? eQUEST_VALUE::raid : eQUEST_VALUE::none;
}

void CountMonster(Call& call, int32_t monster) {
    if (monster <= 0) return;
    // A boss counts twice, as a monster here and as a boss below.
    call.Count(eQUEST_CLEAR::kill_mob, eQUEST_VALUE::monster);
    if (Row(call.tables.entityTable, monster).entityKind == eENTITY_KIND::boss)
        call.Count(eQUEST_CLEAR::kill_mob, eQUEST_VALUE::boss);
}

void CountMonsters(Call& call, const StageRecord& stage) {
    for (int32_t wave : stage.waveIdxList) {
        if (stage.stageType == defence) {  // nobody tells how many have come, so each slot counts once
            const DefWaveRecord& lane = Row(call.tables.defWaveTable, wave);
            for (int32_t monster : lane.slotList) CountMonster(call, monster);
            CountMonster(call, lane.m_bossIdx);
        } else {
            for (const WaveData& enemy : Row(call.tables.waveTable, wave).waveDataList)
                CountMonster(call, enemy.monsterIdx);
        }
    }
}
}  // namespace

void OpenBattle(Call& call, const StageRecord& stage, bool paysExtraPlay) {
    if (stage.condition > 0) {
        const auto type = static_cast<int32_t>(Row(call.tables.stageTable, stage.condition).stageType);
        // The condition is a stage index. It is met if the furthest clear of that stage's own type
        // is at least as high.
        Need(call.me.furthest[type] >= stage.condition, Code::eNotClearStage);
    }
    // Without a level rule RuleOf gives -1, which every level passes.
    Need(call.LevelOf(call.me) >= RuleOf(stage, eStageMod::level), Code::eOutOfLevel);
    Need(IsItsDay(call, stage), Code::eTimeNotStart);
    if (const EventRecord* event = call.tables.eventTable->GetEventRecord(stage.index))
        call.NeedOpen(event->systemTime);
    Need(call.StaminaOf(call.me) >= stage.stamina, Code::eOutOfStamina);
    PayExtraPlay(call, stage, paysExtraPlay);
    call.Count(eQUEST_CLEAR::enter, QuestKindOf(stage.stageType));
    call.me.battle = {};
    call.me.battle.stage = stage.index;
    call.me.battle.startTime = call.now;
}

const StageRecord& CloseBattle(Call& call) {
    Need(call.me.battle.stage != 0, Code::eNotFind);
    return Row(call.tables.stageTable, std::exchange(call.me.battle.stage, 0));
}

const StageRecord& CloseBattle(Call& call, eSTAGE_TYPE type) {
    const StageRecord& stage = CloseBattle(call);
    Need(stage.stageType == type, Code::eNotFind);
    return stage;
}

/// A battle that began on the day before takes no play of the new one.
void CountPlay(Call& call, const StageRecord& stage) {
    const int32_t group = PlayGroup(stage.stageType);
    if (group >= 0 && DayOf(call.me.battle.startTime) == DayOf(call.now)) ++call.me.plays[group];
}

void WinStage(Call& call, const StageRecord& stage) {
    CountPlay(call, stage);
    CountMonsters(call, stage);
    int32_t& furthest = call.me.furthest[static_cast<int32_t>(stage.stageType)];
    // Must be read before furthest is raised, or no win would count as the first. With 12 as the
    // furthest, stage 13 is a first clear, while 12 and 11 are repeats.
    const bool isFirst = furthest < stage.index;
    furthest = std::max(furthest, stage.index);
    call.GrantGroup(isFirst && stage.firstRewardIdx > 0 ? stage.firstRewardIdx : stage.rewardIdx);
}

void PayStamina(Call& call, int32_t stamina) {
    // If the price is 10 and the player has 6 left, the 6 are taken.
    call.Pay(kStamina, std::min(stamina, call.StaminaOf(call.me)));
}

}  // namespace standin
