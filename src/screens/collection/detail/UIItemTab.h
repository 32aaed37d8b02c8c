/*
 * Declares a page that reads its creature from the host dialog and keeps its cells in a list that
 * ResetData fills.
 */
#pragma once
#include "screens/collection/detail/UIZibbetEquipPage.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

class UIEqipItemInfo;

/// The page with a creature's three sockets and what its equipment gives.
class UIItemTab : public UIZibbetEquipPage {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIZibbetEquipPage::Open;
    // Declaring this overload would hide the base's other Open methods, which the using line
    // prevents.
    void Open(UIZibbetEquipDlg* host) override;
    void ResetData() override;

private:
    void OnClick_Slot(const UIItemSlot& cell);
    void OnClick_Change(const UIItemSlot& cell);

    Ref<SceneObject> attachSlot;
    Ref<UIEqipItemInfo> eqipItemInfo;
    UISlotList<UIItemSlot> m_itemSlotList;
};
