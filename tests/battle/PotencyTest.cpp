/*
 * Checks how the rows of a skill turn into damage, healing, buffs, mp and pushes, with numbers
 * small enough to follow by hand. The fixture places one user creature and one monster, built from
 * two records that a test may still edit, and the skill is then used directly instead of through a
 * played battle. Within a test the steps build on each other: a changed stat or buff stays in
 * force for the later uses, so moving a step changes the sums that follow.
 */
#include "CreatureFixture.h"
#include "battle/skill/TamerAttack.h"
#include "tables/stage/DefZibbetTable.h"

namespace {
constexpr auto kAdd = eSTAT_USE_TYPE::add, kRate = eSTAT_USE_TYPE::rate;
using Type = ePOTENCY_TYPE;

class PotencyTest : public CreatureFixture {
protected:
    // The info value narrows a stat to one kind of attack: an eATTRI for attributedmg, an
    // eSET_TYPE for teamsetdmg.
    static void Modify(Entity* entity, eSTAT stat, eSTAT_USE_TYPE use, float value, int32_t info = 0) {
        entity->getData()->ApplyBuffPieceRecord(stat, use, value, {}, info);
    }
    /// The hp that one use of the skill takes from the healthy target.
    float Hit(const SkillRecord& skill, int32_t level = 1) {
        // Full hp comes back first, so Lost counts this use alone. What Modify and AddBuff have
        // changed outlasts the reset.
        target->getData()->ResetData();
        Use().UseSkill(target, owner, Slot(skill, level), nullptr);
        return Lost(target);
    }

    // Members are set up in the order of their declaration, so both records must stay above the
    // creatures placed from them. They are references, and a later change such as defender.attri
    // acts on the creature that already stands there.
    EntityRecord& attacker = Species({{eSTAT::atk, 500}, {eSTAT::cri_dmg, 500}});
    EntityRecord& defender = Species({{eSTAT::def, 100}});
    Entity* owner = Place(eTEAM::user, attacker);
    Entity* target = Place(eTEAM::monster, defender, {3, 0});
};
}  // namespace

TEST_F(PotencyTest, TheDamageRuleTakesItsStepsInOrder) {
    SetConstant(kEtcAttributeBonus, 300);
    PotencyRecord& row = Row(Type::damage, eSTAT::hp, 2, 1200);
    row.factor_2 = 50;
    SkillRecord& skill = Skill({row.index});
    // The base is atk - def = 400, times factor_1 + factor_2 * (level - 1) in thousandths. Level 0
    // gives 400 * 1.15 = 460 and level 3 gives 400 * 1.3 = 520.
    EXPECT_FLOAT_EQ(Hit(skill, 0), 460);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 520);
    // The bonus of 300 thousandths applies now: 520 * 1.3 = 676.
    defender.attri = eATTRI::lun;
    EXPECT_FLOAT_EQ(Hit(skill, 3), 676) << "sol beats lun";
    Modify(target, eSTAT::dodgeRate, kAdd, 1000);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 338) << "a dodge halves";
    // The critical adds cri_dmg, 500 thousandths, to the halved hit: 338 * 1.5 = 507.
    Modify(owner, eSTAT::criRate, kAdd, 1000);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 507);

    Modify(owner, eSTAT::burn, kAdd, 93);
    Modify(owner, eSTAT::chaos, kAdd, 1000);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 507) << "the target does not burn yet";
    // The owner's burn stat is a flat bonus that needs a burning target. It joins after the
    // factors: 507 + 93 = 600.
    AddBuff(target, eSTAT::burn);
    AddBuff(target, eSTAT::chaos);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 600) << "chaos gives no bonus";

    // The share for sol goes first and the flat part for the set second: 600 * 0.75 - 50 = 400,
    // where the other order would give 412.5. The share for ter does not count, and areadmg waits
    // for a skill that hits an area.
    attacker.setType = eSET_TYPE::pe;
    Modify(target, eSTAT::attributedmg, kRate, 0.25f, static_cast<int>(eATTRI::sol));
    Modify(target, eSTAT::attributedmg, kRate, 0.5f, static_cast<int>(eATTRI::ter));
    Modify(target, eSTAT::teamsetdmg, kAdd, 50, static_cast<int>(eSET_TYPE::pe));
    Modify(target, eSTAT::areadmg, kRate, 0.1f);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 400);
    // Now areadmg counts as well: 400 * 0.9 = 360.
    skill.skillFindTarget = eSKILL_FIND_TARGET::all;
    EXPECT_FLOAT_EQ(Hit(skill, 3), 360);
    // A reduction larger than the damage still leaves 1.
    Modify(target, eSTAT::areadmg, kAdd, 1000);
    EXPECT_FLOAT_EQ(Hit(skill, 3), 1);
}

