/*
 * Tries small widgets one at a time: buttons, cool times, gauges, counting and floating texts,
 * picture choices, lines and layout pieces. Make builds a widget from a short template under the
 * canvas, the test calls its methods or pushes pointer input, and Wait or app.Step lets the time
 * pass. Where a test calls UpdateLogic itself, the widget advances by that call. Said reads a text
 * as the player would, with "hidden" for an inactive one.
 */
#include <limits>

#include "../GameFixture.h"
#include "engine/anim/Tweens.h"
#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "ui/widgets/TweenLongText.h"
#include "ui/widgets/UIActiveButton.h"
#include "ui/widgets/UIButton.h"
#include "ui/widgets/UICoolTime.h"
#include "ui/widgets/UIGaugeBar.h"
#include "ui/widgets/UIImgSelect.h"
#include "ui/widgets/UILayEleSize.h"
#include "ui/widgets/UILine.h"
#include "ui/widgets/UITextTweenPosition.h"
#include "ui/widgets/UITweenText.h"

namespace {
class SmallWidgetsTest : public GameFixture {
protected:
    SmallWidgetsTest() {
        canvas = SceneObject::Create("canvas");
        canvas->Add(ComponentTypes::Find("canvas"), ComponentTypes::Find("canvas")());
    }
    template <class T>
    T* Make(std::string node) {
        // Nodes are written with single quotes to avoid escapes, so a text inside one can hold no
        // apostrophe.
        std::replace(node.begin(), node.end(), '\'', '"');
        return Template::Load(node, "test")->Create(canvas)->Get<T>();
    }
    static std::string Said(const Text* text) {
        return text->Object()->IsActive() ? text->GetText() : "hidden";
    }
    SceneObject* canvas;
};
}  // namespace

TEST_F(SmallWidgetsTest, AButtonActsOnAClickAHoldAndASwipe) {
    auto* button = Make<UIActiveButton>(
        "{'class': 'UIActiveButton', 'size': [200, 200], 'set': {'isEnableMoveUp': true}}");
    std::string told;
    button->AddListener([&] { told += "click "; });
    button->onPressedAction = [&] { told += "hold "; };
    button->onMoveUpAction = [&] { told += "up "; };
    button->onMoveDownAction = [&] { told += "down "; };
    const Vec2 middle{640, 360};
    // The button reaches 100 from its middle. A swipe needs a way longer than 100 in all, as 100
    // gives nothing and 101 does, and it must be steep enough: 60 up with 190 sideways counts (60
    // / 199 = 0.30), 55 does not (55 / 198 = 0.28). A finger held for 2 s tells the hold and still
    // clicks on release.
    struct {
        Vec2 way;
        float seconds;
        const char* told;
    } rows[] = {{{0, 0}, 0.1f, "click "}, {{0, 0}, 0.45f, "click "}, {{0, 0}, 2, "hold click "},
                {{0, 100}, 0.1f, ""},     {{0, 101}, 0.1f, "up "},   {{0, -101}, 0.1f, "down "},
                {{200, 0}, 0.1f, ""},     {{190, 60}, 0.1f, "up "},  {{190, 55}, 0.1f, ""}};
    for (const auto& [way, seconds, expected] : rows) {
        told = "";
        Input::PushPointer(0, middle, true);
        Wait(seconds);
        Input::PushPointer(0, middle + way, true);
        // The move gets a frame of its own, so the button sees the finger's way before the
        // release.
        app.Step(kFrame);
        Input::PushPointer(0, middle + way, false);
        app.Step(kFrame);
        // A finger that is still over the button also clicks it.
        if (way.Length() > 0 && std::abs(way.x) < 100 && std::abs(way.y) < 100)
            EXPECT_EQ(told, std::string("click ") + expected);
        else
            EXPECT_EQ(told, expected) << way.x << ", " << way.y << " in " << seconds;
    }
    told = "";
    for (Vec2 place : {middle, middle + Vec2{0, 150}}) {
        Input::PushPointer(0, place, true);
        app.Step(kFrame);
    }
    // The finger stands 150 above the middle, far enough for a swipe, but a cancel ends the touch
    // without telling one.
    Input::PushCancel();
    app.Step(kFrame);
    EXPECT_EQ(told, "") << "the player has left the window in the middle of a swipe";
    Input::PushPointer(0, {10, 10}, true);
    app.Step(kFrame);
    Input::PushPointer(0, {10, 400}, false);
    app.Step(kFrame);
    EXPECT_EQ(told, "") << "a swipe begins on the button";

    auto touch = [&](int finger, Vec2 at, bool down) {
        Input::PushPointer(finger, at, down);
        app.Step(kFrame);
    };
    touch(0, {10, 10}, true);
    touch(1, middle, true);
    // Finger 0 went up by 690 but began off the button; finger 1 is the one that pressed it.
    touch(0, {10, 700}, false);
    EXPECT_EQ(told, "") << "another finger's way is no swipe";
    // 150 down lies outside the button, so the release tells a swipe and no click.
    touch(1, middle - Vec2{0, 150}, false);
    EXPECT_EQ(told, "down ");
}

