/*
 * Puts single creatures on the lane and checks how they attack, die, take buffs, get thrown back
 * and are stunned. A test starts the first stage, whose timetable the base fixture has emptied,
 * places creatures at a chosen x through Summon and Monster, and steps the app with Run or Until
 * before it reads positions, HP and states. No wave interferes, so the creatures on the lane are
 * those that the test put there. Edits to table records replace what a player's choice or a stage
 * would bring.
 */
#include "LaneRulesFixture.h"
#include "battle/lane/Def2D_EntityStates.h"
#include "core/effects/Effect.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefMpUpgradeTable.h"

namespace {
constexpr int32_t kHummo = 10022, kDizzyTune = 8106;

class LaneCreatureTest : public LaneRulesFixture {};
}  // namespace

TEST_F(LaneCreatureTest, CreaturesFightWithTheirAutoSkillAndAKillEarnsMp) {
    // MP must not grow with time here, because the reward for the kills is compared exactly
    // further down.
    Edit(tables().defMpUpgradeTable->GetRecord(1)).m_incMp = 0;
    Start();
    // The two start 8 apart and walk until they meet. The extra HP keeps both alive through nine
    // attacks.
    const EntityRef creature = Tough(Summon(-4)), monster = Tough(Monster(4));
    std::string skills;
    for (int attack = 0; attack < 9; ++attack) {
        Until([&] { return creature->getFsm()->curState == eENTITY_STATE::atk_end; });
        skills += creature->getAttack()->getSkill()->IsType(eSKILL_TYPE::auto_) ? 'A' : 'n';
        // Two frames let the creature leave atk_end; otherwise the next Until would return at once
        // and count the same attack twice.
        Run(0.1f);
    }
    // The first auto skill comes after four normal attacks, the next one after three.
    EXPECT_EQ(skills, "nnnnAnnnA");
    EXPECT_NEAR(monster->getPos().x - creature->getPos().x, LaneRecord(kGlim).m_Range, 0.4f);
    EXPECT_TRUE(IsHurt(creature));
    EXPECT_NEAR(own().battleDmg.GetDmg(cell(0).getSaveData()->slotIdx),
                monster->getData()->GetMaxHp() - monster->getData()->getHp(), 1);
    EXPECT_EQ(own().battleDmg.infoList.size(), 1u) << "the monsters' damage is not recorded";

    const float mp = own().getMp();
    monster->getData()->SetHp(0);
    // A second monster dies in the same frame, so the reward must be paid twice: mp + 2 * m_addMp.
    Monster(9)->getData()->SetHp(0);
    Run(0.1f);
    EXPECT_TRUE(spawn().getEnemy().empty());
    EXPECT_EQ(logic().killCount, 2);
    EXPECT_EQ(own().getMp(), mp + 2 * LaneRecord(kMonster).m_addMp);
    // The body outlasts its place in the enemy list for a while, and the ref may turn null in
    // between, so that is tested first.
    Until([&] { return !monster || !monster->isOpen(); }, 3);
}

TEST_F(LaneCreatureTest, AFallenCreatureTakesTheEffectsOfItsAttackAlong) {
    ActionFx_effect glow;
    glow.path = "Fx/Etc/gacha_eff_getzibbet";  // lasts for seconds, and no battle uses it
    // With the same effect on all actions it doesn't matter which attack comes first or who makes
    // it.
    for (const ActionRecord* action : tables().actionTable->getRecordList()) Edit(action).fx.effect = {glow};
    const auto isGlowing = [] {
        return std::ranges::any_of(Scene::Root()->GetAllInTree<Effect>(false), [](Effect* effect) {
            return effect->Object()->Name().starts_with("gacha_eff_getzibbet");
        });
    };
    Start();
    const EntityRef creature = Summon(-1), monster = Monster(1);
    Until(isGlowing);
    creature->getData()->SetHp(0);
    monster->getData()->SetHp(0);
    // Four frames or so are far less than the effect would play by itself, so it can only be gone
    // because its owners fell.
    Until([&] { return !isGlowing(); }, 0.2f);
}

TEST_F(LaneCreatureTest, AnAttackHitsAsManyAsItsKindAllows) {
    struct Case {
        int32_t creature;
        ePIERCE pierce;
        int hurt;
    };
    constexpr ePIERCE kPlain = ePIERCE::nonpierce;
    // Without speed the monsters keep the distances at which they are placed.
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
        // Three stand close together and the fourth at 9, out of reach. Even the piercing attack
        // may therefore hurt only 3 of the 4.
        const EntityList monsters = {Tough(Monster(1.5f)), Tough(Monster(1.8f)), Tough(Monster(2.1f)),
                                     Tough(Monster(9))};
        Tough(Summon(0, test.creature));
        Run(1);
        EXPECT_EQ(std::ranges::count_if(monsters, IsHurt), test.hurt);
    }
}

