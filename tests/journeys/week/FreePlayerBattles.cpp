/*
 * Chooses and fights the player's battles. The modes ask NextStage for a target and MayEnter for
 * permission, then call Fight, or Play where a repeat may be merely reported. Fight runs the real
 * scene and records the outcome: a victory stores the seconds it took, which later lets Play skip
 * the scene, and a defeat stores the power that MayEnter demands before another try. These two
 * maps link the battles of one day with those of the next.
 */
#include "FreePlayer.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "engine/core/EnumName.h"
#include "engine/core/Time.h"
#include "net/channel/Server.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "screens/stage/start/StageStart.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/event/EventTable.h"
#include "tables/social/CragmereMapInfoTable.h"

namespace {
using enum eSTAGE_TYPE;
constexpr float kSecondsBetweenBattles = 15, kLongestBattle = 600, kCoarseFrame = 0.1f;
constexpr float kStretch = 2;  ///< how much longer a battle takes in coarse frames than at 60 a second
// A team that lost with a power of 1000 must pass 1150 before it tries that stage again.
constexpr float kGrowthBeforeRetry = 1.15f;  ///< of the team, after a defeat outside the adventure
constexpr int32_t kFirstBoss = 10110;
constexpr int kIslandAttacks = 2, kDailyPlays = 3;

/// "tower 1-3"
std::string NameOf(const StageRecord& stage) {
    return EnumName(stage.stageType) + " " + std::to_string(stage.chapter) + "-" +
           std::to_string(stage.stage);
}

/// Returns what a first victory here opens up for a player: a mode, a chapter, or a harder step of a mode.
std::string NewsOf(const StageRecord& stage) {
    // Relies on the order of the enum, where the weekday types lie between mon and week.
    const std::string type =
        stage.stageType >= mon && stage.stageType <= week ? "daily" : EnumName(stage.stageType);
    if (stage.stageType <= veryhard) return type + " " + std::to_string(stage.chapter);
    const bool hasSteps = type == "daily" || stage.IsEventStage();
    // The first step is named by its mode alone, and a later one as "daily step 3". Since Note
    // ignores repeats, a chapter is news with its first victory only.
    return hasSteps && stage.stage > 1 ? type + " step " + std::to_string(stage.stage) : type;
}

eSTAGE_TYPE DailyStagesOf(int64_t time) {
    // Indexed by the weekday from 0 to 6: 1 gives mon, and both ends of the week give week.
    constexpr eSTAGE_TYPE kByWeekday[] = {week, mon, tue, wed, thur, fri, week};
    return kByWeekday[standin::WeekdayOf(standin::DayOf(time))];
}
}  // namespace

bool FreePlayer::Fight(const StageRecord& stage, std::shared_ptr<PvpCharInfo> opponent) {
    StageStartGroup starts;
    starts.SetStageRecord(&stage);
    // The cast is unchecked, so an opponent may be passed only with a stage whose start is a
    // StageStart_Pvp. The record is set first because the start is taken from it.
    if (opponent) static_cast<StageStart_Pvp*>(starts.GetStageStart())->SetPvpInfo(opponent, false);
    // A heart that has just grown on the server reaches the screen within a second.
    for (int frames = 0;
         frames < 10 && SaveData_Wealth::Instance()->IsShort(eASSET_KIND::heart, stage.stamina); ++frames)
        app.Step(kCoarseFrame);
    const double began = Time::Now();
    const bool isStarted = starts.Retry(&stage);
    // With no time to wait, this only turns a refused start into a failure that names the stage.
    WaitUntil(
        "the start of " + NameOf(stage), [&] { return isStarted; }, 0);
    m_frame = kCoarseFrame;
    const bool isWon = stage.stageType == defence ? PlayLaneBattle() : WatchTurnBattle();
    // The result has to reach the account and the connection must be idle before the caller sends
    // its next request.
    Until([this] { return account().battle.stage == 0 && !Server::Instance()->isConnecting(); });

    // The time is brought back to normal frames and the pause is added: 90 measured seconds count
    // as 90 / 2 + 15 = 60, which is one minute.
    const float seconds = static_cast<float>(Time::Now() - began) / kStretch + kSecondsBetweenBattles;
    today().minutes += seconds / 60;
    ++today().battles;
    outcomes[stage.stageType].push_back(isWon);
    if (isWon) {
        m_seconds[stage.index] = seconds;
        Note(NewsOf(stage));
    } else if (stage.stageType != guild_raid) {
        // In the adventure any growth will do, as MayEnter asks for more than this power. A guild
        // raid is not counted as a defeat, so it leaves no threshold.
        m_lostWith[stage.index] = Power() * (stage.stageType <= veryhard ? 1 : kGrowthBeforeRetry);
        today().defeats.push_back(NameOf(stage));
    }
    return isWon;
}

