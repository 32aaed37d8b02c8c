#pragma once
#include "ui/base/UIDialog.h"

class UIShowReward;
struct StageRecord;

/// The oldest way into a stage: a panel that slides in and starts the battle without a request. Nothing in
/// the game opens it any more.
class UIStageStartDlg : public UIDialog {
public:
    enum class eSTATE { open, close };
    static constexpr const char* kPath = "UI/Dlg/UIStageStartDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;
    /// It closes once it has slid out.
    void OnClick_Close() override { SetState(eSTATE::close); }

private:
    void SetState(eSTATE state);
    void OnFinished_Mover();
    void OnClick_start();

    Ref<Text> textTitle, textDest, textNeed;
    Ref<UIShowReward> showReward;
    Ref<Tween> mover;
    Ref<Button> btnStart;
    const StageRecord* m_stageRecord = nullptr;
    eSTATE m_state = eSTATE::close;
};
