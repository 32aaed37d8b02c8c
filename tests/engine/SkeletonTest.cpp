/*
 * Plays clips on small rigs written in the test, then on every creature in the resources, and
 * checks bone places, events and track times. Make builds a figure and adds a listener that
 * appends what it hears to heard; Steps moves time on, and the tests compare the text. Listeners
 * that a test adds itself come after that one, so heard has an event before they react to it.
 */
#include "engine/anim/Skeleton.h"

#include "UiFixture.h"

namespace {
class SkeletonTest : public UiFixture {
protected:
    Skeleton* Make(std::string rig, SceneObject* parent = nullptr) {
        // Rigs are written with single quotes to be readable inside C++ strings, so no text in
        // them may hold an apostrophe.
        std::replace(rig.begin(), rig.end(), '\'', '"');
        auto* skeleton = SceneObject::Create("figure", parent)->Add<Skeleton>();
        skeleton->SetData(SkeletonData::Load(rig, "test"));
        skeleton->events.Add([this](const Skeleton::Track& track, const Skeleton::Event& event) {
            heard += track.name + "." + event.name + event.text + " ";
        });
        return skeleton;
    }
    void Steps(int count, float time = 0.125f) {
        for (int i = 0; i < count; ++i) app.Step(time);
    }
    std::string heard;
};
// The hand names the arm before the arm is listed, so a parent may come later than its child.
// Places are those in the figure, not from the parent: the hand rests at (100, 100), 100 to the
// right of the arm.
constexpr const char* kArm = R"({
    'bones': {'hand': {'in': 'arm', 'at': [100, 100]}, 'arm': {'at': [0, 100]}},
    'clips': {
        'wave': {'time': 1, 'bones': {'arm': {'turn': [[0, 0], [1, 90, 'linear']]}},
                 'events': [[0, 'start'], [0.5, 'attack', 2, '!'], [1, 'end']]},
        'rest': {'time': 1}}})";
}  // namespace

TEST_F(SkeletonTest, BonesCarryEachOtherAndAttachPointsFollow) {
    Skeleton* skeleton = Make(kArm);
    skeleton->Object()->SetPosition({10, 0, 3});
    SceneObject* hand = SceneObject::Create("hand", skeleton->Object());
    hand->Add<BoneFollower>();
    EXPECT_EQ(hand->Position(), Vec3(11, 1, 3)) << "a hundred of its units are one of the world";
    skeleton->Play("wave", false);
    Steps(8);
    // Eight steps are the full second. The arm at (0, 100) has turned by 90 degrees, so the hand
    // goes from its right to above it, at (0, 200), which is two units of the world.
    EXPECT_EQ(hand->Position(), Vec3(10, 2, 3));
    // An unknown bone gives the zero vector and no failure.
    EXPECT_EQ(skeleton->BonePlace("nose"), Vec3());

    canvas->Add<Rect>();
    Skeleton* widget = Make(kArm, canvas);
    widget->Object()->Add<Rect>();
    EXPECT_EQ(widget->BonePlace("hand"), Vec3(100, 100)) << "in the interface one is one";
}

TEST_F(SkeletonTest, EventsAreToldOnceForEachRoundWhateverTheFrames) {
    Skeleton* skeleton = Make(kArm);
    // At 0.125 the events fall into different frames, while one frame of 4 seconds runs past the
    // whole clip. The text must be the same.
    for (float time : {0.125f, 0.3f, 4.0f}) {
        heard.clear();
        skeleton->Play("wave", false);
        Steps(10, time);
        EXPECT_EQ(heard, "wave.start wave.attack! wave.end ") << "frames of " << time;
    }
    heard.clear();
    skeleton->Play("wave", true);
    // At scale 0 not even the event at time 0 is told; it waits for the first step that moves
    // time.
    skeleton->SetTimeScale(0);
    Steps(10);
    EXPECT_EQ(heard, "");
    skeleton->SetTimeScale(2);
    // Five steps at double speed are 1.25 seconds: one round, then the start of the next, but not
    // its attack at 0.5.
    Steps(5);
    EXPECT_EQ(heard, "wave.start wave.attack! wave.end wave.start ");
}

