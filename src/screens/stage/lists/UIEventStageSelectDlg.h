#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlot.h"
#include "ui/lists/UISlotList.h"

struct EventRecord;

/// An open event as a row.
class UIEventStageSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const EventRecord* record);
    void OpenSample() override;

    const EventRecord* getRecord() const { return m_eventRecord; }

private:
    Ref<Text> textName, textDest;
    const EventRecord* m_eventRecord = nullptr;
};

/// Lists the open events, each of which leads to its `UIEventStageDlg`.
class UIEventStageSelectDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void OnClick_Slot(UIEventStageSlot* row);
    void OnClick_Enter();

    Ref<ScrollView> list;
    Ref<Button> btnEnter;
    UISlotList<UIEventStageSlot> m_slotList;
};
