/*
 * Plays tweens on objects built from template text and checks where they stand after a counted
 * number of frames. Time passes through Steps, an eighth of a second at a time, so with a linear
 * ease the expected values come out exact. Listeners on finished count the ends, which shows that
 * a run tells its end once, whether it is played out or skipped.
 */
#include "engine/anim/Tweens.h"

#include "UiFixture.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace {
class TweenTest : public UiFixture {
protected:
    /// Steps that a second is made of exactly.
    void Steps(int count) {
        // 0.125 is a power of two, so adding it up brings no rounding and floats can be compared
        // with EXPECT_EQ. Eight steps are one second.
        for (int i = 0; i < count; ++i) app.Step(0.125f);
    }
};
}  // namespace

TEST_F(TweenTest, RunsBothWaysFromWhereItStandsAndTellsEachEndOnce) {
    SceneObject* box = Make("{'tweenScale': {'from': 0, 'to': 8, 'time': 1, 'ease': 'linear'}}");
    auto* tween = box->Get<TweenScale>();
    int ends = 0;
    tween->finished.Add([&] { ++ends; });
    auto size = [&] { return box->LocalScale().x; };

    tween->PlayForward();
    EXPECT_EQ(size(), 0) << "before the first frame";
    Steps(1);
    EXPECT_EQ(size(), 1);
    Steps(3);
    tween->PlayReverse();
    Steps(2);
    EXPECT_EQ(size(), 2);
    tween->PlayForward();
    // From 2, five eighths of the way lead to 7, one step short of the end.
    Steps(5);
    EXPECT_EQ(ends, 0);
    Steps(5);
    EXPECT_EQ(size(), 8);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(tween->IsPlaying());

    tween->PlayForward();
    Steps(2);
    EXPECT_EQ(ends, 2) << "who plays it waits for its end, also when it is there already";
    tween->PlayReverse();
    tween->ResetToBeginning();
    tween->PlayForward();
    Steps(8);
    EXPECT_EQ(size(), 8);
}

TEST_F(TweenTest, TheWayBackMayBeQuicker) {
    SceneObject* box =
        Make("{'tweenScale': {'from': 0, 'to': 8, 'time': 1, 'timeBack': 0.5, 'ease': 'linear'}}");
    auto* tween = box->Get<TweenScale>();
    tween->PlayForward();
    Steps(4);
    EXPECT_EQ(box->LocalScale().x, 4);
    // Half the way is left, and the whole way back takes 0.5 s, so one step covers a quarter of
    // it: 4 - 2 = 2.
    tween->PlayReverse();
    Steps(1);
    EXPECT_EQ(box->LocalScale().x, 2);
}

TEST_F(TweenTest, CanBeHeldAndWaitsOnlyBeforeTheWayForward) {
    SceneObject* box =
        Make("{'tweenScale': {'from': 0, 'to': 8, 'time': 1, 'delay': 0.5, 'ease': 'linear'}}");
    auto* tween = box->Get<TweenScale>();
    tween->Restart();
    tween->SetEnabled(false);
    // Ten steps outlast the delay of 0.5 s, so a delay that ran on while disabled would show as a
    // scale above 0.
    Steps(10);
    EXPECT_EQ(box->LocalScale().x, 0);
    tween->SetEnabled(true);
    // 0.75 s: four steps of delay, then two of the way, 8 * 0.25 = 2.
    Steps(6);
    EXPECT_EQ(box->LocalScale().x, 2);
    tween->PlayReverse();
    Steps(1);
    EXPECT_EQ(box->LocalScale().x, 1);
}

TEST_F(TweenTest, AListenerMayStartItAnewOrDestroyItsObject) {
    SceneObject* box = Make("{'tweenScale': {'from': 0, 'to': 8, 'time': 0.25}}");
    Ref<TweenScale> tween = box->Get<TweenScale>();
    int ends = 0;
    // Runs inside the tween's own report. The first two ends start it again, the third destroys
    // the object, after which the Ref gives null.
    tween->finished.Add([&] { ++ends < 3 ? tween->Restart() : tween->Object()->Destroy(); });
    tween->PlayForward();
    Steps(12);
    EXPECT_EQ(ends, 3);
    EXPECT_EQ(tween.Get(), nullptr);
}

TEST_F(TweenTest, WhatATemplateLeavesOutIsTheObjectsOwnValue) {
    SceneObject* box = Make("{'pos': [30, 40], 'tweenPosition': {'by': [0, -100]}}");
    auto* tween = box->Get<TweenPosition>();
    tween->ResetToBeginning();
    EXPECT_EQ(box->GetRect()->AnchoredPosition(), Vec2(30, -60));
    // Taken while the box stands at -60. The copy must still end at 40, so its goal cannot be the
    // place at which it was copied.
    SceneObject* copy = box->Copy(canvas);
    copy->Get<TweenPosition>()->PlayForward();
    tween->PlayForward();
    Steps(4);
    EXPECT_EQ(box->GetRect()->AnchoredPosition(), Vec2(30, 40));
    EXPECT_EQ(copy->GetRect()->AnchoredPosition(), Vec2(30, 40));
}

TEST_F(TweenTest, EveryKindReachesItsGoal) {
    SceneObject* box = Make(R"({'type': ['image', 'text', 'slider'], 'alpha': 0.25,
        'tweenColor': {'to': '#FF8000'}, 'tweenFill': {'from': 0, 'to': 0.5}, 'tweenSlider': {'to': 0.75},
        'tweenNumber': {'to': 1234567, 'format': '{0:N0} P'},
        'children': [{'name': 'group', 'type': ['group', 'image'], 'tweenAlpha': {'from': 1, 'to': 0}}]})");
    for (Tween* tween : box->GetAllInTree<Tween>()) tween->PlayForward();
    Steps(4);
    EXPECT_EQ(box->Get<Image>()->GetColor(), (Color{1, 128 / 255.0f, 0, 1}));
    EXPECT_EQ(box->Get<Image>()->FillAmount(), 0.5f);
    EXPECT_EQ(box->Get<Slider>()->Value(), 0.75f);
    EXPECT_EQ(box->Get<Text>()->GetText(), "1,234,567 P");
    SceneObject* group = box->Find("group");
    EXPECT_EQ(group->Get<CanvasGroup>()->Alpha(), 0);
    // With a group on the same object the tween fades the group and leaves the image's own alpha
    // alone.
    EXPECT_EQ(group->Get<Image>()->Alpha(), 1);
}

TEST_F(TweenTest, SkipsToTheEndOfItsRunAndTellsItOnce) {
    SceneObject* box = Make("{'tweenScale': {'from': 0, 'to': 8, 'time': 1, 'delay': 1}}");
    auto* tween = box->Get<TweenScale>();
    int ends = 0;
    tween->finished.Add([&] { ++ends; });
    tween->Restart();
    tween->SkipToEnd();
    tween->SkipToEnd();
    // 2.5 s, longer than delay and run together, so a second report of the end would have come by
    // now.
    Steps(20);
    EXPECT_EQ(box->LocalScale().x, 8);
    EXPECT_EQ(ends, 1);
    tween->PlayReverse();
    tween->SkipToEnd();
    EXPECT_EQ(box->LocalScale().x, 0);
    EXPECT_EQ(ends, 2);
}
