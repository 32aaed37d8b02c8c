#pragma once
#include "ui/base/UIScene.h"

/// The root of the battle by turns.
class UITurnPlayScene : public UIScene {
public:
    void Widgets(Binder& bind) override;
    void UpdateLogic() override;

    Ref<Button> btnPause;
};
