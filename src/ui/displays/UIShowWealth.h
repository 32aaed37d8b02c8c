#pragma once
#include "base/AssetKind.h"
#include "ui/base/UIBase.h"

/// What the player has of a currency; it follows the wallet by itself. For gold and stamina a press opens the
/// exchange.
class UIShowWealth : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override { ResetData(); }
    void ResetData() override;

    bool isSound = true;
    eASSET_KIND showKind = eASSET_KIND::gold;
    Ref<Text> textDest;
    Ref<Button> btnShopOpen;

private:
    void OnClick_Shop();
};
