#pragma once
#include "screens/shop/store/UIItemShopDlg.h"

class UIItemSlot;
struct ShopListRecord;

/// An offer of the box shop. Holding it shows a bundle's contents, or where else to get an item.
class UIItemShopSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const ShopListRecord* record);
    void OpenSample() override;
    void ResetData() override;
    void ShowHalfDiscount(bool show, int percent);

    const ShopListRecord* getRecord() const { return m_record; }
    bool IsSoldOut() const { return soldOut->IsActive(); }

private:
    void Reset_MaxBuy();
    void CheckCost();
    void CheckPayBack();
    void OnPressedAction();

    Ref<Text> textName, textAmount, textlimit, textBuyLimit, textLimitType;
    Ref<Text> textCost, textSaleCost, textSale, textDiscount;
    Ref<Image> imgWealthIcon;
    Ref<SceneObject> limit, limitText, soldOut, sale, saleRibbon, imgHalfDiscount;
    Ref<UIItemSlot> itemSlot;
    const ShopListRecord* m_record = nullptr;
};

/// The box shop's page that lists a tab's offers. The player selects one and presses the buy button.
class UIContent_ShopList : public UIContentShop {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIContentShop::Open;
    void Open(UIItemShopDlg* dialog) override;
    void ResetData() override;

private:
    void OnClick_Slot(UIItemShopSlot* slot);
    void OnClick_Buy();
    void OkEventBuy(const ShopListRecord* offer);
    void OnResult(eRESULT result, const ShopListRecord& offer);

    Ref<Button> btnBuy;
    Ref<ScrollView> itemSlotScroll;
    UISlotList<UIItemShopSlot> m_shopItemSlotList;
};
