#pragma once
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Rect.h"

/// A canvas of 1280 x 720 units on as many pixels, and a finger. Points count from the lower left.
class UiFixture : public testing::Test {
protected:
    UiFixture() : app(AppOptions{}) {
        SceneObject::Create("camera")->Add(ComponentTypes::Find("camera"), ComponentTypes::Find("camera")());
        canvas = SceneObject::Create("canvas");
        canvas->Add(ComponentTypes::Find("canvas"), ComponentTypes::Find("canvas")());
    }

    /// A template's text as a live object; single quotes stand for double ones.
    SceneObject* Make(std::string node) {
        std::replace(node.begin(), node.end(), '\'', '"');
        Log::Capture log;
        SceneObject* object = Template::Load(node, "test")->Create(canvas);
        for (const std::string& line : log.Lines()) ADD_FAILURE() << line;
        return object;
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
    void Wait(float seconds) {
        for (float t = 0; t < seconds; t += kFrame) app.Step(kFrame);
    }

    static constexpr float kFrame = 1 / 60.0f;
    App app;
    SceneObject* canvas;
};
