#pragma once
#include "ui/base/UIScene.h"
#include "ui/lists/UISlotList.h"

class TweenSlider;
class UIAutoBattle;
class UIImgSelect;
class UIWaveSlot;
struct StageRecord;

/// Base of the roots of both battles, with the buttons for pause, auto and speed and the stage's title. The
/// scene starts uncovered.
class UIPlayScene : public UIScene {
public:
    UIPlayScene();
    ~UIPlayScene() override;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void EnablePause(bool enable) { SetBtnEnable(btnPause, enable); }

    /// Slides the controls in or out.
    void ShowUI(bool show);
    bool isUIShow() const { return m_isUIShow; }
    /// On auto, the creatures of a turn battle use their active skills without being told to.
    bool isAuto() const;
    void SetAuto(bool isOn);

    Ref<Button> btnPause;

protected:
    /// Shows the player's options, the title, and the repeat switch of a stage that can be repeated.
    void SetBattleOption(const StageRecord& stage, const std::string& title);
    /// Spreads one marker for each wave over the wave gauge.
    void ResetWaveSlot(int32_t waves);

    Ref<Slider> sliderWave;
    Ref<TweenSlider> tweenSlider;
    std::unique_ptr<UISlotList<UIWaveSlot>> m_waveSlotList;

private:
    /// Runs the game at the speed that the player picked last, or at the normal one.
    void SetGameSpd(bool isSpd);
    static int32_t GetNextGameSpd();
    void OnClick_Pause();
    void OnClick_Auto();
    void OnClick_GameSpd();

    Ref<UIImgSelect> autoSelect;
    Ref<Button> btnAuto, btnGameSpd;
    Ref<Text> textGameSpd;
    Ref<Text> textWave;  ///< the stage's title
    Ref<Rect> attchWave;
    Ref<UIAutoBattle> autoBattle;
    std::vector<Ref<Tween>> showUiList;
    bool m_isUIShow = true;
};
