#include <set>

#include "LaneBattleFixture.h"
#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_EntityStates.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/rules/Define.h"
#include "engine/anim/Animation.h"
#include "engine/anim/Skeleton.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "screens/battle/lane/UIDefWaveDlg.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefMpUpgradeTable.h"
#include "tables/stage/DefZibbetTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kMonster = 20012, kOtherMonster = 20052, kElite = 30013, kBoss = 40014, kHummo = 10022;
constexpr int32_t kTowerShake = 8101, kSneeze = 8102, kOnceMore = 8103, kSparkCharge = 8104;
constexpr int32_t kNewFaces = 8105, kDizzyTune = 8106;

/// The first stage with an empty timetable, and a team of three.
class LaneRulesTest : public LaneBattleFixture {
protected:
    LaneRulesTest() {
        SampleBattle::SetTeam({{kGlim, 1}, {kTuffet, 2}, {kBoldo, 3}});
        std::ranges::fill(wave().slotList, 0);
    }

    static TableMgr& tables() { return *TableMgr::Instance(); }
    static DefWaveRecord& wave() { return Edit(Def2D_SpawnLogic::GetWaveRecord(Stage(kFirstStage))); }
    static DefZibbetRecord& LaneRecord(int32_t id) { return Edit(tables().defZibbetTable->GetRecord(id)); }
    static void Schedule(size_t slot, int32_t monster, int32_t start, int32_t delay) {
        wave().slotList[slot] = monster;
        wave().startTime[slot] = start;
        wave().DelayTime[slot] = delay;
    }

    static EntityRef Monster(float x, int32_t id = kMonster) {
        spawn().SpawnMonster(id);
        return PlaceLast(spawn().getEnemy(), x);
    }
    /// Summons the first cell's creature for free, in any form.
    static EntityRef Summon(float x, int32_t id = kGlim) {
        logic().CreatePlayer(cell(0).getSaveData(), tables().entityTable->GetRecord(id), false);
        return PlaceLast(spawn().getUser(), x);
    }
    static EntityRef Tough(EntityRef entity) {
        entity->getData()->ApplyBuffPieceRecord(eSTAT::maxHp, eSTAT_USE_TYPE::add, 1e5f, {}, 0);
        entity->getData()->ResetData();
        return entity;
    }
    static void UseTamerSkill(int32_t id) {
        EntityMgr::Instance()->use.UseSKill_TamerSkillDef(std::make_shared<SkillData>(0, id, 1, 0));
    }
    static void SetMp(int32_t level, float mp) {
        while (own().getLv() < level) {
            own().SetDefMp(1000);
            hud().userMp->OnClick_MpLvUp();
        }
        own().SetDefMp(mp);
    }

    static bool IsIn(const Entity* entity, eENTITY_STATE state) { return entity->getFsm()->IsState(state); }
    static bool IsHurt(const Entity* entity) {
        return entity->getData()->getHp() < entity->getData()->GetMaxHp();
    }
    static bool IsOnTheGround(const Entity* entity) {
        return std::abs(entity->getPos().y - logic().GetEndPos(eTEAM::user).y) < 0.51f;
    }
    static float CameraX() { return logic().m_camController->Object()->Position().x; }

private:
    static EntityRef PlaceLast(const EntityList& side, float x) {
        side.back()->SetPos({x, side.back()->getPos().y, side.back()->getPos().z});
        return side.back();
    }
};
}  // namespace

// The course of a battle

TEST_F(LaneRulesTest, TheOpeningShowsBothTowersAndOnlyThenTheClockRuns) {
    wave().m_timeup = 60;
    Load();
    Run(0.15f);
    EXPECT_EQ(spawn().getEnemyTower()->getSpine()->Alpha(), 0);
    cell(0).OnClick();
    EXPECT_TRUE(spawn().getUser().empty());
    Until([] { return spawn().getEnemyTower()->getSpine()->Alpha() == 1; });
    EXPECT_GT(CameraX(), 0);
    Until([] { return !logic().IsPause(); });
    EXPECT_LT(CameraX(), 0);
    EXPECT_EQ(TextOf("textMp"), "30/100");
    Run(1.2f);
    EXPECT_EQ(TextOf("textTimer"), "00:59");

    const float before = CameraX();
    Swipe("drag", {-300, 0});
    EXPECT_GT(CameraX(), before + 2);
}

