#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

class Effect;
struct EventShopListTableRecord;
struct ShopListRecord;

/// Base of the dialogs that confirm a purchase. After a success it plays an effect and stays open until the
/// player closes it.
class UIBuyBaseDlg : public UIDialog {
public:
    using ResultAction = std::function<void(eRESULT)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;

protected:
    /// Opens the dialog on its confirmation area. `action` will hear the outcome.
    void Ask(ResultAction action);
    virtual void OnClick_Buy() = 0;
    void OnResult(eRESULT result);

    Ref<Text> TextContent, TextCost, TextItemName;
    Ref<Image> ImgCost, ImgItem;

private:
    Ref<Button> BtnBuy;
    Ref<SceneObject> Buy, Result;
    Ref<Effect> BuyEffect;
    bool isResult = false;
    ResultAction resultAction;
};

/// Buys one offer of the item shop.
class UIShopBuyDlg : public UIBuyBaseDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIShopBuyDlg";

    using UIBuyBaseDlg::Open;
    void Open(const ShopListRecord* record, ResultAction action);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnClick_Buy() override;

    const ShopListRecord* shopListRecord = nullptr;
};

/// Buys one slot of the event shop.
class UIBuyDlg : public UIBuyBaseDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIBuyDlg";

    using UIBuyBaseDlg::Open;
    void Open(const EventShopListTableRecord* record, int32_t shopTabIdx, int32_t shopGroupIdx,
              int32_t slotIdx, ResultAction action);
    void OpenSample() override;

private:
    void OnClick_Buy() override;

    int32_t m_shopTabIdx = 0, m_shopGroupIdx = 0, m_slotIdx = 0;
};
