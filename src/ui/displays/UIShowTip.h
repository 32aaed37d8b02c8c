#pragma once
#include "ui/base/UIBase.h"

/// A button that shows the game tip `idx`.
class UIShowTip : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void SetIdx(int tipIdx);
    void OnClick_Tip();

    Ref<Button> btnClick;  ///< the widget's own, unless its template has another
    int idx = 0;
};
