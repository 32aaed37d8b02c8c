/*
 * Feeds pointer, key, text and wheel events into Input and checks what each frame shows of them.
 * Pushed events become visible with the next Step, which also ends what lasted for one frame.
 */
#include "engine/input/Input.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"

namespace {
class InputTest : public testing::Test {
protected:
    App app{AppOptions{}};

    std::string Phases() {  // "0:began 1:moved" of this frame's touches
        // In the order of the phase's numbers, which serve as the index.
        static const char* const names[] = {"began", "moved", "stationary", "ended"};
        std::string text;
        for (const Touch& touch : Input::Touches())
            text += (text.empty() ? "" : " ") + std::to_string(touch.finger) + ":" +
                    names[static_cast<int>(touch.phase)];
        return text;
    }
};
}  // namespace

TEST_F(InputTest, FingersGoThroughTheirPhasesIndependently) {
    Input::PushPointer(0, {10, 10}, true);
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "0:began");
    Input::PushPointer(0, {14, 10}, true);
    Input::PushPointer(0, {16, 13}, true);
    Input::PushPointer(1, {90, 90}, true);
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "0:moved 1:began");
    // Two moves within a frame count as one, from (10, 10) to (16, 13).
    EXPECT_EQ(Input::Touches()[0].delta, Vec2(6, 3));
    Input::PushPointer(0, {16, 13}, false);
    app.Step(0.1f);
    // Finger 1 sent nothing in this frame but is still down, so it stays in the list.
    EXPECT_EQ(Phases(), "0:ended 1:stationary");
    EXPECT_TRUE(Input::PointerReleased());
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "1:stationary");
    EXPECT_FALSE(Input::PointerHeld()) << "the second finger does not become the pointer";
}

TEST_F(InputTest, ATapWithinOneFrameIsSeenWhole) {
    // Down, down again, up at (10, 20), down. The lift waits for the second frame and the new
    // press for the third, so no phase is lost.
    for (bool down : {true, true, false, true}) Input::PushPointer(0, {10, down ? 10.0f : 20.0f}, down);
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "0:began");
    EXPECT_TRUE(Input::PointerPressed());
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "0:ended");
    EXPECT_EQ(Input::PointerPosition(), Vec2(10, 20));
    app.Step(0.1f);
    EXPECT_EQ(Phases(), "0:began");
}

TEST_F(InputTest, KeysTextAndWheelLastOneFrame) {
    Input::PushBack();
    Input::PushText("가");
    Input::PushText("\b");
    Input::PushWheel(1);
    Input::PushWheel(2);
    EXPECT_FALSE(Input::BackPressed()) << "seen in the next frame";
    app.Step(0.1f);
    EXPECT_TRUE(Input::BackPressed());
    EXPECT_EQ(Input::Typed(), "가\b");
    EXPECT_EQ(Input::Wheel(), 3);
    app.Step(0.1f);
    EXPECT_FALSE(Input::BackPressed());
    EXPECT_EQ(Input::Typed(), "");
    EXPECT_EQ(Input::Wheel(), 0);
}
