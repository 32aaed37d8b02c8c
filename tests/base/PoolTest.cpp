/*
 * Tests a pool that hands out scene objects by template path and takes closed ones back. Closing
 * an object only marks it; the pool's next UpdateLogic moves it to the hidden list, from where Get
 * may return it. The tests follow objects through the active and hidden lists and count the
 * parent's children to see which copies still exist.
 */
#include "base/PoolObjectGroup.h"

#include "../GameFixture.h"

namespace {
class Thing : public MonoBase {
public:
    void UpdateLogic() override { ++updates; }
    int updates = 0;
};

class PoolTest : public GameFixture {
protected:
    PoolTest() {
        Write("Fx/One", "{}");
        Write("Fx/Two", "{}");
    }
    size_t Active() { return pool.getActiveList().size(); }
    size_t Hidden() { return pool.getHideList().size(); }

    // Must stay above the pool, which is initialised with it.
    SceneObject* parent = SceneObject::Create("parent");
    PoolObjectGroup<Thing> pool{parent};
};
}  // namespace

TEST_F(PoolTest, AClosedObjectIsHandedOutAgainForItsPath) {
    Thing* one = pool.Get("Fx/One");
    ASSERT_TRUE(one && one->isOpen());
    EXPECT_EQ(one->Object()->Parent(), parent);
    pool.UpdateLogic();
    one->Close();
    // Letter case in the path does not matter, so only the missing update keeps `one` from being
    // returned here.
    EXPECT_NE(pool.Get("fx/one"), one) << "it is put aside by the next update";
    pool.UpdateLogic();
    EXPECT_EQ(Hidden(), 1u);
    EXPECT_NE(pool.Get("Fx/Two"), one);
    EXPECT_EQ(pool.Get("fx/ONE"), one);
    EXPECT_TRUE(one->isOpen());
    // Only the first UpdateLogic counted. The second found it closed and put it aside without
    // updating it.
    EXPECT_EQ(one->updates, 1) << "it comes back as it was";

    Log::Capture log;
    EXPECT_EQ(pool.Get("Fx/None"), nullptr);
    // The second copy of Fx/One, the one of Fx/Two and the reused `one`; the path without a
    // template added nothing.
    EXPECT_EQ(Active(), 3u);
}

TEST_F(PoolTest, ItKeepsAFewClosedObjectsAndDestroysTheOthers) {
    pool.SetMaxCount(2);
    // No update runs between the rounds, so each Get has to make a new copy and four closed ones
    // pile up.
    for (int i = 0; i < 4; ++i) pool.Get("Fx/One")->Close();
    pool.UpdateLogic();
    EXPECT_EQ(Hidden(), 2u);
    EXPECT_EQ(parent->ChildCount(), 2);
    // Two of these come from the hidden list and two are new. Close then hides all four, even
    // though the limit is 2.
    for (int i = 0; i < 4; ++i) pool.Get("Fx/One");
    pool.Close();
    EXPECT_EQ(Hidden(), 4u) << "closing all keeps all";
    pool.Clear();
    EXPECT_EQ(parent->ChildCount(), 0);
}

TEST_F(PoolTest, DestroyedObjectsAreForgottenWhereverTheyAre) {
    Thing* hidden = pool.Get("Fx/One");
    hidden->Close();
    pool.UpdateLogic();
    Thing* active = pool.Get("Fx/Two");
    // One object is destroyed while hidden and one while active. Close must not move the dead
    // active one to the hidden list, and Get must not hand out the dead hidden one.
    hidden->Object()->Destroy();
    active->Object()->Destroy();
    pool.Close();
    Thing* fresh = pool.Get("Fx/One");
    EXPECT_TRUE(fresh && fresh != hidden);
    EXPECT_EQ(Hidden(), 0u);
}
