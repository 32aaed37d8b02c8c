#pragma once
#include "ui/lists/UISlot.h"

class TweenPosition;

/// A text that floats from one place to another and is gone.
class UITextTweenPosition : public UISlot {
public:
    using UISlot::Open;
    void Open(const std::string& text, Vec3 from, Vec3 to, float duration, float delay);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override { Open("Lv. 12", {0, -40}, {0, 40}, 1, 0); }

    Ref<TweenPosition> tween;
    Ref<Text> textDest;

private:
    void OnFinished();
};
