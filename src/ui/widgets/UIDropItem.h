#pragma once
#include "ui/base/UIComponent.h"

class UIDrop;
class UIShowText;

/// An entry of a UIDrop.
class UIDropItem : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Init(int index, UIDrop* drop);
    void Show() { Open(); }
    /// Returns the text that the player reads.
    Text* getText() const;

    int index = 0;
    Ref<Button> btnClick;
    Ref<Image> icon;
    Ref<UIShowText> showText;  ///< comes before `text`
    Ref<Text> text;
    Ref<UIDrop> drop;
};