TEST_F(SkeletonTest, ATrackTellsWhereItIs) {
    Skeleton* skeleton = Make(kArm);
    EXPECT_EQ(skeleton->Current(), nullptr);
    EXPECT_FALSE(skeleton->Play("sing", true));
    ASSERT_TRUE(skeleton->Play("rest", true, 0.5f));
    // A clip that isn't there leaves the running one alone.
    EXPECT_FALSE(skeleton->Play("sing", true));
    Skeleton::Track* track = skeleton->Current();
    EXPECT_EQ(track->name, "rest");
    Steps(3);
    EXPECT_EQ(track->time, 0.875f);
    EXPECT_FALSE(track->IsCompleted());
    Steps(2);
    EXPECT_TRUE(track->IsCompleted()) << "a loop has, after its first round";
    skeleton->Play("wave", false);
    // The pointer taken before Play still reaches the running track. Moving its time to the end
    // jumps over all three events, so heard stays empty.
    track->time = track->end;
    Steps(1);
    EXPECT_TRUE(track->IsCompleted());
    EXPECT_EQ(heard, "") << "what was skipped is not told";
}

TEST_F(SkeletonTest, AListenerMayPlaySomethingElseOrDestroyTheFigure) {
    Ref<Skeleton> skeleton = Make(kArm);
    skeleton->events.Add([&](const Skeleton::Track&, const Skeleton::Event& event) {
        // Starting again at 0.25 lies past the start event, or the listener would call itself for
        // ever. The frame of 4 seconds is not spent on the new run, so its attack comes with the
        // next Steps.
        if (event.name == "start") skeleton->Play("wave", false, 0.25f);
        if (event.name == "attack") skeleton->Object()->Destroy();
    });
    skeleton->Play("wave", false);
    Steps(1, 4);
    EXPECT_EQ(heard, "wave.start ");
    // The attack destroys the figure in the first of these steps, so the end is never told, and
    // the second runs without it.
    Steps(2, 4);
    EXPECT_EQ(heard, "wave.start wave.attack! ");
    EXPECT_EQ(skeleton.Get(), nullptr);
}

TEST_F(SkeletonTest, ABrokenFileCostsWhatIsBrokenAndALogLine) {
    for (std::string rig : {
             "",
             "[]",
             "{'from': 'Creature/Nobody'}",
             "{'sheet': 'UI/Nothing'}",
             "{'bones': {'a': {'in': 'b'}, 'b': {'in': 'a'}}}",
             "{'pieces': {'hat': {'bone': 'head', 'pictures': {'': [0, 0, 1, 1, 0, 0]}}}}",
             "{'bones': {'a': {}}, 'pieces': {'a': {'pictures': {'': [0, 0, 1], 'x': 7, 'y': "
             "'UI/Nothing'}}}}",
             "{'clips': {'run': {'bones': {'leg': {'turn': [[0, 1]]}}}}}",
             "{'clips': {'run': {'bones': {'root': {'turn': [[1, 1], [0, 1]]}}}}}",
             "{'clips': {'run': {'bones': {'root': {'size': 'big'}}}}}",
             "{'clips': {'run': {'events': [[0], 3, ['x']]}}}",
         }) {
        // Capture begins before Make, since much of this is noticed while the rig loads. A figure
        // still has to come out of it and bear two steps.
        Log::Capture log;
        Skeleton* skeleton = Make(rig);
        skeleton->Play("run", true);
        Steps(2);
        EXPECT_FALSE(log.Lines().empty()) << rig;
    }
}

TEST_F(SkeletonTest, EveryCreatureHasWhatTheBattlesAskFor) {
    int creatures = 0;
    for (const std::string& path : Resources::List("Creature", ".json")) {
        if (path.find("/Rig/") != std::string::npos) continue;
        ++creatures;
        Log::Capture log;
        SceneObject* creature = Resources::Load<Template>(path)->Create(nullptr);
        // The message is only evaluated when the check fails, so there is a line to read at index
        // 0.
        EXPECT_TRUE(log.Lines().empty()) << log.Lines()[0];
        auto* skeleton = creature->Get<Skeleton>();
        ASSERT_NE(skeleton, nullptr) << path;
        for (const char* clip :
             {"idle", "move", "hit", "die", "jump-start", "jump-ing", "jump-end", "attack"})
            EXPECT_TRUE(skeleton->HasClip(clip)) << path << " " << clip;
        for (const char* point : {"center", "hud", "attack", "attack_1", "attack_2"}) {
            SceneObject* found = creature->Find(point);
            // A missing bone gives zero, so a point left at the origin is taken as one that
            // follows nothing.
            EXPECT_TRUE(found && found->Position().Length() > 0) << path << " " << point;
        }
        std::string told;
        skeleton->events.Add([&](auto&, const Skeleton::Event& event) { told += event.name + " "; });
        skeleton->Play("attack", false);
        // Both events have to come within 2.5 seconds, the sound before the attack, and each once.
        Steps(20);
        EXPECT_EQ(told, "sound attack ") << path;
    }
    // With an empty list the loop would check nothing and still pass.
    EXPECT_GT(creatures, 0);
}
