/*
 * Sends touches and wheel turns to a stick, a drop-down choice and a draggable map, and checks how
 * they answer. The widgets are built from JSON by Make, and touches are given in screen pixels
 * with 640, 360 in the middle. For the map, Finger pushes a pointer and runs one frame, in which
 * app.Step comes before UpdateLogic. A finger stays down until it is pushed with `down` false, so
 * each step of a test goes on from the one before.
 */
#include "ScreenFixture.h"
#include "core/camera/CameraControl.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "tables/TableMgr.h"
#include "tables/text/StringTable.h"
#include "ui/widgets/UIDragControl.h"
#include "ui/widgets/UIDragObj.h"
#include "ui/widgets/UIDrop.h"
#include "ui/widgets/UIJoystick.h"

namespace {
class DragTest : public ScreenFixture {};
}  // namespace

TEST_F(DragTest, AFingerDragsAfterHalfACentimetre) {
    // Half a centimetre at 320 dots per inch is 0.5 / 2.54 * 320 = 62.99 pixels, and the fraction
    // is cut off. The screen is set before the control is made, as the threshold depends on it.
    Screen::Set(1280, 720, 320);
    Make<UIDragControl>("{'class': 'UIDragControl'}");
    EXPECT_EQ(EventSystem::DragThreshold(), 62);
}

TEST_F(DragTest, AStickTellsADirectionUntilItIsLetGo) {
    auto* stick = Make<UIJoystick>(
        "{'class': 'UIJoystick', 'size': [300, 300], 'children': ["
        "{'name': 'bgImg', 'type': 'image', 'at': 'fill', 'children': [{'name': 'joystickImg', 'type': "
        "'image'}]}]}");
    Rect* knob = stick->joystickImg->Object()->GetRect();
    // The distance from the middle is divided by half the stick's size, 150, and its length is
    // held to 1; the knob moves 100 at full value. So 75 to the right gives 0.5 and 50. With 150
    // on both axes the length is 212, which is cut to 0.7071 on each.
    struct {
        Vec2 finger, value, knob;
    } rows[] = {{{640, 360}, {0, 0}, {0, 0}},
                {{715, 360}, {0.5f, 0}, {50, 0}},
                {{790, 510}, {0.7071f, 0.7071f}, {70.71f, 70.71f}},
                {{640, 100}, {0, -1}, {0, -100}}};
    for (auto& row : rows) {
        Touch(row.finger);
        EXPECT_NEAR(stick->GetHorizontalValue(), row.value.x, 0.001f);
        EXPECT_NEAR(stick->GetVerticalValue(), row.value.y, 0.001f);
        EXPECT_NEAR((knob->AnchoredPosition() - row.knob).Length(), 0, 0.01f);
    }
    Release({640, 100});
    EXPECT_EQ(stick->GetValue(), Vec3());
    EXPECT_EQ(knob->AnchoredPosition(), Vec2());

    // The second finger presses while the first still holds. When the first lifts, the stick goes
    // on with the second, and it resets once that lifts too.
    Touch({700, 360}, 0);
    Touch({640, 460}, 1);
    Release({700, 360}, 0);
    EXPECT_GT(stick->GetVerticalValue(), 0) << "a second finger took over";
    Release({640, 460}, 1);
    EXPECT_EQ(stick->GetValue(), Vec3());

    Touch({700, 360});
    stick->Close();
    EXPECT_EQ(stick->GetValue(), Vec3()) << "it doesn't stay pressed when its screen closes";
    stick->Open();
    Release({700, 360});
    // The value is a share of the size, so a size of 0 must give no direction instead of a
    // division by zero.
    stick->bgImg->Object()->GetRect()->SetSize({0, 0});
    Touch({640, 360});
    EXPECT_EQ(stick->GetValue(), Vec3());
}

