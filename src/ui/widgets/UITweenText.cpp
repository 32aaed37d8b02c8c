/*
 * Counts a text from one number to another with a TweenNumber on the text's object.
 */
#include "ui/widgets/UITweenText.h"

#include "engine/anim/Tweens.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UITweenText> registered;
}  // namespace

void UITweenText::Widgets(Binder& bind) {
    bind.Maybe("textValue", textValue);
    if (!textValue) textValue = Get<Text>();
}

void UITweenText::Open(float from, float to, float duration) {
    Open();
    if (!textValue) return;
    // Looking for a tween first lets repeated calls reuse the one added earlier, instead of
    // several writing to one text.
    auto* tween = textValue->Get<TweenNumber>();
    if (!tween) tween = textValue->Object()->Add<TweenNumber>();
    tween->Start(from, to, duration);
}
