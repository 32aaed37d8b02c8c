/*
 * Covers and uncovers a scene by tweening a layer's alpha, then runs the caller's action. The base
 * opens the layer and stores the action, and the derived class starts the tween, whose finished
 * event is hooked up in OnCreate.
 */
#include "ui/base/UIFade.h"

#include "engine/anim/Tweens.h"
#include "engine/res/Template.h"

namespace {
const Registered<UIFade> registeredBase;
const Registered<UIFadeTween> registered;
}  // namespace

void UIFade::Widgets(Binder& bind) {
    bind("fadeInValue", fadeInValue)("fadeOutValue", fadeOutValue);
}

void UIFade::FadeIn(std::function<void()> endAction, float) {
    Open();
    m_endAction = std::move(endAction);
}

void UIFade::FadeOut(std::function<void()> endAction, float) {
    Open();
    m_endAction = std::move(endAction);
}

void UIFadeTween::OnCreate() {
    if (!alphaTween) alphaTween = Get<TweenAlpha>();
    if (alphaTween) alphaTween->finished.Add([this] { OnEventTweenFinished(); });
}

void UIFadeTween::FadeIn(std::function<void()> endAction, float duration) {
    // The base stores the action before Run starts the tween, so even a tween that ends at once
    // finds the right one.
    UIFade::FadeIn(std::move(endAction), duration);
    Run(fadeOutValue, fadeInValue, duration);
}

void UIFadeTween::FadeOut(std::function<void()> endAction, float duration) {
    UIFade::FadeOut(std::move(endAction), duration);
    Run(fadeInValue, fadeOutValue, duration);
}

void UIFadeTween::Run(float from, float to, float duration) {
    if (alphaTween) alphaTween->Start(from, to, duration);
    Object()->MoveToLast();
}

void UIFadeTween::OnEventTweenFinished() {
    // Calls a copy, because a new fade assigns m_endAction and would destroy the function while it
    // is still running.
    auto action = m_endAction;  // it may start the next fade
    if (action) action();
}
