#pragma once
#include "screens/social/ladder/UIPvpDlg.h"

/// An arena with the dates and the prize of one event.
class UIEventPvpDlg : public UIPvpDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEventPvpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIPvpDlg::Open;
    /// It stays closed without a record.
    virtual void Open(const EventPvpRecord* record);
    void OpenSample() override;
    void UpdateLogic() override;
    bool IsPvpEndTime(DateTime now, bool isDlgOpen) override;

protected:
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIEventPvpDlg>(m_eventPvpRecord); }
    void OnClick_PvpReward() override;

private:
    void OnClick_PvpRewardList();
    void OnClick_EventPvpReward(const std::string& email);
    void OnResult_EventPvpReward(eRESULT result);

    Ref<Button> PvpRewardCheck;
    const EventPvpRecord* m_eventPvpRecord = nullptr;
};
