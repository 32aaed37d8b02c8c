#pragma once
#include "ui/base/UIBase.h"

/// How many the player has of the item `itemIdx`; it follows the inventory by itself.
class UIShowItemCnt : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override { ResetData(); }
    void ResetData() override;

    int itemIdx = 0;
    Ref<Text> textDest;
    Ref<Image> icon;
};
