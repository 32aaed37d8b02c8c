#pragma once
#include "../GameFixture.h"
#include "core/ResUtil.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"

/// The running game with nothing but what the test writes, a canvas of 1280 x 720 units on as many pixels,
/// and fingers. Points count from the lower left.
class ScreenFixture : public GameFixture {
protected:
    ScreenFixture() : GameFixture(AppOptions{.assets = {"/nowhere"}}), canvas(SceneObject::Create("canvas")) {
        canvas->Add<Canvas>();
        Manager::Instance();
        app.Step(kFrame);  // the tables load
    }

    /// The T of a new object, described like a template.
    template <class T>
    T* Make(const std::string& node) {
        Write("UI/Made", node);
        Resources::Forget("UI/Made");
        return ResUtil::Create("UI/Made", canvas)->GetInTree<T>();
    }
    void Touch(Vec2 at, int finger = 0) {
        Input::PushPointer(finger, at, true);
        app.Step(kFrame);
    }
    void Release(Vec2 at, int finger = 0) {
        Input::PushPointer(finger, at, false);
        app.Step(kFrame);
    }
    void Click(Vec2 at) {
        Touch(at);
        Release(at);
    }
    /// Puts a finger down, moves it through the points and lifts it.
    void Drag(std::initializer_list<Vec2> points) {
        for (Vec2 at : points) Touch(at);
        Release(*(points.end() - 1));
    }

    Log::Capture log;
    SceneObject* canvas;
};
