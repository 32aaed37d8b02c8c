#pragma once
#include "ui/base/UIComponent.h"

/// A tab of a UITabGroup. Without a group it toggles by itself.
class UITabBtn : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    virtual void SetOn(bool on);
    bool isOn() const { return m_isOn; }
    void OnClick();

    int index = 0;  ///< its place in the group
    Ref<Button> btnClick;
    Ref<SceneObject> imgSelect;  ///< shown while it is on, with a title of its own
    Ref<Text> textTitle, textSelectTitle;
    bool isSound = true;
    std::function<void(UITabBtn*)> clickTabBtn;

private:
    bool m_isOn = false;
};