TEST_F(LaneRulesTest, WithoutItsOpeningClipTheBattleBeginsAtOnce) {
    Load();
    logic().startAnimator = SceneObject::Create("no clips")->Add<Animation>();
    logic().getFsm()->SetState(ePLAY_STATE::ready);
    ExpectError("StartFx_Defence Animation Clip == null");
    Run(0.2f);
    EXPECT_FALSE(logic().IsPause());
    EXPECT_EQ(spawn().getUserTower()->getSpine()->Alpha(), 1);
    EXPECT_EQ(spawn().getEnemyTower()->getSpine()->Alpha(), 1);
}

TEST_F(LaneRulesTest, AStageWithoutAWaveReturnsToTheLobby) {
    ExpectError("DefWaveRecord");
    for (const std::vector<int32_t>& waves : {std::vector<int32_t>{}, {1}}) {
        Edit(&Stage(kFirstStage)).waveIdxList = waves;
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
    const Case cases[] = {
        {"the enemy's tower", [&] { wreck(spawn().getEnemyTower()); }, true},
        {"the player's tower", [&] { wreck(spawn().getUserTower()); }, false},
        {"time-up", [] {}, false},
        {"both in one frame", [&] { wreck(spawn().getEnemyTower()), wreck(spawn().getUserTower()); }, true},
        {"giving up during the enemy's fall",
         [&] { wreck(spawn().getEnemyTower()), Run(1), spawn().FellTower(eTEAM::user); }, true},
    };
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
        EXPECT_EQ(CameraX(), logic().GetEndPos(test.isWon ? eTEAM::monster : eTEAM::user).x);
        EXPECT_TRUE(Entity::IsLife(test.isWon ? spawn().getUserTower() : spawn().getEnemyTower()));
    }
}

TEST_F(LaneRulesTest, GivingUpLosesEvenDuringTheOpening) {
    Schedule(0, kMonster, 0, 1);
    Load();
    Press("btnPause");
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
    Define::m_timeScale = 2;
    EXPECT_NEAR(Until([] { return !spawn().getEnemy().empty(); }), 2, 0.11f);
    ASSERT_EQ(spawn().getEnemy().size(), 2u);
    EXPECT_EQ(spawn().getEnemy()[1]->getData()->getEntityRecord()->index, kOtherMonster);

    logic().SetPause(true);
    Run(0.1f);
    const Entity* walker = spawn().getEnemy()[0];
    const float x = walker->getPos().x;
    Run(5);
    EXPECT_NEAR(walker->getPos().x, x, 0.02f);
    logic().SetPause(false);
    EXPECT_NEAR(Until([] { return spawn().getEnemy().size() == 3; }), 4.05f, 0.11f);
    EXPECT_NEAR(walker->getPos().x, x - 4 * 2 * LaneRecord(kMonster).m_mSpd, 0.4f);
}

TEST_F(LaneRulesTest, ATowerCallsItsBossOnceAndCannotFallBeforeThat) {
    wave().m_bossIdx = kBoss;
    Start();
    const EntityRef creature = Summon(5);
    EntityData& tower = *spawn().getEnemyTower()->getData();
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
    EXPECT_NEAR(creature->getPos().x, -5, 0.3f);
    Until([] { return !logic().IsPause(); }, 3);
    Run(0.5f);
    EXPECT_TRUE(hud().isUIShow());
    EXPECT_EQ(Camera::Main()->OrthographicSize(), 6);
    EXPECT_TRUE(IsIn(boss, eENTITY_STATE::move));
    EXPECT_EQ(spawn().getEnemy().size(), 1u);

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
    spawn().getEnemy()[0]->Object()->Destroy();
    Until([] { return !Shown<UIDefWaveDlg>(); }, 4);
    EXPECT_FALSE(logic().IsPause());
    EXPECT_TRUE(logic().map->IsShown());
}

TEST_F(LaneRulesTest, GivingUpDuringABannerDoesNotBringTheControlsBack) {
    Start();
    Monster(8, kElite);
    Run(0.1f);
    spawn().FellTower(eTEAM::user);
    Until(IsOver, 8);
    EXPECT_FALSE(Shown<UIDefWaveDlg>());
    EXPECT_FALSE(hud().isUIShow());
    EXPECT_FALSE(logic().map->IsShown());
}

// Creatures

