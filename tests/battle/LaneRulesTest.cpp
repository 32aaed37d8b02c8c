/*
 * Follows a lane battle from its opening to its result: the timetable, the banners of elites and
 * bosses, pauses, giving up and the fall of a tower. A test edits the wave first, loads the stage,
 * makes one thing happen and steps until the camera, the HUD or the battle's state shows the
 * outcome. Load is used where the opening itself matters, Start where the battle should already be
 * running.
 */
#include "LaneRulesFixture.h"
#include "core/rules/Define.h"
#include "engine/anim/Animation.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "screens/battle/lane/UIDefWaveDlg.h"
#include "tables/creature/SkillTable.h"

namespace {
constexpr int32_t kOtherMonster = 20052, kBoss = 40014, kTowerShake = 8101;

class LaneRulesTest : public LaneRulesFixture {};
}  // namespace

TEST_F(LaneRulesTest, TheOpeningShowsBothTowersAndOnlyThenTheClockRuns) {
    wave().m_timeup = 60;
    Load();
    Run(0.15f);
    EXPECT_EQ(spawn().getEnemyTower()->getSpine()->Alpha(), 0);
    // A tap during the opening must summon nothing.
    cell(0).OnClick();
    EXPECT_TRUE(spawn().getUser().empty());
    // The camera visits the enemy's end first, at x above 0, and then the player's, below 0, where
    // the pause ends.
    Until([] { return spawn().getEnemyTower()->getSpine()->Alpha() == 1; });
    EXPECT_GT(CameraX(), 0);
    Until([] { return !logic().IsPause(); });
    EXPECT_LT(CameraX(), 0);
    EXPECT_EQ(TextOf("textMp"), "30/100");
    // The limit is 60 seconds, so a little over one second must show 00:59. Time spent in the
    // opening would make it less.
    Run(1.2f);
    EXPECT_EQ(TextOf("textTimer"), "00:59");

    const float before = CameraX();
    Swipe("drag", {-300, 0});
    EXPECT_GT(CameraX(), before + 2);

    Swipe("drag", {-900, 0});
    // The drag has brought the view to the map's right end. A wider view must still end there and
    // show nothing beyond it.
    Screen::Set(1680, 720, 96);  // the player widens the window
    Run(0.1f);
    const float mapEnd = logic().map->Size().x / 2 * logic().map->Object()->LocalScale().x;
    EXPECT_NEAR(Camera::Main()->ViewportToWorld({1, 1, 1}).x, mapEnd, 0.01f);
}

TEST_F(LaneRulesTest, WithoutItsOpeningClipTheBattleBeginsAtOnce) {
    Load();
    logic().startAnimator = SceneObject::Create("no clips")->Add<Animation>();
    // Entering the state again plays the opening with the animator that has no clips.
    logic().getFsm()->SetState(ePLAY_STATE::ready);
    ExpectError("StartFx_Defence Animation Clip == null");
    Run(0.2f);
    EXPECT_FALSE(logic().IsPause());
    EXPECT_EQ(spawn().getUserTower()->getSpine()->Alpha(), 1);
    EXPECT_EQ(spawn().getEnemyTower()->getSpine()->Alpha(), 1);
}

TEST_F(LaneRulesTest, AStageWithoutAWaveReturnsToTheLobby) {
    ExpectError("DefWaveRecord");
    // One list names no wave at all, the other a wave that has no record.
    for (const std::vector<int32_t>& waves : {std::vector<int32_t>{}, {1}}) {
        Edit(&Stage(kFirstStage)).waveIdxList = waves;
        // Load would wait for the map's sprite first, and this battle is to be left before it is
        // played.
        SampleBattle::Open(kFirstStage);
        Until([] { return Scene::Name() == "Def2DPlayScene"; });
        Until([] { return Scene::Name() == "LobbyScene"; }, 1);
    }
}

TEST_F(LaneRulesTest, TheFirstTowerToFallDecides) {
    struct Case {
        const char* what;
        std::function<void()> happen;
        bool isWon;
    };
    const auto wreck = [](Entity* tower) { tower->getData()->SetHp(0); };
    // The first fall decides. The enemy's tower is wrecked first in the last two cases, so both
    // count as won.
    const Case cases[] = {
        {"the enemy's tower", [&] { wreck(spawn().getEnemyTower()); }, true},
        {"the player's tower", [&] { wreck(spawn().getUserTower()); }, false},
        {"time-up", [] {}, false},
        {"both in one frame", [&] { wreck(spawn().getEnemyTower()), wreck(spawn().getUserTower()); }, true},
        {"giving up during the enemy's fall",
         [&] { wreck(spawn().getEnemyTower()), Run(1), spawn().FellTower(eTEAM::user); }, true},
    };
    // Ends the time-up case without any help, yet leaves the last case its second between the two
    // falls.
    wave().m_timeup = 2;
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        Start();
        const EntityRef creature = Summon(0), monster = Monster(9);
        test.happen();
        Until([] { return !hud().isUIShow(); }, 3);
        EXPECT_FALSE(Entity::IsLife(creature) || Entity::IsLife(monster));
        Until(IsOver, 5);
        EXPECT_EQ(logic().isClear, test.isWon);
        // The camera ends at the tower that fell, and the winner's tower still lives.
        EXPECT_EQ(CameraX(), logic().GetEndPos(test.isWon ? eTEAM::monster : eTEAM::user).x);
        EXPECT_TRUE(Entity::IsLife(test.isWon ? spawn().getUserTower() : spawn().getEnemyTower()));
    }
}

