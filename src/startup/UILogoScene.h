#pragma once
#include "base/Command.h"
#include "ui/base/UIScene.h"

class UIImgSelect;

/// Shows who made the game and what it is called, and goes on to the intro.
class UILogoScene : public UIScene {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;

    Ref<UIImgSelect> imgLogoSelect;

private:
    FlowCommand m_flowCommand;
};