TEST_F(LaneRulesTest, CreaturesFightWithTheirAutoSkillAndAKillEarnsMp) {
    Edit(tables().defMpUpgradeTable->GetRecord(1)).m_incMp = 0;
    Start();
    const EntityRef creature = Tough(Summon(-4)), monster = Tough(Monster(4));
    std::string skills;
    for (int attack = 0; attack < 9; ++attack) {
        Until([&] { return creature->getFsm()->curState == eENTITY_STATE::atk_end; });
        skills += creature->getAttack()->getSkill()->IsType(eSKILL_TYPE::auto_) ? 'A' : 'n';
        Run(0.1f);
    }
    EXPECT_EQ(skills, "nnnnAnnnA");
    EXPECT_NEAR(monster->getPos().x - creature->getPos().x, LaneRecord(kGlim).m_Range, 0.4f);
    EXPECT_TRUE(IsHurt(creature));
    EXPECT_NEAR(own().battleDmg.GetDmg(cell(0).getSaveData()->slotIdx),
                monster->getData()->GetMaxHp() - monster->getData()->getHp(), 1);
    EXPECT_EQ(own().battleDmg.infoList.size(), 1u) << "the monsters' damage is not recorded";

    const float mp = own().getMp();
    monster->getData()->SetHp(0);
    Monster(9)->getData()->SetHp(0);
    Run(0.1f);
    EXPECT_TRUE(spawn().getEnemy().empty());
    EXPECT_EQ(logic().killCount, 2);
    EXPECT_EQ(own().getMp(), mp + 2 * LaneRecord(kMonster).m_addMp);
    Until([&] { return !monster || !monster->isOpen(); }, 3);
}

TEST_F(LaneRulesTest, AnAttackHitsAsManyAsItsKindAllows) {
    struct Case {
        int32_t creature;
        ePIERCE pierce;
        int hurt;
    };
    constexpr ePIERCE kPlain = ePIERCE::nonpierce;
    LaneRecord(kMonster).m_mSpd = 0;
    for (const Case& test : {Case{kGlim, kPlain, 1},
                             {kHummo, kPlain, 2},
                             {kTuffet, kPlain, 1},
                             {kBoldo, kPlain, 1},
                             {kBoldo, ePIERCE::pierce, 3}}) {
        SCOPED_TRACE(test.creature);
        Edit(tables().entityTable->GetRecord(test.creature)->GetSkill(eSKILL_TYPE::normal)).pierce =
            test.pierce;
        Start();
        const EntityList monsters = {Tough(Monster(1.5f)), Tough(Monster(1.8f)), Tough(Monster(2.1f)),
                                     Tough(Monster(9))};
        Tough(Summon(0, test.creature));
        Run(1);
        EXPECT_EQ(std::ranges::count_if(monsters, IsHurt), test.hurt);
    }
}

TEST_F(LaneRulesTest, ACreatureWithoutALaneRecordStandsStillAndFights) {
    EntityRecord stranger = *tables().entityTable->GetRecord(kMonster);
    stranger.index = 1;
    Start();
    const EntityRef monster =
        Tough(spawn().CreateEnemy(&stranger, Def2D_EntityCreate_Battle(), {0, -3, 0}, 1));
    const EntityRef creature = Summon(-1.2f);
    Until([&] { return IsHurt(creature); }, 2);
    creature->getData()->SetHp(0);
    Run(3);
    EXPECT_EQ(monster->getPos().x, 0);
    Load();  // the record must outlive its creature
}

TEST_F(LaneRulesTest, AStageBuffCountsUnlessItIsForSelf) {
    Start();
    const auto attack = [] { return Summon(0)->getData()->GetStat(eSTAT::atk); };
    const float plain = attack();
    Edit(&Stage(kFirstStage)).buffIdx = 401;
    BuffPieceRecord& piece = Edit(Stage(kFirstStage).getBuffRecord()).dataList.at(0);
    for (const auto& [target, attribute, counts] : {std::tuple{eBUFF_TARGET::self, eATTRI::sol, false},
                                                    {eBUFF_TARGET::attri, eATTRI::lun, false},
                                                    {eBUFF_TARGET::attri, eATTRI::sol, true}}) {
        piece.target = target;
        piece.targetInfo = static_cast<int32_t>(attribute);
        EXPECT_EQ(attack() > plain, counts) << EnumName(target) << " " << EnumName(attribute);
    }
}

TEST_F(LaneRulesTest, AFamilyInTheTeamStrengthensEverySummon) {
    Start();
    const float alone = Summon(0, kBoldo)->getData()->GetStat(eSTAT::atk);
    SampleBattle::SetTeam({{kGlim, 1}, {kHummo, 2}});
    Start();
    EXPECT_GT(Summon(0, kBoldo)->getData()->GetStat(eSTAT::atk), alone);
}

