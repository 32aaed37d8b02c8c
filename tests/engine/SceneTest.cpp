/*
 * Builds small trees of objects, changes them and steps the app to check life cycle, lookup,
 * places, rectangles, routines and the freeing of pictures. Probe writes each hook it gets into
 * g_calls, and Calls hands that list over and empties it, so an expectation sees just what came
 * since the last one. Some effects show at once and others need a Step, which is why the tests
 * step between some changes and not others.
 */
#include "engine/core/Scene.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Routine.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Rect.h"

namespace {
std::vector<std::string> g_calls;

class Probe : public Component {
public:
    void OnCreate() override { Note("create"); }
    void OnStart() override { Note("start"); }
    void OnShow() override { Note("show"); }
    void OnHide() override { Note("hide"); }
    void OnDestroy() override { Note("destroy"); }
    // Asks for the update phase, which OnUpdate below depends on.
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override { Note("update"); }

private:
    void Note(const std::string& what) { g_calls.push_back(Object()->Name() + " " + what); }
};

class SceneTest : public testing::Test {
protected:
    // The list is global and outlives each test, so it is emptied here, after the app has been
    // built.
    SceneTest() : app(AppOptions{}) { g_calls.clear(); }
    std::vector<std::string> Calls() { return std::exchange(g_calls, {}); }
    App app;
};
using Names = std::vector<std::string>;
}  // namespace

TEST_F(SceneTest, HooksFollowTheActivityOfTheWholeBranch) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    parent->SetActive(false);
    // The parent is inactive, so the new component is created but neither shown nor started, and a
    // Step changes nothing. Show, start and update follow once the whole branch is active.
    child->Add<Probe>();
    EXPECT_EQ(Calls(), Names({"child create"}));
    app.Step(0.1f);
    EXPECT_EQ(Calls(), Names());
    parent->SetActive(true);
    app.Step(0.1f);
    EXPECT_EQ(Calls(), Names({"child show", "child start", "child update"}));
    child->SetActive(false);
    EXPECT_TRUE(parent->IsActive());
    // The child was hidden before its parent is destroyed, so it gets no second hide, only the
    // destroy.
    parent->Destroy();
    EXPECT_EQ(Calls(), Names({"child hide", "child destroy"}));
}

TEST_F(SceneTest, ReferencesToDestroyedThingsReadAsNullAtOnce) {
    Ref<SceneObject> parent = SceneObject::Create("parent");
    Ref<SceneObject> child = SceneObject::Create("child", parent);
    Ref<Probe> probe = child->Add<Probe>();
    // A plain pointer isn't cleared as a Ref is. It may be read below only because no Step comes
    // between Destroy and Name.
    SceneObject* raw = child;
    parent->Destroy();
    EXPECT_EQ(parent.Get(), nullptr);
    EXPECT_EQ(child.Get(), nullptr);
    EXPECT_EQ(probe.Get(), nullptr);
    EXPECT_EQ(raw->Name(), "child") << "the memory lasts until the frame ends";
    EXPECT_EQ(Scene::FindPath("parent"), nullptr);
}

TEST_F(SceneTest, ObjectsKeepTheirOrderAndAreFoundByNameTagAndPath) {
    SceneObject* page = SceneObject::Create("Page");
    SceneObject* popup = SceneObject::Create("Popup", page);
    SceneObject* buttons[3];
    for (SceneObject*& button : buttons) button = SceneObject::Create("button", popup);
    // The order goes from 0, 1, 2 to 2, 0, 1, and then to 2, 1, 0, since the index 99 is held to
    // the last place. All three share a name, so Find and FindPath return the first of them,
    // buttons[2].
    buttons[2]->MoveToFirst();
    buttons[0]->SetSiblingIndex(99);
    EXPECT_EQ(buttons[0]->SiblingIndex(), 2);
    EXPECT_EQ(page->Find("button"), buttons[2]);
    EXPECT_EQ(Scene::FindPath("Page/Popup/button"), buttons[2]);
    // Each part of a path must be a direct child of the one before; Find, in contrast, looks
    // through the whole branch.
    EXPECT_EQ(Scene::FindPath("Page/button"), nullptr);
    buttons[1]->SetTag("Scene");
    EXPECT_EQ(Scene::FindByTag("Scene"), buttons[1]);
    page->SetActive(false);
    EXPECT_EQ(Scene::FindByTag("Scene"), nullptr) << "a hidden scene is none";
}

