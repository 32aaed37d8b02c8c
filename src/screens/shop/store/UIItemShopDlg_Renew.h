#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

class UIItemShopDlg_Renew;
class UIShowTip;
struct ShopTabRecord;

/// A tab of an item shop.
class UIShopTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const ShopTabRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const ShopTabRecord* getRecord() const { return m_shopTabRecord; }

private:
    Ref<Text> textTitle;
    const ShopTabRecord* m_shopTabRecord = nullptr;
};

/// The same with a red dot on the stamp tab while a stamp can be claimed.
class UIItemShopTabSlot : public UIShopTabSlot {
public:
    void Widgets(Binder& bind) override;
    void ResetData() override;

private:
    Ref<SceneObject> objAlram;
};

/// Base of the item shop's pages.
class UIContentShopBase : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(UIItemShopDlg_Renew* dialog);
    /// Returns whether this page serves that tab.
    virtual bool IsOpenType(eSHOP_TAB, eSHOP_TAB_SUB) const { return true; }

protected:
    void SetTip(int32_t index);
    /// Shows the selected tab's currency in the lobby's top bar.
    void SetCustomCost();

    Ref<UIItemShopDlg_Renew> baseDlg;

private:
    Ref<UIShowTip> showTip;
};

/// The item shop: the tabs of one kind, and a page for the selected one.
class UIItemShopDlg_Renew : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIItemShopDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    void Open(eSHOP_TAB tab, eSHOP_TAB_SUB subTab = {});
    void OpenSample() override;
    void Close() override;
    void ResetData() override;

    UIItemShopTabSlot* SelectTabSlot() const { return slotList_Tab.getSelect(); }
    /// Returns null while no tab is selected.
    const ShopTabRecord* SelectTabRecord() const;

private:
    void OnClick_Tab(UIItemShopTabSlot* slot);
    void OpenContent();

    Ref<ScrollView> tabScroll;
    Ref<Text> textHeading;
    std::vector<Ref<UIContentShopBase>> ContentList;
    UISlotList<UIItemShopTabSlot> slotList_Tab;
    eSHOP_TAB shopTab{};
    eSHOP_TAB_SUB shopSubTab{};
};
