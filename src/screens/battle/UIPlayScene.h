#pragma once
#include "ui/base/UIScene.h"

/// Base of the roots of both battles. The scene starts uncovered, and has a pause button.
class UIPlayScene : public UIScene {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void EnablePause(bool enable) { SetBtnEnable(btnPause, enable); }

    Ref<Button> btnPause;

protected:
    void OnClick_Pause();

    /// Runs the game at the speed that the player picked last, or at the normal one, and writes it on
    /// `label`.
    void SetGameSpd(bool isSpd, Text* label);
    /// Picks the next speed and remembers it.
    void SwitchGameSpd(Text* label);
    static int32_t GetNextGameSpd();
};
