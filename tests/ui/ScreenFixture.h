#pragma once
#include "../Fingers.h"
#include "../GameFixture.h"
#include "base/ResUtil.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"

/// The running game with nothing but what the test writes, a canvas of 1280 x 720 units on as many pixels,
/// and fingers. Points count from the lower left.
class ScreenFixture : public GameFixture, protected Fingers {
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

    Log::Capture log;
    SceneObject* canvas;
};
