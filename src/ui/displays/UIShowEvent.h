#pragma once
#include "ui/base/UIBase.h"

/// Shows the badge "objEvent" while one of the events in `indexList` is running.
class UIShowEvent : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnShow() override { ResetData(); }
    void ResetData() override;

    std::vector<int32_t> indexList;
    Ref<SceneObject> objEvent;
};
