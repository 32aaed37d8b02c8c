/*
 * Draws small scenes and checks the colours of single pixels in the finished picture. The fixture
 * makes an app and a canvas, Open builds a template into that canvas, and At reads from a picture
 * that it takes on its first call, so a scene has to be complete before the first colour is asked
 * for. Two tests go without the fixture: one holds the software renderer against itself and
 * against GL, the other has one camera draw into a texture that a second camera shows.
 */
#include <gtest/gtest.h>

#include "dev/Gallery.h"
#include "engine/app/App.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {
/// A canvas of 960 x 720 units, drawn with one pixel for each.
class DrawTest : public testing::Test {
protected:
    DrawTest() : DrawTest(RendererKind::soft) {}
    explicit DrawTest(RendererKind kind)
        : app(AppOptions{.width = 960, .height = 720, .renderer = kind}),
          canvas(SceneObject::Create("Canvas")) {
        canvas->Add<Canvas>();
    }

    void Open(const std::string& json) { Template::Load(json, "test")->Create(canvas); }
    /// The colour at a point of the canvas, as "RRGGBB".
    std::string At(int x, int y) {
        // One frame is drawn for the first call and its picture is kept for the later ones.
        // Whatever is opened or changed after that call does not show in the colours.
        if (!picture) {
            app.Step(0.1f);
            picture = App::Graphics().Picture();
        }
        // Rows count downwards from the top, with four bytes a pixel: (25, 50) starts at byte (50
        // * 960 + 25) * 4 = 192100.
        const uint8_t* p = &picture->pixels[(static_cast<size_t>(y) * picture->width + x) * 4];
        char text[7];
        std::snprintf(text, sizeof text, "%02X%02X%02X", p[0], p[1], p[2]);
        return text;
    }

    // Must stay above the canvas: members are made in this order, and the app has to exist before
    // an object is created in its scene.
    App app;
    SceneObject* canvas;
    std::shared_ptr<Texture> picture;
};

/// How many pixels differ visibly.
size_t Differences(const Texture& a, const Texture& b) {
    size_t count = 0;
    // Both pictures must have the same size, as the index runs over the first one alone. The
    // fourth byte, alpha, is left out of the comparison.
    for (size_t i = 0; i < a.pixels.size(); i += 4) {
        bool same = true;
        // The bytes become ints before the subtraction, so a negative difference is no trouble. A
        // channel that is off by 12 still passes, one off by 13 makes the pixel differ.
        for (size_t c = i; c < i + 3; ++c) same &= std::abs(a.pixels[c] - b.pixels[c]) <= 12;
        count += !same;
    }
    return count;
}
}  // namespace

TEST_F(DrawTest, LaterThingsCoverEarlierOnesAndAlphaIsShared) {
    Open(R"({"at": "fill", "children": [
        {"type": "image", "color": "#FF0000", "at": "topLeft", "size": [100, 100]},
        {"type": "image", "color": "#0000FF", "at": "topLeft", "size": [50, 100], "alpha": 0.5},
        {"type": "group", "groupAlpha": 0.5, "at": "topLeft", "pos": [200, 0], "size": [100, 100], "children": [
            {"type": "image", "color": "#00FF00", "at": "fill"}]}]})");
    EXPECT_EQ(At(75, 50), "FF0000");
    // Half of 255 is 127.5: the red below ends at 7F, the blue above at 80. The green group one
    // line on gives 80 over black.
    EXPECT_EQ(At(25, 50), "7F0080");
    EXPECT_EQ(At(250, 50), "008000");
    EXPECT_EQ(At(100, 50), "000000") << "an edge ends before the next pixel";
}

TEST_F(DrawTest, AFillShowsItsPartAndAMaskHidesWhatLiesBeyondItsShape) {
    Open(R"({"at": "fill", "children": [
        {"type": "image", "color": "#FF0000", "at": "topLeft", "size": [100, 100], "fill": "right", "amount": 0.3},
        {"type": "image", "color": "#FF0000", "at": "topLeft", "pos": [200, 0], "size": [100, 100], "fill": "up", "amount": 0.3},
        {"type": "image", "color": "#FF0000", "at": "topLeft", "pos": [400, 0], "size": [100, 100], "fill": "radial", "amount": 0.3},
        {"type": "image", "sprite": "UI/Kit/Circle", "mask": true, "at": "topLeft", "pos": [600, 0], "size": [100, 100], "children": [
            {"type": "image", "color": "#00FF00", "at": "fill"},
            {"type": "image", "mask": true, "pos": [25, 0], "size": [50, 100], "children": [
                {"type": "image", "color": "#0000FF", "size": [300, 300]}]}]}]})");
    // The picture is 100 wide, so 0.3 of it ends at column 30. The samples lie on either side of
    // that edge.
    EXPECT_EQ(At(29, 50) + At(31, 50), "FF0000000000");
    // Filling upwards starts at the bottom: 30 of 100 rows are rows 70 to 99.
    EXPECT_EQ(At(250, 71) + At(250, 69), "FF0000000000");
    // 0.3 of a turn is 108 degrees, which reaches the sample at the upper right but not those at
    // the lower right and the left.
    EXPECT_EQ(At(475, 25) + At(475, 75) + At(425, 50), "FF0000000000000000");
    // The inner mask spans columns 650 to 700, so its oversized blue child starts there. (697, 3)
    // lies inside the inner mask but outside the circle around it, and stays black: nested masks
    // both count.
    EXPECT_EQ(At(625, 50) + At(675, 50) + At(697, 3), "00FF000000FF000000");
}

