#pragma once
#include "screens/battle/UIPlayScene.h"

class UIEvolve;
class UIHpBar;
class UINotifyTopDlg;
class UIPanel_FieldEffect;
class UIPlay_UserMp;
class UIQuickSlotGroup;
class UIShowPoint;
class UITamerQuickSlot;
class UITurnAtkSpdGroup;
enum class eSET_TYPE;

/// The screen of the turn battle. The battle tells it what to show, and asks its widgets what the player has
/// chosen.
class UITurnPlayScene : public UIPlayScene {
public:
    /// Returns null in other scenes.
    static UITurnPlayScene* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Sets the screen up for the current stage.
    void Init();
    void UpdateLogic() override;

    void SetPoint(float point);
    /// Both count from 0.
    void ResetWaveUI(float wave, float maxWave);
    void ShowFieldEfText(eSET_TYPE setType);
    /// Shows a short remark, unless the last one is still there.
    void OpenBattleMsgDlg(const std::string& text);
    static bool IsHaveEvolItem() { return true; }

    Ref<UIQuickSlotGroup> quickSlotGroup;
    Ref<UITamerQuickSlot> tamerQuickSlot;
    Ref<UIPlay_UserMp> userMp;
    Ref<UIEvolve> evolve;
    Ref<UITurnAtkSpdGroup> atkSpdGroup;
    Ref<UIHpBar> m_HpBar;
    bool isTuto = false;  ///< a tutorial came with this battle

private:
    void ResetWaveGauge();

    Ref<UIShowPoint> showPoint;
    Ref<UIPanel_FieldEffect> fieldEffectText;
    Ref<UINotifyTopDlg> battleMsgDlg;
};
