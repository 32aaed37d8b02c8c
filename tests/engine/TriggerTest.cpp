/*
 * Places colliders, steps the app and checks who is told of whom. Ear writes each call into
 * g_heard with the other object first, so a meeting gives one line for each side, and Step returns
 * the lines of that one frame and empties the list. Lines are cast directly, without a step.
 */
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Layers.h"
#include "engine/core/SceneObject.h"
#include "engine/phys/Triggers.h"

namespace {
std::vector<std::string> g_heard;

class Ear : public Component {
public:
    void OnTriggerEnter(Collider& other) override { Note(" enters ", other); }
    void OnTriggerStay(Collider& other) override { Note(" stays at ", other); }

private:
    void Note(const char* what, Collider& other) {
        g_heard.push_back(other.Object()->Name() + what + Object()->Name());
        // Switches itself off in the middle of the frame's calls, which puts the rest of that
        // frame's meetings to the test.
        if (Object()->Name() == "bomb") Object()->SetActive(false);
    }
};

class TriggerTest : public testing::Test {
protected:
    TriggerTest() : app(AppOptions{}) { g_heard.clear(); }

    // Leaves the collider as it comes: a circle of radius 0.5, as the distances in the tests show.
    Collider* Make(const std::string& name, const char* layer, Vec3 at) {
        SceneObject* object = SceneObject::Create(name);
        object->SetLayer(Layers::Number(layer));
        object->SetPosition(at);
        object->Add<Ear>();
        return object->Add<Collider>();
    }
    Collider* Box(const std::string& name, const char* layer, Vec3 at, Vec2 size, float degrees) {
        Collider* box = Make(name, layer, at);
        box->shape = Collider::Shape::box;
        box->size = size;
        box->Object()->SetLocalRotation(Quat::AboutZ(degrees));
        return box;
    }
    std::vector<std::string> Step() {
        app.Step(0.1f);
        return std::exchange(g_heard, {});
    }
    App app;
};
using Heard = std::vector<std::string>;
}  // namespace

TEST_F(TriggerTest, CollidersOfOtherLayersEnterOnceAndStay) {
    // The depth of 50 doesn't matter, since meeting is judged in x and y. Cat and dog overlap as
    // well, but they share a layer and tell nothing.
    Collider* arrow = Make("arrow", "weapon", {0.9f, 0, 50});
    Make("cat", "monster", {0, 0, 0});
    Make("dog", "monster", {0.1f, 0, 0});
    EXPECT_EQ(Step(),
              Heard({"cat enters arrow", "arrow enters cat", "dog enters arrow", "arrow enters dog"}));
    EXPECT_EQ(Step(), Heard({"cat stays at arrow", "arrow stays at cat", "dog stays at arrow",
                             "arrow stays at dog"}));
    // Two circles meet below a distance of 1. The cat is now 1.05 away and the dog 0.95, so only
    // the dog stays.
    arrow->Object()->SetPosition({1.05f, 0, 0});
    EXPECT_EQ(Step(), Heard({"dog stays at arrow", "arrow stays at dog"}));
    arrow->Object()->SetActive(false);
    EXPECT_EQ(Step(), Heard());
    arrow->Object()->SetActive(true);
    // Being switched off ended the meeting, so it begins with an enter again.
    EXPECT_EQ(Step(), Heard({"dog enters arrow", "arrow enters dog"}));
}

TEST_F(TriggerTest, WhatEndsAtItsFirstHitHitsNobodyElse) {
    Make("bomb", "weapon", {});
    Make("cat", "monster", {});
    Make("dog", "monster", {});
    // The bomb goes off at its first call. Neither the cat's own call nor the dog's follows,
    // though all three are at one place.
    EXPECT_EQ(Step(), Heard({"cat enters bomb"}));
}

TEST_F(TriggerTest, ShapesMeetAsTheyAreTurned) {
    struct {
        Vec2 at;
        float degrees;
        // Half sizes are 1 and 0.75. At 1.9 they don't reach each other, 1.75 in all, but turned
        // by 45 degrees the corner reaches 1.06, which makes 2.06. At (1.6, 1.6) the turned box
        // misses: the way between the middles is 2.26, and along it they reach 1.41 + 0.75 = 2.16.
        // That gap shows only along the turned box's own axis.
        bool meets;
    } boxes[] = {{{1.9f, 0}, 0, false},
                 {{1.9f, 0}, 45, true},
                 {{1.6f, 1.6f}, 0, true},
                 {{1.6f, 1.6f}, 45, false},
                 {{0, 0}, 30, true}};
    for (const auto& row : boxes) {
        Collider* a = Box("a", "wall", {}, {2, 2}, 0);
        Collider* b = Box("b", "weapon", row.at, {1.5f, 1.5f}, row.degrees);
        EXPECT_EQ(!Step().empty(), row.meets) << row.at.x << " turned by " << row.degrees;
        // Both go before the next row, or its boxes would meet these too.
        a->Object()->Destroy();
        b->Object()->Destroy();
    }
    Collider* long_ = Box("long", "wall", {}, {4, 0.2f}, 0);
    Make("ball", "weapon", {0, 1.5f, 0});
    EXPECT_EQ(Step(), Heard());
    // The ball reaches down to 1. Lying flat the box ends at 0.1, but upright it reaches 2, and
    // both sides are told.
    long_->Object()->SetLocalRotation(Quat::AboutZ(90));
    EXPECT_EQ(Step().size(), 2u);
}

TEST_F(TriggerTest, ALineMeetsTheNearestColliderOfItsLayers) {
    Make("near", "monster", {2, 0, 0});
    Box("far", "wall", {5, 0, 0}, {2, 2}, 0);
    unsigned wall = Layers::Mask("wall"), both = wall | Layers::Mask("monster");
    // The wall's near side is at x = 4, so the line is met at 0.4 of its length and the depth
    // there is 4. The circle at 2 is passed over, as its layer isn't in the mask.
    EXPECT_EQ(Triggers::LineCast({0, 0, 0}, {10, 0, 10}, wall), Vec3(4, 0, 4));
    // With both layers the circle comes first, at 2 - 0.5.
    EXPECT_EQ(Triggers::LineCast({0, 0, 0}, {10, 0, 0}, both), Vec3(1.5f, 0, 0));
    // The line ends at 3, before the wall begins; the next one passes above both.
    EXPECT_EQ(Triggers::LineCast({0, 0, 0}, {3, 0, 0}, wall), std::nullopt);
    EXPECT_EQ(Triggers::LineCast({0, 3, 0}, {10, 3, 0}, both), std::nullopt);
}
