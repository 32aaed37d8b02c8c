/*
 * Holds the one upgrade record on sale. It is handed in by the caller, and the dialog does not
 * look for a following one after a purchase.
 */
#pragma once
#include "ui/base/UIDialog.h"

struct CragmereSoulUpgradeRecord;

/// Sells the next level of the storage of souls.
class UICragmereSoulUpgradeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereSoulUpgradeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    // Accepts null, which leaves the texts as they are and the purchase without effect.
    virtual void Open(const CragmereSoulUpgradeRecord* record);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnClick_Buy();

    Ref<Text> textDest2, textCost;
    Ref<Image> imgCost;
    Ref<Button> btnBuy;
    // A table record, not owned. Null until the dialog is opened with one.
    const CragmereSoulUpgradeRecord* m_record = nullptr;
};
