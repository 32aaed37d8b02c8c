#pragma once
#include "ui/base/UIBase.h"

class UIImgSelect;
struct StageRecord;

/// The switch that repeats a stage. On the result screen it also counts down to the next run.
class UIAutoBattle : public UIBase {
public:
    /// Returns whether that stage can be repeated: the adventure and the daily stages can.
    static bool IsOpen(const StageRecord* stage);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override;
    using UIBase::Open;
    /// `restart` runs after the countdown, unless the switch is off or is turned off.
    void Open(std::function<void()> restart);
    void OpenSample() override;
    void CancelAuto();
    void UpdateLogic() override;
    void OnClick_check();

private:
    void SetSwitch(bool isOn);

    Ref<UIImgSelect> select;
    Ref<SceneObject> content;
    Ref<Button> btnCheck;
    Ref<Text> textReStartTime;
    std::function<void()> reStartAction;
    float m_time = 0, m_maxTime = 5;
    bool m_isSample = false;
};
