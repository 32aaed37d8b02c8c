#pragma once
#include "ui/base/UIBase.h"

class ScrollView;

/// Base of a list's page. Several pages share one scroll view: the open one fills it.
class UIListContentBase : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void Open() override;

    Ref<ScrollView> scrollRect;
    Ref<Text> textTitle;
    Ref<SceneObject> attach;  ///< holds the page's cells
    Ref<Rect> rectAttach;
};
