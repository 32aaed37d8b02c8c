#pragma once
#include "ui/base/UIBase.h"

/// A text that counts from one number to another.
class UITweenText : public UIBase {
public:
    using UIBase::Open;
    void Open(float from, float to, float duration);

    void Widgets(Binder& bind) override;
    void OpenSample() override { Open(0, 12500, 1); }

    Ref<Text> textValue;  ///< its own, when the template has no other
};
