#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"

class UIButton;

/// The hub from which the player chooses a kind of battle. A closed kind is grey and says so when pressed.
class UIBattleSelectDlg : public UIStagePickDlg {
public:
    static bool IsEnable_Advent();
    static bool IsEnable_Evolve();
    static bool IsEnable_Mat();
    static bool IsEnable_Raid();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;

private:
    void OnClick_Advent() { Enter(IsEnable_Advent(), DlgPath::kAdventure); }
    void OnClick_Evolve() { Enter(IsEnable_Evolve(), DlgPath::kDaily); }
    void OnClick_Mat() { Enter(IsEnable_Mat(), DlgPath::kEventDaily); }
    void OnClick_Defence();
    void OnClick_Raid();
    void Enter(bool isEnabled, const char* path);

    Ref<UIButton> btnAdvent, btnEvolve, btnMat, btnDefence, btnRaid;
};
