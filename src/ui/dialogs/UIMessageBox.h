#pragma once
#include "ui/base/UIBase.h"

/// A text, which its template gives, and a button that closes it.
class UIMessageBox : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    Ref<Text> textDest;
    Ref<Button> btnClose;
};
