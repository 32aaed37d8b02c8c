#pragma once
#include "screens/stage/lists/UIStageListDlg.h"

struct EventRecord;

/// The stages of one event. A locked one can be started here too: the ready dialog refuses it.
class UIEventStageDlg : public UIStageListDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEventStageDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIStageListDlg::Open;
    virtual void Open(const EventRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const EventRecord* getRecord() const { return m_eventRecord; }

private:
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIEventStageDlg>(m_eventRecord); }
    bool CanSelect(const UIBattleSlot&) const override { return true; }
    void StartStage(const StageRecord& stage) override { LeaveForStage(&stage); }
    void OnClick_Chage() { LeaveFor(DlgPath::kEventStageSelect); }

    Ref<Button> btnChange;
    const EventRecord* m_eventRecord = nullptr;
};
