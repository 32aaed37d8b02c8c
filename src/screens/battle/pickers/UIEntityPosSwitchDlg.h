#pragma once
#include "screens/battle/pickers/UITargetSelectDlg.h"

/// Lets the player swap creatures between places, pair by pair, until the time is up.
class UIEntityPosSwitchDlg : public UITargetSelectDlg {
public:
    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    void Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
              std::shared_ptr<TargetSelectCon> selectCond) override;
    void OpenSample() override;
    void UpdateLogic() override;

protected:
    void SelectSlotList(Side& side, UITargetSelectSlot& clicked) override;
    void OnClick_OK() override;

private:
    Ref<Text> textTimer;
    float m_timeTick = 0;  ///< seconds left
};