bool FreePlayer::WatchTurnBattle() {
    // Holds the battle that was there before, if there was one. The wait ends when that one is
    // gone and another has taken its place.
    const Ref<Turn2D_SceneLogic> last = Turn2D_SceneLogic::instance();
    Until([&] { return !last && Turn2D_SceneLogic::instance(); });
    Turn2D_SceneLogic& battle = *Turn2D_SceneLogic::instance();
    // Reads the state that comes next, so the outcome is taken as soon as the battle is decided.
    Until([&] { return battle.getFsm()->nextState == ePLAY_STATE::result; }, kLongestBattle);
    return battle.isClear;
}

bool FreePlayer::PlayLaneBattle() {
    const Ref<Def2D_SceneLogic> last = Def2D_SceneLogic::instance();
    Until([&] {
        return !last && Def2D_SceneLogic::instance() && logic().getFsm()->curState == ePLAY_STATE::play;
    });
    // The condition also does the playing: each check makes a move first and then asks whether the
    // battle is over.
    Until([this] { return PlaySimply(), IsOver(); }, kLongestBattle);
    return logic().isClear;
}

bool FreePlayer::Play(const StageRecord& stage, std::shared_ptr<PvpCharInfo> opponent) {
    // A stage is really fought until it has been won once. After that the start and a victory are
    // reported, and the time of the last win is charged. Such a repeat adds nothing to the
    // outcomes.
    if (fightsRepeats || !m_seconds.contains(stage.index)) return Fight(stage, opponent);
    if (opponent) {
        const ePVP_TYPE ladder = SaveData_Stage::GetPvpType(stage.stageType);
        Ask(PacketData_PvpStart{opponent->slot, false, ladder, false});
        Ask(PacketData_PvpEnd{opponent->slot, true, ladder});
    } else if (stage.stageType == tower) {
        Ask(PacketData_StartTower{stage.index, false});
        Ask(PacketData_EndTower{stage.index, true, ePVP_TYPE::tower});
    } else {
        Ask(PacketData_StageStart{stage.index, false});
        Ask(PacketData_StageEnd{stage.index, true, m_team});
    }
    today().minutes += m_seconds[stage.index] / 60;
    ++today().battles;
    return true;
}

bool FreePlayer::MayEnter(const StageRecord* stage) {
    // The null check must stay first. A stage that was never lost gets a threshold of 0 here,
    // which any team with some power passes. A play that would cost diamonds is turned down.
    return stage && Power() > m_lostWith[stage->index] && Hearts() >= stage->stamina &&
           Level() >= stage->GetModValue(eStageMod::level) && !Manager::Instance()->IsUseCashDia(stage);
}

/// Returns null when all stages of the type are cleared.
const StageRecord* FreePlayer::NextStage(eSTAGE_TYPE type) {
    // A type that was never won has 0 here, so its first stage comes next.
    const int32_t furthest = account().furthest[static_cast<int32_t>(type)];
    return tables().stageTable->Find(
        [&](const StageRecord& stage) { return stage.stageType == type && stage.index > furthest; });
}

const StageRecord* FreePlayer::NextAdventure() {
    // A harder difficulty gets its turn only when the easier ones have no stage left.
    for (eSTAGE_TYPE type : {easy, normal, hard, veryhard})
        if (const StageRecord* stage = NextStage(type)) return stage;
    return nullptr;
}

/// After a defeat the player looks after the team, and tries again if that has helped.
void FreePlayer::Adventure(int stages) {
    // The target is looked up again each round, since a victory moves it on. A defeat uses up a
    // round too, and unless Tend has made the team stronger, MayEnter then ends the loop.
    while (stages-- > 0 && MayEnter(NextAdventure()))
        if (!Fight(*NextAdventure())) Tend();
}

/// Plays the next stage of the type, or else the last that was won.
void FreePlayer::Visit(eSTAGE_TYPE type) {
    // Only a victory ends the visit here. If the new stage is closed or was lost, the last one
    // that was won is played instead.
    if (const StageRecord* next = NextStage(type); MayEnter(next) && Fight(*next)) return;
    const int32_t furthest = account().furthest[static_cast<int32_t>(type)];
    if (furthest > 0 && MayEnter(&Stage(furthest))) Play(Stage(furthest));
}

void FreePlayer::VisitSideStages() {
    Visit(DailyStagesOf(world().now));
    if (account().exp >= EtcInt(kEtcLaneOpenExp)) Visit(defence);
    Visit(raid);
    Visit(nest);
    for (const EventRecord* event : tables().eventTable->GetOpenEventList()) Visit(event->type);
}

