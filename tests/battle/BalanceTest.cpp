/*
 * Plays the easy stages of chapter 1 with a growing team and counts wins, so that a change to
 * creature or stage tables that spoils the early game shows up. CountWins builds the team, then
 * fights a stage once for each seed, which makes a result repeatable. The stage test carries
 * experience and the list of friends from one stage to the next, so the stages must come in
 * ascending order.
 */
#include "TurnBattleFixture.h"
#include "engine/core/Time.h"
#include "state/account/SaveData_User.h"
#include "tables/base/Etc.h"
#include "tables/creature/ExpTable.h"
#include "tables/text/TutoTable.h"

namespace {
/// Plays on auto, without equipment or a tamer skill: whoever wins here wins in the game.
class BalanceTest : public TurnBattleFixture {
protected:
    static constexpr int kBattles = 4;

    BalanceTest() {
        SampleBattle::SetTamerSkill(0);
        SaveData_User::Instance()->campBuffDataList.clear();
    }

    int CountWins(const std::vector<int32_t>& friends, int32_t level, const StageRecord& stage) {
        constexpr int32_t kPlaces[] = {4, 6, 2, 7, 9};
        constexpr double kLongestBattle = 190;  // some 80 seconds, when frames are not coarse
        Team team;
        // The place is picked by the team's size before the push, so the first friend stands at 4
        // and the second at 6. There are five places, so a list may hold at most five friends.
        for (int32_t id : friends) team.push_back({id, kPlaces[team.size()], level});
        SampleBattle::SetTeam(team);
        int wins = 0;
        for (int seed = 0; seed < kBattles; ++seed) {
            Random::Seed(seed);
            const double began = Time::Now();
            wins += Wins(stage.index);
            EXPECT_LT(Time::Now() - began, kLongestBattle);
        }
        return wins;
    }
};
}  // namespace

TEST_F(BalanceTest, ANewPlayerComesToTheTenthStageAndHasToGrowForIt) {
    const TableMgr& tables = *TableMgr::Instance();
    std::vector<int32_t> friends;
    for (const RewardData& gift : tables.tutoTable->GetRecord(3)->rewardList)
        if (gift.rewardValue > 0) friends.push_back(gift.rewardValue);

    int32_t exp = 0;
    for (const StageRecord* stage : tables.stageTable->GetRecordList(eSTAGE_TYPE::easy, 1)) {
        SCOPED_TRACE(stage->stage);
        const int32_t level = tables.expTable->GetLevel(eEXP_KIND::user, exp);
        if (stage->stage < 10) {
            // With four battles this asks for at least 3 wins; the bound for the tenth stage
            // below, 4 / 4, allows at most 1.
            EXPECT_GE(CountWins(friends, level, *stage), kBattles * 3 / 4);
        } else {
            EXPECT_LE(CountWins(friends, level, *stage), kBattles / 4);
            friends.insert(friends.end(), {10082, 10112});  // two more, as from the first draws
            EXPECT_GE(CountWins(friends, level + 2, *stage), kBattles * 3 / 4);
        }
        // Added after the battles, so a stage is fought at the level that the stamina spent on
        // earlier stages has paid for.
        exp += stage->stamina * EtcInt(kEtcExpPerStamina);
    }
}

TEST_F(BalanceTest, TheBorrowedTeamWinsTheFirstBattleWithoutAnyHelp) {
    EXPECT_TRUE(Wins(kTutorial));
}