TEST_F(DragTest, AChoiceFoldsUpAndShowsWhatWasChosen) {
    Write("UI/Item",
          "{'type': 'button', 'class': 'UIDropItem', 'size': [200, 60], 'children': ["
          "{'name': 'icon', 'type': 'image'}, {'name': 'text', 'type': 'text'}]}");
    // The third item takes its words from this record, through the UIShowText with index 7, and
    // has no words of its own.
    TableMgr::Instance()->stringTable->AddRecord(7)->korea = "of the table";
    auto* drop = Make<UIDrop>(
        "{'class': 'UIDrop', 'children': [{'name': 'btnClick', 'type': 'button'},"
        "{'name': 'headIcon', 'type': 'image'}, {'name': 'headText', 'type': 'text'},"
        "{'name': 'item0', 'from': 'UI/Item', 'children': [{'name': 'text', 'text': 'easy'}]},"
        "{'name': 'item1', 'from': 'UI/Item', 'children': [{'name': 'text', 'text': 'hard'},"
        "{'name': 'icon', 'color': '#FF0000'}]},{'name': 'item2', 'from': 'UI/Item', 'children': [{'name': "
        "'showText', 'type': 'text', 'class': 'UIShowText', 'set': {'index': 7}}]}]}");
    std::vector<int> told;
    drop->chagneEvent = [&](int index) { told.push_back(index); };
    EXPECT_FALSE(drop->IsOpenDropItem());
    // Each click turns the list over. It ends open, as the choice below needs.
    for (bool open : {true, false, true}) {
        drop->btnClick->Invoke();
        EXPECT_EQ(drop->IsOpenDropItem(), open);
    }
    // Choosing an item closes the list, copies the item's words and icon colour to the head and
    // reports its index.
    drop->dropItemList[1]->btnClick->Invoke();
    EXPECT_FALSE(drop->dropItemList[0]->isOpen() || drop->dropItemList[1]->isOpen());
    EXPECT_EQ(drop->text->GetText(), "hard");
    EXPECT_EQ(drop->image->GetColor(), Color::FromRgba(0xFF0000FF));
    // The items are 0 to 2, so both values lie just outside. They leave the choice at 1 and report
    // nothing, even with true as the second argument.
    for (int none : {-1, 3}) drop->SetSelect(none, true);
    EXPECT_EQ(drop->getSelect(), 1);
    // With false the head changes in silence, so `told` keeps the single 1 from the click.
    drop->SetSelect(0, false);
    EXPECT_EQ(drop->text->GetText(), "easy");
    drop->SetSelect(2, false);
    EXPECT_EQ(drop->text->GetText(), "of the table");
    EXPECT_EQ(told, std::vector<int>{1});
}

namespace {
/// A map of 2000 x 1000 in a view of 800 x 400 in the screen's middle.
class MapTest : public DragTest {
protected:
    MapTest()
        : view(Make<UIDragObj>(
              "{'class': 'UIDragObj', 'size': [800, 400], 'children': ["
              "{'name': 'map', 'size': [2000, 1000], 'tweenScale': {'time': 0.5}, 'tweenPosition': {'time': "
              "0.5}},"
              "{'name': 'tweener0', 'type': 'image', 'tweenAlpha': {'from': 0, 'time': 0.1}}]}")) {}
    // Runs whole frames, so it may go slightly past `seconds` but does not stop short of it.
    void Run(float seconds) {
        for (float t = 0; t < seconds; t += kFrame) Frame();
    }
    void Frame() {
        app.Step(kFrame);
        view->UpdateLogic();
    }
    void Finger(Vec2 at, int finger = 0, bool down = true) {
        Input::PushPointer(finger, at, down);
        Frame();
    }
    float Scale() { return view->m_Taget->Object()->LocalScale().x; }
    Vec2 Place() { return view->m_Taget->AnchoredPosition(); }

    UIDragObj* view;
};
}  // namespace

TEST_F(MapTest, TheMapFollowsTheFingerAndNeverLeavesItsView) {
    // At scale 0.6 the map can move (1200 - 800) / 2 = 200 to each side and (600 - 400) / 2 = 100
    // up or down. The whole drag of 360, 140 therefore stops at 200, 100.
    view->ScaleInit();  // 1200 x 600 are left
    Finger({640, 360});
    Finger({700, 380});
    EXPECT_EQ(Place(), (Vec2{60, 20}));
    Finger({1000, 500});
    EXPECT_EQ(Place(), (Vec2{200, 100}));
    Finger({1000, 500}, 0, false);

    // The target is a point on the map that is brought to the middle, so the map moves the
    // opposite way: -100 * 0.6 gives 60, and 900 gives -540, which is cut to -100.
    view->SetTargetMove({-100, 900, 0});
    Finger({640, 360});
    Finger({300, 200});
    EXPECT_TRUE(view->isMove());
    Run(0.6f);
    EXPECT_FALSE(view->isMove());
    EXPECT_EQ(Place(), (Vec2{60, -100})) << "a finger that came meanwhile moves nothing";
    // The finger was last at 300, so this is a move of -10. Counting from where it first touched,
    // at 640, would make the map jump.
    Finger({290, 200});
    EXPECT_NEAR(Place().x, 50, 0.01f) << "from here on it does";
    Finger({290, 200}, 0, false);

    // At scale 0.6 this map is 60 wide, and (60 - 800) / 2 is negative. The room to move has to
    // stop at 0 then.
    view->m_Taget->SetSize({100, 100});
    view->SetLimit();
    EXPECT_EQ(Place(), Vec2()) << "a small map stays in the middle";
}

