#pragma once
#include "ui/base/UIComponent.h"

/// Shows one of its pictures "img", "img0", "img1", ..., or the first few: grades, frames, kinds of cost.
class UIImgSelect : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    /// Opens the widget and shows only that picture, or none if the index is invalid.
    virtual void SetIndex(int i);
    virtual void SetCount(int count);

    std::vector<Ref<SceneObject>> imgList;
    int index = 0;
};
