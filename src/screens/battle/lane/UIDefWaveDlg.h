#pragma once
#include "base/Command.h"
#include "base/EntityRef.h"
#include "ui/base/UIDialog.h"

class Effect;

/// The entrance of an elite or a boss. It pauses the lane, throws the player's creatures back, lets the
/// monster drop in and strike a pose, and closes by itself.
class UIDefWaveDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDefWaveDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    void Open(Entity* target);
    void OpenSample() override;
    void UpdateLogic() override;
    void Close() override;

private:
    void QueueEntrance();
    void ShowName(const std::string& name);

    Ref<Effect> effect;  ///< carries the name
    Ref<Text> m_textName;
    EntityRef m_targetEntity;
    Vec3 m_returnPos;  ///< where the camera goes back to
    QueueCommand m_command;
};
