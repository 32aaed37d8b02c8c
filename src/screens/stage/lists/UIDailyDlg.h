#pragma once
#include "screens/stage/lists/UIStageListDlg.h"

enum class eSTAGE_TYPE;

/// The training stages of the weekdays. Today's are open; those of another day can be opened for diamonds.
class UIDailyDlg : public UIStageListDlg {
public:
    static constexpr const char* kPath = DlgPath::kDaily;

    /// Today's type. The night until 06:00 on the server's clock belongs to the day before.
    static eSTAGE_TYPE GetNowDayType();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens on today's tab.
    void Open() override;
    virtual void Open(eSTAGE_TYPE type);
    void ResetData() override;

private:
    eSTAGE_TYPE GetSelectType() const;
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIDailyDlg>(GetSelectType()); }
    void StartStage(const StageRecord& stage) override;
    void OnClick_Open();
    void EventStageOpen();
    void OnResultOpen(eRESULT result);

    Ref<UITabGroup> tabGroup;
    Ref<Button> btnOpen;
    Ref<Text> textOpenCost;
};
