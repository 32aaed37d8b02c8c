#pragma once
#include "screens/battle/UIPlayScene.h"
#include "ui/lists/UISlotList.h"

class TweenSlider;
class UIAutoBattle;
class UIEvolve;
class UIHpBar;
class UIImgSelect;
class UINotifyTopDlg;
class UIPanel_FieldEffect;
class UIPlay_UserMp;
class UIQuickSlotGroup;
class UIShowPoint;
class UITamerQuickSlot;
class UITurnAtkSpdGroup;
class UIWaveSlot;
enum class eSET_TYPE;

/// The screen of the turn battle. The battle tells it what to show, and asks its widgets what the player has
/// chosen.
class UITurnPlayScene : public UIPlayScene {
public:
    UITurnPlayScene();
    ~UITurnPlayScene() override;

    /// Returns null in other scenes.
    static UITurnPlayScene* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Sets the screen up for the current stage.
    void Init();
    void UpdateLogic() override;

    /// Slides the controls in or out.
    void ShowUI(bool show);
    bool isUIShow() const { return m_isUIShow; }
    void SetPoint(float point);
    /// Both count from 0.
    void ResetWaveUI(float wave, float maxWave);
    void ShowFieldEfText(eSET_TYPE setType);
    /// Shows a short remark, unless the last one is still there.
    void OpenBattleMsgDlg(const std::string& text);
    static bool IsHaveEvolItem() { return true; }
    /// On auto, creatures use their active skills without being told to.
    bool isAuto() const;
    void SetAuto(bool isOn);

    Ref<UIQuickSlotGroup> quickSlotGroup;
    Ref<UITamerQuickSlot> tamerQuickSlot;
    Ref<UIPlay_UserMp> userMp;
    Ref<UIEvolve> evolve;
    Ref<UITurnAtkSpdGroup> atkSpdGroup;
    Ref<UIHpBar> m_HpBar;
    bool isTuto = false;  ///< a tutorial came with this battle

private:
    void SetBattleOption();
    void ResetWaveSlot();
    void OnClick_Auto();
    void OnClick_GameSpd() { SwitchGameSpd(textGameSpd); }

    Ref<UIImgSelect> autoSelect;
    Ref<Button> btnAuto, btnGameSpd;
    Ref<Text> textGameSpd;
    Ref<Text> textWave;  ///< the stage's title
    Ref<UIShowPoint> showPoint;
    Ref<Rect> attchWave;
    Ref<Slider> sliderWave;
    Ref<TweenSlider> tweenSlider;
    Ref<UIPanel_FieldEffect> fieldEffectText;
    Ref<UIAutoBattle> autoBattle;
    Ref<UINotifyTopDlg> battleMsgDlg;
    std::vector<Ref<Tween>> showUiList;
    std::unique_ptr<UISlotList<UIWaveSlot>> m_waveSlotList;
    bool m_isUIShow = true;
};
