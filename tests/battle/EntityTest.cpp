/*
 * Follows whole creatures through their life in the scene: creation and pooling, death, walking
 * and jumping, attacks driven by animation, status signs, effects and the commands that wait for
 * them. Most tests place creatures, change a state or start a movement, then wait for a measured
 * time and look at position, hp or state. The expected numbers follow from the clip lengths in
 * CreatureFixture and from the static Define::m_timeScale. Creatures and effects return to pools,
 * so several tests check that an old owner's reference has no hold on the new one.
 */
#include "CreatureFixture.h"
#include "core/commands/EntityCommands.h"
#include "engine/anim/Skeleton.h"

namespace {
using Fx = EntityModel::eFX_TYPE;
using State = eENTITY_STATE;

class EntityTest : public CreatureFixture {
protected:
    // The three effect templates share one figure, which has a clip for each sign that the tests
    // look for; an effect starts on "stun" until another clip is chosen.
    EntityTest() {
        Write("Signs",
              "{'clips': {'stun': {'time': 1}, 'poison': {'time': 1}, 'burn': {'time': 1}, 'fieldeff_ka': "
              "{'time': 0.25}}}");
        for (const char* path : {"Fx/Etc/BuffEffect", "Fx/Etc/FieldEffect", "Fx/Etc/BossEffect"})
            Write(path, "{'skeleton': {'figure': 'Signs', 'play': 'stun'}}");
    }
    // Gives the name of the clip that the status effect is playing, or an empty string when there
    // is no such effect.
    static std::string Sign(Entity* entity) {
        Effect* effect = entity->getModel()->GetEffect(Fx::buff);
        return effect ? effect->Get<Skeleton>()->Current()->name : "";
    }
    static ActionAtk& Strike(const SkillRecord& skill, float time) {
        ActionAtk& atk = Action(skill).atkList.emplace_back();
        atk.time = time;
        return atk;
    }
    // Skill and target go in before the state changes, because entries at time 0 fire right at the
    // start and need both.
    static void Begin(Entity* owner, const SkillRecord& skill, Entity* target) {
        owner->getAttack()->SetSkill(Slot(skill));
        owner->getAttack()->SetTarget(target);
        owner->getFsm()->SetState(State::atk);
    }
};
}  // namespace

TEST_F(EntityTest, ACreatureThatComesBackFromThePoolIsSomeoneElse) {
    Entity* object = Enemy();
    const EntityRef first = object, second = Enemy();
    first->Close();
    second->Close();
    // The object that the pool does not keep must be gone before the references are read.
    Wait(kFrame);
    // A creature resting in the pool still counts for its old reference. That reference ends at
    // line's reuse below, when the same object is given to a new creature, although the raw
    // pointer stays equal.
    EXPECT_TRUE(first);
    EXPECT_FALSE(second) << "the pool keeps one";

    EntityRecord& giant = Species();
    giant.size = 2;
    EXPECT_EQ(Place(eTEAM::user, giant), object);
    EXPECT_FALSE(first);
    EXPECT_EQ(object->getSize(), 2);
}

TEST_F(EntityTest, ACreatureWithoutRecordOrTemplateIsLeftOut) {
    EntityRecord& record = Species();
    record.path = "Creature/Missing";
    // Covers both ways to fail: no record at all, and a record whose template does not exist.
    // Create answers nullptr for either, so callers have to check.
    for (const EntityRecord* used : std::initializer_list<const EntityRecord*>{nullptr, &record})
        EXPECT_EQ(EntityMgr::Instance()->Create(std::make_shared<EntityData>(eTEAM::user, used, 1), {}, {},
                                                Fighter()),
                  nullptr);
    EXPECT_TRUE(log.Has("EntityRecord == null"));
}

TEST_F(EntityTest, ADeathCountsAtOnceAndTheCreatureGoesWhenItHasFallen) {
    auto* battle = BeginTurnBattle();
    Entity* creature = Enemy();
    creature->getFsm()->SetState(State::death);
    EXPECT_FALSE(Entity::IsLife(creature));
    // The death clip lasts 0.5 seconds. Halfway through, the kill is already counted and the body
    // still there; at 0.75 it has closed.
    Wait(0.25f);
    EXPECT_EQ(battle->killCount, 1);
    EXPECT_TRUE(creature->isOpen());
    Wait(0.5f);
    EXPECT_FALSE(creature->isOpen());
}

