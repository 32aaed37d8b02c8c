/*
 * Tests how EntityMgr's findTarget picks creatures by kind of search, side, distance and angle.
 * The fixture sets six named creatures around an owner at the origin, and Find joins the names of
 * the result, so one string checks both the choice and its order. The scene needs a frame after
 * placing before newcomers can be found, which the constructor waits for.
 */
#include <set>

#include "CreatureFixture.h"

namespace {
using Kind = eSKILL_FIND_TARGET;
using Side = eSKILL_TARGET;

class FindTargetTest : public CreatureFixture {
protected:
    FindTargetTest() {
        // Capitals are the owner's enemies.
        for (auto [name, pos] : {std::pair{"A", Vec3(4, 0)},
                                 {"B", {-2, 0}},
                                 {"C", {2, 0}},
                                 {"D", {1, 4}},
                                 {"E", {9, 0}},
                                 {"f", {1, 0}}})
            (std::isupper(name[0]) ? Enemy(pos) : Friend(pos))->Object()->SetName(name);
        owner->Object()->SetName("o");
        Wait(kFrame);
    }
    std::string Find(Kind kind, Side side, float distance, float angle = 360) {
        std::string names;
        for (Entity* found : EntityMgr::Instance()->findTarget.GetFind(owner, side, kind, distance, angle))
            names += found->Object()->Name();
        return names;
    }

    // Initialised before the constructor's body runs, so the owner is the first creature placed
    // and leads the result "of".
    Entity* owner = Friend();
};
}  // namespace

TEST_F(FindTargetTest, EachFinderChoosesByItsOwnMeasure) {
    struct Case {
        Kind kind;
        Side side;
        float distance;
        const char* found;
    };
    // The cases show two measures. Kinds near and target use the full distance, with the limit
    // included, so D is beyond 4. Kinds far, hit_2d_near and nearall go by x alone: far within 5
    // gives A at 4, within 1.5 it gives D at 1, and nearall sorts D, B, C, A by 1, 2, 2, 4. Kind
    // all ignores the distance.
    for (const Case& c : {Case{Kind::near, Side::enemy, 2, "B"},
                          {Kind::near, Side::enemy, 1.99f, ""},
                          {Kind::near, Side::friend_, 5, "f"},
                          {Kind::near, Side::self, 0, "o"},
                          {Kind::far, Side::enemy, 5, "A"},
                          {Kind::far, Side::enemy, 1.5f, "D"},
                          {Kind::target, Side::enemy, 4, "ABC"},
                          {Kind::target, Side::team, 4, "of"},
                          {Kind::all, Side::enemy, 0, "ABCDE"},
                          {Kind::forward, Side::enemy, 0, "o"},
                          {Kind::around, Side::enemy, 0, "o"},
                          {Kind::hit_2d_near, Side::enemy, 1, "D"},
                          {Kind::hit_2d_near, Side::friend_, 1, "o"},
                          {Kind::nearall, Side::enemy, 4, "DBCA"},
                          {Kind::line, Side::enemy, 99, ""}})
        EXPECT_EQ(Find(c.kind, c.side, c.distance), c.found) << EnumName(c.kind) << " " << c.distance;

    std::set<std::string> drawn;
    // Fifty draws among three candidates make missing one of them practically impossible, at about
    // five in a billion.
    for (int i = 0; i < 50; ++i) drawn.insert(Find(Kind::random, Side::enemy, 4));
    EXPECT_EQ(drawn, (std::set<std::string>{"A", "B", "C"}));
}

TEST_F(FindTargetTest, AnAngleLeavesOutWhatIsBehind) {
    owner->SetRot(Quat::AboutUp(90));
    // Turned by 90 degrees the owner faces along x, towards A and C. B is behind and D about 76
    // degrees off. An angle of 0, as in the next check, means no limit.
    EXPECT_EQ(Find(Kind::target, Side::enemy, 5, 30), "AC");
    EXPECT_EQ(Find(Kind::target, Side::enemy, 5, 0), "ABCD");
}

TEST_F(FindTargetTest, TheDyingAreSkippedAtOnceAndNewcomersFoundFromTheNextFrame) {
    EntityMgr::Instance()->Object()->Find("B")->Get<Entity>()->getFsm()->SetState(eENTITY_STATE::death);
    Enemy({0.5f, 0})->Object()->SetName("N");
    // B no longer counts although its death clip has just begun, and N at 0.5 is not known yet, so
    // C at 2 is the nearest.
    EXPECT_EQ(Find(Kind::near, Side::enemy, 5), "C");
    Wait(kFrame);
    EXPECT_EQ(Find(Kind::near, Side::enemy, 5), "N");
    owner->getFsm()->SetState(eENTITY_STATE::death);
    // A dying owner finds nobody, even with N close by.
    EXPECT_EQ(Find(Kind::near, Side::enemy, 5), "");
}
