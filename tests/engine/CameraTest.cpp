/*
 * Checks how cameras turn world positions into screen positions and back, and how the canvas and
 * the safe area follow the size of the screen. The screen and the camera of a layer are shared
 * state, so the size is set first and a frame is run before rectangles are measured again.
 */
#include "engine/gfx/Camera.h"

#include "UiFixture.h"
#include "engine/ui/Canvas.h"

using CameraTest = UiFixture;

TEST_F(CameraTest, PointsGoFromTheWorldToTheScreenAndBack) {
    auto* camera = SceneObject::Create("main")->Add<Camera>();
    EXPECT_EQ(Camera::Main(), nullptr);
    camera->Object()->SetTag("MainCamera");
    EXPECT_EQ(Camera::Main(), camera);
    camera->Object()->SetPosition({10, 0, -5});
    camera->SetOrthographicSize(3.6f);  // 100 pixels a unit
    // The camera's own place falls on the middle of the screen, and z becomes the distance from
    // it: 0 - (-5) = 5.
    EXPECT_EQ(camera->WorldToScreen({10, 0, 0}), Vec3(640, 360, 5));
    // Half the width is 3.6 * 1280 / 720 = 6.4 units, so 16.4 is the right edge.
    EXPECT_EQ(camera->WorldToViewport({16.4f, 3.6f, 1}), Vec3(1, 1, 6));
    EXPECT_EQ(camera->ViewportToWorld({1, 1, 1}), Vec3(16.4f, 3.6f, -4));
    EXPECT_EQ(camera->ScreenToWorld({740, 360, 5}), Vec3(11, 0, 0));
    EXPECT_EQ(camera->ScreenToViewport({320, 180, 0}), Vec3(0.25f, 0.25f, 0));
    camera->Object()->SetActive(false);
    EXPECT_EQ(Camera::Main(), nullptr);
}

TEST_F(CameraTest, TheCanvasFillsWhatItsCameraSeesOnEveryScreen) {
    auto* camera = Camera::OfLayer(0);
    camera->Object()->SetPosition({100, 50, -10});
    struct {
        int width, height;
        // The canvas keeps the shape of the screen but is at least 960 wide and 720 high: 4:3
        // gives 960 x 720, a square 960 x 960.
        Vec2 canvas;
    } rows[] = {{1280, 720, {1280, 720}},
                {1024, 768, {960, 720}},
                {2520, 1080, {1680, 720}},
                {1000, 1000, {960, 960}}};
    for (const auto& row : rows) {
        Screen::Set(row.width, row.height, 160);
        app.Step(kFrame);
        const Rect& rect = *canvas->GetRect();
        EXPECT_EQ(rect.Size(), row.canvas) << row.width;
        Area seen = rect.WorldBounds();
        EXPECT_NEAR(seen.y, 45, 0.001f);
        EXPECT_NEAR(seen.Top(), 55, 0.001f);
        Vec2 corner;
        EXPECT_TRUE(Canvas::ScreenToLocal(rect, {0, 0}, nullptr, corner));
        // The lower left corner is minus half the size, measured from the centre, so the sum has
        // to vanish.
        EXPECT_NEAR((corner + row.canvas * 0.5f).Length(), 0, 0.01f);
    }
    canvas->SetLocalRotation(Quat::AboutUp(90));
    Vec2 none;
    EXPECT_FALSE(Canvas::ScreenToLocal(*canvas->GetRect(), {0, 0}, nullptr, none)) << "it stands edgewise";
}

TEST_F(CameraTest, ASafeAreaLeavesOutWhatTheScreensCutOutCovers) {
    Screen::Set(2560, 1440, 320);
    SceneObject* hud = Make("{ 'type': 'safe', 'at': 'center' }");
    EXPECT_EQ(hud->GetRect()->Size(), Vec2(1280, 720));
    // Cuts 100 pixels off the left and 40 off the bottom. At two pixels a unit this leaves 1230 x
    // 700 and moves the centre by (25, 10).
    Screen::SetSafeArea({100, 40, 2460, 1400}, Screen::Orientation::landscapeLeft);
    app.Step(kFrame);
    EXPECT_EQ(hud->GetRect()->Size(), Vec2(1230, 700));
    EXPECT_EQ(hud->LocalPosition(), Vec3(25, 10));
}
