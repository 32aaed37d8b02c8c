/*
 * Writes bundles in memory, reads them back and lets the resource lookup draw on them. Paths are
 * found without regard to case and without their ending.
 */
#include "engine/res/Bundle.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/res/Resources.h"

TEST(BundleTest, WhatABundleHoldsReplacesWhatWasBuiltIn) {
    App app(AppOptions{});
    auto bundle =
        Bundle::Read(Bundle::Write({{"Table/Words.json", "[]"}, {"Table/Other.bytes", std::string(3, 0)}}));
    ASSERT_TRUE(bundle);
    // The lookup holds the local bundle by reference, so it may be used only while this test runs.
    Resources::SetBundles(
        [&](const std::string& path, std::string_view endings) { return bundle->Find(path, endings); });
    EXPECT_EQ(Resources::Load<FileAsset>("table/words")->bytes, "[]");
    EXPECT_EQ(Resources::Load<FileAsset>("Table/Other")->bytes.size(), 3u);
    EXPECT_EQ(Resources::Load<FileAsset>("Table/Missing"), nullptr);
}

TEST(BundleTest, ABrokenBundleIsRefusedWhole) {
    std::string bytes = Bundle::Write({{"a.txt", "text"}});
    std::string changed = bytes;
    changed.back() ^= 1;
    // A flipped last bit, a missing byte, and raw contents passed to Close that do not form a list
    // of files. The explicit 5 keeps the zero bytes that would otherwise end the text.
    for (const std::string& broken : {std::string(), changed, bytes.substr(0, bytes.size() - 1),
                                      Bundle::Close(std::string(7, '\xFF')), Bundle::Close({"\1\0\0\0a", 5})})
        EXPECT_EQ(Bundle::Read(broken), nullptr);
    EXPECT_NE(Bundle::Read(Bundle::Write({})), nullptr);
}
