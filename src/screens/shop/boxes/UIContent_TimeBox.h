#pragma once
#include "screens/shop/store/UIItemShopDlg.h"

class Effect;
class UIImgSelect;
struct TimeboxInfo;

/// A place for one time box, with its model, its state and its countdown.
class UITimeBoxSlot : public UISlot {
public:
    /// A box that is not started is `freebox`, or `lockbox` while another one counts down.
    enum class eSTATE { none, freebox, lockbox, timebox, openbox };

    void Widgets(Binder& bind) override;
    /// Shows the place empty.
    void Open() override;
    void Open(const std::shared_ptr<TimeboxInfo>& info);
    void OpenSample() override;
    void UpdateLogic() override;
    void ResetData() override;

    eSTATE getState() const { return m_state; }
    /// Returns null for an empty place.
    const std::shared_ptr<TimeboxInfo>& getTimeBoxInfo() const { return m_timeBoxInfo; }

private:
    void SetState(eSTATE state);
    void ResetData_timebox();

    Ref<Text> textName, textRemainTime, textRemainCost;
    std::vector<Ref<Text>> textCost, textTime;
    std::vector<Ref<Image>> imgCost;
    Ref<UIImgSelect> select;
    Ref<SceneObject> attach, iconDisable;
    Ref<Effect> m_effect;
    eSTATE m_state = eSTATE::none;
    std::shared_ptr<TimeboxInfo> m_timeBoxInfo;
    float m_boxSpineSize = 0.15f;
};

/// The page of the time boxes. One box counts down at a time; any box opens at once for diamonds.
class UIContent_TimeBox : public UIContentShop {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIContentShop::Open;
    void Open(UIItemShopDlg* dialog) override;
    void UpdateLogic() override;
    void ResetData() override;

private:
    using Box = std::shared_ptr<TimeboxInfo>;

    void ResetBtn();
    /// Forgets the selection and redraws.
    void ResetDlg();
    void OnClickSlot(UITimeBoxSlot* slot);
    void OnClick_Open();
    void OnSend_TimeBoxStartTime(const Box& box);
    void OnClickOpenByCash(const Box& box);
    void OpenTimeboxSendDlg(const Box& box, bool useCash);

    Ref<SceneObject> attachSlot;
    Ref<UIImgSelect> openBtnSelect;
    Ref<Button> btnOpen;
    Ref<Image> imgCost;
    Ref<Text> textCost;
    UISlotList<UITimeBoxSlot> m_slotList;
};
