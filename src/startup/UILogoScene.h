#pragma once
#include "core/Command.h"
#include "ui/framework/UIScene.h"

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
