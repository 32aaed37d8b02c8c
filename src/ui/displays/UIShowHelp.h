#pragma once
#include "ui/base/UIBase.h"

/// A button that opens the picture guide `Index`.
class UIShowHelp : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnClick_Help();

    int Index = 0;
    Ref<Button> BtnClick;  ///< the widget's own, unless its template has another
};