TEST_F(LaneRulesTest, AnEvolvedSummonThrowsOrdinaryMonstersBack) {
    LaneRecord(kMonster).m_mSpd = LaneRecord(kElite).m_mSpd = 0;
    Start();
    const EntityRef elite = Monster(8, kElite);
    Until([] { return !logic().IsPause(); });
    const float end = logic().GetEndPos(eTEAM::monster).x;
    const EntityRef middle = Monster(0), last = Monster(end - 1);
    Run(0.5f);
    logic().CreatePlayer(cell(0).getSaveData(), nullptr, true);
    EXPECT_EQ(spawn().getUser().back()->getPos().x, CameraX());
    Run(1.5f);
    EXPECT_NEAR(middle->getPos().x, 3, 0.05f);
    EXPECT_NEAR(last->getPos().x, end + 0.5f, 0.05f);
    EXPECT_NEAR(elite->getPos().x, 8, 0.05f);
    EXPECT_EQ(middle->getData()->getBattleBuff()->getCount(), 0);
}

TEST_F(LaneRulesTest, ACreatureThatIsStunnedInTheAirStillLands) {
    Start();
    logic().CreatePlayer(cell(0).getSaveData(), nullptr, true);
    const EntityRef dropping = spawn().getUser().back(), thrown = Monster(0);
    KnockBack(thrown, 10);
    Run(0.15f);
    for (Entity* entity : {dropping, thrown}) {
        ASSERT_FALSE(IsOnTheGround(entity));
        entity->getFsm()->SetState(eENTITY_STATE::stun);
    }
    Run(0.1f);
    EXPECT_TRUE(IsOnTheGround(dropping));
    EXPECT_TRUE(IsOnTheGround(thrown));
}

TEST_F(LaneRulesTest, AListedStunLastsHalfItsTimeAndAPermanentOneComesAgain) {
    Start();
    const EntityRef monster = Monster(5), creature = Summon(-10);
    creature->getData()->ApplyBuffPieceRecord(eSTAT::stun, eSTAT_USE_TYPE::add, 1, {}, 0);
    UseTamerSkill(kDizzyTune);
    EXPECT_NEAR(Until([&] { return !IsIn(monster, eENTITY_STATE::stun); }), 1.5f, 0.15f);
    EXPECT_EQ(monster->getPos().x, 5);
    Run(2);
    EXPECT_LT(monster->getPos().x, 4);
    EXPECT_NEAR(creature->getPos().x, -10, 0.2f);
}

// The screen

TEST_F(LaneRulesTest, MpChargesByItsLevelAndTheGameSpeed) {
    Start();
    m_frame = 0.01f;
    const auto secondsFor10 = [this] {
        own().SetDefMp(0);
        return Until([] { return own().getMp() >= 10; });
    };
    EXPECT_NEAR(secondsFor10(), 2.6f, 0.3f);
    Press("btnGameSpd");
    EXPECT_NEAR(secondsFor10(), 1.35f, 0.2f);

    own().SetDefMp(0);
    EXPECT_FALSE(CanPress("btnMpLvUp"));
    own().SetDefMp(90);
    hud().userMp->OnClick_MpLvUp();
    EXPECT_EQ(TextOf("textMp"), "30/150");
    EXPECT_EQ(TextOf("textMpLvUp"), "Level.2");
    EXPECT_NEAR(secondsFor10(), 1.1f, 0.15f);

    UseTamerSkill(kSparkCharge);
    EXPECT_LT(secondsFor10(), 0.2f);
    Run(3);
    UseTamerSkill(kSparkCharge);  // does not start it anew
    EXPECT_NEAR(Until([] { return !logic().getBuff(eTAMER_SKILL_TYPE::mpspeedup); }), 1.9f, 0.1f);
}

TEST_F(LaneRulesTest, WithoutARecordForItsLevelMpDoesNotCharge) {
    DefMpUpgradeTable empty(tables().getFileSave(), "Table/DefMpUpgradeTable");
    DefMpUpgradeTable* const real = std::exchange(tables().defMpUpgradeTable, &empty);
    Start();
    hud().userMp->OnClick_MpLvUp();
    Run(2);
    EXPECT_EQ(own().getMp(), 30);
    tables().defMpUpgradeTable = real;
}

