#pragma once
#include "screens/social/ladder/UIPvpDlg.h"
#include "screens/social/ladder/UITowerPvpSlot.h"

class UIRewardSlot;

/// The tower: its floors, which are cleared one by one, the fastest climbers of the week, and the legends.
class UITowerPvpDlg : public UIPvpDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void ResetData() override;

protected:
    void ClearLists() override;
    void OnClickTab(int index) override;
    void OnClick_Matching() override;
    void OnClick_PvpInfo() override;
    void OpenRankList(int page) override;

private:
    /// Returns null unless a floor is selected.
    const StageRecord* getFloor() const;
    void SetStartCount();
    void ShowFirstReward(const StageRecord* floor);
    /// Runs the action once the ranking, which also tells the player's own rank, is fresh.
    void SnedTowerRank_1(std::function<void()> action);
    void OnClick_TowerPvpStageSlot(UITowerPvpSlot* slot);
    void OnResult_StageFloor(eRESULT result);
    void OnResult_Legend(eRESULT result);

    Ref<Text> textStageReward, textStartCount;
    Ref<UIRewardSlot> stageRewardSlot;
    Ref<SceneObject> allClear, towerHint;
    UISlotList<UITowerPvpSlot> m_towerPvpSlotList;
};
