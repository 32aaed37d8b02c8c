#pragma once
#include "screens/battle/pickers/UITargetSelectDlg.h"
#include "ui/cells/UIEntitySlot.h"

/// Lets the player pick a creature on the field, and an owned one to take its place.
class UIEntitySelectDlg : public UITargetSelectDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
              std::shared_ptr<TargetSelectCon> selectCond) override;
    void OpenSample() override;

protected:
    void OnClick_OK() override;

private:
    Ref<ScrollView> list;
    UISlotList<UIEntitySlot> m_entitySlotList;
};
