#pragma once
#include "ui/base/UIComponent.h"

class TweenAlpha;

/// The layer that covers a scene while it changes. This base shows nothing and never ends a fade.
class UIFade : public UIComponent {
public:
    static constexpr float kSceneChangeSeconds = 0.8f;  ///< how long covering a scene takes before it is left

    void Widgets(Binder& bind) override;
    /// Covers the scene; `endAction` runs when it is covered.
    virtual void FadeIn(std::function<void()> endAction, float duration);
    /// Uncovers the scene. The layer stays open unless `endAction` closes it.
    virtual void FadeOut(std::function<void()> endAction, float duration);

    float fadeInValue = 1, fadeOutValue = 0;  ///< alpha when covered and when clear

protected:
    std::function<void()> m_endAction;
};

/// The fade layer in use: its own tween changes its alpha.
class UIFadeTween : public UIFade {
public:
    void OnCreate() override;
    void FadeIn(std::function<void()> endAction, float duration) override;
    void FadeOut(std::function<void()> endAction, float duration) override;

    Ref<TweenAlpha> alphaTween;

private:
    void Run(float from, float to, float duration);
    void OnEventTweenFinished();
};