TEST_F(PotencyTest, TheLanesBalanceScalesNormalAttacksBeforeTheFloor) {
    BeginLaneBattle();
    Tables().defZibbetTable->AddRecord(attacker.index)->m_ballanceValue = 0.5f;
    owner = Place(eTEAM::user, attacker);
    SkillRecord& skill = Skill({Row(Type::damage, eSTAT::hp, 2, 2000).index});
    owner->getAttack()->SetSkill(Slot(skill));
    // (500 - 100) * 0.5 * 2 = 400 for a normal attack, while the auto_ skill below skips the
    // balance and keeps 800.
    EXPECT_FLOAT_EQ(Hit(skill), 400);
    skill.skillType = eSKILL_TYPE::auto_;
    EXPECT_FLOAT_EQ(Hit(skill), 800);
    skill.skillType = eSKILL_TYPE::normal;
    // 500 - 1100 is negative, so the floor lifts it to 1 and the row's factor of 2 makes 2.
    Modify(target, eSTAT::def, kAdd, 1000);
    EXPECT_FLOAT_EQ(Hit(skill), 2) << "the floor comes before the factor";
}

TEST_F(PotencyTest, EachTypeOfCalculationGivesItsValue) {
    AddBuff(target, eSTAT::def, 900);
    // At level 3 the factors give 100 + 2 * 10 = 120. Type 5 takes this as it is, type 1 adds it
    // to the Attack of 500, and type 6 takes 120 thousandths of the Attack, 60. Type 8 is unknown,
    // so it does nothing but log.
    for (auto [calType, expected] :
         {std::pair{1, 620.0f}, {3, 120}, {4, 100}, {5, 120}, {6, 60}, {7, 10}, {8, 0}}) {
        PotencyRecord& row = Row(Type::damage, eSTAT::def, calType, 100);
        row.factor_2 = 10;
        EXPECT_FLOAT_EQ(Hit(Skill({row.index}), 3), expected) << calType;
    }
    EXPECT_TRUE(log.Has("no code"));
}

TEST_F(PotencyTest, EveryPassedRowDrawsItsCriticalEvenAgainstTheInvincible) {
    struct Case {
        int32_t succRate, calType, draws;
    };
    AddBuff(target, eSTAT::invincible);
    // A succRate of 100 passes without a roll, and other values cost one. A passed row draws its
    // critical, and type 2 draws once more than type 5. So 101 with type 2 makes three draws, and
    // 0 makes one because the row stops there.
    for (Case c : {Case{100, 5, 1}, {100, 2, 2}, {101, 2, 3}, {0, 2, 1}}) {
        PotencyRecord& row = Row(Type::damage, eSTAT::hp, c.calType, 1000);
        row.succRate = c.succRate;
        const SkillRecord& skill = Skill({row.index, row.index});
        Random::Seed(5);
        // Skips as many draws as the two rows should make. If the skill then leaves the generator
        // at the same next value, it drew exactly that often.
        for (int i = 0; i < 2 * c.draws; ++i) Random::Range(0, 1000);
        const float next = Random::Value();
        Random::Seed(5);
        EXPECT_EQ(Hit(skill), 0);
        EXPECT_EQ(Random::Value(), next) << c.succRate << " " << c.calType;
    }
}

TEST_F(PotencyTest, HealsBuffsAndCoolDownRowsDoWhatTheirKindSays) {
    EntityData& data = *target->getData();
    auto use = [&](const PotencyRecord& row) {
        Use().UseSkill(target, owner, Slot(Skill({row.index})), nullptr);
    };
    data.SetHp(100);
    use(Row(Type::heal, eSTAT::hp, 5, 50));
    EXPECT_EQ(data.getHp(), 150);
    use(Row(Type::debuff, eSTAT::noHeal, 5, 0, 2));
    use(Row(Type::heal, eSTAT::hp, 5, 50));
    EXPECT_EQ(data.getHp(), 150);
    use(Row(Type::buff, eSTAT::maxHp, 4, 200, 2));
    EXPECT_EQ(data.getHp(), 350) << "it gains what its maximum gains, also under noHeal";

    PotencyRecord& daze = Row(Type::debuff, eSTAT::def, 5, 30, 2);
    // A row can carry a second effect in dStat beside its own stat: def falls from 100 to 70 and
    // the stun comes with it.
    daze.dStat = eSTAT::stun;
    use(daze);
    EXPECT_EQ(data.GetStat(eSTAT::def), 70);
    EXPECT_TRUE(data.getBattleBuff()->IsHasStat(eSTAT::stun));

    defender.skillList.emplace_back().idx = Skill({}, eSKILL_TYPE::active).index;
    data.InitSkill();
    use(Row(Type::damage, eSTAT::cooltime, 5, 2));
    EXPECT_EQ(data.GetSkill(0)->cooltime, 2);
    EXPECT_EQ(data.getHp(), 350);
}

