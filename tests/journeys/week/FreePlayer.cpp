/*
 * Runs the daily routine of a simulated player and keeps a diary of it. Begin must come first, as
 * it fixes the seed, the first day and the account. PlayDays then moves the clock, adds a Day and
 * logs in, and PlayDay works through the chores and battles before it copies the account's figures
 * into that Day. Requests made outside the battles go through Ask, which insists on success, and
 * Diary prints the collected days as a table.
 */
#include "FreePlayer.h"

#include <iomanip>

#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "net/requests/AccountRequests.h"
#include "standin/Days.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Option.h"
#include "tables/text/TutoTable.h"

namespace {
// The first limit keeps the morning's adventure short, and 99 lets the later one run until a stage
// may not be entered.
constexpr int kStagesBeforeSideStages = 5, kAllStages = 99, kArenaBattles = 3, kEventArenaBattles = 1;
constexpr float kMinutesOfChores = 8;

std::string Joined(const std::vector<std::string>& words) {
    std::string line;
    for (const std::string& word : words) line += (line.empty() ? "" : ", ") + word;
    return line;
}
}  // namespace

void FreePlayer::Begin(DateTime wallClock, int seed) {
    Random::Seed(seed);
    world().chance = standin::Chance(seed);
    m_start = wallClock;
    SetClock(wallClock);
    Use("fresh");
    standin::CreateCharacter(world(), account(), "Robin", 1);
    LogIn();
    // Reports the steps of the tutorial as done, so that no guide interrupts the battles.
    for (const TutoRecord* step : tables().tutoTable->getRecordList()) Ask(PacketData_Tuto{step->index});
    for (const StageRecord* stage : tables().stageTable->getRecordList())
        Edit(stage).startStory = 0;  // it would wait for a reader
    SaveData_Option& option = *SaveData_Option::Instance();
    option.isAuto = option.isGameSpd = true;
    option.gameSpd = 2;
}

void FreePlayer::PlayDays(int count) {
    while (count-- > 0 && !HasFailure()) {
        // The size is read before today's entry is added: the first day falls on the start itself,
        // and the fourth on the start plus three days. A second call carries on where the first
        // one ended.
        SetClock(m_start.AddDays(static_cast<int>(days.size())));
        // The entry must exist before the player acts, because today() returns the last one.
        days.emplace_back().minutes = kMinutesOfChores;
        SCOPED_TRACE("day " + std::to_string(days.size()));
        LogIn();
        OpenScene();
        PlayDay();
        ExpectInStep();
    }
}

// The team is looked after between the battles, so that what one part of the day brings in can
// help in the next. The hearts are spent freely only after the other modes have had their turn.
void FreePlayer::PlayDay() {
    TakeGifts();
    Tend();
    Adventure(kStagesBeforeSideStages);
    Tend();
    Shop();
    VisitSideStages();
    SailToIsland();
    Tend();
    Adventure(kAllStages);
    Tend();
    Climb();
    Duel(eSTAGE_TYPE::pvp, kArenaBattles);
    Duel(eSTAGE_TYPE::event_Pvp, kEventArenaBattles);
    RaidWithGuild();
    SpendHearts();
    Exchange();
    Tend();

    const standin::Account& me = account();
    Day& day = today();
    day.level = Level();
    // A gate of 0 or less is no gate. Note drops what an earlier day has told, so each level is
    // news once.
    for (const StageRecord* stage : tables().stageTable->getRecordList())
        if (const int32_t gate = stage->GetModValue(eStageMod::level); gate > 0 && gate <= day.level)
            Note("stages of level " + std::to_string(gate));
    day.power = static_cast<int32_t>(Power());
    // Stage numbers grow with the difficulty, so the largest is the furthest: 20101 counts for
    // more than 10210.
    for (const auto& [type, stage] : me.furthest)
        if (type <= static_cast<int32_t>(eSTAGE_TYPE::veryhard)) day.stage = std::max(day.stage, stage);
    day.gold = me.gold;
    day.diamonds = me.diamonds;
    day.bag = static_cast<int32_t>(me.items.size());
    day.questPoints = me.questPoints;
}

void FreePlayer::Ask(std::shared_ptr<PacketData> request) {
    constexpr int kLongestChain = 8;
    // Shared with the callback, so that an answer which comes after this method has returned still
    // has a place to go.
    const auto outcome = std::make_shared<eRESULT>(eRESULT::none);
    request->isReportRefusal = true;
    request->SetResultAction([outcome](eRESULT result, PacketData&) { *outcome = result; });
    SendRequest(request);
    // Hands over answers until a result arrives, at most eight times. A refusal ends the loop too,
    // and then fails the wait below.
    for (int i = 0; i < kLongestChain && *outcome == eRESULT::none; ++i) StandInLink::Instance()->Pump();
    WaitUntil(
        std::string("success of ") + typeid(*request.get()).name(), [&] { return *outcome == eRESULT::succ; },
        1);
}

float FreePlayer::Power() const {
    float power = 0;
    for (int64_t serial : m_team)
        power +=
            Define::GetEntityTotalAtk(*SaveData_Entity::Instance()->GetEntityData(serial), nullptr, false);
    return power;
}

int32_t FreePlayer::Owned(int32_t itemId) {
    // Currencies are fields of the account and not items in its bag, so their ids are looked up
    // here first.
    const standin::Account& me = account();
    const std::map<int32_t, int32_t> currencies = {{standin::kGold, me.gold},
                                                   {standin::kDiamonds, me.diamonds},
                                                   {standin::kCoins, me.coins},
                                                   {standin::kSouls, me.souls},
                                                   {standin::kMileage, me.mileage}};
    return currencies.contains(itemId) ? currencies.at(itemId) : me.Count(itemId);
}

void FreePlayer::Note(const std::string& news) {
    if (firsts.insert(news).second) today().news.push_back(news);
}

std::string FreePlayer::Diary() const {
    constexpr int kColumn = 9;
    std::ostringstream text;
    // The width holds for one output only, so it is set anew before each cell.
    const auto line = [&](const auto&... cells) { ((text << std::setw(kColumn) << cells), ...); };
    line("day", "level", "stage", "power", "gold", "diamonds", "bag", "stars", "battles", "minutes");
    for (const Day& day : days) {
        text << '\n';
        // The day's number comes from its position in the vector, so the loop must go by
        // reference: the third entry gives 2 + 1.
        line(&day - days.data() + 1, day.level, day.stage, day.power, day.gold, day.diamonds, day.bag,
             day.questPoints, day.battles, std::lround(day.minutes));
        text << "  new: " << Joined(day.news) << "; lost: " << Joined(day.defeats);
    }
    return text.str() + '\n';
}
