#pragma once
#include "ui/cells/UIRewardSlot.h"
#include "ui/dialogs/UIMsgBoxDlg.h"
#include "ui/lists/UISlotList.h"

/// A message box with several rewards. It has either one button in the centre, or cancel and OK, or all
/// three.
class UIRewardListDlg : public UIMsgBoxDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UIMsgBoxDlg::Open;
    /// With `isCenter` the centre button is the only one.
    void Open(bool isCenter, const std::string& title, const std::string& subTitle, const std::string& dest,
              const Label& ok, const Label& cancel, const Label& center, Action okAction,
              Action cancelAction);
    /// With all three buttons.
    void Open(const std::string& title, const std::string& subTitle, const std::string& dest, const Label& ok,
              const Label& cancel, const Label& center, Action okAction, Action cancelAction,
              Action centerAction);
    /// Items that the table lacks, and the empty item, are left out.
    virtual void Open(const std::vector<RewardData>& rewards, bool isCenter, const std::string& title,
                      const std::string& subTitle, const std::string& dest, const Label& ok,
                      const Label& cancel, const Label& center, Action okAction, Action cancelAction);
    virtual void Open(const RewardData& reward, bool isCenter, const std::string& title,
                      const std::string& subTitle, const std::string& dest, const Label& ok,
                      const Label& cancel, const Label& center, Action okAction, Action cancelAction);
    void OpenSample() override;

    virtual void OnClick_Center();

    std::string slotPath = "UI/Slot/UIRewardSlot";
    Ref<SceneObject> attachSlot;
    Ref<Button> btnCenter;
    Ref<Text> textCenterBtn;

protected:
    UISlotList<UIRewardSlot> m_slotList;
    Action m_centerBtnAction;

private:
    void FitToRewards(size_t count);
};
