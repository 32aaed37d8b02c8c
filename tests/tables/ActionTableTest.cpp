/*
 * Plays effect lines on two bare creatures and checks where the effect appears and how large it
 * is. The creatures get a body that answers each kind of point differently, so the place found
 * tells which point the line asked for. Each check takes two steps: Play opens an effect, then
 * Played reads its place and scale and closes it for the next check.
 */
#include "tables/creature/ActionTable.h"

#include "../GameFixture.h"
#include "../battle/BareCreature.h"
#include "core/effects/EffectMgr.h"

namespace {
/// A body whose points can be told apart.
class Body : public EntityModel {
public:
    explicit Body(Entity* entity) : EntityModel(entity), m_object(entity->Object()) {}
    Vec3 GetAroundPos() override { return m_object->Position() + Vec3(0, 1); }
    Vec3 GetAroundPos(Entity* target) override {
        return target ? target->Object()->Position() : GetAroundPos();
    }
    // The height tells the points apart: for a creature at (10, 0), GetDummy leads to (10, 0),
    // GetAroundPos() to (10, 1) and GetDummyPos to (10, 2).
    SceneObject* GetDummy(eDUMMY) override { return m_object; }
    Vec3 GetDummyPos(eDUMMY) override { return m_object->Position() + Vec3(0, 2); }
    Quat GetDummyRot(eDUMMY) override { return {}; }

private:
    SceneObject* m_object;
};

class ActionTableTest : public GameFixture {
protected:
    ActionTableTest() {
        Write("Fx/Burst", "{'type': 'particles', 'duration': 0.25, 'burst': 3, 'life': [0.25, 0.25]}");
        line.path = "Fx/Burst";
        line.size = 3;
    }
    Entity* Creature(eTEAM team, Vec3 pos) const {
        struct WithBody : Turn2D_EntityCreate_UI {
            std::unique_ptr<EntityModel> CreateModel(Entity* entity) const override {
                return std::make_unique<Body>(entity);
            }
        };
        return BareCreature(team, &record, pos, WithBody());
    }
    /// Where the one effect plays that does, and how large. It ends with that.
    static std::pair<Vec3, float> Played() {
        // This start value comes back when nothing is open, so a size of 0 means that no effect
        // was played.
        std::pair<Vec3, float> played{{99, 99}, 0};
        for (Effect* effect : EffectMgr::Instance()->Object()->GetAllInTree<Effect>()) {
            if (!effect->isOpen()) continue;
            played = {effect->Object()->Position(), effect->Object()->LocalScale().x};
            effect->Close();
        }
        return played;
    }
    using Place = std::pair<Vec3, float>;

    ActionFx_effect line;
    // Both creatures are built on this record, so it has to stay declared above them.
    EntityRecord record;
    Entity* owner = Creature(eTEAM::user, {10, 0});
    Entity* target = Creature(eTEAM::monster, {20, 0});
};
}  // namespace

TEST_F(ActionTableTest, WhatHitsIsSeenAtTheTargetOrItsOwner) {
    // The line's size 3 times the 2 given here makes 6. The body answers with the other creature's
    // place, not with a real middle.
    line.Play(owner, target, 2);
    EXPECT_EQ(Played(), Place({10, 0}, 6)) << "between the two";
    line.Play(target, target, 2);
    EXPECT_EQ(Played(), Place({20, 1}, 6));
    line.dummy = eDUMMY::center;
    line.Play(owner, target, 2);
    EXPECT_EQ(Played(), Place({20, 0}, 6));
    line.isSelf = true;
    line.Play(owner, nullptr, 2);
    EXPECT_EQ(Played(), Place({10, 0}, 6));
    line.isSelf = false;
    line.Play(owner, nullptr, 2);
    EXPECT_EQ(Played().second, 0) << "the target is gone";
    line.Play(nullptr, target, 2);
    EXPECT_EQ(Played(), Place({20, 0}, 6)) << "who threw it may be gone";
}

TEST_F(ActionTableTest, AnEffectOfTheWholeSceneKeepsItsSizeWhateverTheCreatures) {
    line.isAttach = true;
    line.Play(owner, 2);
    EXPECT_EQ(Played(), Place({10, 0}, 6));
    line.isAttach = false;
    line.Play(owner, 2);
    EXPECT_EQ(Played(), Place({10, 2}, 6));
    // At worldCenter the factor 2 is left out and the size stays 3, yet without an owner nothing
    // plays.
    line.dummy = eDUMMY::worldCenter;
    line.Play(owner, 2);
    EXPECT_EQ(Played(), Place({0, 0, -10}, 3));
    line.Play(nullptr, 2);
    EXPECT_EQ(Played().second, 0);
}
