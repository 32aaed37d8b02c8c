/*
 * Loads or builds small pictures and checks their bytes. Packed ones get their pixels at Use, so a
 * fault in the packed runs shows there and not at Load. LazyTexture refills what has been dropped
 * by calling its fill function again.
 */
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/gfx/LazyTexture.h"

TEST(PictureTest, APackedPictureHasThePixelsOfItsPng) {
    const App app({});
    for (const char* path : {"UI/Kit/Star", "UI/Kit/Backdrop", "Creature/Glim"}) {
        // The PNG sprite has its pixels right after Load, so only the packed one needs Use before
        // the two are compared.
        const auto packed = Resources::Load<Sprite>(path),
                   plain = Sprite::Load(*Files::Read(Resources::FileOf(path, ".png")), path);
        EXPECT_TRUE(packed->texture->pixels.empty()) << "it is unpacked when it is drawn";
        packed->texture->Use();
        EXPECT_EQ(packed->size, plain->size);
        EXPECT_TRUE(packed->texture->pixels == plain->texture->pixels) << path;
    }
}

TEST(PictureTest, BrokenRunsAreToldAndStayInsideThePicture) {
    const App app({});
    const std::pair<const char*, std::string> cases[] = {
        {"too few pixels", "\x0dRGBA"},
        {"too many pixels", "\x15RGBA"},
        {"a list that is cut short", "\x10RGBA"},
        {"a pixel that is cut short", "\x11RGB"},
        {"the row above the first", "\x0a\x09RGBA"},
        {"an unknown kind", "\x13"},
    };
    for (const auto& [what, runs] : cases) {
        // A fresh capture for each case keeps the line logged by one from passing the next.
        const Log::Capture log;
        Sprite::Load("PIX1\x02\x02" + runs, "UI/Broken")->texture->Use();
        EXPECT_TRUE(log.Has("bad picture : UI/Broken : broken runs")) << what;
    }
    const Log::Capture log;
    EXPECT_EQ(Sprite::Load("PIX1\xff\xff\x7f\x02", "UI/Huge"), nullptr);
}

TEST(PictureTest, PicturesThatWereNotDrawnForLongestMakeRoomAndComeBack) {
    App app({});
    // At four bytes a pixel, each texture fills half of kRoom.
    constexpr int kWidth = 1024, kHeight = LazyTexture::kRoom / 2 / 4 / kWidth;  // two fit
    const auto fill = [](std::span<uint8_t> pixels) { pixels[0] = 7; };
    const LazyTexture first(kWidth, kHeight, fill), second(kWidth, kHeight, fill),
        third(kWidth, kHeight, fill);
    // Each Step ends a frame. When third needs room, second was drawn longest ago, because first
    // was used again after it.
    for (const LazyTexture* texture : {&first, &second, &first, &third}) {
        texture->Use();
        app.Step(0.1f);
    }
    EXPECT_FALSE(first.pixels.empty());
    EXPECT_TRUE(second.pixels.empty());
    EXPECT_EQ(LazyTexture::BytesInUse(), LazyTexture::kRoom);

    // What one frame draws is all there, even if it doesn't fit.
    for (const LazyTexture* texture : {&first, &second, &third}) texture->Use();
    for (const LazyTexture* texture : {&first, &second, &third}) EXPECT_EQ(texture->pixels.at(0), 7);
}

TEST(PictureTest, AHalfHasTheAverageOfFourPixelsAndKeepsOddEdges) {
    Texture whole(3, 3);
    whole.shrinks = true;
    // Here i counts bytes and i / 4 pixels. The half's first red is (255 + 235 + 195 + 175) / 4 =
    // 215; its last pixel covers pixel 8 alone and keeps 95.
    for (size_t i = 0; i < whole.pixels.size(); ++i)
        whole.pixels[i] = static_cast<uint8_t>(255 - i / 4 * 20 - i % 4);
    const Texture* half = whole.ForShrink(3);
    half->Use();
    EXPECT_EQ(half->pixels, (std::vector<uint8_t>{215, 214, 213, 212, 185, 184, 183, 182, 125, 124, 123, 122,
                                                  95, 94, 93, 92}));
}
