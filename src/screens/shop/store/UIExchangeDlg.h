#pragma once
#include "base/AssetKind.h"
#include "base/Result.h"
#include "ui/base/UIDialog.h"

enum class eITEM_TYPE;
struct ShopListRecord;

/// Turns diamonds into gold or hearts. Every screen that is short of one of them leads here.
class UIExchangeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIExchangeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(eASSET_KIND kind);
    void Open(eITEM_TYPE type);
    void OpenSample() override { Open(eASSET_KIND::gold); }
    void ResetData() override;

private:
    void Open(const ShopListRecord* record);
    void OnClick_Buy();
    void OnResult(eRESULT result);

    Ref<Text> textTitle, textDest, textCost, textReward;
    Ref<Image> imgCost, imgReward;
    Ref<Button> btnBuy;
    const ShopListRecord* m_shopListRecord = nullptr;
};
