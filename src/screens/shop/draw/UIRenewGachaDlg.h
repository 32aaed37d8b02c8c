#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

class UIRenewGachaSlot;
struct GachaShopGroup;
struct GachaShopRecord;

/// The tab of a group of offers. That of a pick-up is higher than the others.
class UIGachaTabRenewSlot : public UISlot {
public:
    using UISlot::Open;
    void Open(const GachaShopGroup* group);
    void OpenSample() override;

    const GachaShopGroup* getGroup() const { return m_groupRecord; }
    const GachaShopRecord* getShopRecord() const { return m_shopRecord; }

private:
    const GachaShopGroup* m_groupRecord = nullptr;
    const GachaShopRecord* m_shopRecord = nullptr;
};

/// The draw screen: a tab for each group of offers on sale, and the banner of the chosen one.
class UIRenewGachaDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = DlgPath::kGacha;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override { Open(0); }
    /// Shows the tab of that pool. Once the pooled dialog has chosen a tab, it always opens on the first.
    void Open(int selectGachaType);
    void Close() override;
    void ResetData() override;
    void OnClick_Close() override;

private:
    UIGachaTabRenewSlot* ChooseTab() const;
    void OnClick_Slot(UIGachaTabRenewSlot* slot);

    Ref<ScrollView> tabSlotScroll;
    Ref<UIRenewGachaSlot> typeA, typeB;
    Ref<SceneObject> objEmpty;
    UISlotList<UIGachaTabRenewSlot> m_tabSlotList;
    /// The tab that was chosen when the tabs were last built. A click does not change it.
    Ref<UIGachaTabRenewSlot> m_selectslot;
    int m_selectGachaType = 0;
};
