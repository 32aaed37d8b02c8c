#pragma once
#include "screens/battle/result/UIResultDlg.h"

/// The end of every battle by turns but the tower's and the guild raid's.
class UIResultBattleDlg : public UIResultDlg {
public:
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Enter() override;

private:
    void SendPvpEnd(eSTAGE_TYPE type);
    void SendCragmereEnd();
};
