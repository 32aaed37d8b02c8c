#pragma once
#include <memory>

#include "screens/battle/result/ResultViews.h"
#include "ui/cells/UIRewardSlot_Renew.h"

class PacketData;
class UIBattleResultDlg_Renew;
enum class eSTAGE_TYPE;
struct BattleRewards;

/// Base of the pages of the battle result screen.
class UIBattleResultContentBase : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    /// Takes the end request with its answer.
    virtual void Open(const std::shared_ptr<PacketData>& packet, UIBattleResultDlg_Renew* dialog);
    virtual void OnClick_Reward(UIRewardSlot_Renew*) {}
    virtual void OnClick_Zibbet(UIEntitySlot_Result*) {}
    virtual bool IsOpenType(eSTAGE_TYPE) const { return false; }

protected:
    /// Lays out all rewards at once.
    void ResetReward(const BattleRewards& rewards);

    Ref<ScrollView> Attach_Zibbet, Attach_Reward;
    UISlotList<UIRewardSlot_Renew> slotList_Reward;
    UISlotList<UIEntitySlot_Result> slotList_Zibbet;
    Ref<UIBattleResultDlg_Renew> baseDlg;
};

/// The page of a tower floor: the times, the rank and the rewards.
class UIBattleResultContent_Tower : public UIBattleResultContentBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    void Open(const std::shared_ptr<PacketData>& packet, UIBattleResultDlg_Renew* dialog) override;
    void ResetData() override;
    bool IsOpenType(eSTAGE_TYPE type) const override;

private:
    TowerTimesView m_times;
    Ref<Button> btnNextFloor;
    std::shared_ptr<PacketData_EndTower> towerData;
};
