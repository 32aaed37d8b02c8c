#pragma once
#include "net/requests/GachaRequests.h"
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

enum class eGACHA_TYPE;
struct GachaShopRecord;

/// One offer in the list of the older draw screen.
class UIGachaTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const GachaShopRecord* record);
    void OpenSample() override;

    const GachaShopRecord* getRecord() const { return m_record; }

private:
    std::vector<Ref<Text>> textDest;
    const GachaShopRecord* m_record = nullptr;
};

/// The older draw screen. It lists offers by kind (right tabs) and by currency (left tabs), takes tickets
/// when the player wishes, and gives a timed discount on single draws. No other screen leads here.
class UIGachaDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Lobby/UIGachaDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Keeps the tabs as they were.
    void Open() override;
    /// Comes back with these tabs. Without a record it only opens.
    void Open(const GachaShopRecord* record, int tabIdx, int tabLeftIdx);
    /// `tabIdx` counts the listed offers from 1; 0 keeps the selection.
    void Open(eGACHA_TYPE subType, int tabIdx, int leftIdx);
    void UpdateLogic() override;
    void ResetData() override;

private:
    struct DrawButton {
        Ref<Button> button;
        Ref<Image> image;
        Ref<Text> textCost, textDest;
    };

    std::shared_ptr<Command> ReopenCommand() override;
    const GachaShopRecord* SelectedOffer() const;
    bool IsPaidWithTickets(const GachaShopRecord& offer, int count) const;
    void Init();
    void ShowTabs(int right, int left);
    void ResetGachaTab();
    void SelectGachaSlot(UIGachaTabSlot* slot);
    void ResetButton(const DrawButton& draw, const GachaShopRecord& offer, int count);
    void SetDiscount();

    void Buy(int count);
    void OnClick_Detail();
    void OnClick_EventGacha();
    void OnResult_Gacha(eRESULT result, const PacketData_Gacha& data);

    Ref<UITabGroup> tabRightGroup, tabLeftGroup;
    std::vector<Ref<Image>> m_tabImages;  ///< the two left tabs, then the two right ones
    Ref<ScrollView> tabSlotScroll;
    UISlotList<UIGachaTabSlot> m_tabSlotList;
    int m_selectTap = 0;  ///< the offer to select when the list is next built, from 1

    DrawButton m_pickUp_1, m_pickUp_10;
    Ref<Toggle> checkTicket;
    Ref<Image> iconCupon, imgDetail;
    Ref<Text> textCuponCnt, textHaveCash, textPickupCount, textRemainTime, textAlarm;
    Ref<Text> textDiscountPopup, textDiscountCost_1;
    Ref<SceneObject> objOffer, objEmpty, discountPopup, disCount_1, imgPickupCount, alarmText;
    Ref<Button> btnDetail, btnEventGacha;
    eCOST_TYPE m_defaultCostType{};
};