TEST_F(EntityTest, AWalkFollowsTheGamesSpeedAndKeepsTheDepth) {
    Entity* creature = Enemy({0, 0, -3});
    creature->getMove()->SetMoveSpeed(2);
    creature->getMove()->Move({5, 0, 9});
    // Each step is half a second at speed 2: scale 1 moves 1 unit, scale 0 none, and scale 2 moves
    // 2, which makes 3.
    for (auto [speed, x] : {std::pair{1.0f, 1.0f}, {0, 1}, {2, 3}}) {
        Define::m_timeScale = speed;
        Wait(0.5f);
        EXPECT_NEAR(creature->getPos().x, x, 1e-4) << speed;
    }
    EntityMgr::Instance()->SetPause(true, false);
    Wait(0.5f);
    EXPECT_NEAR(creature->getPos().x, 3, 1e-4);
    EntityMgr::Instance()->SetPause(false, false);
    // The 2 units left need half a second at the doubled speed. The walk then stops on x = 5
    // exactly, and z stays at -3 although the target said 9.
    Wait(1);
    EXPECT_EQ(creature->getPos(), Vec3(5, 0, -3));
    EXPECT_TRUE(creature->getMove()->isStop());
}

TEST_F(EntityTest, AJumpReachesOnePointAFrameAndEndsInIdle) {
    Entity* creature = Enemy();
    // Fast enough to pass the whole path in one frame, if a frame were not limited to one point of
    // it.
    creature->getMove()->SetMoveSpeed(1000);
    creature->getMove()->Jump({8, 0}, 1);
    creature->getFsm()->SetState(State::jump);
    Wait(5 * kFrame);
    // After five frames the creature is at the top, halfway along. That puts the path at a fixed
    // number of frames, whatever the speed.
    EXPECT_EQ(creature->getPos(), Vec3(4, 2));
    Wait(0.4f);
    EXPECT_EQ(creature->getPos(), Vec3(8, 0));
    // It has landed, but idle has to wait for the 0.25 second landing clip.
    EXPECT_EQ(creature->getSpine()->Current()->name, "jump-end");
    Wait(0.25f);
    EXPECT_TRUE(creature->getFsm()->IsState(State::idle));
}

TEST_F(EntityTest, EachEntryOfAnActionFiresOnceWhenTheAnimationReachesIt) {
    const SkillRecord& skill = Skill({Damage(1).index});
    // Deliberately unsorted, with a pair at the same time and one entry at 5 seconds that the 1
    // second clip does not reach.
    for (float time : {0.75f, 0.0f, 0.25f, 0.25f, 5.0f}) Strike(skill, time);
    // This entry and the next must add no damage: one is meant for the defence mode, the other is
    // of a type that Attack does not handle as a normal hit.
    Strike(skill, 0).battleMode = ActionAtk::eBATTLEMODE_TYPE::defence;
    Strike(skill, 0).atkType = ActionAtk::eATTACK_TYPE::spine_Straight;
    for (float speed : {1.0f, 2.0f}) {
        Define::m_timeScale = speed;
        Entity *owner = Friend(), *target = Enemy();
        Begin(owner, skill, target);
        Wait(kFrame);
        EXPECT_EQ(Lost(target), 1);
        // At double speed the clip runs twice as fast, so the waits are halved. The hp lost goes 1
        // at the start, 3 after the pair at 0.25, and 4 after the entry at 0.75.
        Wait(0.5f / speed);
        EXPECT_EQ(Lost(target), 3);
        Wait(0.75f / speed);
        EXPECT_EQ(Lost(target), 4);
        EXPECT_TRUE(owner->getFsm()->IsState(State::idle));
    }
}

