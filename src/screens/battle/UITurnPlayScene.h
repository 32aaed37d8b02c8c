#pragma once
#include "ui/base/UIScene.h"

class UIHpBar;
enum class eSET_TYPE;

/// The root of the battle by turns.
class UITurnPlayScene : public UIScene {
public:
    /// Returns null in other scenes.
    static UITurnPlayScene* Instance();

    /// Slides the controls in or out.
    void ShowUI(bool show);
    void ShowFieldEfText(eSET_TYPE setType);

    void Widgets(Binder& bind) override;
    void UpdateLogic() override;

    Ref<Button> btnPause;
    Ref<UIHpBar> m_HpBar;
};
