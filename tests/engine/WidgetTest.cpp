/*
 * Builds widgets from template text, works them with simulated fingers and typed text, and checks
 * what their listeners hear and what is shown. Positions are canvas units with y going up, so
 * {640, 360} is the middle of the canvas, where most of the widgets stand. Input takes effect as
 * the app steps through frames, and Wait gives fades, glides and springs the time to finish.
 * Listeners write into local strings, counters and lists, so a call too many fails a test as
 * surely as a missing one.
 */
#include "UiFixture.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

using WidgetTest = UiFixture;

// The first listener destroys the object that is just calling its listeners; the second must be
// called all the same. The Ref is empty once the click is over. The click before that, on a button
// that is switched off, must reach nobody.
TEST_F(WidgetTest, AButtonTellsAllItsListenersInOrderAlthoughOneDestroysIt) {
    SceneObject* root = Make("{ 'at': 'center', 'size': [200, 80], 'type': ['image', 'button'] }");
    Ref<Button> button = root->Get<Button>();
    std::string calls;
    button->AddListener([&] {
        calls += "a";
        root->Destroy();
    });
    button->AddListener([&] { calls += "b"; });
    button->SetInteractable(false);
    Click({640, 360});
    EXPECT_EQ(calls, "");
    button->SetInteractable(true);
    Click({640, 360});
    EXPECT_EQ(calls, "ab");
    EXPECT_FALSE(button);
}

TEST_F(WidgetTest, EachPressOfAButtonGetsOneReleaseAndHandlersGetTheTypedText) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'plus', 'type': 'button', 'on': { 'press': 'Down', 'release': 'Up' } },
        { 'name': 'count', 'at': 'left', 'type': 'input', 'on': { 'change': 'Typed' } } ] })");
    std::string calls;
    // The three handlers share one Handlers component, which the first round adds and the later
    // ones find. The name is captured by value because the loop's variable is gone when the
    // handler runs.
    for (std::string name : {"Down", "Up", "Typed"})
        (root->Get<Handlers>() ? root->Get<Handlers>() : root->Add<Handlers>())
            ->Add(name, [&calls, name](const std::string& text) { calls += name + text + " "; });
    auto* plus = root->Find("plus")->Get<Button>();
    Touch({640, 360});
    EXPECT_EQ(calls, "Down ");
    Release({10, 10});
    Touch({640, 360});
    // Hiding the button ends the press and sends its "Up". The finger is still down when the
    // button comes back, and lifting it must not send a second one.
    plus->Object()->SetActive(false);
    plus->Object()->SetActive(true);
    Release({640, 360});
    EXPECT_EQ(std::exchange(calls, ""), "Down Up Down Up ") << "also when it is hidden under the finger";
    plus->SetInteractable(false);
    Click({640, 360});
    // Text set by code raises the change handler as well, and the handler gets the new text:
    // "Typed" + "12". The click before it leaves no trace, since the button is off.
    root->Find("count")->Get<InputField>()->SetText("12");
    EXPECT_EQ(calls, "Typed12 ");
}

TEST_F(WidgetTest, AButtonThatIsCoveredUnderTheFingerIsNotClicked) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'buy', 'at': 'center', 'size': [200, 80], 'type': 'button' },
        { 'name': 'cover', 'at': 'fill', 'type': 'button', 'active': false } ] })");
    root->Find("buy")->Get<Button>()->AddListener([] { ADD_FAILURE(); });
    Touch({640, 360});
    // The cover is the later sibling and so lies on top. The press began on "buy", but the finger
    // goes up over the cover, and that must not count as a click.
    root->Find("cover")->SetActive(true);
    Release({640, 360});
}

