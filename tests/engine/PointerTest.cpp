/*
 * Puts templates on the screen and plays fingers over them to see which object gets the pointer,
 * when a press becomes a click and when it becomes a drag. Touch both puts a finger down and moves
 * it, and Release lifts it; the optional number tells fingers apart. Clicks hooks a counter to a
 * button before the first touch, and the tests read it after each gesture. Counts keep adding up
 * through a test, so a step that must not click expects the old number again.
 */
#include <deque>

#include "UiFixture.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

namespace {
class PointerTest : public UiFixture {
protected:
    // Gives a name even where no object is hit, so that a row of a table can expect "nothing".
    std::string Under(Vec2 at) {
        SceneObject* object = EventSystem::Under(at);
        return object ? object->Name() : "nothing";
    }
    // The listener keeps the returned pointer for as long as the button lives, so the counter must
    // not move in memory.
    int* Clicks(SceneObject* root, const char* name) {
        auto* clicks = &m_clicks.emplace_back(0);
        root->Find(name)->Get<Button>()->AddListener([clicks] { ++*clicks; });
        return clicks;
    }

private:
    // A deque leaves its elements in place when it grows at the end. With a vector, a second call
    // of Clicks could leave the first listener with a dangling pointer.
    std::deque<int> m_clicks;
};
}  // namespace

TEST_F(PointerTest, PointersMeetWhatIsDrawnLastAndWhatLetsThemIn) {
    // The squares share one corner and later children lie on top. The picture doesn't take the
    // pointer, so (250, 250) falls through to low. The cell is 150 wide but its window only 100,
    // so at (120, 20) it is clipped and the blocker is met. At (50, 80) the point is above the
    // cell, and the window itself answers.
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'low', 'at': 'bottomLeft', 'size': [400, 400], 'type': 'button' },
        { 'name': 'picture', 'at': 'bottomLeft', 'size': [300, 300], 'type': 'image' },
        { 'name': 'blocker', 'at': 'bottomLeft', 'size': [200, 200], 'type': 'image', 'takesPointer': true },
        { 'name': 'window', 'at': 'bottomLeft', 'size': [100, 100], 'type': 'scroll', 'children': [
            { 'name': 'cell', 'at': 'bottomLeft', 'size': [150, 50], 'type': 'button' } ] },
        { 'name': 'group', 'at': 'bottomLeft', 'pos': [400, 0], 'size': [100, 100], 'type': 'group', 'children': [
            { 'name': 'inGroup', 'at': 'fill', 'type': 'button' } ] } ] })");
    struct {
        Vec2 at;
        const char* name;
    } rows[] = {{{390, 390}, "low"},    {{250, 250}, "low"},     {{150, 150}, "blocker"},
                {{50, 20}, "cell"},     {{120, 20}, "blocker"},  {{50, 80}, "window"},
                {{450, 50}, "inGroup"}, {{600, 600}, "nothing"}, {{401, 401}, "nothing"}};
    for (const auto& row : rows) EXPECT_EQ(Under(row.at), row.name) << row.at.x << ", " << row.at.y;

    root->Find("blocker")->SetActive(false);
    root->Find("group")->SetLocalScale(0.5f);
    EXPECT_EQ(Under({150, 150}), "low");
    EXPECT_EQ(Under({480, 50}), "nothing") << "the group is half as wide now";
}

TEST_F(PointerTest, ADragThatBeginsOnAButtonMovesTheListAndClicksNothing) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'type': 'scroll', 'children': [
        { 'name': 'content', 'at': 'fillTop', 'size': [0, 2000], 'children': [
            { 'name': 'cell', 'at': 'fillTop', 'size': [0, 600], 'type': 'button' } ] } ] })");
    auto* cell = root->Find("cell")->Get<Button>();
    int* clicks = Clicks(root, "cell");
    Touch({600, 400});
    EXPECT_TRUE(cell->IsPressed());
    // Five units are too few to begin a drag, so the press holds and the release still clicks.
    Touch({600, 405});  // a finger is never quite still
    Release({600, 405});
    EXPECT_EQ(*clicks, 1);
    EXPECT_EQ(root->Get<ScrollView>()->VerticalPosition(), 1);

    Touch({600, 400});
    Touch({600, 500});
    EXPECT_FALSE(cell->IsPressed());
    // A drag of 100 lowers the position by 100 / 1280, about 0.078. The tolerance of 0.02 is worth
    // about 26 units of finger movement.
    EXPECT_NEAR(root->Get<ScrollView>()->VerticalPosition(), 1 - 100 / 1280.0f, 0.02f);
    Release({600, 500});
    // The release is over the cell again, yet the drag has already taken the press away, so the
    // count stays at 1.
    EXPECT_EQ(*clicks, 1);
}

