/*
 * Shows the spend events as two slot lists, one of tabs and one of reward steps, and both report
 * their clicks to the dialog. A tab shares ownership of its event group, while a row only borrows
 * its step from the table data, so the two have different lifetimes.
 */
#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/shop/quest/UIQuestSlot.h"

class CostEventGroup;
struct CostEventData;
struct CostEventListRecord;
struct CostEventRecord;

/// One reward step of a spend event.
class UIEventQuestSlot : public UIBaseQuestSlot {
public:
    using UISlot::Open;
    // The using line above keeps the Open without arguments visible, which this overload would
    // otherwise hide.
    void Open(const CostEventData& row, const CostEventGroup& group);
    void OpenSample() override;

    const CostEventListRecord* getStep() const { return m_step; }

private:
    // Null until a step is set. The row does not own the record, which must outlive the row's use
    // of it.
    const CostEventListRecord* m_step = nullptr;
};

/// The tab of a spend event, named after its currency.
class UICostEventTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const std::shared_ptr<CostEventGroup>& group);
    void OpenSample() override;

    const std::shared_ptr<CostEventGroup>& getGroup() const { return m_group; }

private:
    Ref<Text> textTitle;
    std::shared_ptr<CostEventGroup> m_group;
};

/// The period missions: events that reward spending a currency.
class UIEventQuestDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Lobby/UIEventQuestDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    void Open(const std::vector<const CostEventRecord*>& events);
    void OpenSample() override;

private:
    void ResetSlotData();
    void OnClick_TabSlot(UICostEventTabSlot* tab);
    void OnClick_Slot(UIEventQuestSlot* row);

    Ref<Text> textEventTitle;
    Ref<ScrollView> list, tabScroll;
    UISlotList<UIEventQuestSlot> m_slotList;
    UISlotList<UICostEventTabSlot> m_tabSlotList;
};
