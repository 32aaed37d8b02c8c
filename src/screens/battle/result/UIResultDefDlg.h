#pragma once
#include "screens/battle/result/UIResultDlg.h"

/// The end of a lane battle. It has no show to wait for, and never moves on by itself.
class UIResultDefDlg : public UIResultDlg {
public:
    void Open() override;
    void OpenSample() override;
    void ResetData() override { StartTimer(); }
    void StartEffect() override;
    void OnClick_Enter() override;
    void OnResult(eRESULT result) override;
};
