/*
 * Declares a dialog that compares a buff's current values with the ones its request carried.
 */
#pragma once
#include "net/requests/StageRequests.h"
#include "ui/base/UIDialog.h"

class CampBuffData;

/// Shows a camp buff before and after a level-up.
class UICampStrenDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICampStrenDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<CampBuffData>& buff, const PacketData_CampBuff& request);
    void OpenSample() override;
    void ResetData() override;

private:
    Ref<Text> textCampBuffName, textLv, textUpLv;
    Ref<Text> textStatName_1, textStat_1, textUpStat_1;
    Ref<Text> textStatName_2, textStat_2, textUpStat_2;
    // Shared, so the buff stays alive for a later ResetData.
    std::shared_ptr<CampBuffData> m_campBuffData;
    // The stats before the level-up, copied from the request in Open.
    float m_beforeStat_1 = 0, m_beforeStat_2 = 0;
};
