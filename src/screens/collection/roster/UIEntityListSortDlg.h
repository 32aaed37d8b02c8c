#pragma once
#include "screens/collection/roster/UIEntityCategory.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UITabSlot.h"

class UIDrop;
class UIImgSelect;

/// The list from which the player picks a creature. Screens embed it: it fills its parent, and their template
/// takes "UI/Collection/CreatureList". A template may leave out all widgets but "attach_entitySlot".
class UIEntityListSortDlg : public UIDialog {
public:
    using SlotAction = std::function<void(UIEntitySlot*)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// Does not fill the list: call `ResetData` next.
    virtual void Open(const EntityRecord* selectEntity, SlotAction onClickSlot, bool showOnlyHaveEntity);
    void OpenSample() override;
    void ResetData() override;

    /// The members of this team get their mark.
    void SetEquipDeck(std::shared_ptr<DeckSaveDataGroup> deck) { m_equipDeckData = std::move(deck); }
    /// The selection outlasts a redraw. Null clears it.
    void SetSelect(UIEntitySlot* cell);
    /// Selects and taps the first cell.
    void SetSelectFirstSlot();
    void ScrollToSelection();
    UIEntitySlot* getSelectSlot() const { return m_entitySlotList.getSelect(); }
    std::vector<UIEntitySlot*> getActiveSlotList() const;

protected:
    virtual int GetCategoryIdx() const;
    virtual UIEntityCategory::eORDER_TYPE getOrderType() const { return {}; }
    void AddCategory(UIEntityCategory::eCategory type);

    UIEntityCategory* m_curCategory = nullptr;  ///< for which the list was last filled

private:
    void OnClickSlot(UIEntitySlot* cell);
    void OnClickSubTab(const UITabSlot& cell);
    void ShowSubTabs(bool show);

    /// Names another template for the cells. With one, locked cells take taps too.
    std::string slotPath;
    Ref<SceneObject> attach_tabList, attach_entitySlot, goSubTabList;
    Ref<UITabGroup> categoryGroup;
    Ref<Button> btnTabFold_Open, btnTabFold_Close;

    UISlotList<UIEntitySlot> m_entitySlotList;
    UISlotList<UITabSlot> m_subTabList;
    std::vector<std::unique_ptr<UIEntityCategory>> m_categoryList;
    const EntityRecord* m_selectRecord = nullptr;
    SlotAction m_entitySlotClick;
    std::shared_ptr<DeckSaveDataGroup> m_equipDeckData;
    bool m_onlyHaveEntity = false;
};

/// The same list with a drop-down for the category and a button that reverses the order
/// ("UI/Collection/CreatureListDrop").
class UIEntityListSortDropBoxDlg : public UIEntityListSortDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIEntityListSortDlg::Open;
    void Open(const EntityRecord* selectEntity, SlotAction onClickSlot, bool showOnlyHaveEntity) override;
    void ResetData() override;

protected:
    int GetCategoryIdx() const override;
    UIEntityCategory::eORDER_TYPE getOrderType() const override;

private:
    void ClearSubTab();
    void ChangeSortDropBox();
    void OnClick_Order();

    Ref<UIDrop> sortDropBox;
    Ref<Button> btnOrder;
    Ref<UIImgSelect> imgSelect_order;
    Ref<Text> textHaveZibbetCnt;
};
