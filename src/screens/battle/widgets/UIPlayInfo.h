#pragma once
#include "ui/base/UIComponent.h"

class UIPointBar;

/// The bars and pictures of both sides, with a clock.
class UIPlayInfo : public UIComposite {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;

    void SetPlayerIcon(const std::string& path) { SetIcon(playerIcon, path); }
    void SetEnemyIcon(const std::string& path) { SetIcon(enemyIcon, path); }
    /// Shows the two highest units of the time, or the seconds alone.
    void SetTime(float seconds);

    Ref<UIPointBar> playerHp, enemyHp;

private:
    Ref<Image> playerIcon, enemyIcon;
    Ref<Text> textRemainTime;
};
