/*
 * Plays keyframed clips on small trees of objects built from JSON, then checks poses and calls
 * after a set number of frames. Handlers append their names to one string, so its contents show
 * both which calls came and in what order. Frames do not clear that string, so a test that plays
 * more than once has to do it.
 */
#include "engine/anim/Animation.h"

#include "UiFixture.h"

namespace {
class AnimationTest : public UiFixture {
protected:
    // 0.125 is exact in binary, so eight steps add up to one second with no rounding.
    void Steps(int count, float time = 0.125f) {
        for (int i = 0; i < count; ++i) app.Step(time);
    }
    /// An object whose operations "a", "b", "c" write themselves down.
    SceneObject* MakeWithCalls(const std::string& node) {
        SceneObject* object = Make(node);
        auto* handlers = object->Add<Handlers>();
        for (const char* name : {"a", "b", "c"})
            handlers->Add(name, [this, name](const std::string&) { calls += name; });
        return object;
    }
    std::string calls;
};
}  // namespace

TEST_F(AnimationTest, MovesNamedObjectsAndStaysOnItsLastPicture) {
    SceneObject* root = Make(R"({'animation': {'playing': false, 'clips': {'open': {'move': {
            '': {'turn': [[0, 0], [1, 90, 'linear']]},
            'door': {'pos': [[0, 0, 0], [0.5, 10, 20, 'linear']], 'scale': [[0, 1], [1, 2, 'linear']],
                     'active': [[0, 1], [0.75, 0, 'hold']]}}}}},
        'children': [{'children': [{'name': 'door', 'pos': [5, 5]}]}]})");
    auto* animation = root->Get<Animation>();
    SceneObject* door = root->Find("door");
    EXPECT_EQ(door->LocalPosition(), Vec3(5, 5));
    animation->Play();
    EXPECT_EQ(door->LocalPosition(), Vec3(0, 0));
    // A quarter second is halfway to the key at 0.5, so (0, 0) to (10, 20) gives (5, 10).
    Steps(2);
    EXPECT_EQ(door->LocalPosition(), Vec3(5, 10));
    EXPECT_TRUE(door->IsActive());
    animation->SetSpeed(2);
    // At double speed four steps add 1 second to the 0.25 already played, which passes the last
    // key at 1.
    Steps(4);
    EXPECT_FALSE(animation->IsPlaying());
    EXPECT_EQ(door->LocalScale().x, 2);
    EXPECT_FALSE(door->IsActive());
    EXPECT_NEAR(root->LocalRotation().DegreesAboutZ(), 90, 0.01f);
}

TEST_F(AnimationTest, CallsEachOperationOnceOnTheWay) {
    SceneObject* root = MakeWithCalls(R"({'animation': {'default': 'once', 'playing': false, 'clips': {
        'once': {'time': 1, 'call': [[0, 'a'], [0.3, 'b'], [1, 'c']]},
        'round': {'time': 1, 'loop': true, 'call': [[0, 'a'], [0.3, 'b']]}}}})");
    auto* animation = root->Get<Animation>();
    // With 0.3 a frame ends on or next to the time of 'b', and with 5 one frame leaps over the
    // whole clip. Neither may lose or repeat a call.
    for (float time : {0.125f, 0.3f, 5.0f}) {
        calls.clear();
        animation->Play();
        Steps(10, time);
        EXPECT_EQ(calls, "abc") << "frames of " << time;
    }
    calls.clear();
    animation->Play("round");
    // 2.5 seconds of a one-second loop pass 0 and 0.3 three times each.
    Steps(20);
    EXPECT_EQ(calls, "ababab");
}

TEST_F(AnimationTest, ACallMayStartAnotherClipOrDestroyTheObject) {
    SceneObject* root = MakeWithCalls(R"({'animation': {'playing': false, 'clips': {
        'first': {'time': 1, 'call': [[0.5, 'next'], [0.5, 'a']]},
        'second': {'time': 1, 'call': [[0.5, 'b'], [0.5, 'end'], [0.5, 'c']]}}}})");
    Ref<Animation> animation = root->Get<Animation>();
    // Changing the clip from within a call drops what the old clip still had due at that moment,
    // so 'a' is not heard. Destroying the object drops 'c' in the same way.
    root->Get<Handlers>()->Add("next", [&](const std::string&) { animation->Play("second"); });
    root->Get<Handlers>()->Add("end", [&](const std::string&) { root->Destroy(); });
    animation->Play();
    Steps(20);
    EXPECT_EQ(calls, "b");
    EXPECT_EQ(animation.Get(), nullptr);
}
