#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/shop/attendance/UIAttendPage.h"

enum class eATTENDANCE_TYPE;

/// The tab of one board.
class UIAttendTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const AttendRecordGroup* group);
    void OpenSample() override;

    const AttendRecordGroup* getGroup() const { return attenGroup; }

private:
    std::vector<Ref<Text>> textName;
    const AttendRecordGroup* attenGroup = nullptr;
};

/// The boards that reward a daily login. After a claim it moves on to the next board with a reward, and
/// closes when there is none.
class UIAttendanceDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = DlgPath::kAttendance;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    /// Shows the first board of that type, if it has a tab.
    void Open(eATTENDANCE_TYPE type);
    void Close() override;
    void UpdateLogic() override;
    void OnClick_Close() override;

private:
    template <class Page>
    Page* PageOf(Ref<Page>& page);
    void NextTab(bool isClose);
    void OnClick_Tab(UIAttendTabSlot* slot);
    void OnRewardOpen(const AttendRecordGroup* group);
    void OnResult(eRESULT result);

    Ref<ScrollView> tabScroll;
    Ref<SceneObject> attachDlg, objEmpty;
    UISlotList<UIAttendTabSlot> m_tabSlotList;
    Ref<UIAttendNormalDlg> m_normalDlg;
    Ref<UIAttendEventDlg> m_eventDlg;
    Ref<UIAttendPage> m_curDlg;

    eRESULT m_result = eRESULT::none;  ///< the outcome of the last claim
    float m_delay = 0;                 ///< seconds since that claim succeeded
};
