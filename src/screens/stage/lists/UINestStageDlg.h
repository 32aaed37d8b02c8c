#pragma once
#include "screens/stage/lists/UIStageListDlg.h"

/// The stages of the nest. None is locked, but plays beyond the day's limit cannot be bought.
class UINestStageDlg : public UIStageListDlg {
public:
    void Open() override;
    void ResetData() override;

private:
    bool IsEnter() const;
    void OnSelect(const StageRecord& stage) override { ShowPlaysLeft(PlaysLeft::WithEvent(stage)); }
    void StartStage(const StageRecord& stage) override;
};
