#pragma once
#include "ui/base/UIDialog.h"

class Effect;

/// Celebrates the player's new level. A tap during the animation skips it; the next one closes the dialog.
class UITamerLvUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITamerLvUpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(int32_t level);
    void OpenSample() override;
    void UpdateLogic() override;
    void OnClick_Close() override;

private:
    enum class eSTATE { enter, text, loop };

    void SetState(eSTATE state);

    Ref<Text> textDest;
    Ref<Effect> lvUpEffect;
    Ref<Button> btnOk;
    std::string aniName_enter = "levelup", aniName_loop = "levelup_loop";
    float waitTime = 0;  ///< from the opening to the message
    float m_curTick = 0;
    int32_t m_lv = 0;
    eSTATE m_curState = eSTATE::enter;
};