TEST_F(LaneRulesTest, ATapPaysSummonsAndStartsTheCoolDown) {
    Start();
    const DefZibbetRecord& glim = LaneRecord(kGlim);
    ASSERT_EQ(hud().getEntitySlots().size(), 3u);
    own().SetDefMp(glim.m_Cost - 1.0f);
    cell(0).OnClick();
    EXPECT_TRUE(spawn().getUser().empty());

    SetMp(7, 400);
    EXPECT_EQ(TextOf("textNeedMpLvUp"), "MAX");
    cell(0).OnClick();
    cell(0).OnClick();
    EXPECT_EQ(spawn().getUser().size(), 1u);
    EXPECT_EQ(own().getMp(), 400 - glim.m_Cost) << "the lane's maximum holds";
    Define::m_timeScale = 2;
    EXPECT_NEAR(Until([] { return cell(0).useSummon(); }), glim.m_CoolTime, 0.15f);
    Press("attchEntity/#0");
    EXPECT_EQ(spawn().getUser().size(), 2u);
}

TEST_F(LaneRulesTest, ASwipeUpPaysForTheNextFormAndASwipeDownIsFree) {
    Edit(tables().defMpUpgradeTable->GetRecord(1)).m_incMp = 0;
    Start();
    Swipe("attchEntity/#0", {0, 150});
    Run(0.1f);
    EXPECT_TRUE(spawn().getUser().empty()) << "it can't be paid";

    cell(0).OnClick();
    own().SetDefMp(100);
    Swipe("attchEntity/#0", {0, 150});
    Run(0.1f);
    ASSERT_EQ(spawn().getUser().size(), 2u) << "a cool-down does not stop it";
    EXPECT_EQ(spawn().getUser()[1]->getData()->getEntityRecord()->index, kGlimmer);
    EXPECT_EQ(own().getMp(), 100 - LaneRecord(kGlim).m_evolMp);
    EXPECT_EQ(cell(0).getCost(), LaneRecord(kGlimmer).m_Cost);
    EXPECT_FALSE(cell(0).useSummon());

    own().SetDefMp(100);
    for (int swipe = 0; swipe < 2; ++swipe) {
        cell(0).OnMoveDownAction();
        EXPECT_EQ(cell(0).getNextRecord()->index, kGlim);
    }
    EXPECT_TRUE(cell(0).useSummon());
    EXPECT_EQ(own().getMp(), 100);
    EXPECT_EQ(spawn().getUser().size(), 2u);
}

TEST_F(LaneRulesTest, TheTamersButtonWorksAsOftenAsItIsPressed) {
    SampleBattle::SetTamerSkill(0);
    Start();
    EXPECT_FALSE(IsShown("tamerBtn"));
    SampleBattle::SetTamerSkill(8005);  // on the whistle that also shakes the tower
    Start();
    for (int press = 0; press < 3; ++press) Press("tamerBtn");
    const EntityData& tower = *spawn().getEnemyTower()->getData();
    EXPECT_FLOAT_EQ(tower.GetMaxHp() - tower.getHp(), 30);

    const EntityRef monster = Monster(0);
    UseTamerSkill(kSneeze);
    Until([&] { return !IsIn(monster, eENTITY_STATE::nuckback); }, 2);
    EXPECT_NEAR(monster->getPos().x, logic().GetEndPos(eTEAM::monster).x, 0.1f);

    cell(0).OnClick();
    ASSERT_FALSE(cell(0).useSummon());
    UseTamerSkill(kOnceMore);
    EXPECT_TRUE(cell(0).useSummon());
}

TEST_F(LaneRulesTest, ADeckResetDrawsDifferentSpeciesByTheOddsOfTheirGrades) {
    Start();
    int common = 0;
    for (int reset = 0; reset < 300; ++reset) {
        UseTamerSkill(kNewFaces);
        std::set<int32_t> species;
        for (const UIEntityDefSlot* slot : hud().getEntitySlots())
            species.insert(slot->getNextRecord()->zibbetidx);
        ASSERT_EQ(species.size(), 3u);
        common += cell(0).getNextRecord()->grade == eENTITY_GRADE::N;
    }
    EXPECT_NEAR(common, 180, 30);

    // With two species left to draw, the third cell keeps what it has.
    for (const EntityGroupData& group : tables().entityTable->getGroupList())
        if (group.zibbetIdx > 1002) Edit(group.first).grade = eENTITY_GRADE::SSR;
    const EntityRecord* third = cell(2).getNextRecord();
    UseTamerSkill(kNewFaces);
    EXPECT_EQ(cell(0).getNextRecord()->zibbetidx + cell(1).getNextRecord()->zibbetidx, 1001 + 1002);
    EXPECT_EQ(cell(2).getNextRecord(), third);

    const EntityGroupData empty(1);
    hud().ResetEntity({&empty});
    own().SetDefMp(100);
    cell(0).OnClick();
    EXPECT_EQ(spawn().getUser().at(0)->getData()->getEntityRecord(), cell(0).getNextRecord());
}
