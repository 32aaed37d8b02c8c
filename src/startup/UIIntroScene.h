#pragma once
#include "ui/base/UIScene.h"

/// Where a session begins: patch, login and the choice of a world.
class UIIntroScene : public UIScene {
public:
    void OnCreate() override;
    void UpdateLogic() override;
};
