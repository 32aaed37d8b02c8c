/*
 * Moves the camera rigs of the different battle views and checks where they come to rest. The
 * fixture builds a root with the camera below it, ten units back; each test adds one control to
 * the root, steps the game and reads the root's place, the camera's place or its zoom. The
 * controls differ in what drives them: a drag, a shake, a timed move, a followed target or a queue
 * of commands. Expected numbers follow from the view of 8 by 10 units, which is 100 pixels to a
 * unit.
 */
#include "../GameFixture.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "core/camera/CameraControl_Drag.h"
#include "core/camera/CameraControl_Target.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/commands/CameraCommands.h"
#include "core/rules/Define.h"
#include "engine/core/Layers.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Input.h"
#include "engine/phys/Triggers.h"

namespace {
/// A screen of 800 x 1000 pixels: the view is 8 units wide and 10 high.
class CameraControlTest : public GameFixture {
protected:
    CameraControlTest() : GameFixture(AppOptions{.width = 800, .height = 1000}) {
        SceneObject* object = SceneObject::Create("root");
        SceneObject* eye = SceneObject::Create("eye", object);
        eye->SetTag("MainCamera");
        eye->SetLocalPosition({0, 0, -10});
        camera = eye->Add<Camera>();
        root = object;
    }
    float X() { return root->Position().x; }

    Log::Capture log;
    Ref<SceneObject> root;
    Ref<Camera> camera;
};
}  // namespace

TEST_F(CameraControlTest, ADragInALaneBattleScrollsBetweenTheLimits) {
    auto* control = root->Add<CameraControl>();
    control->movespeed = 8;
    control->SetLimitX(10);
    // Half of the view's width, 4, is taken from the limit of 10, so the view's edge and not its
    // middle stops there. A target of -9 is therefore held at -6, and its height and depth are
    // dropped.
    EXPECT_EQ(control->getLimitRight(), Vec3(6, 0, 0));
    EXPECT_EQ(control->CheckMoveTarget({-9, 1, 1}), Vec3(-6, 0, 0));
    control->SetDragOrigin({400, 0, 0});
    control->SetDragCur({300, 0, 0});
    Wait(0.1f);
    EXPECT_EQ(X(), 0) << "no battle, no scrolling";

    struct Battle : Def2D_SceneLogic {
        void OnStart() override {}
    };
    auto* battle = SceneObject::Create("battle")->Add<Battle>();
    battle->SetPause(true);
    Wait(0.1f);
    EXPECT_EQ(X(), 0);
    battle->SetPause(false);
    Wait(0.1f);
    // The drag is 100 pixels to the left, which is 1 unit. The next one asks for 12 units and is
    // stopped at 6.
    EXPECT_FLOAT_EQ(X(), 1) << "the world follows the finger";
    control->SetDragCur({-800, 0, 0});
    Wait(0.1f);
    EXPECT_EQ(root->Position(), Vec3(6, 0, 0));

    control->SetLimitX(3);
    EXPECT_EQ(control->getLimitLeft(), Vec3());
    EXPECT_EQ(control->getLimitRight(), Vec3()) << "a view wider than the limits stays in the middle";
}

TEST_F(CameraControlTest, AShakeSwingsAndDiesDown) {
    auto* control = root->Add<CameraControl>();
    control->shake = SceneObject::Create("shake", root);
    control->Shake({0.3f, 0, 0});
    float widest[2] = {};
    for (int i = 0; i < 64; ++i) {
        app.Step(kFrame);
        // The 64 frames are split into halves, and the widest swing of each is kept: the first
        // comes near the full 0.3, the second has almost died away.
        float& wide = widest[i / 32];
        wide = std::max(wide, std::abs(control->shake->LocalPosition().x));
    }
    EXPECT_NEAR(widest[0], 0.27f, 0.04f);
    EXPECT_LT(widest[1], 0.03f);
}

TEST_F(CameraControlTest, ABattlesCameraMovesAndZoomsInGameTime) {
    SceneObject* enemies = SceneObject::Create("enemies");
    enemies->SetPosition({0, 2, 3});
    auto* control = root->Add<CameraControl_Turn_2D>();
    control->enemy = enemies->Add<PlayTurnPosGroup>();
    control->ResetData();
    // The enemies' x is the window's shape, 800 / 1000 = 0.8, times 2.3; height and depth stay.
    EXPECT_EQ(enemies->Position(), Vec3(0.8f * 2.3f, 2, 3));

    Define::m_timeScale = 2;
    control->SetTargetMove(3, {4, 0, 7}, 0.5f);
    // At double speed 0.125 seconds count as 0.25, half of the move: x is halfway to 4, and the
    // zoom halfway from 5 to 3.
    Wait(0.125f);
    EXPECT_NEAR(X(), 2, 0.15f);
    EXPECT_NEAR(camera->OrthographicSize(), 4, 0.1f);
    Define::m_timeScale = 0;
    float x = X();
    Wait(0.5f);
    EXPECT_EQ(X(), x) << "it holds still in a pause";
    Define::m_timeScale = 1;
    Wait(0.5f);
    EXPECT_EQ(root->Position(), Vec3(4, 0, 0));
    EXPECT_EQ(camera->OrthographicSize(), 3);
    EXPECT_EQ(control->getCamMoveState(), CameraControl_Turn_2D::eMOVE_STATE::none);

    control->ResetTargetPosition(0);
    app.Step(kFrame);
    EXPECT_EQ(root->Position(), Vec3()) << "without a duration it is a cut";
    EXPECT_EQ(camera->OrthographicSize(), 5);
}

