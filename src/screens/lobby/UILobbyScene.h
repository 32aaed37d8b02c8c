#pragma once
#include "ui/framework/UIScene.h"

/// The root of the lobby.
class UILobbyScene : public UIScene {
public:
    /// Null outside the lobby.
    static UILobbyScene* Instance();

    void SetActiveNaviBar(bool active);
};
