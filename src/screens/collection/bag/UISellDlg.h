#pragma once
#include <memory>

#include "base/Result.h"
#include "ui/base/UIDialog.h"

class ItemSaveData;
class UIItemSlot;

/// Sells some or all of a stack.
class UISellDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UISellDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

private:
    /// Wraps around at both ends.
    void SetCount(int count);
    void OnClick_Sell();
    void OnSell();
    void OnResult(eRESULT result);

    Ref<UIItemSlot> itemSlot;
    Ref<Text> textName, textCount, textRewardGold;
    Ref<Button> btnSell, btnLeft, btnRight;
    Ref<Image> iconSellType;
    std::shared_ptr<ItemSaveData> m_saveData;
    int m_count = 0;
    int64_t m_sellCost = 0;  ///< the price of all that is sold
};
