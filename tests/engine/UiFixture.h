#pragma once
#include <gtest/gtest.h>

#include "../Fingers.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"

/// A canvas of 1280 x 720 units on as many pixels, and fingers.
class UiFixture : public testing::Test, protected Fingers {
protected:
    explicit UiFixture(const AppOptions& options = {}) : app(options), canvas(SceneObject::Create("canvas")) {
        SceneObject::Create("camera")->Add<Camera>();
        canvas->Add<Canvas>();
    }

    /// A template's text as a live object; single quotes stand for double ones.
    SceneObject* Make(std::string node) {
        std::replace(node.begin(), node.end(), '\'', '"');
        Log::Capture log;
        SceneObject* object = Template::Load(node, "test")->Create(canvas);
        for (const std::string& line : log.Lines()) ADD_FAILURE() << line;
        return object;
    }
    void Wait(float seconds) {
        for (float t = 0; t < seconds; t += kFrame) app.Step(kFrame);
    }

    static constexpr float kFrame = 1 / 60.0f;
    App app;
    SceneObject* canvas;
};
