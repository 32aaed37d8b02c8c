// Whole lane battles, played by a simple script and by random presses. LANE_BATTLES=1000 plays that many
// random ones, and LANE_SEED=N begins with the battle of that seed.
#include <cstdlib>
#include <random>
#include <ranges>
#include <set>

#include "../Setting.h"
#include "LaneBattleFixture.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "screens/battle/result/UIResultDefDlg.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Option.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "ui/base/UIPopup.h"
#include "ui/panels/UIPanelHp.h"

namespace {
/// Plays without equipment, evolutions or a tamer skill: whoever wins here wins in the game.
class LaneBalanceTest : public LaneBattleFixture {
protected:
    /// The account, whose level is its tower's, is as far as its creatures.
    void SetTeam(const std::vector<int32_t>& creatures, int32_t level) {
        // The size is read before the member is added, so the positions are 1, 2, 3 in the order
        // of the list.
        Team team;
        for (int32_t id : creatures) team.push_back({id, static_cast<int32_t>(team.size()) + 1, level});
        SampleBattle::SetTeam(team);
        SaveData_User::Instance()->exp = TableMgr::Instance()->expTable->GetExp(eEXP_KIND::user, level);
    }

    /// The finger that plays can also tap the tamer's button all the time.
    bool Wins(int32_t stageIdx, bool isPlaying = true, int32_t tappedSkill = 0) {
        // At 0.05 seconds a frame this is a picture every 3 seconds and a tap of the skill every
        // 0.15 seconds.
        constexpr int kFramesPerPicture = 60, kFramesPerTap = 3;
        constexpr float kLongest = 300;
        // Seeded before loading, so that a stage draws the same random numbers whichever stages
        // were played before it.
        Random::Seed(stageIdx);
        Load(stageIdx);
        // One test calls this several times, and the simple player should begin at the first cell
        // again.
        m_taps = 0;
        // A battle that reaches no result is given up after 6000 frames, which are 300 seconds.
        for (int frames = 0; !IsOver() && frames * m_frame < kLongest; ++frames) {
            if (isPlaying) PlaySimply();
            if (tappedSkill > 0 && frames % kFramesPerTap == 0 && !logic().IsPause())
                UseTamerSkill(tappedSkill);
            if (frames % kFramesPerPicture == 0) Picture(Format("{0}", stageIdx));
            app.Step(m_frame);
        }
        return logic().isClear;
    }
};

/// The parameter is the width of the screen. `./run journeys '*LaneCrowd*'` keeps strips of frames.
class LaneCrowdTest : public LaneBattleFixture, public testing::WithParamInterface<int> {
protected:
    // Static, because the base class needs the options before this object is constructed.
    static AppOptions Screen() {
        AppOptions options;
        options.width = GetParam();
        return options;
    }
    LaneCrowdTest() : LaneBattleFixture(Screen()) {}

    /// Lets so many of each side march on the middle of the view. They can't die.
    static void Crowd(int pairs) {
        // A creature's id plus 10000 is the monster of the same kind: 10012 gives 20012. With 20
        // pairs each of the four kinds comes five times on either side.
        constexpr int32_t kKinds[] = {kGlim, kTuffet, kBoldo, 10112}, kToMonster = 10000;
        const float middle = logic().m_camController->Object()->Position().x;
        for (int i = 0; i < pairs; ++i) {
            const int32_t id = kKinds[i % std::size(kKinds)];
            logic().CreatePlayer(cell(0).getSaveData(), TableMgr::Instance()->entityTable->GetRecord(id),
                                 false);
            spawn().SpawnMonster(id + kToMonster);
            const float distance = Random::Range(1.0f, 7.0f);
            // The newest creature is the last of its list, so both must be placed before the next
            // pair is made.
            Place(*spawn().getUser().back(), middle - distance);
            Place(*spawn().getEnemy().back(), middle + distance);
        }
    }

private:
    static void Place(Entity& entity, float x) {
        entity.SetPos({x, entity.getPos().y, entity.getPos().z});
        entity.getData()->ApplyBuffPieceRecord(eSTAT::maxHp, eSTAT_USE_TYPE::add, 2e4f, {}, 0);
        // Raising the maximum alone would leave the bar partly empty from the start, so the HP are
        // filled up afterwards.
        entity.getData()->ResetData();
    }
};

class LaneRandomTest : public LaneBattleFixture {
protected:
    static constexpr float kLongestPause = 10;  ///< seconds of the lane's own

    LaneRandomTest() {
        // The integer division keeps the indices 8100 to 8199: 8106 / 100 is 81, while 8005 / 100
        // is 80 and drops out.
        for (const SkillRecord* skill : TableMgr::Instance()->skillTable->getRecordList())
            if (skill->index / 100 == 81) m_tamerSkills.push_back(skill->index);
    }

