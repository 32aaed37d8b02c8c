/*
 * Keeps the widgets and the records of the offers side by side, joined by their column number.
 */
#pragma once
#include "ui/base/UIDialog.h"

struct CragmereSoulUpgradeRecord;

/// Offers the shields for a territory, one in each column.
class UICragmereShieldBuyDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereShieldBuyDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(int32_t mapId);
    void OpenSample() override { Open(1); }
    void ResetData() override;

private:
    void Buy(size_t column);

    // This list and the four after it run parallel: one index is one column.
    std::vector<Ref<Button>> m_btnItem;
    std::vector<Ref<Image>> icon, costImg;
    std::vector<Ref<Text>> costtext, titletext;
    // Table records, not owned. ResetData fetches the list anew, and Buy reads it by column.
    std::vector<const CragmereSoulUpgradeRecord*> m_list;
    int32_t m_mapId = 0;
};
