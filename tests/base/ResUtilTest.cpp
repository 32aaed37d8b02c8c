/*
 * Tests how templates are loaded and copied into the scene: where a copy ends up, what size it
 * takes, and what is returned and logged on failure. Each test writes its own small templates and
 * then reads the resulting transforms, child counts and log lines. Placement depends on whether a
 * parent is given and on which of the Create functions is called.
 */
#include "base/ResUtil.h"

#include "../GameFixture.h"
#include "base/MonoBase.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Rect.h"

using ResUtilTest = GameFixture;
using Lines = std::vector<std::string>;

TEST_F(ResUtilTest, ACopyStandsAtItsParentsOriginOrWhereItsTemplatePlacesIt) {
    Write("Fx/Spark", "{'position': [1, 2, 3], 'scale': 2}");
    SceneObject* free = ResUtil::Create("Fx/Spark");
    EXPECT_EQ(free->Name(), "Spark(Clone)");
    EXPECT_EQ(free->Position(), Vec3(1, 2, 3));
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetPosition({5, 5, 5});
    // Under a parent the template's own placement is dropped: the copy takes the parent's
    // position, and its scale is 1 instead of the 2 written above. The path is found in spite of
    // its different case.
    SceneObject* held = ResUtil::Create("fx/spark", parent);
    EXPECT_EQ(held->Position(), Vec3(5, 5, 5));
    EXPECT_EQ(held->LocalScale(), Vec3(1, 1, 1));
}

TEST_F(ResUtilTest, AWidgetFillsItsParentWhenStretchedAndLeavesNothingBehindWhenItIsNone) {
    Write("UI/Page", "{'anchors': [0, 0, 1, 1], 'size': [-40, -40], 'type': 'image'}");
    SceneObject* parent = SceneObject::Create("parent");
    parent->Add<Rect>()->SetSize({300, 200});
    // Stretched anchors add the template's size to the parent's: 300 - 40 = 260 and 200 - 40 =
    // 160. Passing true gives the copy the parent's full size instead.
    EXPECT_EQ(ResUtil::CreateUI<Rect>("UI/Page", parent, false)->Size(), Vec2(260, 160));
    EXPECT_EQ(ResUtil::CreateUI<Rect>("UI/Page", parent, true)->Size(), Vec2(300, 200));

    Log::Capture log;
    EXPECT_EQ(ResUtil::CreateUI<MonoBase>("UI/Page", parent), nullptr);
    // Still the two copies made above: the one without the wanted component has been removed
    // again.
    EXPECT_EQ(parent->ChildCount(), 2);
    EXPECT_EQ(ResUtil::Create<MonoBase>("UI/Page", parent), nullptr);
    EXPECT_EQ(parent->ChildCount(), 3) << "this form leaves the copy";
    // Both calls failed for the same reason, but only one line was written.
    EXPECT_EQ(log.Lines(), Lines({"error GetComponent() : MonoBase : Path : UI/Page"}));
}

TEST_F(ResUtilTest, ACellCoversItsPlaceWhateverThePlacesPivot) {
    Write("UI/Row", "{'size': [400, 100], 'children': [{'name': 'place', 'at': 'left', 'size': [80, 80]}]}");
    Write("UI/Cell", "{'size': [80, 80]}");
    SceneObject* place = ResUtil::Create("UI/Row")->Find("place");
    // Centres are compared and not positions, because a position is the pivot, which differs
    // between a place at the left edge and a centred cell.
    EXPECT_EQ(ResUtil::CreateUI<Rect>("UI/Cell", place)->WorldBounds().Center(),
              place->GetRect()->WorldBounds().Center());
}

TEST_F(ResUtilTest, WhatIsMissingIsToldAndWhatABundleBreaksComesFromTheBuild) {
    Log::Capture log;
    // An empty path and a missing file both give null, but each has its own message, so the log
    // tells them apart.
    EXPECT_EQ(ResUtil::Load<FileAsset>(""), nullptr);
    EXPECT_EQ(ResUtil::Create("UI/None"), nullptr);
    EXPECT_EQ(log.Lines(),
              Lines({"ResUtil::Load() [ null == _path ] : ", "ResUtil::Load() [load failed] :UI/None"}));
    log.Clear();
    // The written content is no picture and stands in front of the sprite of that name. Load
    // reports the error and still returns a sprite.
    Write("UI/Logo/Title", "no picture");
    EXPECT_NE(ResUtil::Load<Sprite>("UI/Logo/Title"), nullptr);
    EXPECT_TRUE(log.Has("error : UI/Logo/Title"));
}
