#pragma once
#include "ui/base/UIBase.h"

/// Base of the cells of lists.
class UISlot : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    /// Reports the click to the list's owner.
    virtual void OnClick();

    void SetShow(bool show);
    bool isShow() const;
    void SetSelect(bool select);
    bool isSelect() const;
    /// Runs the action when the player holds the cell. Its button must be a UIActiveButton for that.
    void SetHoldAction(std::function<void()> action);

    int IndexSlot = 0;  ///< its place in the list
    Ref<Image> icon;
    Ref<Button> btnClick;        ///< the whole cell
    Ref<SceneObject> imgSelect;  ///< marks the selected cell
    Ref<SceneObject> content;    ///< hidden in an empty cell
    bool isSound = true;         ///< a click is heard
    std::function<void(UISlot*)> clickSlotAction;
};