TEST_F(WidgetTest, TwoFingersThatGoUpTogetherClickOnce) {
    int clicks = 0;
    Make("{ 'at': 'fill', 'type': 'button' }")->Get<Button>()->AddListener([&] { ++clicks; });
    Touch({600, 360}, 0);
    Touch({700, 360}, 1);
    // Goes straight to the input instead of through Release, so that both fingers go up together.
    // Both hold the same button, which may click just once.
    Input::PushPointer(0, {600, 360}, false);
    Release({700, 360}, 1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(WidgetTest, AButtonShowsItsState) {
    SceneObject* root = Make("{ 'at': 'center', 'size': [200, 80], 'type': ['image', 'button'] }");
    auto* button = root->Get<Button>();
    auto* graphic = root->Get<Graphic>();
    Touch({640, 360});
    // Long enough for the fade to the pressed colour and the zoom to 0.95 to finish; the checks
    // below compare end values.
    Wait(0.3f);
    EXPECT_TRUE(button->IsPressed());
    EXPECT_EQ(graphic->Shown(), button->GetColors().pressed);
    // 72 canvas units make one unit of the world. The press shrinks the bounds through the
    // rectangle's zoom, so a tween on the object's scale does not get in its way.
    EXPECT_NEAR(root->GetRect()->WorldBounds().width, 200 * 0.95f / 72, 0.001f);
    EXPECT_EQ(root->LocalScale(), Vec3(1, 1, 1)) << "the scale is left to tweens";
    // The finger stays down but slides off: the button reaches from 320 to 400 in height, and 500
    // is above it.
    Touch({640, 500});
    EXPECT_FALSE(button->IsPressed());
    Wait(0.5f);
    EXPECT_EQ(graphic->Shown(), button->GetColors().normal);
    EXPECT_EQ(root->GetRect()->Zoom(), 1);
    button->SetInteractable(false);
    // No frame passes in between, so the colour for a disabled button has to be shown at once.
    EXPECT_EQ(graphic->Shown(), button->GetColors().disabled);
}

TEST_F(WidgetTest, AButtonsFaceGoesDownUnderTheFingerAndIsGreyWhileItIsOff) {
    SceneObject* root =
        Make(R"({ 'at': 'center', 'size': [200, 80], 'type': 'button', 'sink': 5, 'children': [
        { 'name': 'face', 'at': 'fill', 'children': [{ 'name': 'grey' }] } ] })");
    Rect* face = root->Find("face")->GetRect();
    EXPECT_FALSE(root->Find("grey")->IsActive());
    Touch({640, 360});
    Wait(0.5f);
    // Going down, the face comes near -5 within a tolerance; coming back, it must land on 0
    // exactly, or it would drift from press to press.
    EXPECT_NEAR(face->AnchoredPosition().y, -5, 0.1f);
    Release({640, 360});
    Wait(0.5f);
    EXPECT_EQ(face->AnchoredPosition().y, 0);
    root->Get<Button>()->SetInteractable(false);
    EXPECT_TRUE(root->Find("grey")->IsActive());
}

TEST_F(WidgetTest, AGroupSwitchesOffTheWidgetsInIt) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'type': 'group', 'children': [
        { 'name': 'tog', 'at': 'center', 'size': [80, 80], 'type': 'toggle', 'children': [
            { 'name': 'on' }, { 'name': 'off' } ] } ] })");
    auto* toggle = root->Find("tog")->Get<Toggle>();
    int changes = 0;
    // Switching on adds 1 and switching off adds 10, so the sum tells both apart: 1 is a single
    // "on", 11 is one of each. The click while the group is off adds nothing.
    toggle->AddChangeListener([&](bool on) { changes += on ? 1 : 10; });
    Click({640, 360});
    EXPECT_TRUE(toggle->IsOn());
    EXPECT_TRUE(root->Find("on")->IsActive());
    EXPECT_FALSE(root->Find("off")->IsActive());
    root->Get<CanvasGroup>()->SetInteractable(false);
    Click({640, 360});
    EXPECT_EQ(changes, 1);
    root->Get<CanvasGroup>()->SetInteractable(true);
    Click({640, 360});
    EXPECT_EQ(changes, 11);
}