TEST_F(LaneRulesTest, GivingUpLosesEvenDuringTheOpening) {
    // Due at second 0, this monster would appear as soon as the clock ran. The empty list at the
    // end shows that it didn't.
    Schedule(0, kMonster, 0, 1);
    SampleBattle::SetTamerSkill(8005);
    Load();
    Press("btnPause");
    See(tables().skillTable->GetRecord(kTowerShake)->GetDest(1));
    Press("btnAbandonment");
    Press("btnOk");
    Until(IsOver, 5);
    EXPECT_FALSE(logic().isClear);
    EXPECT_TRUE(spawn().getEnemy().empty());
}

// The enemy

TEST_F(LaneRulesTest, TheTimetableRunsInRealSecondsAndRestsInAPause) {
    Schedule(1, kMonster, 2, 4);
    Schedule(4, kOtherMonster, 2, 100);
    Start();
    // At double game speed the first monster must still come after 2 seconds, not after 1.
    Define::m_timeScale = 2;
    EXPECT_NEAR(Until([] { return !spawn().getEnemy().empty(); }), 2, 0.11f);
    ASSERT_EQ(spawn().getEnemy().size(), 2u);
    EXPECT_EQ(spawn().getEnemy()[1]->getData()->getEntityRecord()->index, kOtherMonster);

    logic().SetPause(true);
    // Two frames let the walker come to rest before its place is noted.
    Run(0.1f);
    const Entity* walker = spawn().getEnemy()[0];
    const float x = walker->getPos().x;
    Run(5);
    EXPECT_NEAR(walker->getPos().x, x, 0.02f);
    logic().SetPause(false);
    // Although 5 seconds went by in the pause, the whole delay of 4 seconds is still to come.
    EXPECT_NEAR(Until([] { return spawn().getEnemy().size() == 3; }), 4.05f, 0.11f);
    // Walking does follow the game speed: 4 seconds at twice m_mSpd, towards smaller x.
    EXPECT_NEAR(walker->getPos().x, x - 4 * 2 * LaneRecord(kMonster).m_mSpd, 0.4f);
}

TEST_F(LaneRulesTest, ATowerCallsItsBossOnceAndCannotFallBeforeThat) {
    wave().m_bossIdx = kBoss;
    Start();
    const EntityRef creature = Summon(5);
    EntityData& tower = *spawn().getEnemyTower()->getData();
    // A tower that still has its boss to call is left with 1 HP and can't be hurt at first, so the
    // skill below has no effect.
    tower.SetHp(0);
    Until([] { return Shown<UIDefWaveDlg>(); }, 0.2f);
    EXPECT_EQ(tower.getHp(), 1);
    UseTamerSkill(kTowerShake);
    EXPECT_EQ(tower.getHp(), 1) << "it is invincible for a second";
    EXPECT_TRUE(logic().IsPause());
    EXPECT_FALSE(hud().isUIShow());

    const EntityRef boss = spawn().getEnemy().at(0);
    See(boss->getData()->getEntityRecord()->getName());
    EXPECT_EQ(boss->getPos().x, logic().GetEndPos(eTEAM::monster).x - 5);
    EXPECT_TRUE(IsOnTheGround(boss));
    // The boss's arrival throws the creature back by 10, from 5 to -5.
    EXPECT_NEAR(creature->getPos().x, -5, 0.3f);
    Until([] { return !logic().IsPause(); }, 3);
    Run(0.5f);
    EXPECT_TRUE(hud().isUIShow());
    EXPECT_EQ(Camera::Main()->OrthographicSize(), 6);
    EXPECT_TRUE(IsIn(boss, eENTITY_STATE::move));
    EXPECT_EQ(spawn().getEnemy().size(), 1u);

    // The same skill now takes the last HP, and no second boss holds up the end.
    UseTamerSkill(kTowerShake);
    Until(IsOver, 5);
    EXPECT_TRUE(logic().isClear);
}

TEST_F(LaneRulesTest, BannersEndWhenTwoOpenAtOnceAndWhenTheirMonsterIsGone) {
    Schedule(0, kElite, 0, 100);
    Schedule(1, kBoss, 0, 100);
    Start();
    ASSERT_EQ(spawn().getEnemy().size(), 2u) << "the pause does not cut the walk over the slots short";
    Run(0.3f);
    // Removes the elite while its banner is open, so the banner has to end without its monster.
    spawn().getEnemy()[0]->Object()->Destroy();
    Until([] { return !Shown<UIDefWaveDlg>(); }, 4);
    EXPECT_FALSE(logic().IsPause());
    EXPECT_TRUE(logic().map->IsShown());
}

TEST_F(LaneRulesTest, GivingUpDuringABannerDoesNotBringTheControlsBack) {
    Start();
    Monster(8, kElite);
    Run(0.1f);
    // The defeat comes while the banner has hidden the map and the controls, and its end must not
    // show them again.
    spawn().FellTower(eTEAM::user);
    Until(IsOver, 8);
    EXPECT_FALSE(Shown<UIDefWaveDlg>());
    EXPECT_FALSE(hud().isUIShow());
    EXPECT_FALSE(logic().map->IsShown());
}
