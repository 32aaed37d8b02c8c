#pragma once
#include "screens/shop/store/UIItemShopDlg_Renew.h"

class UIItemShopDlg;

/// Base of the pages of the box shop.
class UIContentShop : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(UIItemShopDlg* dialog);
    void ResetData() override;

protected:
    /// Returns the tab that the page is shown for, or null.
    const ShopTabRecord* getShopTabRecord() const;

    Ref<UIItemShopDlg> m_baseDlg;

private:
    Ref<UIShowTip> showTip;
};

/// The older item shop, which the player knows as the box shop: the lucky box, the time boxes and the payback
/// offers.
class UIItemShopDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIItemShopDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    /// Keeps the sub-tab that was last asked for, until the shop is closed.
    void Open(eSHOP_TAB tab);
    void Open(eSHOP_TAB tab, eSHOP_TAB_SUB subTab);
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;
    void ResetData() override;
    /// Redraws the page and the amount of its currency.
    void ResetData_Tab();

    const ShopTabRecord* getShopTabRecord() const;

private:
    void ResetData_HaveItem();
    void OnClick_ShopTab(UIShopTabSlot* slot);

    Ref<ScrollView> tabScroll;
    Ref<SceneObject> point;
    Ref<Image> imgItemIcon;
    Ref<Text> textHeading, textItemAmount, textRemainTime;
    std::vector<Ref<UIContentShop>> eventContentList;
    UISlotList<UIShopTabSlot> m_shopTabSlotList;
    Ref<UIContentShop> m_curContent;
    eSHOP_TAB m_shopTab{};
    eSHOP_TAB_SUB m_shopSubTab{};
};
