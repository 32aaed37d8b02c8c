#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/shop/store/UIItemEventShopSlot.h"
#include "ui/lists/UISlotList.h"

struct EventShopInfo;
struct EventShopTabRecord;

class UIEventShopTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const EventShopTabRecord* record);
    void OpenSample() override;

    const EventShopTabRecord* getRecord() const { return eventShopTabRecord; }

private:
    Ref<Text> textTitle;
    const EventShopTabRecord* eventShopTabRecord = nullptr;
};

/// The markets whose goods the server renews at midnight: the festival's, the guild's, the arena's and so on.
class UIEventShopDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = DlgPath::kEventShop;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens on the tab that was last selected.
    void Open() override;
    /// Opens on that tab, or on the first if it is closed.
    void Open(int32_t tab);
    void Close() override;
    void UpdateLogic() override;

private:
    void Reset_TabList();
    void Reset_EventShopInfo();
    /// Fetches the goods that midnight has brought. Until they are here nothing can be bought.
    void Renew();
    bool IsRenewalDue() const;
    /// Draws what does not depend on the server's answer: the heading, the renewal and the tab's currency.
    void ResetData_Tab();
    /// Shows the goods with their footer, or says that nothing is on sale.
    void ShowItemList(bool isShown);
    /// With `isReset` the cells play their appearance.
    void ResetData(bool isReset);
    using UILobbyDlg::ResetData;
    void FillGoods(bool isReset);
    const EventShopTabRecord* SelectedTab() const;

    void OnClick_Tab(UIEventShopTabSlot* slot);
    void OnClickSlot(UIItemEventShopSlot* slot);
    void OnClickReset();
    void OnResult(eRESULT result);
    void OnResultBuy(eRESULT result);

    Ref<ScrollView> tabScroll, goods;
    Ref<Button> btnReset;
    Ref<Text> textReset, textShopName, textResetCost;
    Ref<Image> imgResetCost;
    Ref<SceneObject> objItemList, ObjEmpty, ObjReset, ObjDesk;
    UISlotList<UIEventShopTabSlot> m_slotList_Tab;
    UISlotList<UIItemEventShopSlot> m_slotList_ShopSlot;
    std::shared_ptr<EventShopInfo> m_info;  ///< null until the server has sent the selected tab
    int32_t m_tab = 0;                      ///< the index of the tab that was asked for or selected last
};
