#pragma once
#include "base/Enums.h"
#include "ui/base/UIDialog.h"

struct CragmereSoulUpgradeRecord;

namespace Island {
/// Returns whether the player can pay for the step. If not, it opens the way to top the currency up.
bool CheckCost(const CragmereSoulUpgradeRecord& step);
}  // namespace Island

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

    std::vector<Ref<Button>> m_btnItem;
    std::vector<Ref<Image>> icon, costImg;
    std::vector<Ref<Text>> costtext, titletext;
    std::vector<const CragmereSoulUpgradeRecord*> m_list;
    int32_t m_mapId = 0;
};

/// Confirms the purchase of a shield. Its close button leads back to the offers.
class UICragmereSBPoPDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereSBPoPDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const CragmereSoulUpgradeRecord* record, int32_t mapId);
    void OpenSample() override;
    void OnClick_Close() override;

private:
    void OnClickBuy();
    void OnResult(eRESULT result);

    Ref<Button> btn_Buy;
    Ref<Text> m_textDesc, m_textValue, m_textCostValue;
    Ref<Image> m_imgCost;
    const CragmereSoulUpgradeRecord* m_record = nullptr;
    int32_t mapID = 0;
};

/// Sells the next level of the storage of souls.
class UICragmereSoulUpgradeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereSoulUpgradeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const CragmereSoulUpgradeRecord* record);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnClick_Buy();

    Ref<Text> textDest2, textCost;
    Ref<Image> imgCost;
    Ref<Button> btnBuy;
    const CragmereSoulUpgradeRecord* m_record = nullptr;
};
