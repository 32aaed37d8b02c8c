#pragma once
#include "base/Subject.h"
#include "ui/base/UIBase.h"

/// A text of the table in the player's language, also after that has changed.
class UIShowText : public UIBase, public Observer {
public:
    void Widgets(Binder& bind) override;
    void OnShow() override;
    void OnHide() override;
    void Notify(Subject* subject) override;

    int index = 0;
    Ref<Text> textDest;
};
