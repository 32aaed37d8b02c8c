#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

struct NoticeRecord;

/// The title of one notice.
class UINoticeTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const NoticeRecord* record);
    void OpenSample() override;

    const NoticeRecord* getRecord() const { return m_record; }

private:
    std::vector<Ref<Text>> textTitle;
    const NoticeRecord* m_record = nullptr;
};

/// The notice board, with a tab for each type of notice. A notice's picture leads to what it tells of.
class UINoticeDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;

private:
    void ResetTabSlot();
    void OnClick_TabSlot(UINoticeTabSlot* slot);
    void OnClick_Banner();

    Ref<UITabGroup> tabGroup;
    Ref<ScrollView> list, textScroll;
    Ref<Image> imgMain;
    Ref<Text> textDest;
    Ref<Button> btnBanner;
    UISlotList<UINoticeTabSlot> m_slotList;
    const NoticeRecord* m_notice = nullptr;  ///< stays on show under a tab without notices
};