TEST_F(MapTest, TwoFingersZoom) {
    view->ScaleInit();
    Finger({600, 360}, 0);
    Finger({680, 360}, 1);
    // Each pixel that the fingers move apart adds 0.005: from 80 to 120 gives 0.6 + 0.2 = 0.8. The
    // scale is held between 0.3 and 1, and the next change counts from the held value, so 10 to 90
    // gives 0.3 + 0.4 = 0.7.
    struct {
        float half, scale;
    } rows[] = {{60, 0.8f}, {30, 0.5f}, {5, 0.3f}, {5, 0.3f}, {45, 0.7f}, {200, 1}};
    for (auto& row : rows) {
        // Finger 0 is only pushed here and the next call runs the frame, so both fingers move
        // within the same one.
        Input::PushPointer(0, {640 - row.half, 360}, true);
        Finger({640 + row.half, 360}, 1);
        EXPECT_NEAR(Scale(), row.scale, 0.001f);
        EXPECT_EQ(view->m_Taget->Object()->LocalScale().y, Scale());
    }
    // Finger 1 has been at 840 since the last row, so going to 800 is a move of -40. At scale 1
    // the map has 600 to each side, and no limit gets in the way.
    Finger({440, 360}, 0, false);
    Vec2 before = Place();
    Finger({800, 360}, 1);
    EXPECT_EQ(Place(), (before + Vec2{-40, 0})) << "the finger that is left goes on";
}

TEST_F(MapTest, TheWheelZoomsWithinTheSameLimits) {
    view->ScaleInit();
    // PushWheel takes no position, so the click first puts the pointer over the map.
    Click({640, 360});
    // One step is worth 0.05, so two steps give 0.6 + 0.1 = 0.7. The large turns stop at 1 and
    // 0.3.
    for (auto [steps, scale] : {std::pair{2.0f, 0.7f}, {99, 1}, {-99, 0.3f}}) {
        Input::PushWheel(steps);
        app.Step(kFrame);
        EXPECT_NEAR(Scale(), scale, 0.001f);
    }
}

TEST_F(MapTest, ComingCloserShowsAllOfTheMapFirstAndCanBeCutShort) {
    auto* other = view->Object()->Find("tweener0")->Get<Image>();
    for (bool cut : {false, true}) {
        view->ActionEffect(true);
        // At 0.4 the whole map fits its view: 800 / 2000 and 400 / 1000. From there it grows to
        // 0.6 in half a second, and `other` stays invisible until that is done.
        EXPECT_NEAR(Scale(), 0.4f, 0.001f);
        Run(0.2f);
        EXPECT_EQ(other->Alpha(), 0);
        // A drag during the effect must not move the map.
        Finger({640, 360});
        Finger({700, 360});
        EXPECT_EQ(Place(), Vec2());
        Finger({700, 360}, 0, false);
        // ScaleInit ends the effect at once, so 0.2 seconds are enough for the fade of `other`,
        // which takes 0.1. Without it the rest of the zoom has to run first.
        if (cut) view->ScaleInit();
        Run(cut ? 0.2f : 0.5f);
        EXPECT_NEAR(Scale(), 0.6f, 0.001f);
        EXPECT_EQ(other->Alpha(), 1);
        // The map stops at 200, the limit for scale 0.6. Limits left over from scale 0.4 would
        // hold it at 0.
        view->SetTargetMove({-2000, 0, 0});
        Run(0.6f);
        EXPECT_EQ(Place().x, 200);
        // Back to the middle, because the next round expects to find the map at 0, 0.
        view->SetTargetMove({});
        Run(0.6f);
    }
}
