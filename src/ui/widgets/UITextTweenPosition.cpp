/*
 * Shows a text, moves it with a tween and closes when the tween reports its end. OnCreate provides
 * the tween and its callback, so it must have run before Start is called.
 */
#include "ui/widgets/UITextTweenPosition.h"

#include "engine/anim/Tweens.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UITextTweenPosition> registered;
}  // namespace

void UITextTweenPosition::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textDest", textDest);
}

void UITextTweenPosition::OnCreate() {
    UISlot::OnCreate();
    tween = Get<TweenPosition>();
    if (!tween) tween = Object()->Add<TweenPosition>();
    tween->finished.Add([this] { OnFinished(); });
}

void UITextTweenPosition::Open(const std::string& text, Vec3 from, Vec3 to, float duration, float delay) {
    if (!textDest) return;
    Open();
    SetText(textDest, text);
    tween->Start(from, to, duration, delay);
}

void UITextTweenPosition::OnFinished() {
    // The tween goes back to its start before the widget closes, so it isn't left at the end
    // position.
    tween->ResetToBeginning();
    Close();
}
