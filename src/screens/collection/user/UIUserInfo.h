#pragma once
#include "ui/base/UIBase.h"

/// A small plate of the account. It shows only what its template says, and its button does nothing.
class UIUserInfo : public UIBase {
public:
    void Widgets(Binder& bind) override;

    Ref<Image> icon, imgExp;
    Ref<Text> textName, textLevel, textExp;
    Ref<Button> btnDetail;
};
