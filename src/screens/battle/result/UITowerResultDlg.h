/*
 * Declares the tower's result dialog, which replaces the opening and the enter button.
 */
#pragma once
#include "screens/battle/result/UIResultDlg.h"

class UITowerResultDlg : public UIResultDlg {
public:
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Enter() override;
};