TEST_F(SceneTest, PicturesThatNoSceneShowsAnyMoreAreFreed) {
    Resources::SetBundles([](const std::string& path, std::string_view) -> std::optional<std::string> {
        if (path == "scene/old")
            return R"({"children": [{"type": "image", "sprite": "UI/Kit/Star"}, {"type": "image", "sprite": "UI/Kit/Lock"}]})";
        if (path == "scene/new") return R"({"children": [{"type": "image", "sprite": "UI/Kit/Star"}]})";
        return std::nullopt;
    });
    Scene::Load("Old");
    app.Step(0.1f);
    // Weak pointers watch without holding. With shared ones the test itself would keep both
    // pictures alive.
    std::weak_ptr<Sprite> star = Resources::Load<Sprite>("UI/Kit/Star"),
                          lock = Resources::Load<Sprite>("UI/Kit/Lock");
    // Lock outlasts two loads without it and is gone at the third. Star is in both scenes and
    // stays throughout.
    for (bool freed : {false, false, true}) {
        Scene::Load("New");
        app.Step(0.1f);
        EXPECT_FALSE(star.expired());
        EXPECT_EQ(lock.expired(), freed) << "a short way back finds it";
    }
}

TEST_F(SceneTest, PlacesInTheWorldFollowParentsAndSurviveANewOne) {
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetPosition({10, 0, 2});
    parent->SetLocalRotation(Quat::AboutZ(90));
    parent->SetLocalScale(2);
    SceneObject* child = SceneObject::Create("child", parent);
    child->SetLocalPosition({1, 0, 0});
    // Scale comes first, then the turn, then the move: (1, 0, 0) becomes (2, 0, 0), then (0, 2,
    // 0), then (10, 2, 2).
    EXPECT_EQ(child->Position(), Vec3(10, 2, 2));
    EXPECT_EQ(child->Up(), Vec3(-1, 0, 0));
    child->SetParent(nullptr);
    EXPECT_EQ(child->Position(), Vec3(10, 2, 2));
    EXPECT_EQ(child->LocalScale(), Vec3(2, 2, 2));
    // With true the local values stay as they are and the place in the world changes. Keeping the
    // world place would have given a local (1, 0, 0) again.
    child->SetParent(parent, true);
    EXPECT_EQ(child->LocalPosition(), Vec3(10, 2, 2));
    // The child hangs under the parent by now, so this would close a ring, and the call leaves the
    // parent at the root.
    parent->SetParent(child);
    EXPECT_EQ(parent->Parent(), nullptr) << "nothing hangs on its own branch";
}

TEST_F(SceneTest, RectanglesFollowTheirAnchorsAndBothViewsOfThemAgree) {
    SceneObject* screen = SceneObject::Create("screen");
    auto* outer = screen->Add<Rect>();
    outer->SetSize({1000, 500});
    auto* inner = SceneObject::Create("inner", screen)->Add<Rect>();
    inner->SetAnchors({0, 0}, {1, 1});
    inner->SetSizeDelta({-100, -50});
    // Stretched anchors add the delta to the outer size: 1000 - 100 and 500 - 50. A narrower outer
    // rectangle therefore gives 500 - 100.
    EXPECT_EQ(inner->Size(), Vec2(900, 450));
    outer->SetSize({500, 500});
    EXPECT_EQ(inner->Size(), Vec2(400, 450));
    inner->SetAnchors({1, 1}, {1, 1});
    inner->SetPivot({1, 1});
    inner->SetAnchoredPosition({-10, -20});
    // The outer corner is at (250, 250) from the middle, and the anchored offset (-10, -20) is
    // added to it. The other way round, a local place of 0 reads as -250 from that corner.
    EXPECT_EQ(inner->Object()->LocalPosition(), Vec3(240, 230));
    inner->Object()->SetLocalPosition({0, 0, 5});
    EXPECT_EQ(inner->AnchoredPosition(), Vec2(-250, -250));
    inner->SetOffsetMin({-300, -300});
    inner->SetOffsetMax({0, 0});
    EXPECT_EQ(inner->Size(), Vec2(300, 300));
}

TEST_F(SceneTest, RoutinesWaitAndEndWithTheirComponent) {
    auto* probe = SceneObject::Create("owner")->Add<Probe>();
    int steps = 0;
    // The counter comes in as an argument, which a coroutine keeps in its own frame; a capture
    // would live in the lambda object instead.
    auto count = [](int* n) -> Routine {
        co_await Routine::NextFrame();
        for (;;) {
            ++*n;
            co_await Routine::Delay(0.5f);
        }
    };
    probe->StartRoutine(count(&steps));
    // Ten steps make 1.25 seconds. Four steps of 0.125 are exactly 0.5, so three rounds fit, with
    // no rounding to shift one into another frame.
    for (int i = 0; i < 10; ++i) app.Step(0.125f);
    EXPECT_EQ(steps, 3);
    probe->Object()->Destroy();
    for (int i = 0; i < 10; ++i) app.Step(0.125f);
    EXPECT_EQ(steps, 3);
}

TEST(SceneEndTest, QuittingDuringAChangeOfSceneBuildsNoNewScene) {
    // Declared outside the block, so the load can still be read after the app is gone. No Step
    // runs in between.
    std::shared_ptr<SceneLoad> load;
    {
        const App app({});
        load = Scene::Load("LogoScene");
    }
    EXPECT_FALSE(load->complete);
}
