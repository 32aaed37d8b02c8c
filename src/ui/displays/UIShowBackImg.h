#pragma once
#include "ui/base/UIBase.h"

/// The lobby's background. It follows the attribute of the creature that represents the player.
class UIShowBackImg : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override { ResetBackground(); }
    void ResetData() override { ResetBackground(); }
    void ResetBackground();

    Ref<Image> img;  ///< the widget's own, unless its template has another
};
