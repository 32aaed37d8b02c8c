#pragma once
#include "ui/base/UIBase.h"

class UITweenText;

/// A score that counts to each new value.
class UIShowPoint : public UIBase {
public:
    void Widgets(Binder& bind) override;
    /// Begins at `InitValue`.
    void Open() override;
    void SetValue(float value);

    Ref<UITweenText> textPoint;
    float InitValue = 0;

private:
    float previousValue = 0;
};