TEST_F(SmallWidgetsTest, AButtonCanLookOffAndStillTakeClicks) {
    auto* button = Make<UIButton>(
        "{'type': 'image', 'class': 'UIButton', 'children': [{'name': 'icon', 'type': 'image'}]}");
    auto* own = button->Get<Image>();
    auto* icon = button->Object()->Find("icon")->Get<Image>();
    const Color on = button->GetColors().normal, off = button->GetColors().disabled;
    struct {
        std::function<void()> act;
        bool takesClicks;
        Color own, icon;
    } rows[] = {{[&] { button->SetColorEnable(false, true); }, true, on, off},
                {[&] { button->SetColorEnable(false, false); }, true, off, off},
                {[&] { button->SetEnable(false); }, false, off, off},
                {[&] { button->SetEnable(true); }, true, on, on}};
    // The rows act on one button in turn, so the last one must undo the colours left by the
    // others. With true as its second argument SetColorEnable keeps the button's own image lit and
    // darkens the icon; SetEnable(false) also refuses clicks.
    for (const auto& row : rows) {
        row.act();
        EXPECT_EQ(button->IsInteractable(), row.takesClicks);
        EXPECT_EQ(own->Shown(), row.own);
        EXPECT_EQ(icon->Shown(), row.icon);
    }
}

TEST_F(SmallWidgetsTest, ACoolTimeRunsFlashesOnceAndIsGone) {
    auto* cool = Make<UICoolTime>(
        "{'class': 'UICoolTime', 'children': [{'name': 'imgCooltime', 'type': 'image', 'fill': 'radial'},"
        "{'name': 'textCooltime', 'type': 'text'}, {'name': 'flashTweener', 'type': 'image', 'tweenAlpha': "
        "{}}]}");
    auto show = [&] { return Format("{0} {1:0.00}", Said(cool->textCooltime), cool->getCoolTimeValue()); };
    cool->SetCoolTimeValue(2.5f, 10);
    EXPECT_EQ(show(), "2.5 0.25");
    cool->SetCoolTimeValue(0, 10);
    EXPECT_FALSE(cool->isCooltimeActive() || cool->flashTweener->IsPlaying()) << "its owner counts";

    // 3 of 4 seconds are over: the text shows the 1.0 left, while the value is 3 / 4 = 0.75.
    cool->StartCoolTime(3, 4);
    EXPECT_EQ(show(), "1.0 0.75");
    for (int i = 0; i < 65; ++i) {
        app.Step(kFrame);
        // Checked before UpdateLogic, so none of the first 64 updates may start the flash; after
        // the loop it has to be playing.
        EXPECT_FALSE(cool->flashTweener->IsPlaying());
        cool->UpdateLogic();
    }
    EXPECT_FALSE(cool->isCooltimeActive());
    EXPECT_TRUE(cool->flashTweener->IsPlaying());
    EXPECT_EQ(Said(cool->textCooltime), "hidden");
}

TEST_F(SmallWidgetsTest, AGaugeTellsItsValueInTwoWays) {
    // The outer brace stays open so that each gauge can add its own settings.
    const std::string node =
        "{'class': 'UIGaugeBar', 'children': [{'name': 'imgPercent', 'type': 'image', 'fill': 'right'},"
        "{'name': 'textPercent', 'type': 'text'}, {'name': 'textProgressCnt', 'type': 'text'}]";
    auto* percent = Make<UIGaugeBar>(node + "}");
    auto* number = Make<UIGaugeBar>(node + ", 'set': {'showType': 0}}");
    // The fill stops at 1, the percentage does not. With a max of 0 the ratio is the amount
    // itself, so 5 of 0 gives a full bar and 500%. showType 0 shows grouped whole numbers, 1234.5
    // as 1,235, while textProgressCnt keeps 1234.5 in both gauges.
    struct {
        float amount, max, fill;
        const char *percent, *number, *count;
    } rows[] = {{50, 200, 0.25f, "25%", "50/200", "50 / 200"},
                {5, 0, 1, "500%", "5/0", "5 / 0"},
                {1234.5f, 20000, 0.061725f, "6%", "1,235/20,000", "1234.5 / 20000"}};
    for (const auto& row : rows) {
        for (UIGaugeBar* bar : {percent, number}) {
            bar->SetPercent(row.amount, row.max);
            EXPECT_FLOAT_EQ(bar->imgPercent->FillAmount(), row.fill);
            EXPECT_EQ(Said(bar->textProgressCnt), row.count);
        }
        EXPECT_EQ(Said(percent->textPercent), row.percent);
        EXPECT_EQ(Said(number->textPercent), row.number);
    }
    // A bare ratio brings no amount or max to print, so even this gauge shows a percentage.
    number->SetPercent(0.5f);
    EXPECT_EQ(Said(number->textPercent), "50%");
}

