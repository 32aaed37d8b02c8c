/*
 * Fires weapons from the pool at creatures placed by hand and measures the health they lose. A
 * friend at the origin shoots at an enemy four units away, and each test changes the skill, the
 * weapon or the field before the shot and then waits for flight and hits. One hit costs 100, so a
 * loss also counts the hits. The pool reuses its objects, so a finished shot can come back as
 * another.
 */
#include "CreatureFixture.h"
#include "battle/skill/WeaponMgr.h"
#include "core/rules/LayerDefine.h"
#include "engine/phys/Triggers.h"

namespace {
class WeaponTest : public CreatureFixture {
protected:
    WeaponTest() {
        Write("Fx/Shot", "{'type': 'collider', 'radius': 0.1}");
        atk.weapon.path = "Fx/Shot";
        // With the target 4 units away, a straight shot at 8 units a second arrives after about
        // half a second. The waits in the tests are built on this.
        atk.speed = 8;
        owner->getAttack()->SetTarget(target);
        Wait(kFrame);
    }
    static std::vector<Weapon*> Flying() {
        std::vector<Weapon*> shots;
        for (const PoolObject<Weapon>& entry : WeaponMgr::Instance()->getPool().getActiveList())
            if (entry.model->isOpen()) shots.push_back(entry.model);
        return shots;
    }
    void Shoot(int32_t level = 1) { WeaponMgr::Instance()->Create_straight(owner, Slot(skill, level), &atk); }

    ActionAtk atk;
    SkillRecord& skill = Skill({Row(ePOTENCY_TYPE::damage, eSTAT::hp, 6, 1000).index});
    Entity* owner = Friend();
    Entity* target = Enemy({4, 0});
};
}  // namespace

TEST_F(WeaponTest, AShotPassesFriendsAndTheFallenAndHitsWithWhatItsOwnerHadAtTheLaunch) {
    Entity *between = Friend({2, 0}), *beside = Enemy({4, 1}), *away = Enemy({4, 3});
    Enemy({3, 0})->getFsm()->SetState(eENTITY_STATE::death);
    atk.hitData.hitType = ActionAtk_HitType::eHIT_TYPE::splash;
    // The blast of 1.5 reaches `beside`, 1 unit from the target, but not `away`, 3 units from it.
    atk.hitData.splashRange = 1.5f;
    Shoot();
    const PooledRef<Weapon> shot = Flying().at(0);
    // The owner goes while the shot is in flight, so the damage has to rest on what was taken at
    // the launch.
    owner->Object()->Destroy();
    Wait(0.25f);
    Manager::Instance()->SetPause(true, true);
    Wait(1);
    EXPECT_EQ(Lost(target), 0);
    Manager::Instance()->SetPause(false, true);
    Wait(0.5f);
    EXPECT_EQ(Lost(target), 100);
    EXPECT_EQ(Lost(beside), 100);
    EXPECT_EQ(Lost(between) + Lost(away), 0);
    EXPECT_TRUE(Flying().empty());

    owner = Friend();
    Shoot();
    EXPECT_FALSE(shot) << "its object is another shot now";
}

TEST_F(WeaponTest, APiercingShotStaysAndHitsWhoeverEntersItButNobodyTwiceInARow) {
    skill.pierce = ePIERCE::pierce;
    Shoot();
    Wait(1);
    // Takes the target out of the shot and back, with a frame for each so that leaving and
    // entering are both noticed.
    auto reenter = [&] {
        for (float y : {5.0f, 0.0f}) {
            target->SetPos({4, y});
            Wait(kFrame);
        }
    };
    reenter();
    Entity* late = Enemy({3.6f, 0});
    Wait(kFrame);
    EXPECT_EQ(Lost(target), 100);
    EXPECT_EQ(Lost(late), 100);
    // `late` was hit in between, so the target's next entry counts again, and the shot is still
    // there after 8 more seconds.
    Wait(atk.speed);
    reenter();
    EXPECT_EQ(Lost(target), 200);
}

TEST_F(WeaponTest, AWallEndsAShotAndTheDeadShootNothing) {
    SceneObject* wall = SceneObject::Create("wall");
    wall->SetPosition({2, 0});
    wall->SetLayer(LayerDefine::getWall());
    wall->Add<Collider>();
    Shoot();
    Wait(1);
    EXPECT_EQ(Lost(target), 0);
    owner->getFsm()->SetState(eENTITY_STATE::death);
    Shoot();
    EXPECT_TRUE(Flying().empty());
}

TEST_F(WeaponTest, AShotWhoseTargetHasFallenFliesAheadToTheNext) {
    owner->SetRot(Quat::AboutUp(180));
    target->getFsm()->SetState(eENTITY_STATE::death);
    Entity* next = Enemy({6, 0});
    Shoot();
    Wait(1);
    EXPECT_EQ(Lost(next), 100);
}

TEST_F(WeaponTest, ARingGrowsWithTheSkillsLevel) {
    skill.skillFindTarget = eSKILL_FIND_TARGET::around;
    skill.nt = 3;
    // Three shots at level 1 become four at level 2, a quarter turn apart. After 0.125 seconds at
    // speed 8 each is 1 unit out.
    Shoot(2);
    Wait(0.125f);
    const std::vector<Vec3> places{{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}};
    ASSERT_EQ(Flying().size(), places.size());
    for (size_t i = 0; i < places.size(); ++i) EXPECT_EQ(Flying()[i]->Object()->Position(), places[i]) << i;
}

TEST_F(WeaponTest, AnArcLandsJustBeyondWhereItsTargetStood) {
    owner->SetRot(Quat::AboutUp(180));
    WeaponMgr::Instance()->Create_spline(owner, target, Slot(skill), &atk);
    Weapon* shot = Flying().at(0);
    target->SetPos({20, 0});
    Wait(0.3f);
    EXPECT_GT(shot->Object()->Position().y, 0.9f);
    Wait(1);
    EXPECT_FALSE(shot->isOpen());
    // The aim is fixed at the launch: the arc ends 0.2 beyond the old place at 4, though the
    // target is now at 20.
    EXPECT_NEAR((shot->Object()->Position() - Vec3(4.2f, 0)).Length(), 0, 1e-3);
}

TEST_F(WeaponTest, ASkeletalShotHitsOnItsEventsAndEndsWithItsClipOrItsOwner) {
    Write("Show", "{'clips': {'r-skill': {'time': 1, 'events': [[0.25, 'attack'], [0.75, 'attack']]}}}");
    Write("Fx/Show", "{'skeleton': {'figure': 'Show'}}");
    atk.weapon.path = "Fx/Show";
    atk.weapon.isAni = true;
    Weapon* show = WeaponMgr::Instance()->Create_Spine(owner, Slot(skill), &atk);
    owner->SetPos({1, 2});
    Wait(0.5f);
    EXPECT_EQ(show->Object()->Position(), Vec3(1, 2, -100));
    Wait(0.75f);
    EXPECT_FALSE(show->isOpen());
    EXPECT_EQ(Lost(target), 200);

    show = WeaponMgr::Instance()->Create_Spine(owner, Slot(skill), &atk);
    Wait(0.5f);
    // Death falls between the events at 0.25 and 0.75, so only the first adds its 100 to the
    // earlier 200.
    owner->getFsm()->SetState(eENTITY_STATE::death);
    Wait(0.5f);
    EXPECT_FALSE(show->isOpen());
    EXPECT_EQ(Lost(target), 300);
}