TEST_F(DrawTest, StretchedPicturesKeepTheirBorders) {
    Open(R"({"at": "fill", "children": [
        {"type": "image", "sprite": "UI/Kit/Rounded", "at": "topLeft", "size": [600, 300]}]})");
    EXPECT_EQ(At(2, 2) + At(597, 297), "000000000000");
    // Ten pixels in from a corner the picture is already full, though it is stretched to 600 x
    // 300, so the round corners have not grown along with it.
    EXPECT_EQ(At(10, 10) + At(589, 289) + At(300, 1), "FFFFFFFFFFFFFFFFFF");
}

TEST_F(DrawTest, AFigureInAButtonTakesItsTint) {
    Open(R"({"at": "fill", "children": [
        {"type": "button", "at": "topLeft", "size": [100, 100], "children": [
            {"pos": [0, -40], "scale": 0.4, "skeleton": {"figure": "Creature/Glim"}}]},
        {"type": "button", "at": "topLeft", "pos": [200, 0], "size": [100, 100], "interactable": false,
         "colors": {"disabled": "#000000"}, "children": [
            {"pos": [0, -40], "scale": 0.4, "skeleton": {"figure": "Creature/Glim"}}]}]})");
    // Gives the next check its meaning: without it, a figure that is not drawn at all would pass
    // for one tinted black.
    EXPECT_NE(At(50, 50), "000000");
    EXPECT_EQ(At(250, 50), "000000");
}

TEST(GalleryTest, GlAndTheProcessorDrawTheSamePictureAndSoDoesEveryRun) {
    for (const char* page : {"UI/Gallery/Kit", "UI/Gallery/TextFlow"}) {
        auto soft = Gallery::Draw(page, 1280, 720);
        // Two runs of the software renderer must agree in every byte, while GL below may differ
        // slightly.
        EXPECT_EQ(soft->pixels, Gallery::Draw(page, 1280, 720)->pixels) << page;
        Log::Capture log;
        auto gl = Gallery::Draw(page, 1280, 720, 0.5f, RendererKind::gl);
        // A line logged while GL draws skips the test. The capture starts after the software
        // pictures, so their messages do not count.
        if (!log.Lines().empty()) GTEST_SKIP() << log.Lines().front();
        EXPECT_LT(Differences(*soft, *gl), 200u) << page;
    }
}

TEST(RenderTextureTest, WhatACameraDrawsIntoATextureIsSeenInTheSameFrame) {
    for (RendererKind kind : {RendererKind::soft, RendererKind::gl}) {
        App app({.width = 960, .height = 720, .renderer = kind});
        auto texture = std::make_shared<Texture>(64, 32);
        auto camera = [](const char* layer, float size, Vec3 place) {
            SceneObject* object = SceneObject::Create(layer);
            object->SetPosition(place);
            auto* added = object->Add<Camera>();
            added->SetMask(Layers::Mask(layer));
            added->SetOrthographicSize(size);
            return added;
        };
        // The size is half the height seen: 360 shows 720 units, one for each pixel. The camera
        // below sees 32 units, the height of its texture, and stands far off at x = 5000.
        camera("UI", 360, {0, 0, -10});
        camera("RenderTarget", 16, {5000, 0, -10})->SetTarget(texture);
        auto show = [](const char* layer, Vec3 place, Vec2 size) {
            SceneObject* object = SceneObject::Create("picture");
            object->SetLayer(Layers::Number(layer));
            object->Add<Rect>()->SetSize(size);
            object->SetPosition(place);
            return object;
        };
        // 16 units high around y = 8, this covers y from 0 to 16, the upper half of what the
        // texture's camera sees.
        show("RenderTarget", {5000, 8, 0}, {64, 16})->Add<Image>()->SetColor({1, 0, 0, 1});
        show("UI", {0, 0, 0}, {640, 320})->Add<RawImage>()->SetTexture(texture);
        app.Step(0.1f);
        auto picture = App::Graphics().Picture();
        auto red = [&](int x, int y) { return picture->pixels[(static_cast<size_t>(y) * 960 + x) * 4]; };
        // The texture is shown ten times as large, in rows 200 to 520 with its middle at 360. Row
        // 280 is in the red half, 440 in the empty one and 180 above the picture. A texture drawn
        // upside down would swap the first two.
        EXPECT_EQ(red(480, 280), 255) << "the upper half";
        EXPECT_EQ(red(480, 440), 0);
        EXPECT_EQ(red(480, 180), 0);
    }
}

TEST_F(DrawTest, ABrokenPictureIsToldAndNotShown) {
    Log::Capture log;
    EXPECT_EQ(Sprite::Load("\x89PNG\r\n\x1a\n, and no more", "UI/Broken"), nullptr);
    // Stops the test here if there is no line, as the next check reads the first one.
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_TRUE(log.Lines()[0].starts_with("bad picture : UI/Broken"));
}