TEST_F(PointerTest, OfTwoListsTheOneMovesThatScrollsThatWay) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'type': 'scroll', 'children': [
        { 'name': 'content', 'at': 'fillTop', 'size': [0, 2000], 'children': [
            { 'name': 'row', 'at': 'fillTop', 'size': [0, 600], 'type': 'scroll', 'scrolls': 'horizontal',
              'children': [ { 'name': 'cells', 'at': 'left', 'size': [3000, 100] } ] } ] } ] })");
    auto *page = root->Get<ScrollView>(), *row = root->Find("row")->Get<ScrollView>();
    // The row is handed its content by hand, and that must happen before the first touch, or it
    // would have nothing to move.
    row->SetContent(root->Find("cells")->GetRect());
    Touch({600, 400});
    // The move is 100 across and 10 up, so the inner row takes it and the page stays at its top,
    // which is 1.
    Touch({500, 410});
    Release({500, 410});
    EXPECT_GT(row->HorizontalPosition(), 0);
    EXPECT_EQ(page->VerticalPosition(), 1);
    // Read after the release, when the list may still be gliding. The touch that follows must hold
    // it at just this place.
    float before = row->HorizontalPosition();
    Touch({600, 400});
    EXPECT_EQ(row->HorizontalPosition(), before) << "a touch stops the list";
    // Now it is 10 across and 100 up. The finger is on the row again, but the page gets the drag.
    Touch({610, 500});
    EXPECT_LT(page->VerticalPosition(), 1);
    EXPECT_EQ(row->HorizontalPosition(), before);
}

TEST_F(PointerTest, EachFingerHasItsOwnTarget) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'a', 'at': 'bottomLeft', 'size': [100, 100], 'type': 'button' },
        { 'name': 'b', 'at': 'bottomRight', 'size': [100, 100], 'type': 'button' } ] })");
    int *a = Clicks(root, "a"), *b = Clicks(root, "b");
    Touch({50, 50}, 0);
    Touch({1230, 50}, 1);
    EXPECT_TRUE(root->Find("a")->Get<Button>()->IsPressed());
    EXPECT_TRUE(root->Find("b")->Get<Button>()->IsPressed());
    // Lifting finger 0 clicks a alone; finger 1 is still down on b and keeps its own press.
    Release({50, 50}, 0);
    EXPECT_EQ(*a, 1);
    EXPECT_EQ(*b, 0);
    Touch({1000, 600}, 1);
    EXPECT_FALSE(root->Find("b")->Get<Button>()->IsPressed()) << "the finger has left it";
    Release({1000, 600}, 1);
    EXPECT_EQ(*b, 0);
}

TEST_F(PointerTest, WhatAppearsUnderTheFingerRestsForHalfASecond) {
    // At (55, 50) roll, take, back, close and cover lie over each other, later ones on top, so
    // switching one on or off changes what is under a resting finger. At (355, 50) there is take
    // without the smaller buttons, and other is far from all of them.
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'roll', 'at': 'bottomLeft', 'size': [100, 100], 'type': 'button' },
        { 'name': 'take', 'at': 'bottomLeft', 'size': [400, 100], 'type': 'button', 'active': false },
        { 'name': 'back', 'at': 'bottomLeft', 'size': [100, 100], 'type': 'button', 'active': false, 'leaves': true },
        { 'name': 'close', 'at': 'bottomLeft', 'size': [100, 100], 'type': 'button', 'active': false, 'leaves': true },
        { 'name': 'other', 'at': 'bottomRight', 'size': [100, 100], 'type': 'button', 'active': false },
        { 'name': 'cover', 'at': 'fill', 'type': 'image', 'takesPointer': true, 'active': false } ] })");
    int *roll = Clicks(root, "roll"), *take = Clicks(root, "take"), *back = Clicks(root, "back");
    int *close = Clicks(root, "close"), *other = Clicks(root, "other");
    Click({50, 50});
    root->Find("cover")->SetActive(true);
    Wait(1);
    // Taking the cover away uncovers roll but doesn't make it appear anew, so it needs no rest.
    root->Find("cover")->SetActive(false);
    Click({50, 50});
    EXPECT_EQ(*roll, 2) << "it was there all the time";

    root->Find("cover")->SetActive(true);
    Wait(5);  // for an answer
    root->Find("cover")->SetActive(false);
    root->Find("take")->SetActive(true);
    // The last click was at nearly the same place, so take rests although five seconds have passed
    // under the cover. None of the three quick clicks counts.
    for (int i = 0; i < 3; ++i) Click({55, 50});
    EXPECT_EQ(*take, 0);
    Wait(0.5f);
    Click({55, 50});
    EXPECT_EQ(*take, 1);

    root->Find("close")->SetActive(true);
    Click({55, 50});
    EXPECT_EQ(*close, 0);
    Wait(0.5f);
    Click({55, 50});
    root->Find("close")->SetActive(false);
    root->Find("back")->SetActive(true);
    // Both close and back have 'leaves' set, and a click on one lets the next be clicked at once.
    Click({55, 50});
    EXPECT_EQ(*back, 1) << "screen after screen may be left without a pause";
    root->Find("back")->SetActive(false);
    // Switching back off brings take under the finger again. It has no 'leaves', so it has to rest
    // although it was clicked before.
    Click({55, 50});
    EXPECT_EQ(*take, 1) << "which ends where something else appears";
    Click({355, 50});
    EXPECT_EQ(*take, 2) << "the finger has moved there";
    root->Find("back")->SetActive(true);
    Click({55, 50});
    root->Find("back")->SetActive(false);
    // Turning the wheel lifts the rest without any movement of the finger; without it this click
    // would be lost like the one after back was first switched off.
    Input::PushWheel(1);
    Click({55, 50});
    EXPECT_EQ(*take, 3) << "the player has scrolled it there";
    // Unlike the five seconds at the start, these pass with no cover on the screen, and then the
    // rest no longer applies.
    Wait(3.1f);  // for a battle
    root->Find("close")->SetActive(true);
    Click({55, 50});
    EXPECT_EQ(*close, 2) << "a press so late is no second click";
    root->Find("other")->SetActive(true);
    Click({1230, 50});
    EXPECT_EQ(*other, 1) << "no finger was there";
}