TEST_F(WidgetTest, ASliderFollowsTheFingerInWholeSteps) {
    SceneObject* root =
        Make(R"({ 'at': 'center', 'size': [400, 60], 'type': 'slider', 'max': 10, 'whole': true,
        'children': [ { 'name': 'knob', 'at': 'left', 'size': [40, 40] } ] })");
    auto* slider = root->Get<Slider>();
    std::vector<float> values;
    slider->AddListener([&](float v) { values.push_back(v); });
    Touch({450, 360});
    EXPECT_EQ(slider->Value(), 0) << "a touch alone may be the start of a scroll";
    // The slider reaches from 440 to 840. At 642 the finger is 202 / 400 of the way, which gives
    // 5.05 and is rounded to 5. At 2000 it is far past the end, and the value stops at 10.
    Touch({642, 360});
    Touch({2000, 360});
    Release({2000, 360});
    // Two entries for a touch, two moves and a release: listeners hear of a new value, not of each
    // event.
    EXPECT_EQ(values, std::vector<float>({5, 10}));
    // The place is counted from the slider's middle, so its right end is at 400 / 2 = 200.
    EXPECT_EQ(root->Find("knob")->LocalPosition(), Vec3(200, 0));
}

TEST_F(WidgetTest, AnInputFieldTakesWhatIsTypedUpToItsLimit) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'field', 'at': 'center', 'size': [400, 64], 'type': 'input', 'limit': 5, 'children': [
            { 'name': 'text', 'at': 'fill', 'type': 'text' }, { 'name': 'hint', 'at': 'fill', 'type': 'text' } ] } ] })");
    auto* field = root->Find("field")->Get<InputField>();
    std::string changes, submitted = "none";
    field->AddChangeListener([&](const std::string& text) { changes += text + "|"; });
    field->AddSubmitListener([&](const std::string& text) { submitted = text; });
    auto type = [&](const std::string& text) {
        Input::PushText(text);
        app.Step(kFrame);
    };
    type("x");
    EXPECT_EQ(field->GetText(), "") << "nobody pressed it";
    Click({640, 360});
    type("ab가");
    type("\b");
    // "ab" and the syllable are 3, and the emoji makes 5, which is the limit. The "z" that follows
    // is refused, and no change is told for it.
    type("나😀");  // a letter outside the basic plane counts twice
    type("z");
    EXPECT_EQ(field->GetText(), "ab나😀");
    EXPECT_EQ(changes, "ab가|ab|ab나😀|");
    EXPECT_EQ(root->Find("text")->Get<Text>()->GetText(), "ab나😀");
    field->SetText("");
    // The line break is not typed. It submits the text and takes the focus from the field.
    type("new\n");
    EXPECT_EQ(submitted, "new");
    EXPECT_FALSE(field->IsFocused());
    Click({640, 360});
    // Outside the field, which covers 440 to 840 by 328 to 392, so the press leaves it.
    Click({10, 10});
    EXPECT_FALSE(field->IsFocused());
}

TEST_F(WidgetTest, AnInputFieldIsEditedAtItsCaret) {
    SceneObject* root =
        Make(R"({ 'at': 'center', 'size': [200, 64], 'type': 'input', 'limit': 40, 'children': [
        { 'name': 'text', 'at': 'fill', 'type': 'text', 'align': 'left', 'wrap': false } ] })");
    auto* field = root->Get<InputField>();
    auto* shown = root->Find("text")->Get<Text>();
    auto type = [&](const std::string& keys) {
        Input::PushText(keys);
        app.Step(kFrame);
        return field->GetText();
    };
    // Caret keys travel as characters in the same stream as the letters, so a single string can
    // mix both and their order is kept.
    const std::string left{Input::kLeft}, right{Input::kRight}, home{Input::kHome}, end{Input::kEnd},
        erase{Input::kDelete};
    field->Focus();
    // Two steps left from the end put the caret behind "a", and that is where "b" goes.
    EXPECT_EQ(type("a가c" + left + left + "b"), "ab가c");
    // Delete takes the syllable after the caret, leaving "abc". At the start, left and backspace
    // do nothing; one step right, backspace takes the "a".
    EXPECT_EQ(type(erase + home + left + "\b" + right + "\b"), "bc");
    Input::PushComposing("하");
    app.Step(kFrame);
    EXPECT_EQ(shown->GetText(), "하bc");
    EXPECT_EQ(field->GetText(), "bc") << "a half-typed syllable is only shown";
    // The finished syllable replaces the one being composed instead of adding to it. At the end,
    // right and delete do nothing.
    EXPECT_EQ(type("한" + end + right + erase + "!"), "한bc!");
    EXPECT_EQ(shown->GetText(), "한bc!");
    // The field begins at 640 - 100 = 540. One unit past the first syllable is nearest to the gap
    // behind it, so the caret goes there.
    Click({540 + shown->WidthOf("한") + 1, 360});
    EXPECT_EQ(type("-"), "한-bc!");

    // 1 + 38 + 1 = 40 letters fill the limit and are wider than the field, so just the part around
    // the caret is shown: first the end, and after the home key the start.
    field->SetText("<" + std::string(38, 'm') + ">");
    EXPECT_TRUE(shown->GetText().ends_with("m>") && !shown->Overflows());
    EXPECT_EQ(type(home + "x"), "<" + std::string(38, 'm') + ">") << "a full field keeps its end";
    EXPECT_TRUE(shown->GetText().starts_with("<m") && !shown->Overflows());
}

