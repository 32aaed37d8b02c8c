#pragma once
#include "screens/shop/store/UIItemShopDlg_Renew.h"

class UIImgSelect;
class UITextSlot;
struct ShopListRecord;

/// An offer of the item shop, with its contents, its limit and its price.
class UIShopListSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const ShopListRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const ShopListRecord* getRecord() const { return shopListRecord; }

private:
    void Reset_Limit();
    void Reset_Info();
    void Reset_Cost();

    Ref<SceneObject> Attach_Reward, SoldOut, Cost;
    Ref<UIImgSelect> ImgSelect_Title, ImgSelect_Sale;
    Ref<Image> ImgCost;
    Ref<Text> TextName, TextCost, TextCost_Sale, TextSaleCost, TextRemainTime, TextLimitCount;
    UISlotList<UITextSlot> slotList_Reward;
    const ShopListRecord* shopListRecord = nullptr;
};

/// The item shop's page that lists a tab's offers. A press on one opens the buy dialog.
class UIContentShopList : public UIContentShopBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIContentShopBase::Open;
    void Open(UIItemShopDlg_Renew* dialog) override;
    bool IsOpenType(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const override;
    void ResetData() override;

private:
    void OnClick_Slot(UIShopListSlot* slot);
    void OnResult(eRESULT result);

    Ref<ScrollView> offers;
    UISlotList<UIShopListSlot> slotList_ShopList;
};
