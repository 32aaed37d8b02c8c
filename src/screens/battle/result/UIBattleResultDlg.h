/*
 * Declares the members of a result dialog that takes either of two packet kinds, one for a stage
 * and one for a tower floor. Each kind has its own Open overload and its own packet pointer, while
 * both share a single report.
 */
#pragma once
#include <memory>

#include "screens/battle/result/BattleRewards.h"
#include "screens/battle/result/ResultViews.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIRewardSlot.h"

/// The older layout of the battle result, which shows everything at once and also knows defeats. The game
/// opens `UIBattleResultDlg_Renew` in its place.
class UIBattleResultDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIBattleResultDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    // The using-declaration above is needed because a function named Open declared in this class
    // would otherwise hide the base's overloads.
    virtual void Open(std::shared_ptr<PacketData_EndTower> packet);
    virtual void Open(std::shared_ptr<PacketData_StageEnd> packet);
    void OpenSample() override;
    void UpdateLogic() override;

private:
    void Begin(BattleReport report, bool isTower);
    void ResetReward(const BattleRewards& rewards);
    void ShowStage();
    void ShowTower();

    Ref<Button> btnBattleInfo, btnLobby, btnEnter;
    Ref<UIShowExp> showZibbetExp, showTamerExp;
    Ref<Text> textZibbetAddExp, textTamerAddExp, textGoldAmount;
    Ref<UIShowEntityRT> showEntity;
    Ref<ScrollView> rewardAttach, zibbetAttach;
    Ref<SceneObject> success, failed, stage, tower;
    bool isTowerSample = false;
    TowerTimesView m_times;
    ExpGainView m_exp;

    BattleReport m_report;
    // A plain pointer that keeps nothing alive. It is null until set.
    const StageRecord* m_stageRecord = nullptr;
    UISlotList<UIRewardSlot> m_rewardSlotList;
    UISlotList<UIEntitySlot_Result> m_zibbetSlotList;
    // Shared ownership keeps the packet alive for as long as the dialog holds it.
    std::shared_ptr<PacketData_StageEnd> m_packetData;
    std::shared_ptr<PacketData_EndTower> m_towerData;
};