TEST_F(CameraControlTest, ADraggedViewKeepsTheWorldUnderTheFingerAndGlidesToItsEdge) {
    SceneObject* corners[2] = {SceneObject::Create("min"), SceneObject::Create("max")};
    corners[0]->SetPosition({-20, -5, 0});
    corners[1]->SetPosition({20, 5, 0});
    auto* control = root->Add<CameraControl_Drag>();
    control->m_ControledCamera = camera;
    control->content = root;
    control->m_limitPos_Min = corners[0];
    control->m_limitPos_Max = corners[1];
    control->Init();

    Input::PushPointer(0, {400, 500}, true);
    app.Step(kFrame);
    Vec3 held = camera->ScreenToWorld({400, 500, 0});
    Input::PushPointer(0, {300, 400}, true);
    app.Step(kFrame);
    // The world point first touched must still lie under the finger after it has moved 100 pixels.
    EXPECT_NEAR(camera->ScreenToWorld({300, 400, 0}).x, held.x, 0.001f);
    EXPECT_EQ(root->Position().y, 0) << "the area is no higher than the view";
    Input::PushPointer(0, {300, 400}, false);
    Wait(1);
    // The glide after the release ends where the view's edge meets the corner: 20 less half the
    // width, 4.
    EXPECT_EQ(X(), 16);
}

TEST_F(CameraControlTest, AFollowingCameraComesBeforeAWall) {
    SceneObject* hero = SceneObject::Create("hero");
    auto* control = root->Add<CameraControl_TargetMove_wall>();
    EXPECT_EQ(Manager::Instance()->getCamera(), nullptr);
    control->content = SceneObject::Create("seat");
    control->content->SetPosition({10, 0, 0});
    camera->Object()->SetLocalPosition({});
    control->SetTarget(hero);
    hero->SetPosition({1, 0, 0});
    // The control's update is called by hand after each step, so the camera follows only while
    // this runs.
    auto follow = [&](float seconds) {
        for (float t = 0; t < seconds; t += kFrame) {
            app.Step(kFrame);
            control->UpdateLogic();
        }
    };
    follow(0.1f);
    // After a tenth of a second it is on the way but not there, so the view eases towards the
    // target and does not jump.
    EXPECT_GT(X(), 0.1f);
    EXPECT_LT(X(), 0.9f);
    follow(2);
    EXPECT_NEAR(X(), 1, 0.01f);

    SceneObject* wall = SceneObject::Create("wall");
    wall->SetLayer(Layers::Number("wall"));
    wall->SetPosition({5, 0, 0});
    auto* collider = wall->Add<Collider>();
    collider->shape = Collider::Shape::box;
    follow(2);
    // The wall at 5 stands between the hero at 1 and the seat at 10, so the camera stops just on
    // the hero's side of it. Once the wall is gone, it returns to the seat.
    EXPECT_NEAR(camera->Object()->Position().x, 4.5f, 0.1f);
    EXPECT_NEAR(camera->Object()->Position().y, 3, 0.1f) << "above the target";
    wall->Destroy();
    follow(2);
    EXPECT_NEAR(camera->Object()->LocalPosition().Length(), 0, 0.01f);
}

TEST_F(CameraControlTest, ABattlesStepsMoveTheCameraOneAfterAnother) {
    root->Add<CameraControl_Turn_2D>();
    int done = 0;
    QueueCommand steps;
    // Each step takes 0.125 seconds of delay, 0.25 of movement and 0.125 of waiting before its
    // callback. At 0.425 in all the camera has arrived but the callback is still to come; at 0.575
    // it has run once.
    for (float x : {4.0f, 0.0f})
        steps.Add(std::make_shared<Command_CamTargetMove_Def>(Vec3(x, 0, 0), 5.0f, 0.25f, 0.125f, 0.125f,
                                                              [&] { ++done; }));
    auto run = [&](float seconds) {
        for (float t = 0; t < seconds; t += kFrame) {
            steps.Update();
            app.Step(kFrame);
        }
    };
    run(0.125f);
    EXPECT_EQ(X(), 0) << "the delay";
    run(0.3f);
    EXPECT_EQ(X(), 4);
    EXPECT_EQ(done, 0) << "the wait begins when the move has ended";
    run(0.15f);
    EXPECT_EQ(done, 1);
    run(1);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(done, 2);
    EXPECT_TRUE(steps.IsEmpty());
}