TEST_F(LaneCreatureTest, ACreatureWithoutALaneRecordStandsStillAndFights) {
    // A copy of a real monster under an index that the lane table doesn't know. The creature is
    // made from a pointer to this local record.
    EntityRecord stranger = *tables().entityTable->GetRecord(kMonster);
    stranger.index = 1;
    Start();
    const EntityRef monster =
        Tough(spawn().CreateEnemy(&stranger, Def2D_EntityCreate_Battle(), {0, -3, 0}, 1));
    const EntityRef creature = Summon(-1.2f);
    Until([&] { return IsHurt(creature); }, 2);
    creature->getData()->SetHp(0);
    Run(3);
    // With its opponent dead, nothing holds the monster back for 3 seconds, yet it has to be
    // exactly where it was created.
    EXPECT_EQ(monster->getPos().x, 0);
    Load();  // the record must outlive its creature
}

TEST_F(LaneCreatureTest, AStageBuffCountsUnlessItIsForSelf) {
    Start();
    // Summons a new creature for each reading, so that the stage's buff of that moment is counted
    // in.
    const auto attack = [] { return Summon(0)->getData()->GetStat(eSTAT::atk); };
    const float plain = attack();
    Edit(&Stage(kFirstStage)).buffIdx = 401;
    BuffPieceRecord& piece = Edit(Stage(kFirstStage).getBuffRecord()).dataList.at(0);
    // The creature is of the attribute sol: a buff for lun passes it by, one for sol counts, and
    // one for self doesn't count even with sol as its info.
    for (const auto& [target, attribute, counts] : {std::tuple{eBUFF_TARGET::self, eATTRI::sol, false},
                                                    {eBUFF_TARGET::attri, eATTRI::lun, false},
                                                    {eBUFF_TARGET::attri, eATTRI::sol, true}}) {
        piece.target = target;
        piece.targetInfo = static_cast<int32_t>(attribute);
        EXPECT_EQ(attack() > plain, counts) << EnumName(target) << " " << EnumName(attribute);
    }
}

TEST_F(LaneCreatureTest, AFamilyInTheTeamStrengthensEverySummon) {
    Start();
    const float alone = Summon(0, kBoldo)->getData()->GetStat(eSTAT::atk);
    // The summoned kBoldo isn't in this team and has the same record as before, so its higher
    // attack comes from the team.
    SampleBattle::SetTeam({{kGlim, 1}, {kHummo, 2}});
    Start();
    EXPECT_GT(Summon(0, kBoldo)->getData()->GetStat(eSTAT::atk), alone);
}

TEST_F(LaneCreatureTest, AnEvolvedSummonThrowsOrdinaryMonstersBack) {
    LaneRecord(kMonster).m_mSpd = LaneRecord(kElite).m_mSpd = 0;
    Start();
    const EntityRef elite = Monster(8, kElite);
    // The elite's banner pauses the lane; the throw is measured only after that.
    Until([] { return !logic().IsPause(); });
    const float end = logic().GetEndPos(eTEAM::monster).x;
    const EntityRef middle = Monster(0), last = Monster(end - 1);
    Run(0.5f);
    logic().CreatePlayer(cell(0).getSaveData(), nullptr, true);
    EXPECT_EQ(spawn().getUser().back()->getPos().x, CameraX());
    Run(1.5f);
    // The throw is 3 wide: 0 becomes 3. From end - 1 it would lead to end + 2, but it stops half a
    // unit behind the end, and the elite doesn't move.
    EXPECT_NEAR(middle->getPos().x, 3, 0.05f);
    EXPECT_NEAR(last->getPos().x, end + 0.5f, 0.05f);
    EXPECT_NEAR(elite->getPos().x, 8, 0.05f);
    EXPECT_EQ(middle->getData()->getBattleBuff()->getCount(), 0);
}

TEST_F(LaneCreatureTest, ACreatureThatIsStunnedInTheAirStillLands) {
    Start();
    logic().CreatePlayer(cell(0).getSaveData(), nullptr, true);
    const EntityRef dropping = spawn().getUser().back(), thrown = Monster(0);
    KnockBack(thrown, 10);
    Run(0.15f);
    for (Entity* entity : {dropping, thrown}) {
        ASSERT_FALSE(IsOnTheGround(entity));
        // Stun replaces the state that was moving the creature through the air, so the landing
        // must not depend on that state finishing.
        entity->getFsm()->SetState(eENTITY_STATE::stun);
    }
    Run(0.1f);
    EXPECT_TRUE(IsOnTheGround(dropping));
    EXPECT_TRUE(IsOnTheGround(thrown));
}

TEST_F(LaneCreatureTest, AListedStunLastsHalfItsTimeAndAPermanentOneComesAgain) {
    Start();
    const EntityRef monster = Monster(5), creature = Summon(-10);
    creature->getData()->ApplyBuffPieceRecord(eSTAT::stun, eSTAT_USE_TYPE::add, 1, {}, 0);
    UseTamerSkill(kDizzyTune);
    // Until returns how long the stun held. Had the skill not stunned at once, it would return 0
    // and miss the range of 1.35 to 1.65 seconds.
    EXPECT_NEAR(Until([&] { return !IsIn(monster, eENTITY_STATE::stun); }), 1.5f, 0.15f);
    EXPECT_EQ(monster->getPos().x, 5);
    Run(2);
    EXPECT_LT(monster->getPos().x, 4);
    // After some 3.5 seconds the creature has hardly moved, while the monster walks again. At 15
    // apart they don't meet.
    EXPECT_NEAR(creature->getPos().x, -10, 0.2f);
}
