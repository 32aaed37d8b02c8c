#pragma once
#include "base/Command.h"
#include "ui/base/UIDialog.h"

/// The banner at the start of a battle. It closes by itself.
class UIReadyDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void UpdateLogic() override { m_timeCheck.Update(); }

private:
    static constexpr float kSeconds = 2;

    Ref<SceneObject> startEff_obj;
    Command_TimeCheck m_timeCheck{kSeconds, [this] { Close(); }};
};