TEST_F(WidgetTest, AnImageWithoutARectangleHasTheWorldsUnit) {
    Vec2 drawn = Resources::Load<Sprite>("UI/Kit/Panel")->size;
    Vec2 size = Make("{ 'type': 'image', 'sprite': 'UI/Kit/Panel' }")->Get<Image>()->Size();
    // One unit of the world is 100 units of the sprite's drawn size.
    EXPECT_FLOAT_EQ(size.x * 100, drawn.x);
    EXPECT_FLOAT_EQ(size.y * 100, drawn.y);
}

TEST_F(WidgetTest, ALiveCopyShowsTheSameAndTellsNobody) {
    SceneObject* root =
        Make(R"({ 'size': [500, 10], 'type': 'column', 'fit': 'height', 'spacing': 5, 'children': [
        { 'name': 'tog', 'size': [80, 80], 'type': 'toggle', 'isOn': true, 'interactable': false },
        { 'name': 'slider', 'size': [80, 80], 'type': 'slider', 'max': 4 },
        { 'name': 'field', 'size': [80, 80], 'type': 'input', 'limit': 3 } ] })");
    root->Find("slider")->Get<Slider>()->SetValue(3);
    root->Find("field")->Get<InputField>()->SetText("abcd");
    int told = 0;
    root->Find("tog")->Get<Toggle>()->AddListener([&] { ++told; });
    SceneObject* copy = root->Copy(canvas);
    app.Step(kFrame);
    auto* toggle = copy->Find("tog")->Get<Toggle>();
    // The copy is not interactable, as in the template, so Invoke must not switch it off. The
    // listener was added to the original and does not come along.
    toggle->Invoke();
    EXPECT_EQ(told, 0);
    EXPECT_TRUE(toggle->IsOn());
    EXPECT_FALSE(toggle->IsInteractable());
    EXPECT_EQ(copy->Find("slider")->Get<Slider>()->Value(), 3);
    EXPECT_EQ(copy->Find("field")->Get<InputField>()->GetText(), "abc");
    // Three cells of 80 and two gaps of 5 make 250. The column's fit replaces the height of 10 and
    // leaves the width alone.
    EXPECT_EQ(copy->GetRect()->Size(), Vec2(500, 250));
}

namespace {
// A scroll view 300 high with a column to fill, a second content that is shorter than the view,
// and a bar. The members are set in the order in which they stand, after the fixture has made the
// canvas: root must come before view and content, which are looked up in it.
class ScrollTest : public UiFixture {
protected:
    SceneObject* root = Make(R"({ 'at': 'center', 'size': [400, 300], 'type': 'scroll', 'children': [
        { 'name': 'content', 'at': 'fillTop', 'type': 'column', 'fit': 'height', 'spacing': 10 },
        { 'name': 'other', 'at': 'fillTop', 'size': [0, 100] },
        { 'name': 'bar', 'at': 'fillRight', 'size': [8, 0], 'children': [ { 'name': 'handle', 'at': 'fill' } ] } ] })");
    ScrollView* view = root->Get<ScrollView>();
    SceneObject* content = root->Find("content");

    void AddCells(int count) {
        for (int i = 0; i < count; ++i)
            SceneObject::Create("cell", content)->Add<Rect>()->SetSizeDelta({400, 90});
    }
};
}  // namespace