TEST_F(EntityTest, AGreatSkillGathersItsTargetsAndPutsThemAndTheBossAuraBack) {
    EntityRecord& boss = Species();
    boss.entityKind = eENTITY_KIND::boss;
    Entity *owner = Place(eTEAM::monster, boss, {10, 0}), *target = Friend({0, 1}), *second = Friend({0, 2}),
           *third = Friend({0, 3});
    owner->getModel()->PlayFx(Fx::boss);
    SkillRecord& skill = Skill({}, eSKILL_TYPE::active);
    auto move = [&] {
        owner->getAttack()->SkillAttack_Event(owner->Object(), {0, "move"}, Slot(skill), nullptr);
    };
    Begin(owner, skill, target);
    Wait(kFrame);
    // The boss aura is taken away while an active skill plays and is back once the attack has
    // ended.
    EXPECT_FALSE(owner->getModel()->GetEffect(Fx::boss));
    move();
    // The boss stands at x = 10, so E-1 lies at 11 and E-3 at 13. A lone target goes to 13, the
    // second point found, even though its number is 3.
    EXPECT_EQ(target->getPos(), Vec3(13, 0, -8)) << "a single target takes the second point that there is";
    owner->getAttack()->AddTarget(second);
    owner->getAttack()->AddTarget(third);
    move();
    EXPECT_EQ(target->getPos().x, 11);
    EXPECT_EQ(second->getPos().x, 13);
    // Two points cannot hold three targets, so the third stays where it was.
    EXPECT_EQ(third->getPos().x, 0);
    Wait(1.25f);
    EXPECT_EQ(second->getPos(), Vec3(0, 2));
    EXPECT_TRUE(owner->getModel()->GetEffect(Fx::boss));

    // Slot looks the skill up by index, so changing the shared row turns the next move into one
    // for an auto skill, which is refused with a log entry.
    skill.skillType = eSKILL_TYPE::auto_;
    move();
    EXPECT_TRUE(log.Has("WeaponSpine::ResetPosition() [no active] : auto"));
}

TEST_F(EntityTest, TheFirstStatusIsShownAndPassesToTheEvolvedCreature) {
    Entity* creature = Enemy();
    AddBuff(creature, eSTAT::atk, 1, 9);
    AddBuff(creature, eSTAT::stun, 0, 1);
    AddBuff(creature, eSTAT::poison, 0, 2);
    Wait(kFrame);
    // The attack buff came first but has no sign, so the first status that has one is shown.
    EXPECT_EQ(Sign(creature), "stun");
    // Counts one turn off the buffs: the stun of 1 ends, and the poison of 2 goes on and takes
    // over the sign.
    Use().UseBuff(creature);
    Wait(kFrame);
    EXPECT_EQ(Sign(creature), "poison");

    auto grown = std::make_shared<EntityData>(eTEAM::monster, &Species(), 1);
    // The buffs must be handed over before the old creature closes. They also survive the
    // ResetData that Place performs on the new data.
    grown->SetData(creature->getData());
    creature->Close();
    EXPECT_EQ(Sign(creature), "");
    Entity* evolved = Place(grown);
    Wait(kFrame);
    EXPECT_EQ(Sign(evolved), "poison");
}

TEST_F(EntityTest, AFinishedEffectThatAnotherCreatureTookIsNotStoppedByTheFirst) {
    Entity *first = Enemy(), *second = Enemy();
    first->getModel()->PlayFx(Fx::fieldbuff, "fieldeff_ka");
    // The clip is 0.25 seconds long, so the first creature's effect has finished and is free for
    // the second to take.
    Wait(0.5f);
    second->getModel()->PlayFx(Fx::fieldbuff, "fieldeff_ka");
    // Clearing the first must leave alone an effect that it once held but that now belongs to the
    // second.
    first->getModel()->Clear();
    EXPECT_TRUE(second->getModel()->GetEffect(Fx::fieldbuff));
}

TEST_F(EntityTest, ACommandWaitsForItsCreatureUnlessThatIsGone) {
    for (bool isGone : {false, true}) {
        Entity* creature = Enemy();
        Wait(kFrame);
        int ended = 0;
        Command_ActionAni play(creature, "attack", {}, [&] { ++ended; });
        play.Execute();
        EXPECT_FALSE(play.IsFinished());
        // Either the 1 second clip runs out or the creature closes early. In both cases the
        // command ends and calls back once, so a sequence waiting on it does not hang.
        isGone ? creature->Close() : Wait(1.25f);
        EXPECT_TRUE(play.IsFinished());
        EXPECT_EQ(ended, 1);
    }

    Entity* creature = Enemy();
    // Puts in a bare state for appear that does not move on by itself, so the command stays
    // unfinished until the creature is destroyed.
    creature->getFsm()->AddFsm(std::make_shared<EntityState>(creature, State::appear));
    Command_Appear appear(creature, {}, {});
    appear.Execute();
    appear.Update();
    EXPECT_FALSE(appear.IsFinished());
    creature->Object()->Destroy();
    appear.Update();
    EXPECT_TRUE(appear.IsFinished());
}