    void Play(int seed) {
        // The test's presses and the game's own chance have separate generators. Both must be
        // seeded before Prepare, which already draws the stage and the team.
        m_random.seed(seed);
        Random::Seed(seed);
        // With time limits of 20 to 89 seconds this allows between 100 and 238 seconds.
        const float longest = Prepare() * 2 + 60;
        float played = 0, paused = 0;
        // A failed expectation ends the loop too; without that, a battle that hangs would be
        // stepped forever.
        while (!IsOver() && !HasFailure()) {
            Step();
            // A pause of the whole game counts towards neither limit, because Meddle decides when
            // it is lifted.
            if (Manager::Instance()->isPause()) continue;
            played += m_frame;
            // Back to 0 as soon as the lane runs, so the limit is for one pause and not for their
            // sum.
            paused = logic().IsPause() ? paused + m_frame : 0;
            EXPECT_LT(paused, kLongestPause) << "the lane stays paused";
            EXPECT_LT(played, longest) << "the battle does not end";
        }
        if (!HasFailure()) ExpectOneResult();
    }

    int m_wins = 0;

private:
    // Gives 0 to end - 1, so end must not be 0, nor a list for Pick empty. The standard fixes the
    // sequence of mt19937, so a seed draws the same numbers with any standard library.
    int Below(size_t end) { return static_cast<int>(m_random() % end); }
    bool Chance(float odds) { return Below(10000) < odds * 10000; }
    template <class T>
    T Pick(const std::vector<T>& from) {
        return from[Below(from.size())];
    }

    /// Returns the time limit.
    float Prepare() {
        const TableMgr& tables = *TableMgr::Instance();
        const StageRecord& stage = *Pick(tables.stageTable->GetRecordList(eSTAGE_TYPE::defence, 1));
        Team team;
        // One to eight members, placed from the highest position down to 1, so no position is used
        // twice. Their level is the first wave's minus 5 to plus 24, but at least 1: a wave of
        // level 3 gives 1 to 27.
        for (int32_t pos = 1 + Below(8); pos > 0; --pos)
            team.push_back({Pick(Pick(tables.entityTable->getGroupList()).entityList)->index, pos,
                            std::max(1, stage.GetWaveLevel(0) + Below(30) - 5)});
        SampleBattle::SetTeam(team);
        SaveData_Option& option = *SaveData_Option::Instance();
        option.isGameSpd = Chance(0.7f);
        option.gameSpd = option.isGameSpd ? 2 : 1;
        DefWaveRecord& wave = Edit(Def2D_SpawnLogic::GetWaveRecord(stage));
        wave.m_timeup = 20 + Below(70);
        // 0.1 is listed twice and so comes in half of the battles. The longest frame tests rules
        // that could be skipped over in one big step.
        m_frame = Pick<float>({1 / 30.0f, 0.1f, 0.1f, 0.25f});
        Load(stage.index);
        Until([] { return spawn().getUserTower(); });  // nobody can give up while the scene is loading
        return static_cast<float>(wave.m_timeup);
    }

    void Step() {
        // About three actions a second at any frame length: the odds are 0.3 for a frame of 0.1
        // seconds and 0.75 for one of 0.25.
        if (Chance(m_frame * 3)) Meddle();
        log.Clear();
        app.Step(m_frame);
    }

    /// Does one thing that a player could do now, or a little more than that.
    void Meddle() {
        Manager& manager = *Manager::Instance();
        // While the game is paused there are only two ways on: one time in ten the player gives
        // up, otherwise the battle resumes.
        if (manager.isPause()) return Chance(0.1f) ? GiveUp() : manager.SetPause(false, true);
        if (Chance(0.01f)) return manager.SetPause(true, true);
        // The odds from here on apply one after the other, each to what the lines above have left
        // over.
        if (Chance(0.05f)) return own().AddDefMp(100.0f);
        if (Chance(0.05f)) return hud().userMp->OnClick_MpLvUp();
        if (Chance(0.1f)) return UseTamerSkill(Pick(m_tamerSkills));
        UIEntityDefSlot& slot = *Pick(hud().getEntitySlots());
        // A swipe up has 20 %, a swipe down 10 % of the other 80 %, so 8 %, and a tap the
        // remaining 72 %.
        Chance(0.2f) ? slot.OnMoveUpAction() : Chance(0.1f) ? slot.OnMoveDownAction() : slot.OnClick();
    }

    static void GiveUp() {
        spawn().FellTower(eTEAM::user);
        UIPopup::Instance()->AllClose();
        // Giving up happens in a pause, and the battle can't run to its result until that is
        // lifted.
        Manager::Instance()->SetPause(false, true);
    }