TEST_F(ScrollTest, PositionsCountFromTheBottomAndHoldForCellsAddedInTheSameFrame) {
    AddCells(10);  // 990 high: 690 are hidden
    // No frame has passed since the cells were added, so the view must measure its content now.
    // With the old height there would be nothing to scroll.
    view->SetVerticalPosition(0);
    EXPECT_EQ(view->VerticalPosition(), 0);
    // The view's top edge is 300 / 2 = 150 above its middle. At the bottom, the content's top is a
    // further 990 - 300 = 690 up.
    EXPECT_NEAR(content->LocalPosition().y, 150 + 690, 0.01f);
    view->SetVerticalPosition(1);
    EXPECT_NEAR(content->LocalPosition().y, 150, 0.01f);
    view->CenterOn(*content->Child(5)->GetRect());
    // The cell's place in the content and the content's place in the view cancel out when the cell
    // is in the middle.
    EXPECT_NEAR(content->LocalPosition().y + content->Child(5)->LocalPosition().y, 0, 0.01f);
    // Centring the last cell would take 945 - 150 = 795 units of scrolling, and there are 690, so
    // it stops at the bottom.
    view->CenterOn(*content->Child(9)->GetRect());
    EXPECT_EQ(view->VerticalPosition(), 0) << "the ends hold";
    app.Step(kFrame);
    EXPECT_TRUE(view->ShowsBar());

    // 100 high in a view of 300: nothing to scroll, so the bar goes away.
    view->SetContent(root->Find("other")->GetRect());
    app.Step(kFrame);
    EXPECT_EQ(view->VerticalPosition(), 0);
    EXPECT_FALSE(view->ShowsBar());
}

TEST_F(ScrollTest, ALetGoListRunsOnAndComesBackFromBeyondItsEnd) {
    AddCells(10);
    app.Step(kFrame);
    std::vector<float> heard;
    view->AddListener([&](Vec2 position) { heard.push_back(position.y); });
    Touch({640, 300});
    // Seven even moves upwards give the list a speed that it still has when the finger lets go.
    for (float y = 310; y <= 400; y += 15) Touch({640, y});
    Release({640, 400});
    float let = content->LocalPosition().y;
    Wait(1);
    EXPECT_GT(content->LocalPosition().y, let + 100);
    EXPECT_GT(heard.size(), 10u);

    view->SetVerticalPosition(1);
    Touch({640, 450});
    Touch({640, 250});
    // The content's top rests at 150 and is now pulled below it. The finger went down 200, but the
    // list must follow by less than 150.
    float beyond = 150 - content->LocalPosition().y;
    EXPECT_GT(beyond, 30);
    EXPECT_LT(beyond, 150) << "it gives way less and less";
    Release({640, 250});
    Wait(1);
    EXPECT_NEAR(view->VerticalPosition(), 1, 0.0001f);
}

TEST_F(WidgetTest, AScrollBarsHandleFollowsThePointer) {
    SceneObject* root = Make(
        "{ 'from': 'UI/Kit/List', 'size': [400, 416], 'children': [{ 'name': 'content', 'padding': 0, "
        "'children': [{ 'size': [400, 1664] }] }] }");
    auto* view = root->Get<ScrollView>();
    Wait(0.1f);
    // The bar is 400 long, and its handle takes the top quarter.
    Drag({{855, 540}, {855, 500}, {600, 390}});
    EXPECT_NEAR(view->VerticalPosition(), 0.5f, 0.01f);
    Click({855, 170});
    EXPECT_NEAR(view->VerticalPosition(), 0, 0.01f);
}
