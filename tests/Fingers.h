#pragma once
#include "engine/app/App.h"
#include "engine/input/Input.h"

/// Fingers on the screen, for a fixture to derive from. Points count from the lower left, and each operation
/// takes one frame for each thing that the player does.
class Fingers {
protected:
    static void Touch(Vec2 at, int finger = 0) { Point(at, finger, true); }
    static void Release(Vec2 at, int finger = 0) { Point(at, finger, false); }
    static void Click(Vec2 at) {
        Touch(at);
        Release(at);
    }
    /// Puts a finger down, moves it through the points and lifts it.
    static void Drag(std::initializer_list<Vec2> points) {
        for (Vec2 at : points) Touch(at);
        Release(*(points.end() - 1));
    }

private:
    static void Point(Vec2 at, int finger, bool down) {
        Input::PushPointer(finger, at, down);
        App::Get().Step(1 / 64.0f);
    }
};
