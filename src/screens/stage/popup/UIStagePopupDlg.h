#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

class UITabBtn;
class UIWaveInfo;

/// The older pop-up about a stage: its cost, rewards, enemies and conditions, with the ways to the ready
/// dialog and the sweep. The stage lists do not open it any more.
class UIStagePopupDlg : public UIStagePickDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIStagePopupDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIStagePickDlg::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;

    const StageRecord* getRecord() const { return m_record; }
    /// For whoever sends a start request: on success it fades into the stage's battle.
    void OnStartStage(eRESULT result);

private:
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIStagePopupDlg>(m_record); }
    const ItemRecord* GetTicketRecord() const;
    void ResetRewardList(bool isFirst);
    void SetDest(bool show);
    void SetTicketCnt();
    void EnableStageInfo();
    void EnableClearBtn();

    void OnClick_Tab(UITabBtn* tab);
    void OnClick_Clear();
    void OnClick_Ready();

    Ref<Text> textTitle, textDest, textBuffDest, textCost, textRewardTitle, textticketCnt;
    Ref<Image> imgStage, imgBuffIcon, imgticket;
    Ref<UIWaveInfo> waveInfo;
    Ref<UITabGroup> tabGroup;
    Ref<SceneObject> infoPage;
    Ref<ScrollView> attachEnemy, attachReward;
    Ref<Button> btnReady, btnClear, btnBigReady, btnticketClick;
    UISlotList<UIEntitySlot> m_enemySlotList;
    UISlotList<UIRewardSlot> m_rewardSlotList;
    const StageRecord* m_record = nullptr;
};