TEST_F(SmallWidgetsTest, LargeNumbersCountToExactlyTheirGoal) {
    auto* number = Make<TweenLongText>("{'type': 'text', 'TweenLongText': {'time': 0.5}}");
    auto* text = number->Get<Text>();
    // 16777217, which is (1 << 24) + 1, does not fit a float, and the largest int64 does not fit a
    // double. The end of the count therefore has to be the goal itself and not a computed value.
    for (int64_t goal : {int64_t{1234567}, (int64_t{1} << 24) + 1, std::numeric_limits<int64_t>::max()}) {
        number->to = goal;
        number->Restart();
        Wait(0.25f);
        EXPECT_GT(number->value(), 0);
        EXPECT_LT(number->value(), goal);
        Wait(0.5f);
        EXPECT_EQ(number->value(), goal);
    }
    number->SetValue(1234567);
    EXPECT_EQ(text->GetText(), "1,234,567");
    number->isTime = true;
    number->format = "{0} left";
    // Hours appear from 3600 seconds on: 3725 is 01:02:05, but 125 is 02:05. 90000 seconds are 25
    // hours, and the whole day drops out of the hours, which leaves 01:00:00.
    for (auto [seconds, shown] :
         {std::pair{3725, "01:02:05 left"}, {125, "02:05 left"}, {90000, "01:00:00 left"}}) {
        number->SetValue(seconds);
        EXPECT_EQ(text->GetText(), shown);
    }
}

TEST_F(SmallWidgetsTest, TextsCountAndFloatAndAreGone) {
    auto* count = Make<UITweenText>("{'type': 'text', 'class': 'UITweenText'}");
    count->Open(100, 2500, 0.5f);
    EXPECT_EQ(Said(count->textValue), "100");
    Wait(0.75f);
    EXPECT_EQ(Said(count->textValue), "2,500");

    auto* floating = Make<UITextTweenPosition>(
        "{'class': 'UITextTweenPosition', 'children': [{'name': 'textDest', 'type': 'text'}]}");
    // Opened twice, because a used text must start afresh. With a delay of 0.25 s and a way of 0.5
    // s it still rests at 0.25, moves at 0.5 and has closed itself by 1.0, past the 0.75 in all.
    for (int use = 0; use < 2; ++use) {
        floating->Open("+5", {0, 0}, {0, 80}, 0.5f, 0.25f);
        Wait(0.25f);
        EXPECT_EQ(floating->tween->Value(), Vec3(0, 0));
        Wait(0.25f);
        EXPECT_GT(floating->tween->Value().y, 0);
        EXPECT_TRUE(floating->isOpen());
        Wait(0.5f);
        EXPECT_FALSE(floating->isOpen());
    }
}

TEST_F(SmallWidgetsTest, PicturesAreChosenByIndexOrByCount) {
    auto* select = Make<UIImgSelect>(
        "{'class': 'UIImgSelect', 'children': [{'name': 'img0'}, {'name': 'img1'}, {'name': 'img2'}]}");
    // Goes by each picture's own switch, so it can answer "01" while the widget around the
    // pictures is closed.
    auto shown = [&] {
        std::string names;
        for (SceneObject* image : select->imgList)
            if (image->IsActive()) names += image->Name().back();
        return names;
    };
    select->Close();
    select->SetCount(2);
    EXPECT_EQ(shown(), "01");
    EXPECT_FALSE(select->isOpen());
    select->SetIndex(1);
    EXPECT_EQ(shown(), "1");
    EXPECT_TRUE(select->isOpen());
    select->SetIndex(-1);
    EXPECT_EQ(shown(), "");
}

TEST_F(SmallWidgetsTest, ALineRunsFromPointToPoint) {
    auto* line =
        Make<UILine>("{'class': 'UILine', 'size': [10, 10], 'children': [{'name': 'img', 'type': 'image'}]}");
    line->Open({10, 20}, {10, 120}, Color{1, 0, 0}, 6);
    const Rect* rect = line->imageTransform;
    // The length lies along x, so this upright line is 100 by 6 and gets its direction from the
    // rotation. Turning (100, 0) and adding the position must lead to the second point.
    EXPECT_EQ(rect->Size(), Vec2(100, 6));
    Vec3 end = rect->Object()->LocalPosition() + rect->Object()->LocalRotation() * Vec3(100, 0);
    EXPECT_EQ(end.Xy(), Vec2(10, 120));
    EXPECT_EQ(line->img->GetColor(), Color(1, 0, 0));
}

TEST_F(SmallWidgetsTest, APieceOfALayoutGetsWideAndNarrow) {
    auto* piece = Make<UILayEleSize>(
        "{'class': 'UILayEleSize', 'type': 'element', 'size': [100, 50], 'prefer': [100, 50], 'set': "
        "{'speed': 0.02}}");
    auto width = [&] { return piece->layoutElement->PreferredWidth(); };
    app.Step(kFrame);
    piece->UpdateLogic();
    EXPECT_EQ(width(), 100);
    piece->Big();
    piece->UpdateLogic();
    EXPECT_GT(width(), 100);
    EXPECT_LT(width(), 200);
    // With 0.02 one update went part of the way from 100 to 200; a speed of 1 covers the rest in
    // one.
    piece->speed = 1;
    piece->UpdateLogic();
    EXPECT_EQ(width(), 200);
}
