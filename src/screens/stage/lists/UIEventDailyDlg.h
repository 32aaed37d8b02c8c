#pragma once
#include "screens/stage/lists/UIStageListDlg.h"
#include "ui/lists/UISlot.h"

enum class eSTAGE_TYPE;
struct EventRecord;

/// The tab of an open event.
class UIEventDailyTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const EventRecord* record);
    void OpenSample() override;

    const EventRecord* getRecord() const { return m_record; }

private:
    std::vector<Ref<Text>> textTitle;
    Ref<SceneObject> objEvent;
    const EventRecord* m_record = nullptr;
};

/// The stages of the open events, with a tab for each event. It stays open under the ready dialog.
class UIEventDailyDlg : public UIStageListDlg {
public:
    static constexpr const char* kPath = DlgPath::kEventDaily;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    // Each of these falls back on the first tab.
    void Open() override { Open(0); }
    virtual void Open(int tabIdx);
    virtual void Open(eSTAGE_TYPE type);
    virtual void Open(const EventRecord* event);
    void ResetData() override;

private:
    void ResetSlotList(const EventRecord& event);
    std::shared_ptr<Command> ReopenCommand() override;
    void OnClick_Tab(UIEventDailyTabSlot* tab);
    void StartStage(const StageRecord& stage) override;

    Ref<ScrollView> tabList;
    Ref<Text> textRemainTime;
    UISlotList<UIEventDailyTabSlot> m_tabSlotList;
    int m_initTabIdx = 0;  ///< the tab that the next redraw selects
};
