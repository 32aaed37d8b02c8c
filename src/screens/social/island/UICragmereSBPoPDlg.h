/*
 * Holds the chosen shield and its territory between opening and the answer to the purchase.
 */
#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

struct CragmereSoulUpgradeRecord;

/// Confirms the purchase of a shield. Its close button leads back to the offers.
class UICragmereSBPoPDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereSBPoPDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    // Must be given the record to sell. A null one closes the dialog at once.
    virtual void Open(const CragmereSoulUpgradeRecord* record, int32_t mapId);
    void OpenSample() override;
    void OnClick_Close() override;

private:
    void OnClickBuy();
    void OnResult(eRESULT result);

    Ref<Button> btn_Buy;
    Ref<Text> m_textDesc, m_textValue, m_textCostValue;
    Ref<Image> m_imgCost;
    // Points to a table record and is not owned.
    const CragmereSoulUpgradeRecord* m_record = nullptr;
    // Needed for the request, and to reopen the offers for this territory.
    int32_t mapID = 0;
};