void FreePlayer::Climb() {
    // The climb ends at the first defeat, because the team would need to grow before MayEnter lets
    // it try again.
    if (account().exp < EtcInt(kEtcTowerOpenExp) || !standin::IsLadderSeason(world().now)) return;
    while (MayEnter(NextStage(tower))) Play(*NextStage(tower));
}

/// Picks the opponent of the lowest level.
void FreePlayer::Duel(eSTAGE_TYPE type, int battles) {
    // The season binds only the pvp arena; the event's arena is open outside it.
    if (account().exp < EtcInt(kEtcPvpOpenExp) || (type == pvp && !standin::IsLadderSeason(world().now)))
        return;
    const ePVP_TYPE ladder = SaveData_Stage::GetPvpType(type);
    Ask(PacketData_PvpZibbetPos{
        SaveData_Pvp::GetDeckList(*SaveData_Deck::Instance()->GetSelectLocalGroup(easy))});
    while (battles-- > 0) {
        // New opponents are asked for before each battle. Ask returns after the answer, so the
        // list read below is the fresh one.
        Ask(PacketData_PvpMatching{false, true, ladder});
        const auto& offered = SaveData_Pvp::Instance()->GetDataInfo(ladder).charInfoList;
        Play(*tables().stageTable->GetRecord(type, 1, 1), std::ranges::min(offered, {}, &PvpCharInfo::exp));
    }
}

void FreePlayer::RaidWithGuild() {
    // A score above 0 means that the raid was done, and it is repeated only when repeats are
    // fought.
    if (account().exp < EtcInt(kEtcGuildOpenExp) || (!fightsRepeats && account().raidScore > 0)) return;
    if (!account().OwnGuild()) Ask(PacketData_GuildJoin{account().guilds.front().gsn});
    const int today = standin::WeekdayOf(standin::DayOf(world().now));
    // The result is dereferenced at once, so the table must have a raid stage for each weekday.
    Fight(*tables().stageTable->Find([&](const StageRecord& stage) {
        return stage.stageType == guild_raid && stage.GetModValue(eStageMod::day) == today;
    }));
    OpenScene();
    if (account().raidScore > 0) Note("guild_raid");
}

/// Harvests, and attacks the first lands that others hold or nobody does. Who is not in the team defends.
void FreePlayer::SailToIsland() {
    SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    if (Level() < EtcInt(kEtcIslandOpenLevel) || !island.IsEnterBattle()) return;
    Ask(PacketData_BattleMapInfo{});
    int attacks = 0;
    for (const CragmereMapInfoRecord* map : tables().cragmereMapInfoTable->getRecordList()) {
        if (island.CheckUnplugMap(map->index)) continue;
        if (island.isMainMap(map->index)) {
            Ask(PacketData_CragmereRecive{map->index});
            continue;
        }
        // A defender must be outside the team and free for use on the island.
        const auto guard = std::ranges::find_if(account().creatures, [&](const standin::Creature& creature) {
            return !std::ranges::count(m_team, creature.serial) && island.isUseZibbet(creature.serial);
        });
        // Goes on to the next land instead of leaving the loop, because main lands further down
        // the list can still be harvested.
        if (attacks == kIslandAttacks || island.isMaxSlot() || guard == account().creatures.end() ||
            Hearts() < EtcInt(kEtcIslandStamina))
            continue;
        UIStageReadyDlg_Cragmere::GetDefenceTeam()->Init();
        UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetDeckData(1)->entitySlot = guard->serial;
        Ask(PacketData_Battle_Map_Detail{map->index});
        Fight(*map->getStageRecord());
        // The battle may have changed who holds the land, so the map is fetched again before the
        // next one is judged.
        Ask(PacketData_BattleMapInfo{});
        ++attacks;
    }
}

/// The hearts that are left go to a boss for its quest, to the materials, and to the furthest stage.
void FreePlayer::SpendHearts() {
    const int32_t easiest = account().furthest[static_cast<int32_t>(easy)];
    if (easiest >= kFirstBoss && MayEnter(&Stage(kFirstBoss))) Play(Stage(kFirstBoss));
    ClaimQuests();
    Adventure(1);
    // Counts from 1 because VisitSideStages has already made the first of the three visits.
    for (int play = 1; play < kDailyPlays; ++play) Visit(DailyStagesOf(world().now));
    // The materials come first, then the adventure from the hardest difficulty down. Each loop
    // runs until MayEnter refuses, for instance when the hearts run short, and a type that was
    // never won is skipped.
    for (eSTAGE_TYPE type : {event5, veryhard, hard, normal, easy}) {
        const int32_t furthest = account().furthest[static_cast<int32_t>(type)];
        while (furthest > 0 && MayEnter(&Stage(furthest))) Play(Stage(furthest));
    }
}