TEST_F(PotencyTest, TheLastRowsTargetGetsTheMpTheEffectAndThePushInTheTurnBattleOnly) {
    Write("Fx/Spark", "{'particles': {'duration': 9}}");
    PotencyRecord& boost = Row(Type::buff, eSTAT::def, 5, 5, 1);
    // This row aims at the owner and comes first. The last row aims at the target, so the effect
    // must appear at x = 3, where the target stands.
    boost.target = ePOTENCY_TARGET::self;
    const SkillRef skill = Slot(Skill({boost.index, Row(Type::heal, eSTAT::mp, 5, 30).index,
                                       Row(Type::damage, eSTAT::mp, 5, 20).index, Damage(10).index}));
    ActionAtk atk;
    atk.backward = 0.5f;
    atk.weapon.fx.effect.emplace_back().path = "Fx/Spark";
    auto effects = [] { return EffectMgr::Instance()->Object()->GetAllInTree<Effect>(); };

    Use().UseSkill(target, owner, skill, &atk);
    EXPECT_EQ(owner->getData()->GetStat(eSTAT::def), 5);
    EXPECT_EQ(Lost(target), 10);
    EXPECT_TRUE(effects().empty());
    EXPECT_TRUE(target->getMove()->isStop());

    auto* battle = BeginTurnBattle();
    battle->enemyGroup->SetMp(50);
    battle->playerGroup->SetMp(50);
    Use().UseSkill(target, owner, skill, &atk);
    // 50 + 30 - 20 = 60, taken from the target's side only.
    EXPECT_EQ(battle->enemyGroup->getMp(), 60);
    EXPECT_EQ(battle->playerGroup->getMp(), 50);
    EXPECT_EQ(battle->dealt, 10);
    ASSERT_EQ(effects().size(), 1u);
    EXPECT_EQ(effects()[0]->Object()->Position().x, 3);
    Wait(1);
    EXPECT_FLOAT_EQ(target->getPos().x, 3.5f);
}

TEST_F(PotencyTest, WhenTheAttackEndsTargetsAndOwnerEachGetTheirOwnRows) {
    PotencyRecord& own = Row(Type::buff, eSTAT::atkSpd, 5, 1, 1);
    own.target = ePOTENCY_TARGET::self;
    SkillRecord& skill = Skill({});
    skill.buffPotencyList = {own.index, Row(Type::debuff, eSTAT::atkSpd, 5, 10, 1).index};
    Entity* other = Enemy();
    // Two targets are given, yet the owner's own row must act once: 1, not 2.
    Use().UseBuffSkill({target, other}, owner, Slot(skill));
    EXPECT_EQ(owner->getData()->GetStat(eSTAT::atkSpd), 1);
    EXPECT_EQ(target->getData()->GetStat(eSTAT::atkSpd), -10);
    EXPECT_EQ(other->getData()->GetStat(eSTAT::atkSpd), -10);
}

TEST_F(PotencyTest, TimedBuffsActAndRunOutAtTheEndOfTurns) {
    AddBuff(target, eSTAT::def, 5, 2);
    AddBuff(target, eSTAT::hp, 50, 3, Type::debuff);
    // The hp debuff acts in its last turn too, then leaves. The def buff is gone after two turns,
    // so the count falls to 1 there.
    for (auto [lost, count] : {std::pair{50, 2}, {100, 1}, {150, 0}}) {
        EXPECT_TRUE(Use().UseBuff(target));
        EXPECT_EQ(Lost(target), lost);
        EXPECT_EQ(target->getData()->getBattleBuff()->getCount(), count);
    }
    EXPECT_FALSE(Use().UseBuff(target));
}

TEST_F(PotencyTest, ATamersSkillRollsNothingAndBothKindsOfMpRowGive) {
    auto* battle = BeginTurnBattle();
    PotencyRecord& never = Damage(40);
    never.succRate = 0;
    SkillRecord& skill = Skill({never.index, Row(Type::damage, eSTAT::hp, 2, 1000).index,
                                Row(Type::damage, eSTAT::mp, 5, 20).index});
    skill.skillFindTarget = eSKILL_FIND_TARGET::team;
    battle->enemyGroup->SetMp(0);
    TamerAttack attack;
    attack.m_skill = Slot(skill);
    attack.AddTarget(target);
    Use().UseSkill_TamerSkill(&attack, eTEAM::user);
    // The row with succRate 0 still deals its 40. Without an owner the Attack is 0, so 0 - 100 is
    // lifted to the floor of 1.
    EXPECT_EQ(Lost(target), 41) << "the damage rule works without an owner";
    EXPECT_EQ(battle->enemyGroup->getMp(), 20);
}