    void ExpectOneResult() {
        const bool isWon = logic().isClear;
        m_wins += isWon;
        ASSERT_TRUE(Shown<UIResultDefDlg>());
        Shown<UIResultDefDlg>()
            ->Object()
            ->Destroy();  // before it reports a team that the server doesn't know
        // Both towers lose their HP after the decision, which must bring no second result and not
        // turn the first.
        spawn().getUserTower()->getData()->SetHp(0);
        spawn().getEnemyTower()->getData()->SetHp(0);
        // Random presses go on for 5 seconds, and longer if they have paused the game, so that the
        // check ends with a running one.
        for (float seconds = 0; seconds < 5 || Manager::Instance()->isPause(); seconds += m_frame) {
            Step();
            ASSERT_FALSE(Shown<UIResultDefDlg>()) << "a second result";
        }
        EXPECT_EQ(logic().isClear, isWon);
        // Exactly one tower still has to count as living, although the HP of both were set to 0.
        EXPECT_NE(Entity::IsLife(spawn().getUserTower()), Entity::IsLife(spawn().getEnemyTower()));
    }

    std::mt19937 m_random;
    std::vector<int32_t> m_tamerSkills;
};
}  // namespace

TEST_F(LaneBalanceTest, TheTeamThatOpensTheLaneWinsItsFirstStageButNotByWatching) {
    // The level of an account that has just enough experience to open the lane.
    const int32_t level = TableMgr::Instance()->expTable->GetLevel(eEXP_KIND::user, EtcInt(kEtcLaneOpenExp));
    SetTeam({kBoldo, kGlim, kTuffet}, level);
    EXPECT_TRUE(Wins(kFirstStage));
    EXPECT_FALSE(Wins(kFirstStage, false));
    // Reads the battle that was just lost by watching, so it must come before the next stage is
    // loaded.
    EXPECT_LE(spawn().getUserTower()->getData()->getHp(), 0) << "the tower falls before the time is up";
    EXPECT_FALSE(Wins(kFirstStage + 4)) << "the fifth stage asks for growth";
}

TEST_F(LaneBalanceTest, ATeamThatGrowsWithTheStagesWinsThemAll) {
    for (const StageRecord* stage :
         TableMgr::Instance()->stageTable->GetRecordList(eSTAGE_TYPE::defence, 1)) {
        // Without gear and skills it takes more levels and later forms than a player needs.
        const int32_t form = stage->stage / 4,
                      level = std::min(50, 3 * stage->GetWaveLevel(0) + stage->stage);
        // The ids of later forms follow the first one. Stage 6 has 6 / 4 = 1 and so plays 10093,
        // 10013 and 10033; with a first wave of level 5 their level is 3 * 5 + 6 = 21.
        SetTeam({kBoldo + form, kGlim + form, kTuffet + form, 10072 + form, 10112 + form}, level);
        EXPECT_TRUE(Wins(stage->index)) << stage->index;
    }
}

TEST_F(LaneBalanceTest, NoWhistleWinsAStageByTapping) {
    std::set<int32_t> skills;
    // Several items may carry the same skill; the set plays it once.
    for (const ItemRecord* item : TableMgr::Instance()->itemTable->getRecordList())
        if (item->defSkillIdx > 0) skills.insert(item->defSkillIdx);
    const int32_t level = TableMgr::Instance()->expTable->GetLevel(eEXP_KIND::user, EtcInt(kEtcLaneOpenExp));
    SetTeam({kBoldo, kGlim, kTuffet}, level);
    // The same team loses this stage without a skill, so a win here would be owed to the tapping
    // alone.
    for (int32_t skill : skills) EXPECT_FALSE(Wins(kFirstStage + 4, true, skill)) << skill;
}

TEST_P(LaneCrowdTest, InAFightOfFortyEveryoneWearsTheBarOfTheirSide) {
    constexpr int kPairs = 20, kPictures = 4;
    Start();
    Crowd(kPairs);
    for (int i = 0; i < kPictures; ++i) {
        Run(1.1f);
        Picture("crowd");
    }
    for (eTEAM team : {eTEAM::user, eTEAM::monster}) {
        int hurt = 0;
        // The stage's own timetable is still running in this fixture, so the list may hold more
        // than the crowd.
        for (const Entity* entity : spawn().GetSide(team).getList() | std::views::take(kPairs)) {
            const Image& bar = *entity->getPanel()->getHpPanel()->imgHp;
            // Green must outweigh red on the player's side and must not on the other.
            EXPECT_EQ(bar.GetColor().g > bar.GetColor().r, team == eTEAM::user);
            hurt += bar.IsShown() && bar.FillAmount() < 1;
        }
        EXPECT_GT(hurt, 0);
    }
}
INSTANTIATE_TEST_SUITE_P(, LaneCrowdTest, testing::Values(960, 1680));

TEST_F(LaneRandomTest, EveryBattleEndsWithExactlyOneResult) {
    const int first = Setting("LANE_SEED", 0), count = Setting("LANE_BATTLES", 5);
    // Stops at the first battle that fails, and the trace names its seed, with which it can be
    // played alone.
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        SCOPED_TRACE("LANE_SEED=" + std::to_string(seed));
        Play(seed);
    }
    if (count > 100) std::printf("%d battles: %d won\n", count, m_wins);
}
